using System.Text;

namespace Zelva.Rules;

/// <summary>Export for translators: set before the tables load, it collects all English texts and writes one file for each folder.</summary>
public sealed class TranslationContext
{
    sealed record Line(string key, string english, string sheet);

    readonly Dictionary<string, List<Line>> groupedData = [];

    public string currentFolder = "", currentSheet = "";

    /// <summary>Fills the translation column with the English text in red, to test the layout.</summary>
    public bool writeDummyText;

    public void AddSimpleLine(string key, string text)
    {
        if (!groupedData.TryGetValue(currentFolder, out var lines)) groupedData[currentFolder] = lines = [];
        if (lines.Exists(line => line.key == key))
            Log.Warning($"Key ({key}) already exists ({currentFolder}/{currentSheet})");
        else
            lines.Add(new(key, text, currentSheet));
    }

    public void ExportAll(string language)
    {
        string folder = Path.Combine(Environment.CurrentDirectory, "Translations", language);
        Directory.CreateDirectory(folder);
        foreach (var (name, lines) in groupedData)
        {
            var text = new StringBuilder($"key,sheet,english,{language},\n");
            foreach (var line in lines)
            {
                foreach (string cell in new[] { line.key, line.sheet, line.english, writeDummyText ? $"<color=red>[D]{line.english}</color>" : "" })
                {
                    WriteWrappedText(text, cell);
                    text.Append(',');
                }
                text.Append('\n');
            }
            File.WriteAllText(Path.Combine(folder, name + ".csv"), text.ToString());
        }
    }

    public static void WriteWrappedText(StringBuilder sb, string text)
    {
        if (text.Contains(',')) sb.Append('"').Append(text).Append('"');
        else sb.Append(text);
    }
}
