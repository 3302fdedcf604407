using System.Text;

namespace Zelva.Game.Tests;

public class SaveTests
{
    readonly MemoryStorage storage = new();
    DateTime now = new(2026, 12, 25, 10, 0, 0, DateTimeKind.Utc);

    public SaveTests()
    {
        GameContext.Current = new() { Storage = storage, UtcNow = () => now };
        SpreadsheetDatabase.Instance.Initialise();
        GameState.Set(new RandomGameState(7, 4).Make());
    }

    static void AssertSame(SaveData expected, SaveData? actual) =>
        Assert.Equal(expected.ToTree().ToJson(pretty: true), actual!.ToTree().ToJson(pretty: true));

    static SaveData? Load(string json)
    {
        GameContext.Current.Storage.WriteFile("text.txt", Encoding.UTF8.GetBytes(json));
        return SaveHelper.LoadGame("text", out var save) ? save : null;
    }

    [Fact]
    public void A_full_game_comes_back_from_both_forms()
    {
        var save = SaveHelper.MakeSaveData();
        GameState.Current!.locationEffectData = new();
        SaveHelper.SaveGame("save1", save, false);

        Assert.Equal("save1", SaveHelper.GetLastSaveFile());
        Assert.True(SaveHelper.LoadGame("save1", out var loaded));
        AssertSame(save, loaded);
        Assert.Null(loaded!.gameState.locationEffectData);
        Assert.Equal(2f, loaded.gameState.stats.GetFloatStatValue("real"));
        AssertSame(save, Load(save.ToTree().ToJson()));
    }

    [Fact]
    public void A_save_that_another_program_has_locked_is_kept_while_the_one_before_it_goes_on()
    {
        string folder = Directory.CreateTempSubdirectory("zelva-").FullName, path = Path.Combine(folder, "save1.txt");
        using (var files = new FileStorage(folder, wait: () => { }))
        {
            GameContext.Current = new() { Storage = files, UtcNow = () => now };
            SpreadsheetDatabase.Instance.Initialise();
            GameState.Set(new() { player = new() });
            for (int i = 0; i < 2; i++) SaveHelper.SaveGame("save1", false);
            byte[] newest = File.ReadAllBytes(path);
            using (File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None))
            {
                Assert.True(SaveHelper.LoadGame("save1", out _, out bool isPrevious));
                Assert.True(isPrevious);
            }
            for (int i = 0; i < 3; i++) SaveHelper.SaveGame("save1", false);
            Assert.Equal(newest, files.ReadFile("save1.damaged")!);
        }
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_damaged_save_gives_way_to_the_one_before_it()
    {
        GameState.Current!.createdCharactersCount = 1;
        SaveHelper.SaveGame("save1", false);
        GameState.Current!.createdCharactersCount = 2;
        SaveHelper.SaveGame("save1", false);
        storage.WriteFile("save1.txt", [1, 2, 3]);

        Assert.True(SaveHelper.LoadGame("save1", out var save, out bool isPrevious));
        Assert.True(isPrevious);
        Assert.Equal(1, save!.gameState.createdCharactersCount);

        storage.DeleteFile("lastSave.txt");
        Assert.Equal("save1", SaveHelper.GetLastSaveFile());
        SaveHelper.SaveGame("save1", save, false);          // a damaged save must not replace the backup
        Assert.Equal([1, 2, 3], storage.ReadFile("save1.damaged")!);
        Assert.Contains("lastSave.txt", storage.FileNames);
        storage.DeleteFile("save1.txt");
        Assert.True(SaveHelper.LoadGame("save1", out _, out isPrevious));
        Assert.False(isPrevious);
    }

    [Fact]
    public void A_new_game_comes_back_as_new()
    {
        GameState.Set(new() { player = new() });
        var save = SaveHelper.MakeSaveData();
        SaveHelper.SaveGame("new", save, false);
        SaveHelper.LoadGame("new", out var loaded);
        AssertSame(save, loaded);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("[1]")]
    [InlineData("""{"version":"1.0"}""")]
    [InlineData("""{"version":"1.0","gameState":{"tutorial":null}}""")]
    [InlineData("""{"version":"old","gameState":{"player":{}}}""")]
    public void What_holds_no_game_is_no_save(string text) => Assert.Null(Load(text));

    [Theory]
    [InlineData("{}", "GameA")]
    [InlineData("""{"lastSave":"../../etc/passwd"}""", "GameA")]
    [InlineData("""{"lastSave":"LastSave"}""", "GameA")]          // the pointer itself
    [InlineData("""{"lastSave":"save12"}""", "save12")]
    public void The_pointer_names_a_save_or_the_first(string text, string expected)
    {
        Assert.Equal("GameA", SaveHelper.GetLastSaveFile());
        storage.WriteFile("lastSave.txt", Encoding.UTF8.GetBytes(text));
        Assert.Equal(expected, SaveHelper.GetLastSaveFile());
    }

    [Fact]
    public void Venues_of_old_saves_begin_at_level_1()
    {
        var save = Load("""{"version":"2.14","gameState":{"player":{},"progression":{"unlockedLocations":["#location01","#location04"]}}}""")!;
        var venues = save.gameState.locations.locationInfoList;
        Assert.Equal(["#location01 1 1", "#location04 1 1"], venues.Select(venue => $"{venue.key} {venue.level} {venue.cooldownLevel}"));
    }

    [Theory]
    [InlineData("0", 2, 2500, 3 + 100 / 1200.0)]
    [InlineData("2.0", 2, 0, 1)]
    [InlineData("2.1", 0, 2500, 9.5)]
    public void Old_experience_becomes_a_level(string version, int prestige, int xp, double level)
    {
        string player = $$"""{"levelAndProgress":9.5,"prestigeCount":{{prestige}},"xpTotal":{{xp}} }""";
        var save = Load($$"""{"version":"{{version}}","gameState":{"player":{{player}} } }""")!;
        Assert.Equal(level, save.gameState.player.levelAndProgress, 6);
    }

    [Fact]
    public void Before_prestige_the_old_table_tells_the_level()
    {
        string start = SpreadsheetDatabase.Instance.GetTable("old_level_progression").GetCell(5, 1);
        Assert.Equal(5, Load($$"""{"version":"2.0","gameState":{"player":{"xpTotal":{{start}} } } }""")!.gameState.player.levelAndProgress);
    }

    [Fact]
    public void Players_of_old_know_what_they_know()
    {
        var state = Load("""{"version":"1.9","gameState":{"player":{"prestigeCount":1}}}""")!.gameState;
        Assert.True(state.progression.doneDateAfterOnlineUnlocked && state.tutorial.HasSeenMessage("#tutClientOfTheDay01"));
        Assert.True(state.progression.unlockedSystems.HasFlag(ProgressionSystem.Festivals));
        state = Load("""{"version":"2.0","gameState":{"player":{"prestigeCount":1}}}""")!.gameState;
        Assert.False(state.progression.unlockedSystems.HasFlag(ProgressionSystem.Festivals));
    }

    sealed class Cloud : ICloudSaves
    {
        public readonly List<SaveData> copies = [];
        public string? lastTree;
        public bool TakesCloudSaves => true;

        public void UploadCloudSave(string filename, DataTree saveTree, SaveData saveData, Action<bool>? callback)
        {
            Assert.Equal(saveData.lastSaved, DateTime.Parse(saveTree["lastSaved"]!.Text).ToUniversalTime());
            copies.Add(saveData);
            lastTree = saveTree["gameState"]!.ToJson(pretty: true);
        }
    }

    [Fact]
    public void Copies_go_to_the_cloud_every_two_minutes_or_when_forced()
    {
        var cloud = new Cloud();
        GameContext.Current.Set<ICloudSaves>(cloud);
        SaveHelper.SaveGame("save1", true);
        now = now.AddSeconds(30);
        GameState.Current!.player.coins = 77;
        SaveHelper.SaveGame("save1", true);
        GameState.Current.player.coins = 99;
        Assert.Single(cloud.copies);

        Assert.False(SaveHelper.UploadCloudSave(false));
        Assert.True(SaveHelper.UploadCloudSave(true));
        Assert.False(SaveHelper.UploadCloudSave(true));
        Assert.Equal(77u, cloud.copies[1].gameState.player.coins);     // as it was at that save

        now = now.AddHours(-3);                                         // the clock is put right during play
        SaveHelper.SaveGame("save1", true);
        Assert.Equal(3, cloud.copies.Count);
    }

    /// <summary>
    /// Loads a save of release 2.14 with a value in every field, made by <see cref="RandomGameState"/>. A field with a new name would
    /// begin anew in each player's game, and a booster or venue with a new number would become another one.
    /// </summary>
    [Fact]
    public void A_save_of_an_earlier_release_keeps_all_its_fields()
    {
        string before = File.ReadAllText(Path.Combine(ContentFolder.Find().Root, "../tests/Game.Tests/Data/Saves/2.14.json"));
        static IEnumerable<string> Fields(DataTree save) => save.ToJson(pretty: true).Split('\n').Select(line => line.Split(':')[0].TrimEnd(','));
        Assert.Empty(Fields(DataTree.ParseJson(before)!).Except(Fields(Load(before)!.ToTree())));
        Assert.Equal((PerkType.RevealClientType, RondivoLocation.Gallery), ((PerkType)24, (RondivoLocation)10));
    }

    /// <summary>A player goes back to this release for an evening, or has it on another computer.</summary>
    [Fact]
    public void A_save_by_this_game_keeps_what_only_the_next_release_knows()
    {
        var save = SaveHelper.MakeSaveData().ToTree();
        var (state, perks) = (save["gameState"]!, save["gameState"]!["perks"]!);
        DataTree?[] records =
        [
            state, state["player"], state["player"]!["avatar"], state["player"]!["avatar"]!["personality"],
            state["progression"], state["missions"]!["missionList"]!.Items[1], state["createdCharacters"]!.Items[0],
        ];
        foreach (var record in records)
            record!["addedLater"] = new DataTree { ["number"] = 7, ["list"] = new DataTree([1.5, "#hat12", true]) };
        state["progression"]!["unlockedBoosters"]!.Add("#booster99");
        state["locations"]!["locationInfoList"]!.Items[4]!["key"] = "#location99";
        (state["location"], perks["currentPerk1"], perks["perksOwnedDict"]!["99"]) = (99, 99, 3);
        string before = state.ToJson(pretty: true);

        var cloud = new Cloud();
        GameContext.Current.Set<ICloudSaves>(cloud);
        GameState.Set(Load(save.ToJson())!.gameState);
        var player = GameState.Current!.player;
        player.avatar = Cloner.DeepCopy(player.avatar!);            // as after a visit to the wardrobe
        SaveHelper.SaveGame("save1", true);
        Assert.Equal(before, cloud.lastTree);
        Assert.True(SaveHelper.LoadGame("save1", out var loaded));
        GameState.Set(loaded!.gameState);
        loaded.gameState.location = RondivoLocation.French;
        now = now.AddMinutes(3);
        SaveHelper.SaveGame("save1", true);
        Assert.Equal(before.Replace("\"location\": 99", $"\"location\": {(int)RondivoLocation.French}"), cloud.lastTree);
        Assert.DoesNotContain("addedLater", CharacterData.Write(player.avatar)!.ToJson());          // may be private
        SmokeTest.Run(loaded.gameState);
    }

    [Theory]
    [InlineData(0, .5, 0, "2.14", "a", true)]        // more XP wins over a later time
    [InlineData(1, -.5, 0, "2.14", "a", true)]
    [InlineData(0, 0, 5, "2.14", "a", true)]
    [InlineData(0, 0, 0, "2.14", "a", false)]       // copy of the local save
    [InlineData(0, 0, 1_000_000, "2.14", "a", false)]       // its clock was wrong
    [InlineData(0, -.5, 5, "2.14", "a", false)]
    [InlineData(1, 0, 5, "2.1", "a", false)]        // that build has lost what newer ones had saved
    [InlineData(1, 0, 5, "2.14", "../a", false)]
    [InlineData(0, 0, -5, "2.14", "a", false, 1)]           // the record claims more than the game holds
    public void The_cloud_wins_when_it_has_come_further(int prestige, double levels, int seconds, string version, string name, bool wins, int claimed = 0)
    {
        GameState.Current!.player.levelAndProgress = 7.5;
        SaveHelper.SaveGame("a", false);
        Assert.True(SaveHelper.LoadGame("a", out var local));
        Assert.True(SaveHelper.LoadGame("a", out var further));
        var player = further!.gameState.player;
        player.prestigeCount += prestige;
        player.levelAndProgress += levels;
        (further.lastSaved, further.version) = (now.AddSeconds(seconds), version);
        var record = new DataTree
        {
            ["filename"] = name, ["xp"] = player.GetXPTotal(), ["prestige"] = player.prestigeCount + claimed,
            ["timestamp"] = DateHelper.GetEpochTimestampFromDateTime(further.lastSaved), ["fileData"] = further.ToTree().ToJson(),
        };
        Assert.Equal(wins, SaveHelper.CompareCloudSaveToSaveData(record, local, out var save, out string? filename));
        Assert.Equal(wins, save is not null && filename == name);
        Assert.False(SaveHelper.CompareCloudSaveToSaveData(new DataTree { ["filename"] = name }, null, out _, out _));
    }

    [Fact]
    public void A_game_replaced_from_the_cloud_is_kept_for_a_week_whatever_the_server_sends()
    {
        void Save(int number)
        {
            GameState.Current!.createdCharactersCount = number;
            SaveHelper.SaveGame("save1", false);
        }

        Save(0);
        for (int day = 1; day < 20; day++)
        {
            now = now.AddDays(1);
            SaveHelper.KeepReplaced("save1");
            for (int number = 0; number < 3; number++) Save(day);
            Assert.Equal(Enumerable.Range(0, day).TakeLast(8), storage.FileNames.Where(file => file.Contains("replaced")).Order().Select(file =>
            {
                storage.WriteFile("old.txt", storage.ReadFile(file)!);
                Assert.True(SaveHelper.LoadGame("old", out var save));
                return save!.gameState.createdCharactersCount;
            }));
        }
    }

    /// <summary>A damaged file may still load.</summary>
    [Fact]
    public void Numbers_that_no_game_has_are_brought_back_to_the_rules()
    {
        var state = GameState.Current!;
        var (player, venue, client) = (state.player, state.locations.locationInfoList[0], CreateCharacters.CreateClient(0));
        (player.levelAndProgress, player.prestigeCount, player.stars, player.starBarStars) = (double.NaN, -5, 999, 999);
        (venue.level, venue.xpForLevel, venue.cooldownLevel, state.progression.mapPlotsUnlocked) = (-3, -1, 77, -1);
        for (int i = 0; i < 9; i++) state.missions.missionList.Add(new() { key = "#mission001" });
        (client.genderNumber, client.sexualityNumber, client.outerTypeNumber, client.speechVoice, client.horoscopeNumber) = (9, -1, 99, 44, -2);
        (client.birthdayDay, client.birthdayMonth, client.speechPitch, client.Personality.hobbies) = (99, 13, float.NaN, ["#interest001"]);
        state.mainLobbyQueue.Clear();
        state.mainLobbyQueue.AddRange([client, new(), .. Enumerable.Repeat(client, 5)]);
        client.Personality.guiltyPleasures = [];
        player.avatar = new() { outerTypeNumber = 99, firstName = null!, lastName = null! };
        state.createdCharacters[0].outerTypeNumber = 99;
        SaveHelper.SaveGame("odd", false);

        Assert.True(SaveHelper.LoadGame("odd", out var save));
        state = save!.gameState;
        (player, venue, client) = (state.player, state.locations.locationInfoList[0], state.mainLobbyQueue[0]);
        Assert.Equal((1, 0), (player.levelAndProgress, player.prestigeCount));
        Assert.Equal(((uint)Player.MAX_STARS, (uint)Player.MAX_STAR_BAR_STARS), (player.stars, player.starBarStars));
        Assert.Equal((1, 0, Locations.CooldownLevels, 1), (venue.level, venue.xpForLevel, venue.cooldownLevel, state.progression.mapPlotsUnlocked));
        // The third client is incomplete.
        Assert.Equal((Missions.numberOfMissions, 2), (state.missions.missionList.Count, state.mainLobbyQueue.Count));
        Assert.Equal((0, 0, 0, 0, 0), (client.genderNumber, client.sexualityNumber, client.outerTypeNumber, client.speechVoice, client.horoscopeNumber));
        Assert.Equal((31, 12, 1), (client.birthdayDay, client.birthdayMonth, client.speechPitch));
        Assert.Equal((3, 3), (client.Personality.hobbies.Length, client.Personality.guiltyPleasures.Length));
        Assert.Equal((0, 0), (player.avatar!.outerTypeNumber, state.createdCharacters[0].outerTypeNumber));
        Assert.Equal(("", ""), (player.avatar.firstName, player.avatar.lastName));
        Assert.True(player.avatar is { personality: not null, occupation: not null, appearances: not null });
        SmokeTest.Run(state);
    }

    /// <summary>Short version of tools/SaveTorture.</summary>
    [Fact]
    public void Damaged_saves_are_refused_or_give_a_usable_game()
    {
        SaveHelper.SaveGame("sound", false);
        byte[] sound = storage.ReadFile("sound.txt")!;
        for (int seed = 0; seed < 300; seed++)
        {
            storage.WriteFile("damaged.txt", new FileCorruption(seed).Apply(sound));
            if (SaveHelper.LoadGame("damaged", out var save)) SmokeTest.Run(save!.gameState);
        }
    }
}
