using System.Text.RegularExpressions;

namespace Zelva.Game.Tests;

/// <summary>Checks that all texts, tables and pictures named in the code exist.</summary>
sealed partial class CodeCheck : IContentCheck
{
    public void Check(ContentReport content)
    {
        var rowKeys = content.Tables.Keys.Where(content.Database.DoesTableExist).SelectMany(name => content.Database.GetTable(name).arrayData)
            .Where(row => row.Length > 0).Select(row => row[0]).ToHashSet();
        using var art = new SpriteCache(content.Content);

        foreach (string path in content.SourceFiles)
        {
            string[] lines = File.ReadAllLines(path);
            for (int i = 0; i < lines.Length; i++)
            {
                string place = $"{content.PlaceOf(path)}({i + 1})";
                foreach (string key in TextKey().Matches(lines[i]).Select(match => match.Groups[1].Value))
                {
                    if (IsColour().IsMatch(key) || content.Keys.Contains(key) || rowKeys.Contains(key)) continue;
                    if (!content.Keys.Any(other => other.StartsWith(key))) content.Add($"{place}: there is no text {key}");
                }
                foreach (string table in TableName().Matches(lines[i]).Select(match => match.Groups[1].Value))
                {
                    bool isOptional = lines.Any(line => line.Contains($"DoesTableExist(\"{table}\")"));
                    if (!isOptional && !content.Tables.ContainsKey(table)) content.Add($"{place}: there is no table '{table}'");
                }
                foreach (string picture in PictureName().Matches(lines[i]).Select(match => match.Groups[1].Value))
                    if (!art.Has(picture)) content.Add($"{place}: there is no picture '{picture}'");
            }
        }
    }

    [GeneratedRegex("""(?<!\$)"(#[A-Za-z]\w+)["{]""")]
    private static partial Regex TextKey();

    [GeneratedRegex("^#([0-9A-Fa-f]{6}|[0-9A-Fa-f]{8}|r+g+b+a*)$")]
    private static partial Regex IsColour();

    [GeneratedRegex("""GetTable\("(\w+)"\)""")]
    private static partial Regex TableName();

    [GeneratedRegex("""new Picture\("([^"{]+)"[,)]""")]
    private static partial Regex PictureName();
}
