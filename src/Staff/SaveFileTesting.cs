/*
 * Builds one far-advanced game, writes it to a folder in eight formats and reads each file back to
 * see whether the same game returns. Run takes the game from MakeState and hands it to SaveFiles,
 * which writes, rereads, compares and then fills the list of results. Choosing a result leads to
 * ShowContent, which reads that file again from the disk. The file name is the only record of the
 * format: Read picks its decoders by parts of the name, so names and decoding must change
 * together.
 */
using System.Text;

namespace Zelva.Staff;

/// <summary>Writes one far-advanced game in each save format, and reads all back, to compare their size and content.</summary>
public sealed class SaveFileTesting : StaffScene
{
    const string folderKey = "staff_saveFilesFolder";
    const int level = 99, people = 30, shownPeople = 5;

    /// <param name="IsSame">Whether reading it back gives exactly the written game.</param>
    sealed record SaveForm(string Name, int Size, bool IsSame)
    {
        /// <summary>
        /// The line break makes the list show the name as title and the rest as smaller detail. The
        /// size is rounded to whole KB, so a file of 300 bytes shows "0 KB".
        /// </summary>
        public string Label => $"{Name}\n{Size / 1024.0:N0} KB, read back: {(IsSame ? "the same game" : "ANOTHER GAME")}";
    }

    readonly UICharacterVisuals[] faces = new UICharacterVisuals[shownPeople];
    SearchList<SaveForm> written = null!;
    Label content = null!;

    public string outputFolder = "";

    protected override void Build(GameObject page)
    {
        var (top, others) = page.Area.SplitTop(40, gap: 12);
        var (button, rows) = others.SplitTop(48, gap: 14);
        outputFolder = GameDebug.GetString(folderKey, Path.Combine(Path.GetTempPath(), "zelva-saves"));
        // Each change of the text is stored at once under the key, so the next visit starts with
        // the same folder.
        page.Field(top, "Folder", outputFolder, folder => GameDebug.SetString(folderKey, outputFolder = folder));
        page.Press(button, "Write the eight files", Run, isMain: true);
        var (game, list) = rows.SplitBottom(118, gap: 8);
        written = page.Place(list, new SearchList<SaveForm>(form => form.Label, ShowContent)
        {
            RowHeight = 42, Nothing = "The files and their sizes will stand here. A click on one reads it.",
        });
        var (words, people) = game.SplitTop(20);
        content = page.Caption(words, "");
        foreach (var (place, number) in people.Columns(shownPeople, gap: 4).Select((place, number) => (place, number)))
        {
            var frame = page.Group(place);
            frame.Clip = 10;
            // The figure reaches from y 2 to y 162, but its place is only 118 - 20 = 98 high, so
            // the frame holds just the upper part.
            faces[number] = frame.Place(Rect.Around(new(place.Width / 2, 82), 120, 160), new UICharacterVisuals());
            faces[number].Owner.SetActive(false);
        }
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
            // Fills the list before the next line judges it. Items holds all results, even those
            // that the search text hides.
            SaveFiles(MakeState());
            bool areSame = written.Items.All(form => form.IsSame);
            Say("Eight files written, " + (areSame ? "and the same game read from each" : "but NOT all hold the same game"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            Log.Error($"{error}");
            Say(error.Message);
        }
    }

    static GameState MakeState()
    {
        var state = TestPlayers.NewPlayer();
        state.ReachLevel(level);
        var tutorials = SpreadsheetDatabase.Instance.GetTable(ZelvaMultipartMessage.table);
        // Marks a message as seen if its key is not empty and does not end in a digit: "intro"
        // would be marked, "intro2" and an empty cell passed over.
        for (int row = 0; row < tutorials.Length; row++)
            if (tutorials.GetCell(row, 0) is [.., var last] key && !char.IsAsciiDigit(last)) state.tutorial.SetMessageSeen(key);

        var unlocks = state.progression.appearanceUnlocks;
        foreach (var category in UnlockedAppearanceHelper.Categories)
            foreach (int gender in AppearanceBundleHelper.IsCategoryWithUniqueItemsPerGender(category) ? (int[])[0, 1] : [0])
            {
                var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, gender);
                // A category keeps its unlocks either as a list of rows or as a dictionary from
                // row to colours. A null list means that the dictionary is the one to fill.
                if (unlocks.GetUnlockList(category, gender == 0) is { } list) UpdateAppearanceUnlocksList(list, table);
                else UpdateAppearanceUnlocksDict(unlocks.GetUnlockDict(category, gender == 0)!, table);
            }
        for (int i = 0; i < people; i++) state.createdCharacters.Add(CreateCharacters.CreateClient(-1));
        return state;
    }

    static void UpdateAppearanceUnlocksList(BetterList<int> list, SpreadsheetTable table)
    {
        // Unlocks the rows from 1 on by their number; row 0 is left out. Rows that the new player
        // already has are not added twice.
        for (int row = 1; row < table.Length; row++)
            if (!list.Contains(row)) list.Add(row);
    }

    static void UpdateAppearanceUnlocksDict(Dictionary<int, BetterList<string>> dict, SpreadsheetTable table)
    {
        int colour = table.GetColumnIndexByName("colour");
        for (int row = 1; row < table.Length; row++)
        {
            // Keeps an entry that is already there. A table without the colour column still gets
            // an empty list for each row, while a cell "red/blue" adds two colours.
            dict.TryAdd(row, []);
            if (colour >= 0) dict[row].AddRange(table.GetCell(row, colour).Split('/'));
        }
    }

    void SaveFiles(GameState gameState)
    {
        var forms = new List<SaveForm>();
        new DataSerializer().TrySerialize(gameState, out var tree);
        // Taken before the string store conversion changes the tree, as every file is compared
        // with this text.
        string game = tree.ToJson();
        Write(tree, "");
        Write(DataTreeStringStore.ConvertToStringStore(tree), "_string_store");      // last: alters the tree
        // Assigned only after all files are done, so an exception on the way leaves the earlier
        // results in the list. It must come before Choose, which looks the item up among the
        // search results and, on finding it, shows its content.
        written.Items = forms;
        written.Choose(forms[0]);

        void Write(DataTree form, string ending)
        {
            // One call gives four files from the same tree: compact and indented JSON, raw binary,
            // and that binary as Base64 text. The two calls, without and with the ending, make
            // eight.
            byte[] binary = BinaryTreePrinter.ToBinary(form);
            WriteFile("save_json_compressed", Encoding.UTF8.GetBytes(form.ToJson()));
            WriteFile("save_json_pretty", Encoding.UTF8.GetBytes(form.ToJson(pretty: true)));
            WriteFile("save_binary", binary);
            WriteFile("save_binary_base64", Encoding.UTF8.GetBytes(Convert.ToBase64String(binary)));

            void WriteFile(string name, byte[] content)
            {
                string file = name + ending + ".txt";
                File.WriteAllBytes(Path.Combine(outputFolder, file), content);
                // The reread game is serialized again and compared as compact JSON, so the test is
                // about content and does not depend on the format of the file.
                new DataSerializer().TrySerialize(Read(file), out var read);
                forms.Add(new(file, content.Length, read.ToJson() == game));
            }
        }
    }

    /// <summary>Reads a save, whose name tells the format. Null if invalid.</summary>
    GameState? Read(string file)
    {
        byte[] content = File.ReadAllBytes(Path.Combine(outputFolder, file));
        // The steps undo the writing in reverse order: first Base64, then JSON or binary, last the
        // string store. "save_binary_base64_string_store.txt" goes through all three, with the
        // binary parser in the middle.
        if (file.Contains("base64")) content = Convert.FromBase64String(Encoding.UTF8.GetString(content));
        var tree = file.Contains("json") ? DataTree.ParseJson(content) : BinaryTreeParser.Parse(content);
        if (tree is not null && file.Contains("string_store")) tree = DataTreeStringStore.ConvertFromStringStore(tree);
        GameState? state = null;
        new DataSerializer().TryDeserialize(tree, ref state);
        return state;
    }

    void ShowContent(SaveForm form)
    {
        GameState? state = null;
        // After a caught error the state stays null, which gives "No game" below and hides all
        // faces.
        try { state = Read(form.Name); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException) { Say(error.Message); }
        // The player's avatar comes first and nulls are dropped, so with an avatar the five places
        // show it and the first four guests.
        var people = state is null ? [] : new[] { state.player.avatar }.Concat(state.createdCharacters).OfType<Character>().ToArray();
        content.Text = state is null ? "No game" : Describe(state);
        for (int i = 0; i < shownPeople; i++)
        {
            faces[i].Owner.SetActive(i < people.Length);
            if (i < people.Length) faces[i].GenerateCharacter(people[i]);
        }
    }

    static string Describe(GameState state)
    {
        var player = state.player;
        return $"{player.customFirstName} {player.customLastName}, level {player.GetLevel()}, "
            + $"{player.coins:N0} coins, {state.createdCharacters.Count} guests";
    }
}
