/*
 * Plays the game in place of a person, from a prepared state through a date to the main menu. The
 * constructor opens the game on an in-memory service, arranges the partner for the occasion and
 * goes to the date; with 0 or more matches it starts the ceremony at once with made-up results.
 * Otherwise PlayDate must play the round first; Play then goes on to the menu, from where GoToDate
 * begins another date. Both loops advance the stage by one frame, run the callback and then decide
 * whether to click.
 */
using Zelva.Backend;

namespace Zelva.Screenshots;

/// <summary>Game mode that the date belongs to.</summary>
enum DateKind { Regular, Friend, ClientOfTheDay, Festival }

/// <summary>Plays a date and what follows it, up to the menu, clicking at a given pace.</summary>
sealed class DateRun : IDisposable
{
    const float frame = 1 / 30f;

    readonly InProcessTransport service;
    readonly Stage stage;
    readonly GameState state;
    /// <summary>
    /// The game's clock reads this field at each call, so a later change moves its time at once;
    /// Meet uses that to skip three days.
    /// </summary>
    DateTime start = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);

    public Stage Stage => stage;
    public int Clicks { get; private set; }

    /// <summary>Seconds from the end of the round's time to the next screen.</summary>
    public float GameOver { get; private set; }

    /// <summary>Seconds to look at the candidates before choosing one.</summary>
    public float Thought { get; init; }

    /// <param name="matches">Number of right matches, without playing the date; -1 to play it.</param>
    /// <param name="level">The player's level after the date.</param>
    public DateRun(string language, int seed, int matches, int level = 8, bool rises = false, DateKind occasion = DateKind.Regular)
    {
        if (occasion == DateKind.Festival) start = FestivalDays.Of(2026, 3)[2].AddHours(42);
        service = new(Store.InMemory, ContentFolder.Find());
        stage = ZelvaGame.Open(new MemoryStorage(), seed: seed, deviceLanguage: language, transport: service);
        GameContext.Current.UtcNow = () => start.AddSeconds(stage.Time.RealNow);
        stage.Run(1);
        // With rises the player starts 20 XP below the level, and the 80 XP of the results below
        // lead 60 past it. Otherwise the start is already 20 XP above.
        state = ReadyPlayer.Create(GameState.Current!.player.GetLevelXP(level) - (rises ? 20 : -20));
        state.location = RondivoLocation.British;
        state.missions.missionList.Add(new() { key = "#mission001", statName = StatStrings.candidatesCorrect });
        state.missions.missionList.Add(new() { key = "#mission002", statName = StatStrings.questionsAsked });
        Top.Instance.onlineManager.LogPlayerIn(null);
        stage.Run(.2f);
        Meet(occasion);
        GoToDate();
        if (matches < 0) return;
        // Seeded again just before the results are made, so that they do not depend on how many
        // random numbers the game has used on the way here.
        GameContext.Current.Random.Seed(seed);
        var results = DatingSceneRoot.CreateFakeDateResults(matches);
        (results.score, results.bonusScore, results.xp, results.timeAdded, results.timesAdded, results.numberOfInsights) = (2025, 2025, 80, 20, 2, 9);
        // Without a match nothing is earned, so this replaces the sums set above.
        if (matches == 0) (results.xp, results.score, results.bonusScore, results.coins) = (0, 0, 0, 0);
        ((DatingSceneRoot)Top.Instance.sceneRoot!).Flow(1, results);
    }

    void Meet(DateKind occasion)
    {
        var (top, online) = (Top.Instance, Top.Instance.onlineManager);
        top.SetLastGameMode(GameMode.Regular);
        // Makes this the week's second date.
        if (occasion == DateKind.Regular) online.SendGlobalHighscore(900, null);
        if (occasion == DateKind.Festival)
        {
            state.progression.unlockedSystems |= ProgressionSystem.Festivals;
            online.GetFestivalInfo(null);
            // Answers of the service arrive while the stage runs, so a request needs a short run
            // before its result is read.
            stage.Run(.2f);
        }
        if (occasion == DateKind.ClientOfTheDay)
        {
            online.GetClientOfTheDayData(null);
            stage.Run(.2f);
            top.SetCurrentClient(online.clientOfTheDay!.GetClient());
            top.SetLastGameMode(GameMode.ClientOfTheDay);
        }
        if (occasion != DateKind.Friend) return;

        // Residents answer after a few days.
        online.CreateFullAccount("MartaQuill", "m@example.org", "longenough", null);
        stage.Run(.2f);
        foreach (string name in new[] { "town-hilde_k", "town-mirko" }) online.SendFriendRequest(name, "", null);
        stage.Run(.2f);
        start = start.AddDays(3);
        online.GetFriendsList(null, false);
        stage.Run(.2f);
        // Needs a friend in the list that was just fetched; with an empty list this throws.
        var friend = online.onlineFriendList[0];
        online.GetCharacterForOnlineFriend(friend, OnlineCharacterDataFlags.Character | OnlineCharacterDataFlags.Personality, null);
        stage.Run(.2f);
        top.SetCurrentOnlineClient(friend);
        top.SetLastGameMode(GameMode.Friend);
    }

    public void GoToDate()
    {
        Top.Instance.ChangeScene("Dating", false);
        stage.RunUntil(() => Top.Instance.sceneRoot is DatingSceneRoot, 20);
        stage.Run(.5f);
    }

    /// <summary>Plays the round: questions, and twenty decisions, three of them wrong.</summary>
    /// <param name="matches">Limit of right matches; later candidates are rejected.</param>
    /// <returns>Seconds without anything to decide.</returns>
    public float PlayDate(float thought, bool hurries, Action<float>? each = null, int matches = int.MaxValue)
    {
        var date = stage.Root.GetInChildren<DateController>()!;
        float played = 0, empty = 0, looked = 0, pause = 0;
        int decisions = 0;
        while (date.Owner.IsActive && played < 400)
        {
            stage.Advance(frame);
            played += frame;
            each?.Invoke(played);
            pause -= frame;
            bool isOver = decisions > 0 && date.rondivo.timeLeft <= 0 && !date.matchButtons.Owner.IsActive;
            bool decides = stage.Shows(GameText.GetString("#dateMatch"));
            if (decides)
            {
                // Counts how long the choice has been open for this candidate. With a thought of
                // 1.25 s, a topic is clicked after 1.25 s and the decision falls after 2.5 s.
                if ((looked += frame) < thought) continue;
                // The upper limit makes this window one frame wide, so the picker is not clicked
                // again in each frame until the decision.
                if (looked < thought + frame && date.topicPicker is { Owner.IsActive: true, spinning: false } picker)
                {
                    stage.Click(picker.wheelArray[decisions % 3].Owner);
                    continue;
                }
                if (looked < 2 * thought) continue;
                looked = 0;
                bool isGood = date.rondivo.IsCurrentCandidateAGoodMatch();
                // Decisions 6, 12 and 18 are wrong, and a good candidate is also refused once the
                // limit of right matches is reached. Comparing isGood with isRight below then
                // accepts a good candidate when right, and a bad one when wrong.
                bool isRight = ++decisions % 6 != 0 && !(isGood && date.rondivo.numberOfCorrectCandidates >= matches);
                // After twenty decisions the time runs out.
                if (decisions <= 20) date.ChooseMatch(isGood == isRight);
                else date.rondivo.Update(date.rondivo.timeLeft);
            }
            else if (decisions > 0)
            {
                // Time without a choice goes two ways: once the round's time has run out it counts
                // as GameOver, before that as waiting between decisions, which is the result.
                if (isOver) GameOver += frame;
                else empty += frame;
                if (!hurries || pause > 0) continue;
                pause = .3f;
                // In the round only these hurrying clicks are counted, not those for the
                // introduction, topics or decisions.
                Clicks++;
                stage.ClickAt(216, 300);
            }
            else if (pause <= 0)
            {
                pause = .5f;
                if (stage.Shows(GameText.GetString("#startDate"))) stage.Click(date.introController.Owner.Find("Date")!);
                else stage.ClickAt(216, 300);
            }
        }
        return empty;
    }

    /// <summary>Plays on until the menu can be used.</summary>
    /// <param name="clickEvery">Seconds between clicks; null clicks only when the screen asks for it.</param>
    /// <param name="rank">Rank to choose, 0 is the best.</param>
    /// <returns>Game time, in seconds.</returns>
    public float Play(float? clickEvery, int rank = 0, Action<float>? each = null)
    {
        float played = 0, pause = .4f, looked = 0;
        // The menu can be used only when the loading screen is gone, too. The limit of 400 s ends
        // the loop if a screen never gives way.
        while (!(Top.Instance is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false }) && played < 400)
        {
            stage.Advance(frame);
            played += frame;
            each?.Invoke(played);
            if (IsChoosing && (looked += frame) < Thought) continue;
            // The pause starts anew only after a click that was made; if Click returns false, it
            // is tried again in the next frame.
            if ((pause -= frame) > 0 || !Click(clickEvery is not null, rank)) continue;
            Clicks++;
            pause = clickEvery ?? .4f;
            // A choice that is still open after the click gets its own Thought, so picking a
            // candidate and confirming it can take one each.
            if (IsChoosing) looked = 0;
        }
        return played;
    }

    bool IsChoosing => stage.Root.GetInChildren<UICandidatePicker>() is { IsRunning: true } || stage.Shows(GameText.GetString("#choose"));

    bool Click(bool hurries, int rank)
    {
        if (stage.Shows(GameText.GetString("#choose")))
        {
            // A click that fails this way counts as none, and Play tries again in the next frame.
            try { stage.Click(GameText.GetString("#choose")); }
            catch (InvalidOperationException) { return false; }
            return true;
        }
        if (stage.Root.GetInChildren<UICandidatePicker>() is { IsRunning: true } picker)
        {
            var items = picker.Owner.GetAllInChildren<UICandidatePickerItem>().Where(item => item.IsRunning)
                .OrderByDescending(item => item.data.MeanScore).ToList();
            // The best mean score comes first, and a rank past the end takes the last: rank 5 of
            // three candidates gives index 2.
            stage.Click(items[Math.Min(rank, items.Count - 1)].Owner);
            return true;
        }
        // Without hurry the screen is clicked only when it asks for it; in a hurry it is clicked
        // whenever the pause is over.
        if (!hurries && !stage.Shows(GameText.GetString("#clickToContinue"))) return false;
        stage.ClickAt(216, 60);
        return true;
    }

    public void Dispose()
    {
        // The stage goes first, as its game was opened with the service as transport.
        stage.Dispose();
        service.Dispose();
    }
}
