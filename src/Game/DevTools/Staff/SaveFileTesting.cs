using System.Text;

namespace Zelva.Game;

/// <summary>Writes one far-advanced game in every form that a save has had, to compare their size and content.</summary>
public sealed class SaveFileTesting : StaffScene
{
    const string folderKey = "staff_saveFilesFolder";
    const int level = 99, people = 30;

    SearchList<string> written = null!;

    public string outputFolder = "";

    protected override void Build(GameObject page)
    {
        var (top, others) = page.Area.SplitTop(40, gap: 12);
        var (button, rows) = others.SplitTop(48, gap: 14);
        outputFolder = GameDebug.GetString(folderKey, Path.Combine(Path.GetTempPath(), "zelva-saves"));
        page.Field(top, "Folder", outputFolder, folder => GameDebug.SetString(folderKey, outputFolder = folder));
        page.Press(button, "Write the eight files", Run, isMain: true);
        written = page.Place(rows, new SearchList<string>(file => file) { Nothing = "The files and their sizes will stand here." });
    }

    public void Run()
    {
        if (outputFolder == "")
        {
            Log.Error("SaveFileTesting: No output foldere specified");
            Say("No output folder specified");
            return;
        }
        try
        {
            Directory.CreateDirectory(outputFolder);
            SaveFiles(MakeState());
            Say("Eight files written");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            Log.Error(error.Message);
            Say(error.Message);
        }
    }

    static GameState MakeState()
    {
        var state = StaffStates.NewPlayer();
        state.ReachLevel(level);
        var tutorials = SpreadsheetDatabase.Instance.GetTable(ZelvaMultipartMessage.table);
        for (int row = 0; row < tutorials.Length; row++)
            if (tutorials.GetCell(row, 0) is [.., var last] key && !char.IsAsciiDigit(last)) state.tutorial.SetMessageSeen(key);

        var unlocks = state.progression.appearanceUnlocks;
        foreach (var category in (AppearanceCategory[])[AppearanceCategory.Hairstyle, AppearanceCategory.FacialHair, AppearanceCategory.MakeUp, AppearanceCategory.InnerClothes,
            AppearanceCategory.OuterClothes, AppearanceCategory.BodyAccessory, AppearanceCategory.HairAccessory, AppearanceCategory.Glasses, AppearanceCategory.Earrings])
            foreach (int gender in AppearanceBundleHelper.IsCategoryWithUniqueItemsPerGender(category) ? (int[])[0, 1] : [0])
            {
                var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, gender);
                if (unlocks.GetUnlockList(category, gender == 0) is { } list) UpdateAppearanceUnlocksList(list, table);
                else UpdateAppearanceUnlocksDict(unlocks.GetUnlockDict(category, gender == 0)!, table);
            }
        for (int i = 0; i < people; i++) state.createdCharacters.Add(CreateCharacters.CreateClient(-1));
        return state;
    }

    static void UpdateAppearanceUnlocksList(BetterList<int> list, SpreadsheetTable table)
    {
        for (int row = 1; row < table.Length; row++)
            if (!list.Contains(row)) list.Add(row);
    }

    static void UpdateAppearanceUnlocksDict(Dictionary<int, BetterList<string>> dict, SpreadsheetTable table)
    {
        int colour = table.GetColumnIndexByName("colour");
        for (int row = 1; row < table.Length; row++)
        {
            dict.TryAdd(row, []);
            if (colour >= 0) dict[row].AddRange(table.GetCell(row, colour).Split('/'));
        }
    }

    void SaveFiles(GameState gameState)
    {
        var files = new List<string>();
        new DataSerializer().TrySerialize(gameState, out var tree);
        Write(tree, "");
        Write(DataTreeStringStore.ConvertToStringStore(tree), "_string_store");      // it takes the tree over
        written.Items = files;

        void Write(DataTree form, string ending)
        {
            byte[] binary = BinaryTreePrinter.ToBinary(form);
            WriteFile("save_json_compressed", Encoding.UTF8.GetBytes(form.ToJson()));
            WriteFile("save_json_pretty", Encoding.UTF8.GetBytes(form.ToJson(pretty: true)));
            WriteFile("save_binary", binary);
            WriteFile("save_binary_base64", Encoding.UTF8.GetBytes(Convert.ToBase64String(binary)));

            void WriteFile(string name, byte[] content)
            {
                File.WriteAllBytes(Path.Combine(outputFolder, name + ending + ".txt"), content);
                files.Add($"{name}{ending}.txt\n{content.Length / 1024.0:N0} KB");
            }
        }
    }
}
