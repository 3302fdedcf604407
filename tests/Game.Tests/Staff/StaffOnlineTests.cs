/*
 * Runs the staff's online tools and a player's game against one in-memory service that looks
 * remote to them. The service lasts for the whole test, while each Open closes the window before
 * it and starts with empty storage, so what one window uploads can reach the next only through the
 * service. Ask sends a request as whoever is signed in to the open window. AskAs speaks to the
 * service directly and so plays a further person without a window.
 */
using Zelva.Backend;
using Zelva.Staff;

namespace Zelva.Game.Tests;

/// <summary>The staff's tools and a player, on the same service.</summary>
public sealed class StaffOnlineTests : IDisposable
{
    /// <summary>
    /// The service gets the staff text through ReadStaff and the tools' side through the
    /// environment, so both have to come from this one constant.
    /// </summary>
    const string staff = "editor:only the editor knows", password = "for tests only";

    readonly Elsewhere line = new(new(Store.InMemory, ContentFolder.Find(), new() { Staff = ServiceSettings.ReadStaff(staff) }));
    readonly DateTime now = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);
    /// <summary>
    /// Not readonly, because each window gets new storage. Close still needs that of the window it
    /// closes.
    /// </summary>
    MemoryStorage storage = new();
    Stage stage = null!;

    /// <summary>Poses as a remote server.</summary>
    sealed class Elsewhere(InProcessTransport service) : IBackendTransport
    {
        /// <summary>
        /// The point of this wrapper: requests go to the service in this process, but the game is
        /// told that it isn't local.
        /// </summary>
        public bool IsLocal => false;
        /// <summary>
        /// Also the name under which Close looks for a stored session, so both use this property.
        /// </summary>
        public string Server => "play.example.org";
        public Task<string?[]> Ask(string? token, string[] requests, DateTime now) => service.Ask(token, requests, now);
        public void Dispose() => service.Dispose();
    }

    public StaffOnlineTests()
    {
        // Set here because the constructor runs before a test opens its first scene.
        Environment.SetEnvironmentVariable("ZELVA_LIVE_STAFF", staff);
        Environment.SetEnvironmentVariable("ZELVA_TEST_PASSWORD", password);
    }

    public void Dispose()
    {
        stage.Dispose();
        line.Dispose();
        GameContext.Current = new();
    }

    void Open(string scene)
    {
        // Comes before the next line replaces the storage, in which Close looks for a token. The
        // first Open has nothing to close.
        if (stage is not null) Close();
        stage = ZelvaGame.Open(storage = new(), scene, seed: 3, transport: line, clock: () => now, join: StaffTools.Join);
        stage.Strict = true;
        stage.Run(1);
    }

    /// <summary>Closes the window, which must end the tool's sign-in on both sides.</summary>
    void Close()
    {
        // Read while the window is still open, since the service is asked about this token after
        // it has closed.
        string? token = Top.Instance.onlineManager.Session.Token;
        Assert.NotNull(token);
        // A new session on the same storage finds no token, so the sign-in was held in memory
        // only.
        Assert.Null(new BackendSession(storage, line.Server).Token);
        stage.HandleInput(new(InputKind.Quit), new(1080, 1920));
        stage.Dispose();
        string connect = new DataTree { ["kind"] = "connect", ["attributes"] = new() }.ToJson();
        // Asks the service directly with the old token. An authentication error shows that the
        // service has ended the session too, not just the tool.
        Assert.NotNull(BackendAnswer.Parse(line.Ask(token, connect, now).Result!)!.Error("authentication"));
    }

    /// <summary>
    /// The answer comes through a callback while the stage runs, so the stage is run until it has
    /// arrived. Errors are returned to the caller, which lets a test expect a refusal.
    /// </summary>
    BackendAnswer Ask(string name, DataTree attributes)
    {
        BackendAnswer? heard = null;
        Top.Instance.Owner.Get<BackendClient>()!.Send(name, attributes, answer => heard = answer);
        Assert.True(stage.RunUntil(() => heard is not null));
        return heard!;
    }

    void Upload()
    {
        stage.Click("Upload");
        Assert.True(stage.RunUntil(() => stage.Shows("Upload complete!")));
        stage.Click("Well");
    }

    [Fact]
    public void The_staff_writes_the_days_client_and_everybody_meets_them()
    {
        Open("ClientOfTheDay");
        Assert.True(stage.RunUntil(() => !stage.Shows("LOADING")));
        stage.Run(.2f);
        // Tomorrow gets a client from a seed and today one written by hand, so both ways of
        // filling a day are uploaded.
        stage.Click(now.AddDays(1).ToLongDateString());
        stage.Click("New seed");
        Upload();
        stage.Keyboard.Press(new(Key.Escape));
        Assert.True(stage.RunUntil(() => !stage.Shows("LOADING")));
        stage.Run(.2f);

        stage.Click(now.Date.ToLongDateString());
        stage.Click("Write somebody of your own");
        // Nobody has been described yet, so the upload is still barred; the choices below come
        // first.
        Assert.False(stage.Root.GetAllInChildren<TicketButton>().First(button => button.Text == "Upload").Interactable);
        stage.Click("A woman");
        stage.Click(stage.Root.Find("Glam")!);
        stage.Click("Talk");
        // From the buttons that add a line, Tab moves to the first line's text.
        for (int i = 0; i < 3; i++) stage.Keyboard.Press(new(Key.Tab));
        stage.Type(" Psst!");
        stage.Click("Bio");
        stage.Click("Edit");
        stage.Run(1);
        stage.Click("Back");
        stage.Run(1);
        Upload();
        // Copied now, because the next Open disposes this stage and the name is compared with what
        // the player receives.
        string[] shown = [.. stage.Texts()];

        Open("Title");
        var online = Top.Instance.onlineManager;
        online.LogPlayerIn(null);
        Assert.True(stage.RunUntil(() => online.IsLoggedIn));
        // The state is set by hand, so that the main menu can be opened without playing the first
        // dates.
        var state = GameState.Current!;
        state.player.avatar = CreateCharacters.CreateDefaultCharacter(0, 0);
        (state.progression.tutorialDatesDone, state.player.avatar.characterType) = (3, CharacterType.Player);
        Top.Instance.ChangeScene("MainMenu", false);
        stage.Run(2);
        ((MainMenuSceneRoot)Top.Instance.sceneRoot!).mainMenu.ViewClientOfTheDay();
        // Waits for the data and for the name on screen, as the answer may arrive before the menu
        // shows it.
        Assert.True(stage.RunUntil(() => online.clientOfTheDay?.character is { } client && stage.Shows(client.GetDisplayName())));
        var today = online.clientOfTheDay!;
        Assert.Contains(today.character!.GetDisplayName(), shown);
        // The client written by hand arrives with seed 0 and with the type that was clicked in the
        // editor.
        Assert.Equal((0, CharacterType.Online, (int)StereoType.Glam), (today.seed, today.character.characterType, today.character.outerTypeNumber));
        Assert.Contains(" Psst!", today.introTextArray![0].text);

        // In another language players get generated dialogue, which differs every day.
        Assert.True(Enumerable.Range(0, 7).Select(day => TalkOn(now.Date.AddDays(day))).Distinct().Count() == 7);

        // Players may not upload.
        Assert.Equal("not-allowed", Ask("UPLOAD_COTD", new() { ["date"] = DateHelper.GetEpochTimestampFromDateTime(now.Date), ["seed"] = 5 }).Error("ERROR"));
    }

    /// <summary>
    /// Only the date is set, so any difference between two results comes from the day. The last
    /// line of the introduction is the one compared.
    /// </summary>
    static string TalkOn(DateTime day)
    {
        var client = new OnlineClientOfTheDayInfo { date = day };
        client.MakeIntroTextFromSeed();
        return client.introTextArray![^1].text;
    }

    /// <summary>
    /// The field is found by the text it shows at that moment, be it a label or a value: Fill("0",
    /// "48") clicks on the 0.
    /// </summary>
    void Fill(string field, string text)
    {
        stage.Click(field);
        stage.Type(text);
    }

    /// <summary>Sends a request as another player.</summary>
    DataTree AskAs(ref string? token, string name, DataTree attributes)
    {
        string request = new DataTree { ["kind"] = name, ["id"] = Guid.NewGuid().ToString("N"), ["attributes"] = attributes }.ToJson();
        var answer = BackendAnswer.Parse(line.Ask(token, request, now).Result)!;
        // An error ends the test here, so this suits only requests that should succeed.
        Assert.False(answer.HasErrors, answer.ErrorText);
        // The first call passes null and takes the token from its answer, so it has to be one that
        // signs in, such as register. Later calls send that token and leave it as it is.
        token ??= answer.Data["token"]!.AsString;
        return answer.Data;
    }

    [Fact]
    public void A_request_is_sent_by_hand_and_its_answer_read()
    {
        Open("Requests");
        Fill("User name", "tester");
        Fill("Password", password);
        stage.Click("Register");
        Assert.True(stage.RunUntil(() => stage.Shows("Score of the week")));
        Fill("Score of the week", "123400");
        stage.Click("Send");
        Assert.True(stage.RunUntil(() => stage.Shows("tester") && stage.Shows("123400")));

        string? token = null;
        AskAs(ref token, "register", new() { ["userName"] = "Greta", ["displayName"] = "Greta", ["password"] = password, ["email"] = "" });
        // A friend request names its receiver by id, so the id is looked up by display name first.
        string tester = AskAs(ref token, "FIND_PLAYERS", new() { ["displayName"] = "tester" })["playerList"]!.AsArray![0]!["Id"]!.AsString!;
        AskAs(ref token, "FRIEND_REQUEST", new() { ["player_id"] = tester, ["message"] = "Was it you, at the wheel?" });
        // Nothing is clicked to fetch the request; the window has to hear of it by itself, hence
        // the longer wait.
        Assert.True(stage.RunUntil(() => stage.Shows("New Friend Requests!"), 15));
        stage.Click("Friends");
        stage.Click("Accept");
        // A resident also asks newcomers.
        if (!stage.RunUntil(() => stage.Shows("Nobody has asked"), 2)) stage.Click("Accept");
        Assert.True(stage.RunUntil(() => stage.Shows("Nobody has asked") && stage.Shows("Greta")));

        stage.Click("Avatar");
        stage.Click("Somebody else");
        stage.Click("Upload");
        Assert.True(stage.RunUntil(() => stage.Shows("Character updated on server")));
        // Greta asks the service for the character, which shows that the upload arrived there and
        // not just on the tester's screen.
        Assert.NotNull(AskAs(ref token, "GET_CHARACTER", new() { ["player_id"] = tester, ["responseDataBitMask"] = 3 })["data"]?["character"]);
    }

    [Fact]
    public void Test_accounts_enter_somebody_one_after_the_other()
    {
        Open("Entries");
        // Counting goes on from 48, so the two clicks below make numbers 49 and 50. That is why
        // the test waits for "done 50" and then signs in as yon49.
        Fill("0", "48");
        stage.Click("Enter somebody new");
        stage.Run(.1f);
        // Clicked again after a brief moment, without waiting for the first account to be reported
        // as done.
        stage.Click("Enter somebody new");
        Assert.True(stage.RunUntil(() => stage.Shows("done 50"), 20));
        stage.Run(3);
        string? token = null;
        AskAs(ref token, "authenticate", new() { ["userName"] = "yon49", ["password"] = password });
        // Asks about the earlier of the two accounts, which shows that the second click didn't cut
        // its entry short.
        Assert.True(AskAs(ref token, "GET_BASIC_YON_INFO", new() { ["platform"] = "android", ["language"] = "english" })["enteredNextTheme"]!.AsBoolean);
    }
}
