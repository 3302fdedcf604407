namespace Zelva.AudioTest;

/// <summary>
/// Plays eight dates of an experienced player, with wheel, missions and votes in between. Measures each wait, and whether each
/// press brings a sound and a visible change at once.
/// </summary>
sealed class WaitMeter(Stage stage, AudioRecorder recording, bool isQuick)
{
    const float frame = 1 / 60f, patience = 40;

    readonly List<(string What, double Seconds, int Clicks, double At)> waits = [];
    readonly List<(string What, double At, int Changed, int Sounds, string ScreenText)> presses = [];

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static string Text(string key) => GameText.GetString(key);

    double Now => stage.Time.RealNow;
    bool IsAsked => stage.Shows(Text("#clickToContinue"));
    static bool IsInMenu => Top is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false };
    static bool IsAtHome => IsInMenu && ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu.mainMenuRT.IsActive;

    public void Play(string folder)
    {
        stage.Run(1);
        ReadyPlayer.Create(State.player.GetLevelXP(9) + 20);
        Rewards.Grant(State, new(RewardKind.Coins, 2000), new(RewardKind.SpinTokens, 3));
        Top.ChangeScene("MainMenu", false);
        stage.Run(3);
        try
        {
            for (int date = 1; date <= 8; date++)
            {
                if (date > 1) LookAround(date);
                recording.BeginSection($"road {date}");
                StartDate();
                recording.BeginSection($"date {date}");
                Date();
                recording.BeginSection($"after {date}");
                GoHome();
            }
        }
        finally { Tell(folder); }
    }

    void LookAround(int date)
    {
        recording.BeginSection($"house {date}");
        if (!IsAtHome) GoBack();
        string room = new[] { "#missions", "#modeYayOrNay", "#prizeWheel" }[date % 3];
        PressUntil(room, () => !IsAtHome);
        if (room == "#prizeWheel" && State.player.spinTokens > 0)
        {
            Wait("#spin", () => Try(Text("#spin")) || isQuick && Tap(216, 721), () => IsAsked);
            Wait("prize taken", () => IsAsked && Tap(216, 721), () => IsAtHome || !IsAsked);
            Think(2);
            if (!IsAtHome) stage.Root.GetInChildren<MainMenuPrizeWheelScreen>()!.Close();
            Wait("wheel left", () => IsAsked && Tap(216, 721), () => IsAtHome);
        }
        if (!IsAtHome) GoBack();
        Think(1);
    }

    void GoBack()
    {
        Wait("back to the menu", PressBack, () => IsAtHome);

        bool PressBack() => Top.menuHeader.backButton.Owner is { IsActive: true } back && Tap(back.StageCentre.X, back.StageCentre.Y);
    }

    void StartDate()
    {
        if (!stage.Shows(Text("#play"))) PressUntil("#modeRegular", () => stage.Shows(Text("#play")));
        PressUntil("#play", () => Top.sceneRoot is not MainMenuSceneRoot);
        while (Top.sceneRoot is not DatingSceneRoot)
            if (stage.Root.GetInChildren<LobbyMenu>() is not null)
            {
                Wait("a client", ChooseClient, () => stage.Shows(Text("#continue")));
                PressUntil("#continue", () => stage.Root.GetInChildren<LobbyMenu>() is null);
            }
            else if (stage.Root.GetInChildren<LocationsMenu>() is { } town)
            {
                Wait("a venue", () => ChooseVenue(town), () => stage.Shows(Text("#play")));
                PressUntil("#play", () => stage.Root.GetInChildren<LocationsMenu>() is null);
            }
            else if (stage.Shows(Text("#boostersPacked"))) PressUntil("#boostersPacked", () => Top.sceneRoot is DatingSceneRoot);
            else Frame();
    }

    bool ChooseClient() => Try(State.mainLobbyQueue.FirstOrDefault()?.firstName ?? Text("#freeClient"));

    bool ChooseVenue(LocationsMenu town) => town.mapController.GetMapBuildingForLocation(RondivoLocation.British) is { } house
        && Press(house.Owner.Name, () => stage.Click(house.Owner));

    void Date()
    {
        Wait("client introduced", () => false, () => stage.Shows(Text("#startDate")));
        PressUntil("#startDate", () => !stage.Shows(Text("#startDate")));
        var date = stage.Root.GetInChildren<DateController>()!;
        bool IsOver() => date.rondivo.timeLeft <= 0;
        bool MayDecide() => stage.Shows(Text("#dateMatch")) && date.matchButtons.matchButtonsRT.IsActive;

        string candidate = "first candidate";
        for (int i = 0; ; i++)
        {
            Wait(candidate, () => false, () => IsOver() || MayDecide());
            Think(isQuick ? .8f : 2);
            if (!isQuick && stage.Root.GetInChildren<UITopicPicker>() is { Owner.IsActive: true, spinning: false } picker)
            {
                Press("question", () => stage.Click(picker.wheelArray[i % 3].Owner));
                Think(2.5f);
            }
            if (IsOver()) return;
            bool isRight = i % 4 != 3;
            PressUntil(date.rondivo.IsCurrentCandidateAGoodMatch() == isRight ? "#dateMatch" : "#dateNoMatch", () => IsOver() || !MayDecide());
            candidate = isRight ? "next one after a right answer" : "next one after a wrong answer";
        }
    }

    void GoHome()
    {
        while (!IsInMenu || Find<AdOfferRewardScreen>() is not null)
            if (Find<AdOfferRewardScreen>() is { } offer) Wait("film declined", () => Close(offer), () => !offer.Owner.IsActive);
            else if (stage.Shows(Text("#choose")))
            {
                Think(isQuick ? .4f : 3);
                PressUntil("#choose", () => !stage.Shows(Text("#choose")));
            }
            else if (Find<UICandidatePicker>() is { } picker)
            {
                Think(isQuick ? .6f : 3);
                Wait("a face", () => ChooseFace(picker), () => Find<UICandidatePicker>() is null || stage.Shows(Text("#choose")));
            }
            else
            {
                string page = Page;
                Wait(page, () => IsAsked && Tap(216, 60), () => IsInMenu || Page != page || IsChoosing());
            }

        bool IsChoosing() => stage.Shows(Text("#choose")) || Find<UICandidatePicker>() is not null;

        bool Close(AdOfferRewardScreen offer) => offer.Owner.Find("Close offer") is { IsActive: true } close
            && Press("Close offer", () => stage.Click(close));

        bool ChooseFace(UICandidatePicker picker) =>
            picker.Owner.GetAllInChildren<UICandidatePickerItem>().FirstOrDefault(it => it.IsRunning) is { } face
            && Press("face", () => stage.Click(face.Owner));
    }

    T? Find<T>() where T : Component => stage.Root.GetInChildren<T>() is { IsRunning: true } found ? found : null;

    /// <summary>Names of the screens shown after a date.</summary>
    string Page => string.Join(" + ", stage.Root.GetAllInChildren<Component>().Where(IsPageAfterDate).Select(it => it.GetType().Name));

    static bool IsPageAfterDate(Component it) => it.IsRunning && it is PostDateSet or DateController or LoadingScreen
        or BestMatchIntroScreen or BestMatchScreen or PostDateResultsScreen or UILevelUpScreen or CouplesFutureScreen or PostDateFestivalScreen;

    #region Waiting and pressing

    void PressUntil(string key, Func<bool> done) => Wait(key, () => Try(Text(key)), done);

    /// <summary>Quick players click all the time until done; slow ones read, and click when asked.</summary>
    void Wait(string what, Func<bool> press, Func<bool> done)
    {
        double start = Now, next = start, asked = start;
        int before = presses.Count;
        for (Frame(); !done(); Frame())
        {
            if (Now - start > patience) throw new TimeoutException($"{what} did not appear. On the screen: {string.Join(" | ", stage.Texts())}");
            if (!IsAsked) asked = Now;
            if (Now < next) continue;
            next = Now + (isQuick ? .3 : .6);
            if (!press() && !IsInMenu && (isQuick || Now - asked > 2)) Tap(216, Top.sceneRoot is DatingSceneRoot ? 300 : 721);
        }
        waits.Add((what, Now - start, presses.Count - before, start));
    }

    void Think(float seconds) => stage.Run(seconds);
    void Frame() => stage.Run(frame);
    bool Tap(float x, float y) => Press("anywhere", () => stage.ClickAt(x, y));
    bool Try(string text) => stage.Texts().Contains(text) && Press(text, () => stage.Click(text));

    bool Press(string what, Action click)
    {
        byte[] before = See();
        int sounds = recording.Sounds;
        try { click(); }
        catch (InvalidOperationException) { return false; }         // still moving, or covered
        int changed = before.Zip(See()).Count(it => Math.Abs(it.First - it.Second) > 12);
        Frame();
        string screenText = string.Join(" | ", stage.Texts().Take(4)).ReplaceLineEndings(" ");
        presses.Add((what, Now, changed, recording.Sounds - sounds, screenText));
        return true;
    }

    byte[] See()
    {
        using var picture = SKBitmap.FromImage(stage.Photograph(108, 192));
        return picture.Bytes;
    }

    #endregion

    void Tell(string folder)
    {
        Console.WriteLine($"{"waits",-60} times   mean longest  total clicks");
        foreach (var wait in waits.GroupBy(it => it.What).OrderByDescending(g => g.Sum(it => it.Seconds)))
        {
            var (mean, longest, total) = (wait.Average(it => it.Seconds), wait.Max(it => it.Seconds), wait.Sum(it => it.Seconds));
            Console.WriteLine($"{wait.Key,-60} {wait.Count(),5} {mean,6:0.0} {longest,7:0.0} {total,6:0} {wait.Sum(it => it.Clicks),6}");
        }
        Save("waits", "at\tseconds\tclicks\twaits for", waits.Select(it => $"{it.At:0.00}\t{it.Seconds:0.00}\t{it.Clicks}\t{it.What}"));
        Save("presses", "at\tpixels\tsounds\tpressed\tscreen",
            presses.Select(it => $"{it.At:0.00}\t{it.Changed}\t{it.Sounds}\t{it.What}\t{it.ScreenText}"));

        void Save(string name, string columns, IEnumerable<string> rows) =>
            File.WriteAllLines(Path.Combine(folder, name + ".tsv"), rows.Prepend(columns));
    }
}
