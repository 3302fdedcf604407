namespace Zelva.Screenshots;

// Film strips of adverts, account, post and friend requests.
partial class OnlinePages
{
    /// <summary>Films every advert offer and advert, a frame each 1.2 seconds.</summary>
    public static void FilmAdverts(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        using var it = new OnlinePages(folder, language, "offers");
        var stage = it.stage;
        foreach (string name in (string[])["performance 1", "performance spin", "performance 5", "performance 6", "pearl claimback", AdManager.refillQueue])
        {
            var offer = AdManager.currentAdRewardInfo = new() { name = name };
            if (name == "performance 1") (offer.coins, offer.pearls, offer.xp) = (12400, 12, 380);
            else if (name == "performance spin") offer.spinTokens = 3;
            else if (name == "pearl claimback") offer.pearls = 4;
            else if (name != AdManager.refillQueue) offer.xp = 60;
            Top.ChangeScene("MainMenu", false);
            stage.Run(5);
            it.Photograph(name);
        }
        it.album.Finish();
        AdManager.CancelCurrentAd(false);

        var films = new ContactSheet(Path.Combine(folder, $"{language}-films"), 260, 7, 4);
        for (int film = 0; film < AdvertFilm.All.Count; film++)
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

    /// <summary>Shows the account panel in all its states.</summary>
    public static void FilmAccount(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        using var it = new OnlinePages(folder, language, "account");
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
        Fill("Marta Quill", "marta@example.org");
        panel.CreateAccountButtonClicked();
        Look("odd name");
        stage.ClickAt(216, 700);
        stage.Run(1);
        Fill("Old_Norbert", "marta@example.org", "longenough", "longenough");
        it.network.Next = NetworkFailure.Late;
        panel.CreateAccountButtonClicked();
        Look("waiting");
        stage.Run(BackendClient.TimeoutSeconds);
        Look("silence");
        panel.ResultOKButtonClicked();
        stage.Run(BackendClient.SecondsBetweenProbes + 5);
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

    /// <summary>Films a letter of every kind, three frames a second, for a patient and an impatient player.</summary>
    public static void FilmPost(string folder, string language)
    {
        const string name = "Montgomery_Max", post = $$$"""
            {"answerId":"me.1","loveRank":120,"festival":false,"new-rewards":[{
                "a":{"type":"global","rank":2,"percent":1,"entries":61,"rewards":[{"item":"pearls","amount":8},{"item":"loveRank","amount":8}]},
                "b":{"type":"festival","rank":40,"percent":25,"entries":61,"rewards":[
                    {"item":"pearls","amount":2},{"item":"coins","amount":250},{"item":"spinTokens","amount":1},
                    {"item":"premiumTokens","amount":5},{"item":"loveRank","amount":2}]},
                "c":{"type":"friend","player":"{{{name}}}","entries":4,"rewards":[{"item":"loveRank","amount":5}]},
                "d":{"type":"own","player":"{{{name}}}","rewards":[{"item":"pearls","amount":3}]},
                "e":{"type":"freebie","rewards":[{"item":"coins","amount":250}]}}],
            "news-list":[{"title":"The pond","text":["Somebody has pulled a man out of the pond.","He has asked her to dinner."]}],
            "board-changes":[
                {"table":"global","oldRank":4,"newRank":7},{"table":"cotd","oldRank":12,"newRank":3},{"table":"festival","oldRank":-1,"newRank":31},
                {"table":"friend","extraString":"{{{name}}}"},{"table":"friend","extraString":"<b>@name</b>"}]}
            """;
        Directory.CreateDirectory(folder);
        foreach (bool isPatient in new[] { true, false })
        {
            using var it = new OnlinePages(folder, language, "post");
            var film = new ContactSheet(Path.Combine(folder, $"{language}-post-film"), 200, 9, 4);
            var stage = it.stage;
            it.network.Post = post;
            Top.onlineManager.LogPlayerIn(null);
            stage.Run(.3f);
            Top.SetNewSession();
            Top.ChangeScene("MainMenu", false);
            stage.Run(1);
            int clicks = 0, frame = 0;
            float waited = 0;
            for (; Menu.HasUnreadAnnouncements && frame < 3000; frame++)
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

    /// <summary>Films a friend request to a resident, and accepts another.</summary>
    public static void FilmFriendship(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        using var it = new OnlinePages(folder, language, "friendship");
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
}
