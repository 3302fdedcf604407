namespace Zelva.Screenshots;

/// <summary>Film strips of short scenes.</summary>
static class ShortFilms
{
    static string Text(string key) => GameText.GetString(key);

    /// <summary>Title, menu and lobby, at some levels.</summary>
    public static void House(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        foreach (int level in new[] { 4, 7, 12 })
        {
            using var stage = ZelvaGame.Open(new MemoryStorage(), seed: 3, deviceLanguage: language);
            GameContext.Current.UtcNow = () => new DateTime(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc).AddSeconds(stage.Time.RealNow);
            stage.Run(3);
            if (level == 4) stage.Save(Path.Combine(folder, "0 title.png"), 1080, 1920);
            var state = ReadyPlayer.Create(GameState.Current!.player.GetLevelXP(level));
            foreach (string scene in level < 7 ? ["MainMenu"] : new[] { "MainMenu", "Lobby" })
            {
                if (scene == "Lobby" && level == 12) state.RemoveMainQueueClient(state.mainLobbyQueue[1]);
                Top.Instance.ChangeScene(scene, false);
                stage.Run(6);
                for (int click = 0; click < 8 && Top.Instance.IsZelvaMessageOpen(); click++)
                {
                    stage.ClickAt(216, 740);
                    stage.Run(1);
                }
                stage.Save(Path.Combine(folder, $"{level:00} {scene}.png"), 1080, 1920);
            }
        }
    }

    /// <summary>Films a new game up to the menu.</summary>
    public static void Rehearsals(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        var sheet = new ContactSheet(Path.Combine(folder, $"rehearsals-{language}"), 200, 9, 4);
        using (var stage = ZelvaGame.Open(new MemoryStorage(), seed: 7, deviceLanguage: language))
        {
            var guest = new AutoPlayer(stage, _ => { });
            guest.PlayUntil(() => stage.Shows(Text("#play")), "title");
            guest.Click("#play");
            guest.PlayUntil(() => stage.Shows(Text("#firstName")), "name");
            guest.Write("#firstName", "Lola");
            guest.Write("#lastName", "Hillock");
            guest.Click("#next");
            for (double next = 0; GameState.Current!.progression.tutorialDatesDone < 3 || Top.Instance.sceneRoot is not MainMenuSceneRoot;)
            {
                if (!guest.GoOn()) stage.Run(.1f);
                if (stage.Time.RealNow < next) continue;
                next = stage.Time.RealNow + .9f;
                sheet.Add(stage.Photograph(400, 711), $"{stage.Time.RealNow:0}");
            }
        }
        sheet.Finish();
    }

    /// <summary>A round of yay or nay.</summary>
    public static void Votes(string folder, string language, int votesBefore, int seed, IEnumerable<float> stills)
    {
        Directory.CreateDirectory(folder);
        var sheet = new ContactSheet(Path.Combine(folder, $"votes-{language}"), 200, 9, 4);
        using (var votes = new VotingRound(language, seed, votesBefore))
        {
            float next = 0;
            var times = new Queue<float>(stills);
            float seconds = votes.Play(2.2f, number => number % 3 != 1, played =>
            {
                if (times.TryPeek(out float time) && played >= time) votes.Stage.Save(Path.Combine(folder, $"{times.Dequeue():00.0}.png"), 810, 1440);
                if (played < next) return;
                next += .33f;
                sheet.Add(votes.Stage.Photograph(400, 711), $"{played:0.0}");
            });
            Console.WriteLine($"{seconds:0.0} s");
        }
        sheet.Finish();
    }

    public static void VotePages(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        using var votes = new VotingRound(language, 3);
        var stage = votes.Stage;
        stage.Run(1);
        votes.Menu.Screen<MainMenuYayOrNayScreen>().Back();
        stage.Run(2);
        stage.Save(Path.Combine(folder, $"menu-{language}.png"));
        votes.Menu.ViewYayOrNay();
        foreach (string page in new[] { "#yonVote", "#yonWinners", "#yonMyEntry" })
        {
            stage.Run(2);
            stage.Click(stage.Root.Find("Tabs")!.GetAllInChildren<TicketButton>().First(tab => tab.Text == Text(page)).Owner);
            stage.Run(2);
            stage.Save(Path.Combine(folder, $"{page[1..]}-{language}.png"));
        }
    }
}
