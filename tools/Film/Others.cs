using Zelva.Backend;
using Zelva.Game.Tests;

namespace Zelva.Film;

/// <summary>Every page on which one meets other players, whatever their side says to it.</summary>
sealed class Others : IDisposable
{
    const int pictureWidth = 648, pictureHeight = 1152;

    static readonly string[] neighbours = ["Old_Norbert", "Hilde_K", "LateLudo", "Mr_Waffles", "OwlIris"];

    readonly string folder, language, title;
    readonly MoodyLine line;
    readonly Stage stage;
    readonly Guest guest;
    readonly ContactSheet album;
    DateTime start = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);

    static Top Top => Top.Instance;
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
    static string Text(string key) => GameText.GetString(key);

    public Others(string folder, string language, string title)
    {
        (this.folder, this.language, this.title) = (folder, language, title);
        album = new(Path.Combine(folder, $"{language}-{title}"), 390, 4, 2);
        var content = ContentFolder.Find();
        line = new(new OwnBackendLine(Store.InMemory, new GamePeople(content), new() { ReadContent = content.ReadText }));
        stage = ZelvaGame.Open(new MemoryStorage(), seed: 5, deviceLanguage: language, others: line);
        GameContext.Current.UtcNow = () => start.AddSeconds(stage.Time.RealNow);
        guest = new(stage, Photograph);
        stage.Run(1);
        Marta.Arrive(GameState.Current!.player.GetLevelXP(12) + 20);
    }

    public static void Show(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        foreach (var mood in Enum.GetValues<MoodyLine.Mood>())
            using (var others = new Others(folder, language, mood.ToString())) others.Walk(mood);
        foreach (var (title, name) in new[] { ("Longest", "Montgomery_Max"), ("Markup", "<b>@name</b>") })
            using (var others = new Others(folder, language, title)) others.Walk(MoodyLine.Mood.Fine, name);
    }

    /// <summary>Every offer of an advert, and every film, a picture each half second.</summary>
    public static void FilmAdverts(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        using var it = new Others(folder, language, "offers");
        var stage = it.stage;
        foreach (string name in (string[])["performance 1", "performance spin", "performance 5", "performance 6", "pearl claimback", AdManager.refillQueue])
        {
            AdManager.currentAdRewardInfo = new() { name = name };
            if (name == "performance 1") (AdManager.currentAdRewardInfo.coins, AdManager.currentAdRewardInfo.pearls, AdManager.currentAdRewardInfo.xp) = (12400, 12, 380);
            else if (name == "performance spin") AdManager.currentAdRewardInfo.spinTokens = 3;
            else if (name == "pearl claimback") AdManager.currentAdRewardInfo.pearls = 4;
            else if (name != AdManager.refillQueue) AdManager.currentAdRewardInfo.xp = 60;
            Top.ChangeScene("MainMenu", false);
            stage.Run(5);
            it.Photograph(name);
        }
        it.album.Finish();
        AdManager.CancelCurrentAd(false);

        var films = new ContactSheet(Path.Combine(folder, $"{language}-films"), 260, 7, 4);
        for (int film = 0; film < HouseFilm.All.Count; film++)
        {
            bool isOver = false;
            AdManager.Network.Rewarded.Show(_ => isOver = true);
            for (int frame = 0; !isOver; frame++)
            {
                if (frame % 36 == 35) films.Add(stage.Photograph(400, 711), $"{film + 1}: {frame / 30f:0.0}");
                stage.Advance(1 / 30f);
            }
            stage.Run(1);
        }
        films.Finish();
    }

    /// <summary>The passes of the stage door, and what is answered to them.</summary>
    public static void FilmAccount(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        using var it = new Others(folder, language, "account");
        var stage = it.stage;
        Top.ChangeScene("MainMenu", false);
        stage.Run(2);
        var panel = Top.onlineAccountScreen;
        panel.Populate(_ => { }, showSignIn: false);
        Look("new");
        Fill("Marta Quill", "marta", "longenough", "longenough");
        panel.CreateAccountButtonClicked();
        Look("not agreed");
        stage.ClickAt(216, 700);
        stage.Run(1);
        it.Press("Policy");
        Fill("Old_Norbert", "marta@example.org", "longenough", "longenough");
        Top.Owner.Get<BackendLink>()!.Next = BackendLink.Mishap.Late;
        panel.CreateAccountButtonClicked();
        Look("waiting");
        stage.Run(BackendLink.LongestAnswer);
        Look("silence");
        panel.ResultOKButtonClicked();
        stage.Run(BackendLink.SecondsBetweenProbes + 5);
        panel.CreateAccountButtonClicked();
        Look("taken");
        panel.ResultOKButtonClicked();
        stage.Run(1);
        Fill("Montgomery_Max", "marta@example.org", "longenough", "longenough");
        panel.CreateAccountButtonClicked();
        Look("welcome");
        panel.ResultOKButtonClicked();
        stage.Run(1);
        panel.Populate(_ => { }, showSignIn: true);
        Look("back again");
        Fill("", "wrong");
        panel.SignInButtonClicked();
        Look("refused");
        panel.ResultOKButtonClicked();
        stage.Run(1);
        panel.ForgottenPasswordButtonClicked();
        stage.Run(1);
        Fill("marta@example.org");
        Look("forgotten");
        panel.ResetPasswordButtonClicked();
        Look("sent");
        panel.ResultOKButtonClicked();
        Look("change");
        it.album.Finish();

        void Fill(params string[] texts)
        {
            foreach (var (field, text) in panel.Owner.GetAllInChildren<TextField>().Where(field => field.Owner.IsActive).Zip(texts))
                if (text != "") field.Text = text;
        }

        void Look(string name)
        {
            stage.Run(1);
            it.Photograph(name);
        }
    }

    /// <summary>A letter of every kind, a picture each third of a second, read by somebody who takes their time.</summary>
    public static void FilmPost(string folder, string language)
    {
        const string name = "Montgomery_Max", post = $$$"""
            {"answerId":"me.1","loveRank":120,"festival":false,"new-rewards":[{
                "a":{"type":"global","rank":2,"percent":1,"entries":61,"rewards":[{"item":"pearls","amount":8},{"item":"loveRank","amount":8}]},
                "b":{"type":"festival","rank":40,"percent":25,"entries":61,"rewards":[{"item":"pearls","amount":2},{"item":"coins","amount":250},{"item":"spinTokens","amount":1},{"item":"premiumTokens","amount":5},{"item":"loveRank","amount":2}]},
                "c":{"type":"friend","player":"{{{name}}}","entries":4,"rewards":[{"item":"loveRank","amount":5}]},
                "d":{"type":"own","player":"{{{name}}}","rewards":[{"item":"pearls","amount":3}]},
                "e":{"type":"freebie","rewards":[{"item":"coins","amount":250}]}}],
            "news-list":[{"title":"The pond","text":["Somebody has pulled a man out of the pond.","He has asked her to dinner."]}],
            "board-changes":[{"table":"global","oldRank":4,"newRank":7},{"table":"cotd","oldRank":12,"newRank":3},{"table":"festival","oldRank":-1,"newRank":31},{"table":"friend","extraString":"{{{name}}}"},{"table":"friend","extraString":"<b>@name</b>"}]}
            """;
        Directory.CreateDirectory(folder);
        foreach (bool isPatient in new[] { true, false })
        {
            using var it = new Others(folder, language, "post");
            var film = new ContactSheet(Path.Combine(folder, $"{language}-post-film"), 200, 9, 4);
            var stage = it.stage;
            it.line.Post = post;
            Top.onlineManager.LogPlayerIn(null);
            stage.Run(.3f);
            Top.SetNewSession();
            Top.ChangeScene("MainMenu", false);
            stage.Run(1);
            int clicks = 0, frame = 0;
            float waited = 0;
            for (; Menu.HasPost && frame < 3000; frame++)
            {
                stage.Advance(1 / 30f);
                if (isPatient && frame % 10 == 0) film.Add(stage.Photograph(400, 711), $"{frame / 30f:0.0}");
                bool isAsked = stage.Texts().Contains(Text("#no"));
                waited = !isPatient || isAsked || stage.Shows(Text("#clickToContinue")) ? waited + 1 / 30f : 0;
                if (waited < (isPatient ? 1.5f : .35f)) continue;
                if (isPatient) it.Photograph($"{clicks + 1:00}");
                clicks++;
                waited = 0;
                try
                {
                    if (isAsked) stage.Click(Text("#no"));
                    else stage.ClickAt(216, 400);
                }
                catch (InvalidOperationException) { }
            }
            film.Finish();
            it.album.Finish();
            Console.WriteLine($"{(isPatient ? "patient" : "impatient")}: {clicks} clicks, {frame / 30f:0} s");
        }
    }

    /// <summary>Asks a resident, says yes to another, and finds both the next day.</summary>
    public static void FilmFriendship(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        using var it = new Others(folder, language, "friendship");
        var (stage, guest) = (it.stage, it.guest);
        var film = new ContactSheet(Path.Combine(folder, $"{language}-friendship-film"), 200, 9, 4);
        Top.onlineManager.CreateFullAccount("MartaQuill", "marta@example.org", "longenough", (_, _) => Top.onlineManager.UploadAvatar(true, true));
        stage.Run(.5f);
        for (int day = 0; day < 4; day++, it.start = it.start.AddDays(1))
        {
            Top.SetNewSession();
            Top.ChangeScene("MainMenu", false);
            stage.Run(2);
            it.ReadPost();
            Menu.ViewFriends();
            Film(2.4f);
            if (day == 0)
            {
                guest.Click("#addFriend");
                guest.Write("#userNameHint", "mr_waffles");
                it.Press("Search for player");
                Film(1);
                guest.Click("#sendFriendRequest");
                Film(1.6f);
            }
            else
            {
                guest.Click("#friendRequests");
                Film(.8f);
                if (stage.Shows(Text("#yes"))) guest.Click("#yes");
                Film(1.8f);
            }
            it.Photograph($"day {day + 1}");
        }
        film.Finish();
        it.album.Finish();

        void Film(float seconds)
        {
            for (int frame = 0; frame < seconds * 30; frame++)
            {
                if (frame % 6 == 0) film.Add(stage.Photograph(400, 711));
                stage.Advance(1 / 30f);
            }
        }
    }

    void ReadPost()
    {
        while (Menu.HasPost)
        {
            if (stage.Texts().Contains(Text("#no"))) guest.Click("#no");
            guest.GoOn();
            stage.Run(.3f);
        }
        stage.Run(1);
    }

    /// <summary>All pages of somebody with an account, and with some friends.</summary>
    public void Walk(MoodyLine.Mood mood, string? everybody = null)
    {
        var online = Top.onlineManager;
        online.CreateFullAccount(everybody is null || everybody.Contains('<') ? "MartaQuill" : everybody, "marta@example.org", "longenough", (_, _) => online.UploadAvatar(true, true));
        stage.Run(.5f);
        if (mood != MoodyLine.Mood.Empty) MakeFriends();
        online.SendGlobalHighscore(52000, null);
        stage.Run(.3f);
        line.Everybody = everybody;
        if (everybody is not null) online.onlineFriendList.Clear();
        Top.ChangeScene("MainMenu", false);
        stage.Run(2);
        ReadPost();
        online.GetFriendsList(null, false);
        stage.Run(.5f);
        var friend = online.onlineFriendList.Count > 0 ? online.onlineFriendList[0] : online.PlayersOnlinePlayer;
        start = start.AddMinutes(1);            // nothing is fresh any more

        foreach (var (name, open) in new (string, Action)[]
        {
            ("board", Menu.ViewRondivo), ("prizes", () => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global)),
            ("love rank", Menu.ViewLoveRankLeaderboard), ("player", () => Menu.ViewOnlinePlayerInDetail(friend.id, friend.name)), ("awards", () => Press("Awards")),
            ("friends", Menu.ViewFriends), ("requests", Menu.Screen<MainMenuFriendsScreen>().ViewFriendRequestsClicked),
            ("search", () =>
            {
                guest.Click("#friendSearch");
                guest.Write("#userNameHint", "DinoDana");
                Press("Search for player");
            }),
            ("manage", () => stage.Click(stage.Root.GetAllInChildren<TicketButton>().Last(button => button.Owner.IsActive && button.Text == Text("#modeFriends")).Owner)),
            ("friend", () => Menu.ViewFriendInDetail(friend)), ("yesterday", () => guest.Click("#yesterday")),
            ("heartscope", () => Menu.Open<MainMenuHeartscopeScreen>(screen => screen.SelectCharacter(friend.character!))),
            ("whom", () => Menu.Screen<MainMenuHeartscopeScreen>().RightCharacterButtonClicked()),
            ("reading", () =>
            {
                stage.Click(stage.Root.GetAllInChildren<MainMenuHeartscopeCharacterItem>().Where(card => card.Owner.IsActive).ElementAt(1).Owner);
                stage.Run(1);
                guest.Click("#takeReading");
                stage.Run(5);
            }),
        })
        {
            if (mood is MoodyLine.Mood.Gone && name is "awards" or "yesterday" or "search" or "whom" or "reading" || mood is MoodyLine.Mood.Empty && name == "reading") continue;
            start = start.AddMinutes(1);
            line.Today = mood;
            if (mood is MoodyLine.Mood.Gone or MoodyLine.Mood.SignedOut) online.GetFriendsList(null, false);        // nobody answers, and the game knows it
            stage.Run(.2f);
            var link = Top.Owner.Get<BackendLink>()!;
            if (mood == MoodyLine.Mood.Slow) link.Next = BackendLink.Mishap.Late;
            try { open(); }
            catch (Exception problem) when (problem is InvalidOperationException or NullReferenceException) { Console.WriteLine($"{mood}, {name}: {problem.Message}"); continue; }
            for (int frame = 0; frame < 60; frame++)
            {
                if (mood == MoodyLine.Mood.Slow) link.Next = BackendLink.Mishap.Late;
                stage.Advance(1 / 30f);
            }
            link.Next = BackendLink.Mishap.None;
            Photograph(name);
            line.Today = MoodyLine.Mood.Fine;
            if (mood is MoodyLine.Mood.Slow or MoodyLine.Mood.Gone) stage.Run(BackendLink.SecondsBetweenProbes + 6);
            if (name is "board" or "friends" or "player" or "requests" or "search" or "friend" or "heartscope" or "whom") continue;
            for (int i = 0; i < 8 && !Menu.mainMenuRT.IsActive; i++)
            {
                if (Menu.onlineLeaderboardInfo.Owner.ActiveSelf) Menu.onlineLeaderboardInfo.OKButtonClicked();
                if (Top.menuHeader.backButton.Owner is { IsActive: true } back) stage.Click(back);
                stage.Run(.5f);
            }
        }
        album.Finish();
    }

    void MakeFriends()
    {
        var online = Top.onlineManager;
        foreach (string name in neighbours) online.FindPlayerByName(name, (_, id, _) => { if (id is not null) online.SendFriendRequest(id, "Hello!", null); });
        stage.Run(1);
        start = start.AddDays(2);
        online.LogPlayerIn(null);
        stage.Run(.5f);
    }

    void Press(string name) => stage.Click(stage.Root.Find(name)!);

    void Photograph(string name)
    {
        stage.Save(Path.Combine(folder, $"{language}-{title}-{name}.png"), pictureWidth, pictureHeight);
        album.Add(stage.Photograph(pictureWidth, pictureHeight), name);
    }

    public void Dispose()
    {
        stage.Dispose();
        line.Dispose();
    }
}
