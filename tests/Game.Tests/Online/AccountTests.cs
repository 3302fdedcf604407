namespace Zelva.Game.Tests;

public sealed class AccountTests : OnlineGame
{
    static Online Account => State.online;

    string LogIn() => Hear(said => Online.LogPlayerIn((success, isNew) => said($"{success} {isNew}")));
    string Create() => Hear(said => Online.CreateFullAccount("Ada", "ada@example.org", "longenough", (result, _) => said($"{result}")));

    [Fact]
    public void A_device_has_an_account_that_a_password_makes_full()
    {
        Assert.Equal("True True", LogIn());
        Assert.Equal(("me", false), (Account.id, Account.hasFullAccount));
        var avatar = State.player.avatar!;
        string display = $"{avatar.firstName}{avatar.lastName[0]}{avatar.birthdayDay}{avatar.birthdayMonth}";
        Assert.Equal(display, transport.Last("authenticateDevice")["displayName"]!.Text);
        Account.id = null;
        Assert.Equal("True False", LogIn());       // another game of the same player
        Assert.Equal(("me", 1), (Account.id, transport.Asked.Count));

        foreach (var (errors, result) in new[]
        {
            ("""{"USERNAME":"TAKEN"}""", "UsernameTaken"),
            ("""{"USERNAME":"ODD","EMAIL":"USED"}""", "UnknownError"),
            ("""{"EMAIL":"USED"}""", "EmailTaken"),
            ("""{"X":1}""", "UnknownError"),
        })
        {
            transport.Refuse("changeUserDetails", errors);
            Assert.Equal(result, Create());
            Assert.False(Account.hasFullAccount);
        }
        transport["changeUserDetails"] = "{}";
        Assert.Equal("Success", Create());
        Assert.Equal(("me", true, "Ada"), (Account.id, Account.hasFullAccount, Account.username));

        Top.onlineManager.LogOutOfPasswordAccount();
        WaitForAnswer();
        Assert.EndsWith("disconnect", transport.Kinds);  // also ends the session on the server
        Assert.Equal("False False", LogIn());       // only with the password
        transport["authenticate"] = """{"userId":"me","token":"t2","displayName":"Ada"}""";
        Assert.Equal("True Ada", Hear(said => Online.LogPlayerInWithPassword("longenough", (success, name) => said($"{success} {name}"))));
    }

    [Theory]
    [InlineData("""{"status":"recovery"}""", "True False")]
    [InlineData("""{"status":"reset"}""", "False True")]
    [InlineData("""{"status":"odd"}""", "False False")]
    [InlineData(null, "False False")]
    public void A_forgotten_password_is_settled_by_an_answer_with_errors(string? errors, string expected)
    {
        if (errors is not null) transport.Refuse("authenticate", errors);
        Assert.Equal(expected, Hear(said => Online.SendPasswordRecovery("a@b.c", success => said($"{success}"))) + " "
            + Hear(said => Online.ChangePasswordAfterPasswordReset("123", "longenough", success => said($"{success}"))));
    }

    /// <summary>Starts the game again, as on the next day.</summary>
    FlakyTransport Restart(NetworkFailure failure = default, FlakyTransport.ServiceState state = default)
    {
        stage.Dispose();
        transport.Asked.Clear();
        var network = new FlakyTransport(transport) { Latency = Network.Latency, State = state };
        stage = ZelvaGame.Open(storage, seed: 1, transport: network, clock: () => now);
        stage.Strict = true;
        stage.Run(.1f);
        network.Next = failure;         // of what comes after "connect"
        stage.Run(1);
        return network;
    }

    [Fact]
    public void The_next_evening_begins_signed_in()
    {
        LogIn();
        Top.SaveGame("GameA");
        Restart();
        Assert.True(Online.IsLoggedIn);
        Assert.Equal("connect", transport.Kinds);
    }

    [Fact]
    public void Every_server_has_an_account_of_its_own()
    {
        foreach (var (server, id, known) in new[]
        {
            (null, "me", false), ("town.example.org", "other", false),
            (null, "me", true), ("town.example.org", "other", true),
        })
        {
            transport.Server = server;
            transport["connect"] = transport["register"] = $$"""{"userId":"{{id}}","token":"t"}""";
            PlayAgain();
            Assert.Equal(known, Account.hasFullAccount);
            if (!known) Assert.Equal("Success", Create());
            Assert.Equal((id, "Ada"), (Account.id, Account.username));
            Top.SaveGame();
        }
    }

    /// <summary>The local service can lose its file. A server may only have restored an older backup.</summary>
    [Theory, InlineData(null, "unknown", false), InlineData("town.example.org", "unknown", true), InlineData("town.example.org", "deleted", false)]
    public void A_game_outlives_its_account(string? server, string answer, bool isKept)
    {
        transport.Server = server;
        transport["register"] = """{"userId":"me","token":"t"}""";
        PlayAgain();
        Create();
        Top.SaveGame();
        transport.Refuse("connect", $$"""{"userId":"{{answer}}"}""");
        PlayAgain();
        Assert.Equal(isKept, Account.hasFullAccount);
    }

    [Fact]
    public void A_look_that_the_service_has_missed_is_sent_at_the_next_sign_in()
    {
        LogIn();
        Create();
        Online.UploadAvatar(true, true);
        WaitForAnswer();
        Top.SaveGame("GameA");
        foreach (string name in new[] { "Ada", "Zoe", "Zoe" })
        {
            bool isNew = name != State.player.customFirstName;
            State.player.customFirstName = name;
            transport.Refuse("UPLOAD_AVATAR", """{"ERROR":"unwell"}""");
            if (isNew) Online.UploadAvatar(true, true);
            WaitForAnswer();
            Top.SaveGame();
            transport["UPLOAD_AVATAR"] = "{}";
            transport.Asked.Clear();
            PlayAgain();
            Assert.Equal(isNew, transport.Kinds.Contains("UPLOAD_AVATAR"));
            if (isNew) Assert.Contains(name, transport.Last("UPLOAD_AVATAR")["player"]!.Text);
            Top.SaveGame();
        }
    }

    [Theory, InlineData(NetworkFailure.None, 9), InlineData(NetworkFailure.Lost, 9)]
    public void Play_is_offered_at_once_and_waits_for_a_later_game(NetworkFailure failure, int level)
    {
        PlayFurtherElsewhere();
        Restart(failure: failure);
        Click("#play");
        if (failure != NetworkFailure.None)
        {
            stage.Run(3);
            Assert.True(stage.Shows(Text("#loading")));
            stage.Run(BackendClient.TimeoutSeconds);
        }
        stage.Run(1);
        Assert.Equal(("MainMenu", level), (Scene, State.player.GetLevel()));
    }

    [Fact]
    public void A_line_that_is_back_before_the_player_clicks_play_brings_the_later_game()
    {
        PlayFurtherElsewhere();
        var network = Restart(state: FlakyTransport.ServiceState.Offline);
        stage.Run(BackendClient.TimeoutSeconds);
        network.State = FlakyTransport.ServiceState.Fine;
        stage.Run(BackendClient.SecondsBetweenProbes + 1);
        Click("#play");
        stage.Run(1);
        Assert.Equal(9, State.player.GetLevel());
    }

    [Fact]
    public void A_line_that_is_back_after_the_player_has_clicked_play_offers_the_later_game()
    {
        PlayFurtherElsewhere();
        var network = Restart(state: FlakyTransport.ServiceState.Offline);
        stage.Run(5);
        Click("#play");
        stage.Run(5);
        Assert.Equal(("MainMenu", 1), (Scene, State.player.GetLevel()));
        network.State = FlakyTransport.ServiceState.Fine;
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#loadCloud")), BackendClient.SecondsBetweenProbes + 2));
        now = now.AddMinutes(11);           // after such a pause the menu loads again
        stage.HandleInput(new() { Kind = InputKind.Restored }, new(432, 768));
        stage.Run(1);
        Click("#loadCloud");
        stage.Run(1);
        Assert.Equal(9, State.player.GetLevel());
    }

    /// <summary>The menu and the sign-in look for it at the same time.</summary>
    [Fact]
    public void A_later_game_is_offered_once_to_a_player_who_has_to_sign_in()
    {
        PlayFurtherElsewhere();
        var network = Restart(state: FlakyTransport.ServiceState.Offline);
        stage.Run(5);
        Click("#play");
        stage.Run(5);
        transport.Refuse("connect", """{"authentication":"signed-out"}""");
        transport["authenticate"] = """{"userId":"me","token":"t2","displayName":"Ada"}""";
        Menu.ViewFriends();
        network.State = FlakyTransport.ServiceState.Fine;
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#signin")), BackendClient.SecondsBetweenProbes + 2));
        Click("#signin");
        stage.LogIn("Ada", "longenough");
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#loadCloud"))));
        Click("#cancel");
        stage.Run(2);
        Menu.ReturnToMainMenu();
        stage.Run(2);
        Assert.False(stage.Shows(Text("#loadCloud")));
    }

    void PlayFurtherElsewhere()
    {
        LogIn();
        transport["changeUserDetails"] = "{}";
        Create();
        Top.SaveGame("save5");
        transport["DOWNLOAD_CLOUD_SAVE"] = CloudRecord(9, "me");
    }

    static string CloudRecord(int level, string id)
    {
        var save = new SaveData { gameState = new() { player = new() { levelAndProgress = level } }, version = CurrentBundleVersion.version };
        save.gameState.online = new() { id = id, hasFullAccount = true, username = "Ada" };
        return new DataTree
        {
            ["fileData"] = save.ToTree().ToJson(), ["filename"] = "save5",
            ["xp"] = save.gameState.player.GetXPTotal(), ["prestige"] = 0, ["timestamp"] = 0,
        }.ToJson();
    }

    [Theory]
    [InlineData(9, null, "save5", 9, "me")]
    [InlineData(2, "#keepLocalGame", "GameA", 5, "me")]
    [InlineData(2, "#keepAccountGame", "save5", 2, "me")]
    [InlineData(0, null, "GameA", 5, "dev")]      // without a cloud save
    public void Signing_in_at_the_title_leaves_one_game_for_one_account(int cloudLevel, string? choice, string file, int level, string id)
    {
        Network.Latency = 3;            // long enough to see the title wait for the account's game
        State.player.levelAndProgress = 5;
        Account.id = "dev";
        Top.SaveGame("GameA");
        Restart();
        transport["authenticate"] = """{"userId":"me","token":"t2","displayName":"Ada"}""";
        if (cloudLevel > 0) transport["DOWNLOAD_CLOUD_SAVE"] = CloudRecord(cloudLevel, "me");
        else transport.Refuse("DOWNLOAD_CLOUD_SAVE", """{"ERROR":"none"}""");
        Click("#logIntoExistingAccount");
        stage.LogIn("Ada", "longenough");
        Assert.True(stage.Shows(Text("#loading")));
        if (choice is not null)
        {
            Assert.True(stage.RunUntil(() => stage.Shows(Text(choice))));
            Click(choice);
        }
        for (int tap = 0; tap < 4 && !stage.Shows(Text("#play")); tap++)
        {
            stage.ClickAt(216, 500);
            stage.Run(2);
        }
        Click("#play");
        stage.Run(1);
        Assert.Equal((file, level, id, id == "me"), (Top.LoadedFilename, State.player.GetLevel(), Account.id, Account.hasFullAccount));
    }

    [Fact]
    public void A_copy_of_the_game_goes_out_with_a_full_account_and_comes_back_when_it_is_ahead()
    {
        LogIn();
        Top.SaveGame("save5");
        SaveHelper.UploadCloudSave(true);
        WaitForAnswer();
        Assert.DoesNotContain("UPLOAD_CLOUD_SAVE", transport.Kinds);
        transport["changeUserDetails"] = "{}";
        Create();
        Top.SaveGame("save5");
        var played = now;
        now = now.AddMinutes(5);
        SaveHelper.UploadCloudSave(true);
        WaitForAnswer();
        var copy = transport.Last("UPLOAD_CLOUD_SAVE");
        Assert.Equal(("save5", DateHelper.GetEpochTimestampFromDateTime(played)), (copy["filename"]!.Text, copy["timestamp"]!.AsInt64));

        Go("MainMenu");
        transport["DOWNLOAD_CLOUD_SAVE"] = CloudRecord(7, "somebody else");
        Top.checkCloudSaveScreen.Show();
        stage.Run(.5f);
        Assert.False(Top.checkCloudSaveScreen.Owner.IsActive);
        transport["DOWNLOAD_CLOUD_SAVE"] = CloudRecord(7, "me");
        Top.checkCloudSaveScreen.Show();
        WaitForAnswer();
        stage.Run(1);
        Click("#loadCloud");
        stage.Run(2);
        Assert.Equal(7, State.player.GetLevel());
        Assert.Contains(storage.FileNames, file => file.StartsWith("save5.replaced"));
    }
}
