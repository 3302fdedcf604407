namespace Zelva.Game.Tests;

/// <summary>Plays the game from its title on, with the pointer.</summary>
public sealed class ShellTests : IDisposable
{
    readonly MemoryStorage storage = new();
    Stage stage;

    public ShellTests() => stage = Start();

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }

    Stage Start()
    {
        var opened = ZelvaGame.Open(storage, seed: 1);
        opened.Strict = true;
        return opened;
    }

    void Restart()
    {
        stage.Dispose();
        stage = Start();
    }

    static string Text(string key) => GameText.GetString(key);
    static Player Player => GameState.Current!.player;
    void Click(string key) => stage.Click(Text(key));

    /// <summary>Opens the menu as a player past the rehearsals.</summary>
    void OpenMenu()
    {
        stage.Run(1.5f);
        GameState.Current!.progression.tutorialDatesDone = 3;
        Player.avatar ??= CreateCharacters.CreateDefaultCharacter(0, 0);
        Click("#play");
        stage.Run(.5f);
    }

    sealed class Counted : IAnalytics
    {
        public readonly List<string> Events = [];
        public long SessionId => 7;
        public void Send(string name, IReadOnlyDictionary<string, object> parameters) => Events.Add(name);
        public void CheckDependencies(Action<string?> answered) => answered(null);
    }

    [Fact]
    public void A_first_game_gets_a_save_of_its_own_and_goes_on_after_a_restart()
    {
        OpenMenu();
        string name = Top.Instance.LoadedFilename;
        Assert.Matches("^save[0-9]+$", name);
        Assert.IsType<MainMenuSceneRoot>(Top.Instance.sceneRoot);
        Player.AddCoins(777u);
        stage.HandleInput(new(InputKind.Quit), new(540, 960));

        Restart();
        OpenMenu();
        Assert.Equal(name, Top.Instance.LoadedFilename);
        Assert.True(stage.Shows(Player.coins.ToString("N0")));
        Assert.True(Player.coins >= 777);
    }

    [Fact]
    public void Who_plays_on_has_the_later_save_even_if_the_other_computers_clock_was_ahead()
    {
        OpenMenu();
        var (top, theirs) = (Top.Instance, SaveHelper.MakeSaveData());
        theirs.lastSaved = theirs.lastSaved.AddMinutes(5);
        top.LoadSaveData(theirs, top.LoadedFilename);
        top.SaveGame();
        Assert.True(SaveHelper.LoadGame(top.LoadedFilename, out var ours));
        Assert.True(ours!.lastSaved > theirs.lastSaved);
    }

    [Theory]
    [InlineData("#zelvaSaveRestored", ".txt")]
    [InlineData("#zelvaSaveLost", ".txt", ".previous")]
    public void Who_is_told_of_a_damaged_save_can_go_on_with_the_one_before_or_a_new_one(string told, params string[] damaged)
    {
        OpenMenu();
        Top.Instance.SaveGame();
        string name = Top.Instance.LoadedFilename;
        foreach (string ending in damaged) storage.WriteFile(name + ending, [7]);
        Restart();
        stage.Run(2);
        Assert.True(stage.Says(told));
        stage.ClickAt(216, 600);
        stage.Run(1);
        Assert.False(stage.Says(told));
        Click("#play");
        Assert.Equal(damaged.Length == 1, Top.Instance.LoadedFilename == name);     // a damaged save is not overwritten
    }

    [Theory]
    [InlineData("""{ "version": "99.0", "ads": "" }""", false)]
    [InlineData("""{ "version": "2.x", "ads": "" }""", true)]
    [InlineData("<html>", true)]
    [InlineData("silence", true)]
    public void Only_a_clear_answer_that_this_version_is_too_old_keeps_players_out(string answer, bool canPlay)
    {
        GameContext.Current.Set(new URL { configFile = "https://example.org/config", store = "https://example.org/store" });
        FakeWeb.Use(answer == "silence" ? null : answer);
        stage.Run(11.5f);
        Assert.Equal(canPlay, stage.Shows(Text("#play")));
        if (canPlay) return;

        string opened = "";
        stage.OpenUrl = url => (opened = url) != "";
        Click("#viewStore");
        Assert.Equal("https://example.org/store", opened);
        stage.Run(1);
        Assert.True(stage.Shows(Text("#viewStore")));
        Assert.False(stage.Shows(Text("#play")));
    }

    [Fact]
    public void The_server_may_keep_an_old_game_out_which_then_says_where_to_look_for_a_new_one()
    {
        GameContext.Current.Set<IBackendTransport>(new ScriptedTransport { Configuration = """{ "version": "99.0", "ads": "house" }""" });
        stage.Run(3);
        Assert.True(stage.Says("#zelvaUpdateGameElsewhere"));
        Assert.False(stage.Shows(Text("#play")) || stage.Shows(Text("#viewStore")));
    }

    [Fact]
    public void Only_one_change_of_scene_runs_at_a_time()
    {
        OpenMenu();
        var menu = Top.Instance.sceneRoot;
        Top.Instance.ChangeScene("MainMenu", true);
        Top.Instance.ChangeScene("Title", false);
        stage.Run(4);
        Assert.IsType<MainMenuSceneRoot>(Top.Instance.sceneRoot);
        Assert.NotSame(menu, Top.Instance.sceneRoot);
        Assert.False(Top.Instance.loadingScreen.Owner.IsActive);
    }

    [Theory, InlineData(4, false), InlineData(5, true)]
    public void From_level_5_on_there_is_a_tip_on_the_way_to_a_date(int level, bool tip)
    {
        stage.Scenes.Register("Dating", _ => { });
        OpenMenu();
        Player.levelAndProgress = level;
        Top.Instance.ChangeScene("Dating", true);
        stage.Run(2.6f);
        Assert.Equal(tip, stage.Shows(Text("#loading")));
        Assert.Equal(tip, stage.Texts().Any(text => text.Length > 40));
        stage.Run(4.5f);
        Assert.False(Top.Instance.loadingScreen.Owner.IsActive);
    }

    [Fact]
    public void Language_and_volumes_are_changed_with_the_pointer_and_stay()
    {
        stage.Run(1.5f);
        Click("#logIntoExistingAccount");
        stage.Run(1);
        stage.Click(Top.Instance.menuHeader.backButton.Owner);
        OpenMenu();
        stage.Click(Top.Instance.menuHeader.settingsButton.Owner);
        stage.Click(stage.Root.GetAllInChildren<Button>().First(button => button.Owner.Name == "#music down").Owner);
        Assert.Equal(9, GameVolume.Music.Tenths);
        stage.Click("Español");
        stage.Run(1);
        Assert.True(stage.Shows("Tienda"));
        Top.Instance.onlineAccountScreen.Populate(_ => { }, showSignIn: true);
        Assert.True(stage.Shows(Text("#signIn")));

        Restart();
        stage.Run(1.5f);
        Assert.True(stage.Shows("Jugar"));
        Assert.Equal(.9f, stage.Audio.Bus("MusicBus").Volume, 3);
    }

    [Fact]
    public void The_shop_sells_coins_for_pearls_and_who_has_too_few_pearls_is_told()
    {
        OpenMenu();
        (Player.coins, Player.pearls) = (10, 12);
        Click("#shop");
        Click("#buy");                                     // the most expensive item
        stage.Run(1.5f);
        Assert.True(stage.Says("#zelvaNotEnoughPearls01"));
        Assert.False(stage.Shows(Text("#goToShop")));
        stage.ClickAt(216, 700);
        stage.Run(1);

        var cheapest = stage.Root.GetAllInChildren<ShopScreenItem>().First().Owner.GetInChildren<TicketButton>()!.Owner;
        for (int half = 0; half < 2; half++) stage.Click(cheapest);     // a double click means one purchase
        Assert.Equal((1010u, 7u), (Player.coins, Player.pearls));
        Assert.True(stage.Shows("1,010"));
        stage.Click(Top.Instance.menuHeader.backButton.Owner);
        Assert.False(Top.Instance.IsShopOpen());
        Assert.True(stage.Shows(Text("#shop")));
    }

    [Fact]
    public void Spending_is_counted_and_asking_is_not()
    {
        var analytics = new Counted();
        GameContext.Current.Set<IAnalytics>(analytics);
        OpenMenu();
        analytics.Events.Clear();
        (Player.coins, Player.pearls) = (151, 2);
        var top = Top.Instance;
        Assert.True(top.TryToMakePurchase("hat", 151, false));
        Assert.True(top.TryToMakePurchase("hat", 100));
        Assert.Equal(["Coins Purchase"], analytics.Events);
        Assert.True(top.TryToMakePurchase("pin", 1));
        Assert.True(top.TryToMakePearlsPurchase("ring", 1));
        Assert.True(top.TryToMakePearlsPurchase("ring", 1));
        Assert.Equal(["Coins Purchase", "Coins Purchase", "No Currency", "Pearls Purchase", "Pearls Purchase", "No Currency"], analytics.Events);

        Assert.False(top.TryToMakePearlsPurchase("ring", 1));
        stage.Run(1.5f);
        Click("#goToShop");
        Assert.True(top.IsShopOpen());
    }

    [Fact]
    public void The_floating_coins_keep_their_place_when_they_are_called_back()
    {
        OpenMenu();
        var top = Top.Instance;
        top.ShowFloatingCoinsUI(true, true);
        stage.Run(.5f);
        var total = top.Owner.Find("Floating coins")!.Children[0];
        var place = total.Position;
        for (int i = 0; i < 4; i++)
        {
            top.ShowFloatingCoinsUI(i % 2 == 1, true);
            stage.Run(.1f);
        }
        stage.Run(.5f);
        Assert.True(total.IsActive);
        Assert.Equal(place, total.Position);
    }

    [Theory, InlineData(4, false), InlineData(5, true)]
    public void The_profile_shows_a_face_once_it_can_be_designed(int level, bool face)
    {
        OpenMenu();
        Player.levelAndProgress = level;
        var profile = stage.Root.GetInChildren<UIMenuProfile>()!;
        profile.Populate();
        Assert.Equal(face, profile.Owner.GetInChildren<UICharacterVisuals>()!.Owner.IsActive);
    }

    [Fact]
    public void A_reset_asks_first_and_keeps_the_name_of_the_save()
    {
        OpenMenu();
        string bareWalls = Couples.Record;
        Couples.Remember(Character.Create(), Character.Create());
        Player.customFirstName = "Ada";
        Player.AddCoins(9999u);
        Top.Instance.SetLastGameMode(GameMode.Regular);
        string name = Top.Instance.LoadedFilename, device = Top.Instance.onlineManager.Session.DeviceId;
        stage.Click(Top.Instance.menuHeader.settingsButton.Owner);
        stage.Click(stage.Root.GetAllInChildren<Button>().First(button => button.Owner.Name == "Next page").Owner);
        Click("#resetProfile");
        stage.Run(1.5f);
        Assert.Equal("Ada", Player.customFirstName);
        Click("#resetProfile");
        stage.Run(4);
        Assert.Null(Player.customFirstName);
        Assert.True(Player.coins < 9999);
        Assert.Equal(bareWalls, Couples.Record);
        Assert.Equal((name, GameMode.Unknown), (Top.Instance.LoadedFilename, Top.Instance.LastGameMode));
        Assert.NotEqual(device, Top.Instance.onlineManager.Session.DeviceId);           // a key to the old account
    }

    [Fact]
    public void The_shop_closes_with_the_only_way_out_of_it()
    {
        OpenMenu();
        var header = Top.Instance.menuHeader;
        stage.Click(header.shopButton.Owner);
        Assert.True(Top.Instance.IsShopOpen());
        header.Owner.SetActive(false);
        Assert.False(Top.Instance.IsShopOpen());
        header.Owner.SetActive(true);
        stage.Click(header.shopButton.Owner);
        Assert.True(Top.Instance.IsShopOpen());
    }
}
