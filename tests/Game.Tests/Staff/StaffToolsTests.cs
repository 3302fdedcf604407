using System.Text;
using Zelva.Staff;

namespace Zelva.Game.Tests;

public sealed class StaffToolsTests : IDisposable
{
    Stage stage = null!;

    void Open(string scene, MemoryStorage? storage = null)
    {
        stage = ZelvaGame.Open(storage ?? new(), scene, seed: 3, join: StaffTools.Join);
        stage.Strict = true;
        stage.Run(.5f);
    }

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }

    void Press(Key key)
    {
        stage.Keyboard.Press(new(key));
        stage.Run(.1f);
        stage.Keyboard.Release(key);
    }

    T Find<T>() where T : class => stage.Root.GetInChildren<T>()!;

    [Fact]
    public void Tools_are_found_by_typing_and_left_with_escape()
    {
        Assert.Equal("Tools", StaffTools.SceneFor("no such thing"));
        Open(StaffTools.SceneFor("tools")!);
        Assert.All(StaffTools.All.Skip(1), tool => Assert.True(stage.Shows(tool.Name)));
        stage.Type("BEAT date");
        Press(Key.Enter);
        Assert.Equal("DateMusic", stage.Scenes.Current!.Name);
        Press(Key.Escape);
        Assert.Equal("Tools", stage.Scenes.Current!.Name);
        Press(Key.Escape);
        Press(Key.Down);
        Press(Key.Enter);
        Assert.Equal(StaffTools.All[2].Name, stage.Scenes.Current!.Name);
    }

    [Fact]
    public void One_game_is_written_in_eight_forms_and_each_is_the_same_game()
    {
        string folder = Path.Combine(Path.GetTempPath(), "zelva-" + Guid.NewGuid());
        Open("SaveFiles");
        var tool = Find<SaveFileTesting>();
        tool.outputFolder = folder;
        try
        {
            stage.Click("Write the eight files");
            Assert.Equal(8, Directory.GetFiles(folder).Length);
            Assert.True(stage.Shows("the same game read from each"));
            var games = Directory.GetFiles(folder).Select(file =>
            {
                byte[] content = File.ReadAllBytes(file);
                if (file.Contains("base64")) content = Convert.FromBase64String(Encoding.UTF8.GetString(content));
                var tree = file.Contains("json") ? DataTree.ParseJson(content) : BinaryTreeParser.Parse(content);
                return (file.Contains("string_store") ? DataTreeStringStore.ConvertFromStringStore(tree!) : tree)!.ToJson();
            });
            Assert.Single(games.Distinct());
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    [Fact]
    public void The_test_wheel_stops_where_it_says_and_can_be_flung_by_hand()
    {
        Open("Wheel");
        var wheel = Find<WheelOfFortune>();
        string chosen = stage.Texts().First(text => text.StartsWith("Chosen"));
        Press(Key.S);
        Assert.True(wheel.SpinVelocity > 0);
        Assert.True(stage.RunUntil(() => stage.Shows("Stopped on")));
        Assert.Contains($"number {wheel.currentSegmentIndex + 1} ", chosen);

        Press(Key.R);
        stage.Click(stage.Root.GetAllInChildren<Toggle>().Last().Owner);
        stage.Run(1);
        Assert.True(stage.Shows("Give it a turn"));
        var centre = wheel.Owner.StageCentre;
        stage.Drag(centre + new System.Numerics.Vector2(110, -60), centre + new System.Numerics.Vector2(60, -110), seconds: .05f);
        Assert.InRange(wheel.SpinVelocity, 450, 1200);      // anticlockwise is up
        Assert.False(wheel.IsTurnedByHand);
        stage.Run(1);
        Assert.False(stage.Shows("Give it a turn"));
    }

    [Fact]
    public void The_debug_screen_changes_the_running_game_and_leaves_test_saves_alone()
    {
        var storage = new MemoryStorage();
        Open("Title", storage);
        GameState.Current!.player.avatar = CreateCharacters.CreateDefaultCharacter(0, 0);
        Top.Instance.SaveGame("TEST_rich");
        Top.Instance.SaveGame("mine");
        Press(Key.F1);
        stage.Click("Unlock missions");
        Assert.True(SaveHelper.LoadGame("mine", out var save) && save!.gameState.progression.unlockedSystems.HasFlag(ProgressionSystem.Missions));
        GameState.Current.mainLobbyQueue.Clear();
        stage.Click("Two clients for an empty lobby");
        Assert.Equal(2, GameState.Current.mainLobbyQueue.Count);
        stage.Click("Unlock all");
        Assert.Equal((90, 3), (GameState.Current.player.GetLevel(), GameState.Current.progression.tutorialDatesDone));

        stage.Click("Load a game");
        stage.Click("TEST_rich");
        stage.Click("Load Game");
        stage.Run(6);
        Assert.Equal(("Temp", 1, "MainMenu"), (Top.Instance.LoadedFilename, GameState.Current!.player.GetLevel(), stage.Scenes.Current!.Name));
    }

    [Fact]
    public void The_free_camera_gives_everything_back()
    {
        Open("Title");
        var scene = stage.Scenes.Current!.Root;
        var before = (scene.Position, scene.Scale, stage.Time.Scale, string.Join("|", stage.Texts()));
        Press(Key.D0);
        stage.Pointer.Move(new(200, 300));
        stage.Pointer.Wheel(100);
        stage.Run(.2f);
        Assert.Equal((1f, 0f), (Find<MarketingCamera>().FieldOfView, stage.Time.Scale));
        Press(Key.D0);
        Assert.Equal(before, (scene.Position, scene.Scale, stage.Time.Scale, string.Join("|", stage.Texts())));
    }

    [Fact]
    public void Switches_last_until_the_next_start_and_only_gifts_above_nothing_are_given()
    {
        var storage = new MemoryStorage();
        storage.SetInt("debug_skipPreDateIntro", 2);
        storage.SetInt("debug_enableTutorials", 0);
        storage.SetInt("debug_skipStartTutorial", 1);
        storage.SetInt("debug_startingBonusCoinAmount", 70);
        Open("Title", storage);
        Assert.True(GameState.Current!.progression.IsThirdTutorialDateDone());
        Assert.Equal((false, false, true), (GameDebug.skipPreDateIntro, GameDebug.enableTutorials, GameDebug.enableOnline));
        GameDebug.Keep("startingPremiumTokenAmount", 4);
        GameDebug.startingBonusCoinAmount = -5;
        GameDebug.Apply();
        Assert.Equal((70u, 0u, 4u), (GameState.Current!.player.coins, GameState.Current.player.spinTokens, GameState.Current.player.premiumTokens));
        GameDebug.Save();
        Assert.Equal((true, 0, 4), (GameDebug.enableTutorials, GameDebug.startingBonusCoinAmount, GameDebug.startingPremiumTokenAmount));
        Assert.Equal((4, 0), (storage.GetInt("debug_startingPremiumTokenAmount"), storage.GetInt("debug_enableTutorials")));
    }
}
