/*
 * Signs a test account in, then offers three tabbed pages for sending requests by hand. Build
 * creates both parts at once and hides the main one; a successful SignIn swaps them and opens the
 * board. Ask is the pages' way to send a request, show its outcome and receive the data of a
 * success. The leaderboard page fills its drop-down from the friends page, so friends have to be
 * fetched there before a score can go to one of them.
 */
namespace Zelva.Staff;

/// <summary>Sends the main requests by hand, from a test account, with exactly the typed values.</summary>
public sealed class BackendTesting : StaffScene
{
    const string userKey = "gs_test_user";

    /// <summary>Keeps the password in memory only, as there is no safe storage for it on this desktop.</summary>
    sealed class TypedPassword
    {
        /// <summary>
        /// Written by SignIn and read by Build, which fills the password field with it.
        /// </summary>
        public string Text = "";
    }

    GameObject login = null!, main = null!;
    TextField usernameInput = null!, passwordInput = null!, emailInput = null!;
    (TicketButton Button, Component Page, Action Show)[] tabs = [];

    public StaffClient Backend { get; private set; } = null!;

    protected override void Build(GameObject page)
    {
        Backend = page.Add(new StaffClient());
        login = page.Group(page.Area, "Sign in");
        var rows = login.Area.Rows(height: 42, gap: 12);
        usernameInput = login.Field(rows.Next(), "User name", GameDebug.GetString(userKey, ""));
        passwordInput = login.Field(rows.Next(), "Password", GameContext.Current.Get<TypedPassword>().Text);
        passwordInput.IsPassword = true;
        emailInput = login.Field(rows.Next(), "E-mail, for a new account");
        var halves = rows.Next(48).Columns(2, gap: 12);
        login.Press(halves[0], "Sign in", Login, isMain: true);
        login.Press(halves[1], "Register", Register);

        main = page.Group(page.Area, "Main");
        var (head, area) = main.Area.SplitTop(40, gap: 12);
        // Comes before the board, whose constructor takes this page to read its Friends.
        var friends = main.Place(area, new BackendTestingFriendsPage(this));
        var board = main.Place(area, new BackendTestingLeaderboardPage(this, friends));
        var avatar = main.Place(area, new BackendTestingAvatarPage(this));
        var places = head.Columns(3, gap: 8);
        // The board has something to do on each visit: it fetches its rows again. The other two
        // keep what they last showed, so their action is empty.
        tabs = [Tab(0, "Board", board, board.Populate), Tab(1, "Friends", friends, () => { }), Tab(2, "Avatar", avatar, () => { })];
        main.SetActive(false);

        (TicketButton, Component, Action) Tab(int number, string name, Component tab, Action show) =>
            (main.Press(places[number], name, () => Show(number)), tab, show);
    }

    /// <summary>
    /// Expects an index into tabs. The page is made active before its own action runs, so Populate
    /// works on a visible board.
    /// </summary>
    void Show(int tab)
    {
        for (int i = 0; i < tabs.Length; i++)
        {
            tabs[i].Button.IsSelected = i == tab;
            tabs[i].Page.Owner.SetActive(i == tab);
        }
        tabs[tab].Show();
    }

    void Login() => SignIn("authenticate", new() { ["userName"] = usernameInput.Text, ["password"] = passwordInput.Text },
        "authenticating", "authenticated");

    /// <summary>
    /// There is no field for a display name, so the new account gets its user name for both.
    /// </summary>
    void Register() => SignIn("register", new()
    {
        ["userName"] = usernameInput.Text, ["displayName"] = usernameInput.Text, ["password"] = passwordInput.Text, ["email"] = emailInput.Text,
    }, "registering", "registered");

    /// <summary>
    /// Shared by Login and Register: kind is the request's name, while doing and done are the words
    /// for the two messages, as in "Error registering player" and "Player registered".
    /// </summary>
    void SignIn(string kind, DataTree attributes, string doing, string done)
    {
        // Both values are kept before the answer is known, so that a failed attempt need not be
        // typed again.
        GameDebug.SetString(userKey, usernameInput.Text);
        GameContext.Current.Get<TypedPassword>().Text = passwordInput.Text;
        Backend.SignIn(kind, attributes, answer =>
        {
            if (answer.HasErrors)
            {
                // Leaves the sign-in part on screen for another try.
                Say($"Error {doing} player \n{answer.ErrorText}");
                return;
            }
            Say($"Player {done} {answer.Data["displayName"]?.AsString}");
            login.SetActive(false);
            main.SetActive(true);
            // Comes last, as opening the board sends a request, which belongs after the sign-in.
            Show(0);
        });
    }

    /// <summary>Sends a request and shows its result. Only a success calls <paramref name="then"/>.</summary>
    public void Ask(
        string name, DataTree attributes, string failure, string success,
        Action<DataTree>? then = null, Action? failed = null) => Backend.Send(name, attributes, answer =>
    {
        // The outcome is shown before the callback runs, so a line that the callback reports comes
        // after it.
        Say(answer.HasErrors ? failure + answer.ErrorText : success);
        if (answer.HasErrors) failed?.Invoke();
        else then?.Invoke(answer.Data);
    });

    /// <summary>Say(), for the pages.</summary>
    public void Report(string line) => Say(line);
}

/// <summary>Scores, and the week's leaderboard.</summary>
public sealed class BackendTestingLeaderboardPage(BackendTesting scene, BackendTestingFriendsPage friends) : Component
{
    const int entries = 6;

    DropDown friendsLeaderboardDropdown = null!;
    SearchList<string> board = null!;

    protected override void OnAwake()
    {
        var (top, list) = Owner.Area.SplitTop(148, gap: 14);
        var rows = top.Rows(height: 42, gap: 10);
        var (right, left) = rows.Next().SplitRight(150, gap: 8);
        var globalScoreInput = Owner.Field(left, "Score of the week");
        Owner.Press(right, "Send", () => SendGlobalScore(globalScoreInput.Text), isMain: true);
        friendsLeaderboardDropdown = Owner.Place(rows.Next(), new DropDown([]));
        (right, left) = rows.Next().SplitRight(150, gap: 8);
        var halves = left.Columns(2, gap: 8);
        var friendScoreInput = Owner.Field(halves[0], "Score");
        var friendCompatibilityInput = Owner.Field(halves[1], "Percent");
        Owner.Press(right, "Send to friend", () => SendFriendScore(friendScoreInput.Text, friendCompatibilityInput.Text));
        board = Owner.Place(list, new SearchList<string>(row => row) { Nothing = "Without a score of the week there is no board." });
    }

    /// <summary>
    /// Runs at each visit, because friends may have been fetched since the last one. The choices
    /// keep the order of Friends, which lets SendFriendScore find the friend by the chosen index.
    /// </summary>
    public void Populate()
    {
        friendsLeaderboardDropdown.Choices = friends.Friends.Count == 0
            ? ["fetch your friends first"]
            : [.. friends.Friends.Select(friend => friend.Name)];
        // Back to the first choice: an index from a longer list could lie past the end of the new
        // one.
        friendsLeaderboardDropdown.Show(0);
        UpdateLeaderboard();
    }

    void UpdateLeaderboard()
    {
        // The week's timestamp is part of the board's name, so a new week asks for another board.
        // A timestamp of 1700000000 would give "GLO.WEEK.1700000000".
        long week = DateHelper.GetEpochTimestampFromDateTime(DateHelper.GetCurrentWeek());
        scene.Ask("boardAroundPlayer", new() { ["board"] = $"GLO.WEEK.{week}", ["count"] = entries },
            "Error retrieving 'around me' leaderboard data \n ", "Received 'around me' leaderboard data", ShowLeaderboard);
    }

    void ShowLeaderboard(DataTree data)
    {
        // An answer without rows empties the list, which then shows its Nothing text.
        var rows = data["rows"]?.AsArray ?? [];
        board.Items = [.. rows.Select(row => $"{row?["rank"]}. {row?["userName"]}\n{row?["SCORE"]}")];
    }

    /// <summary>
    /// Fetches the board again after a success, to show the new score in it. A failure leaves the
    /// rows as they are.
    /// </summary>
    void SendGlobalScore(string score) => scene.Ask("GLOBAL_SCORE", new() { ["SCORE"] = score },
        "Error Posting Score... \n ", "Score Posted Successfully...", _ => UpdateLeaderboard());

    void SendFriendScore(string score, string compatibility)
    {
        // Without friends the drop-down holds just the placeholder at index 0; ElementAtOrDefault
        // then finds null in the empty list, and nothing is sent.
        if (friends.Friends.ElementAtOrDefault(friendsLeaderboardDropdown.Chosen) is not { Id: var id }) return;
        scene.Ask("FRIEND_SCORE", new() { ["COMPATIBILITY"] = compatibility, ["SCORE"] = score, ["ID"] = id },
            $"Error Posting Score to friend table with ID {id}... \n ", $"Score Posted Successfully to friend board with id {id}");
    }
}
