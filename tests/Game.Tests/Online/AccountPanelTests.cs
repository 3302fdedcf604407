using System.Text.RegularExpressions;
using Zelva.Backend;

namespace Zelva.Game.Tests;

/// <summary>Two machines and one service that saves its emails in a folder, all by clicking.</summary>
public sealed partial class AccountPanelTests : IDisposable
{
    sealed class Letters : IMail
    {
        public string Last = "";
        public void Send(string address, string subject, string text) => Last = text;
    }

    readonly Letters letters = new();
    readonly InProcessTransport line;
    readonly List<Stage> machines = [];
    FlakyTransport network = null!;
    OpenServer? server;
    bool isServiceFull;
    DateTime now = new(2026, 3, 9, 10, 0, 0, DateTimeKind.Utc);

    public AccountPanelTests()
    {
        var settings = new ServiceSettings { Mail = letters, IsNearlyFull = () => isServiceFull };
        line = new(Store.InMemory, ContentFolder.Find(), settings) { Mails = "/home/lola/.local/share/zelva/Town/Letters" };
    }

    public void Dispose()
    {
        foreach (var machine in machines) machine.Dispose();
        line.Dispose();
        server?.Dispose();
        GameContext.Current = new();
    }

    static Top Top => Top.Instance;
    static Player Player => GameState.Current!.player;
    static Online Account => GameState.Current!.online;

    [GeneratedRegex("[A-Z2-9]{4}(-[A-Z2-9]{4}){2}")]
    private static partial Regex Code { get; }

    Stage Start(MemoryStorage storage, int seed)
    {
        network = new(server is null ? line : new HttpsTransport(server.Address)) { Latency = .3f };
        var stage = ZelvaGame.Open(storage, seed: seed, transport: network, clock: () => now);
        machines.Add(stage);
        stage.Strict = true;
        stage.Run(1);
        return stage;
    }

    Stage PlayAtHome(MemoryStorage storage)
    {
        var home = Start(storage, 1);
        GameState.Current!.progression.tutorialDatesDone = 3;
        GameState.Current.progression.UnlockSystem(ProgressionSystem.Online);
        Player.avatar = CreateCharacters.CreateDefaultCharacter(0, 0);
        Player.avatar.Personality.hobbies[0] = "#interest001";
        (Player.customFirstName, Player.customLastName, Player.coins) = ("Ada", "Hill", 4321);
        GameState.Current.tutorial.SetMessageSeen("#tutOnline01");
        Top.SaveGame("save1862");
        Top.ChangeScene("MainMenu", false);
        home.Run(2);
        return home;
    }

    static void OpenFromSettings(Stage stage)
    {
        stage.Advance(0);
        ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu.ViewSettings();
        stage.Run(.2f);
        ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu.Screen<MainMenuSettings>().GoToNextScreen();
        stage.Run(.2f);
        stage.Click(GameText.GetString("#account"));
        stage.Run(1);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void An_account_of_one_machine_is_recovered_on_another_with_its_game(bool onServer)
    {
        if (onServer) server = new(() => now);
        var storage = new MemoryStorage();
        var home = PlayAtHome(storage);
        OpenFromSettings(home);
        home.Save("out/account1.png");
        home.Fill(("#username", "lola_in_row_3 "), ("#email", "LOLA@example.org "), ("#password", "longenough"), ("#repeatPassword", "longenoug"));
        home.Save("out/account2.png");
        uint pearls = Player.pearls;
        home.Click(GameText.GetString("#createAccount"));
        home.Run(1.5f);
        home.Save("out/account3.png");
        Assert.True(home.Shows(GameText.GetString("#zelvaPasswordsDifferent")));
        home.ClickAt(216, 400);
        home.Run(1);
        home.Fill(("#repeatPassword", "longenough"));
        string opened = "";
        home.OpenUrl = url => (opened = url) != "";
        home.Click(home.Root.Find("Read policy")!);
        Assert.True(Window.MayOpen(opened, ContentFolder.Find().PathOf(PrivacyPage.Folder)), opened);
        home.Click(home.Root.Find("Policy")!);
        Assert.Contains("lola_in_row_3!", home.Send("#createAccount"));
        home.Save("out/account4.png");
        Assert.True(SaveHelper.LoadGame(Top.LoadedFilename, out var kept));
        Assert.Equal((pearls + 10, true), (kept!.gameState.player.pearls, kept.gameState.online.hasFullAccount));
        home.Confirm();
        home.Run(3);
        Assert.Equal(pearls + 10, Player.pearls);
        home.HandleInput(new(InputKind.Quit), new(540, 960));
        home.Run(1);

        // Another machine, without password.
        now = now.AddMinutes(5);
        var away = Start(new(), 5);
        away.Click(GameText.GetString("#logIntoExistingAccount"));
        away.Run(.5f);
        away.Save("out/account5.png");
        away.Fill(("#username", "lola_in_row_3"), ("#password", "who knows"));
        Assert.Contains(GameText.GetString("#accountLoginFailed"), away.Send("#signIn"));
        away.Save("out/account6.png");
        away.Confirm();
        away.Click(GameText.GetString("#forgotPassword"));
        away.Run(.5f);
        away.Fill(("#email", "lola@example.org"));
        away.Save("out/account7.png");
        Assert.Contains(GameText.GetString("#passwordResetSent"), away.Send("#sendCode"));
        away.Confirm();
        away.Fill(("#resetCode", Code.Match(server?.LastLetter ?? letters.Last).Value), ("#newPassword", "longerstill"), ("#repeatPassword", "longerstill"));
        away.Save("out/account8.png");
        Assert.Contains(GameText.GetString("#passwordChanged"), away.Send("#changePassword"));
        away.Confirm();
        away.LogIn("lola_in_row_3", "longerstill");
        away.Click(GameText.GetString("#play"));
        away.Run(2);
        Assert.Equal(("Ada", 4321u, "lola_in_row_3"), (Player.customFirstName, Player.coins, GameState.Current!.online.username));

        // More progress is made there. The older game at home must not overwrite it.
        Player.levelAndProgress = 5;
        Top.SaveGame();
        away.HandleInput(new(InputKind.Quit), new(540, 960));
        away.Run(1);
        now = now.AddMinutes(10);
        home.Advance(0);
        Top.ChangeScene("MainMenu", false);
        home.Run(2);
        OpenFromSettings(home);
        home.Save("out/account9.png");
        home.Fill(("#password", "longerstill"));
        Assert.Contains(GameText.Fill("#signedInAs", ("username", "lola_in_row_3")), home.Send("#signIn"));
        Top.SaveGame();
        SaveHelper.UploadCloudSave(true);
        home.Run(.5f);
        home.Confirm();
        home.Run(2);
        home.Save("out/accountA.png");
        home.Click(GameText.GetString("#loadCloud"));
        home.Run(2);
        Assert.Equal(5, Player.GetLevel());
    }

    [Fact]
    public void A_game_that_only_stood_open_does_not_replace_one_that_was_played()
    {
        var (atHome, onTheRoad) = (new MemoryStorage(), new MemoryStorage());
        var home = PlayAtHome(atHome);
        Register(home);
        var away = Start(onTheRoad, 5);
        away.Click(GameText.GetString("#logIntoExistingAccount"));
        away.LogIn("Lola", "longenough");
        away.Click(GameText.GetString("#play"));
        away.Run(2);
        now = now.AddMinutes(1);
        Player.AddCoins(400);
        Top.SaveGame();
        foreach (var (stage, kind) in new[] { (away, InputKind.Quit), (home, InputKind.Minimised), (home, InputKind.Restored), (home, InputKind.Quit) })
        {
            now = now.AddMinutes(11);
            stage.HandleInput(new(kind), new(540, 960));
            stage.Run(2);
        }
        foreach (var storage in new[] { onTheRoad, atHome })
        {
            Start(storage, 6).Click(GameText.GetString("#play"));
            machines[^1].Run(2);
            Assert.Equal(4721u, Player.coins);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whose_game_has_no_copy_is_told_why(bool onServer)
    {
        if (onServer) server = new(() => now);
        var home = PlayAtHome(new());
        Top.onlineManager.CreateFullAccount("AdaHill", "ada@example.org", "longenough", null);
        home.Run(1);
        var menu = ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
        bool IsTold(string reason)
        {
            Top.SaveGame();
            SaveHelper.UploadCloudSave(forceUpload: true);
            home.Run(1);
            menu.ViewSettings();
            menu.Screen<MainMenuSettings>().GoToNextScreen();
            home.Run(.2f);
            return home.Shows(GameText.GetString(reason));
        }
        Assert.False(IsTold("#cloudSaveTooLarge"));
        for (int i = 0; i < 1000; i++) GameState.Current!.createdCharacters.Add(Player.avatar!);
        Assert.True(IsTold("#cloudSaveTooLarge"));
        Assert.True(Top.onlineManager.IsOnline);
        GameState.Current!.createdCharacters.Clear();
        Assert.False(IsTold("#cloudSaveTooLarge"));
        isServiceFull = true;
        Assert.Equal(!onServer, IsTold("#cloudSaveServerFull"));
    }

    /// <summary>Only the saves were copied to a new machine, or a folder was deleted.</summary>
    [Theory, InlineData(false, false), InlineData(true, false), InlineData(false, true)]
    public void A_lost_town_takes_its_account_along_and_nothing_else(bool hasSettings, bool hasTown)
    {
        var storage = new MemoryStorage();
        var home = PlayAtHome(storage);
        Register(home);
        home.HandleInput(new(InputKind.Quit), new(540, 960));
        home.Run(1);

        if (!hasTown) line.Dispose();       // in memory, so it starts empty
        var left = hasSettings ? storage : new MemoryStorage();
        foreach (string file in storage.FileNames) left.WriteFile(file, storage.ReadFile(file));
        home = Start(left, 2);
        home.Click(GameText.GetString("#play"));
        home.Run(3);
        Assert.Equal(("Ada", 4321u), (Player.customFirstName, Player.coins));
        if (!hasTown)
        {
            Register(home);
            return;
        }
        OpenFromSettings(home);
        home.Fill(("#password", "longenough"));
        Assert.Contains(GameText.Fill("#signedInAs", ("username", "Lola")), home.Send("#signIn"));
    }

    /// <summary>A guest's account is in the backup, but without its name. The true database may come back, before and after the next registration.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_is_newer_than_a_restored_backup_registers_again(bool wasGuest)
    {
        server = new(() => now);
        var storage = new MemoryStorage();
        var home = PlayAtHome(storage);
        if (wasGuest) Top.onlineManager.LogPlayerIn(null);
        home.Run(.5f);
        server.BackUp("old");
        Register(home);
        string first = Account.id!;
        server.BackUp("true");

        server.Restore("old");
        PlayAgain();
        Assert.Equal((true, first), (Top.onlineManager.IsAccountLost, Account.id));
        server.Restore("true");
        PlayAgain();
        Assert.Equal((true, first), (Top.onlineManager.IsLoggedIn, Account.id));

        server.Restore("old");
        PlayAgain();
        OpenFromSettings(home);
        home.Save("out/accountLost.png");
        home.Fill(("#email", "lola@example.org"), ("#password", "longerstill"), ("#repeatPassword", "longerstill"));
        home.Click(home.Root.Find("Policy")!);
        Assert.Contains("Lola!", home.Send("#createAccount"));
        home.Confirm();
        Assert.Equal((wasGuest, true), (Account.id == first, Top.onlineManager.TakesCloudSaves));

        server.Restore("true");
        PlayAgain();
        OpenFromSettings(home);
        if (!wasGuest) home.Click(GameText.GetString("#logIntoExistingAccount"));
        home.Run(1);
        home.Fill(("#password", "longenough"));
        Assert.Contains(GameText.Fill("#signedInAs", ("username", "Lola")), home.Send("#signIn"));
        home.Confirm();
        PlayAgain();
        Assert.Equal((true, first, 4321u), (Top.onlineManager.TakesCloudSaves, Account.id, Player.coins));

        void PlayAgain()
        {
            home.HandleInput(new(InputKind.Quit), new(540, 960));
            home.Run(1);
            home = Start(storage, 2);
            home.Click(GameText.GetString("#play"));
            home.Run(3);
        }
    }

    static void Register(Stage stage)
    {
        OpenFromSettings(stage);
        stage.Fill(("#username", "Lola"), ("#email", "lola@example.org"), ("#password", "longenough"), ("#repeatPassword", "longenough"));
        stage.Click(stage.Root.Find("Policy")!);
        Assert.Contains("Lola!", stage.Send("#createAccount"));
        stage.Confirm();
    }

    [Theory]
    [InlineData("https://example.org/privacy", true)]
    [InlineData("PAGES/en.html", true)]
    [InlineData("PAGES/none.html", false)]
    [InlineData("PAGES/../Data/URL.json", false)]
    [InlineData("PAGES/en.html?x", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    public void Only_the_web_and_the_games_own_pages_are_opened(string url, bool may)
    {
        string pages = ContentFolder.Find().PathOf(PrivacyPage.Folder);
        Assert.Equal(may, Window.MayOpen(url.Replace("PAGES", new Uri(pages).AbsoluteUri), pages));
    }

    /// <summary>Each request returns to its form, whatever becomes of it.</summary>
    [Theory, InlineData(NetworkFailure.Lost), InlineData(NetworkFailure.Late), InlineData(NetworkFailure.Twice), InlineData(NetworkFailure.Corrupted)]
    public void No_answer_leaves_the_player_on_the_threshold(NetworkFailure failure)
    {
        var home = PlayAtHome(new());
        OpenFromSettings(home);
        home.Fill(("#username", "Lola"), ("#email", "lola@example.org"), ("#password", "longenough"), ("#repeatPassword", "longenough"));
        home.Click(home.Root.Find("Policy")!);
        network.Next = failure;
        uint pearls = Player.pearls;
        home.Send("#createAccount");
        home.Confirm();
        if (failure != NetworkFailure.Twice)
        {
            home.Run(BackendClient.SecondsBetweenProbes + 10);
            Assert.Contains("Lola!", home.Send("#createAccount"));
            home.Confirm();
        }
        home.Run(3);
        Assert.Equal((pearls + 10, false), (Player.pearls, Top.IsAccountOpen()));
    }

    /// <summary>The service would always reject it, so the message does not suggest a retry.</summary>
    [Theory, InlineData("Lola Hill"), InlineData("¡Lola!"), InlineData("L\u043Ela"), InlineData("Pornografo")]
    public void A_name_that_no_account_can_have_is_spotted_at_once(string name)
    {
        var home = PlayAtHome(new());
        OpenFromSettings(home);
        home.Fill(("#username", name), ("#email", "lola@example.org"), ("#password", "longenough"), ("#repeatPassword", "longenough"));
        home.Click(home.Root.Find("Policy")!);
        home.Click(GameText.GetString("#createAccount"));
        home.Run(1.5f);
        Assert.True(home.Shows(GameText.GetString("#zelvaUsernameOdd")), string.Join(" | ", home.Texts()));
    }

    /// <summary>There is no way back during a request, so its answer has to stay.</summary>
    [Fact]
    public void Whoever_left_while_a_page_turned_is_answered_the_next_time()
    {
        var away = Start(new(), 5);
        foreach (bool leaves in new[] { true, false })
        {
            away.Click(GameText.GetString("#logIntoExistingAccount"));
            away.Run(1);
            Assert.Contains(GameText.GetString("#accountLoginFailed"), away.Send("#signIn"));
            if (!leaves) break;
            away.Click(GameText.GetString("#ok"));
            away.Click(Top.menuHeader.backButton.Owner);
            away.Run(1);
        }
    }

    [Fact]
    public void Whoever_visits_the_shop_before_reading_the_answer_still_finds_the_way_out()
    {
        var home = PlayAtHome(new());
        OpenFromSettings(home);
        home.Fill(("#username", "Lola"), ("#email", "lola@example.org"), ("#password", "longenough"), ("#repeatPassword", "longenough"));
        home.Click(home.Root.Find("Policy")!);
        network.Next = NetworkFailure.Lost;
        home.Send("#createAccount");
        home.Click(GameText.GetString("#shop"));
        home.Run(1);
        home.Click(Top.menuHeader.backButton.Owner);
        home.Run(1);
        home.Confirm();
        home.Click(Top.menuHeader.backButton.Owner);
        home.Run(1);
        Assert.False(Top.IsAccountOpen());
    }

    [Fact]
    public void A_password_that_nobody_has_read_is_not_called_wrong()
    {
        var away = Start(new(), 5);
        away.Click(GameText.GetString("#logIntoExistingAccount"));
        away.Run(1);
        away.Fill(("#username", "lola_in_row_3"), ("#password", "longenough"));
        network.Next = NetworkFailure.Lost;
        Assert.Contains(GameText.GetString("#onlineStatusNoInternet"), away.Send("#signIn"));
        away.Confirm();
        Assert.Contains(GameText.GetString("#accountLoginFailed"), away.Send("#signIn"));
    }

    [Theory]
    [InlineData("LOLA@EXAMPLE.ORG", true)]
    [InlineData("\"a b\"@example.org", true)]
    [InlineData("señora@correo.españa", true)]
    [InlineData("lola@example", false)]
    [InlineData("lola@@example.org", false)]
    [InlineData("x@a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.a.1", false)]       // once took six seconds
    public void An_address_is_one_or_is_not(string address, bool isOne) => Assert.Equal(isOne, EmailAddress.IsOne(address));
}
