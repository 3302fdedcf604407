using Zelva.Backend;

namespace Zelva.Screenshots;

/// <summary>Plays a new player's first hour, following all tutorials, with others online. Takes a screenshot of each new screen.</summary>
sealed class FirstHour : IDisposable
{
    readonly InProcessTransport service;
    readonly Stage stage;
    readonly AutoPlayer guest;
    readonly string folder;
    readonly ContactSheet sheet;
    readonly HashSet<string> visited = [];
    readonly Dictionary<string, List<double>> heard = [];
    HashSet<string> shown = [];
    string seen = "", photographed = "";
    int pictures;

    public FirstHour(string folder, string language, int seed)
    {
        this.folder = Directory.CreateDirectory(Path.Combine(folder, language)).FullName;
        sheet = new(Path.Combine(folder, $"hour-{language}"), 270, 7, 3);
        service = new(Store.InMemory, ContentFolder.Find());
        var start = new DateTime(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);
        Stage? opened = null;
        DateTime Clock() => start.AddSeconds(opened?.Time.RealNow ?? 0);
        stage = opened = ZelvaGame.Open(new MemoryStorage(), seed: seed, deviceLanguage: language, transport: service, clock: Clock);
        guest = new(stage, _ => { });
    }

    public Stage Stage => stage;
    public bool TakesPictures { get; init; } = true;

    static GameState State => GameState.Current!;
    static bool IsAtHome => Top.Instance is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false };

    public void Play(int level)
    {
        guest.PlayUntil(() => stage.Shows(GameText.GetString("#play")), "title");
        Look();
        guest.Click("#play");
        while (!stage.Shows(GameText.GetString("#firstName"))) GoOn();
        Look();
        guest.Write("#firstName", "Lola");
        guest.Write("#lastName", "Hillock");
        Look();
        guest.Click("#next");
        double last = 0;
        string where = "";
        while (State.player.GetLevel() < level || !IsAtHome)
        {
            GoOn();
            if (where != seen) (where, last) = (seen, stage.Time.RealNow);
            if (stage.Time.RealNow < last + 60) continue;
            Console.WriteLine($"stuck at: {guest.ScreenText}");
            break;
        }
        for (int i = 0; i < 40; i++) GoOn();
        sheet.Finish();
        WriteWhatWasReadTwice();
        Console.WriteLine($"{stage.Time.RealNow / 60:0} minutes, level {State.player.GetLevel()}");
    }

    /// <summary>Writes the repeated sentences with their minutes, the most frequent first.</summary>
    void WriteWhatWasReadTwice()
    {
        var repeated = heard.Where(it => it.Value.Count > 1).OrderByDescending(it => it.Value.Count);
        File.WriteAllLines(Path.Combine(folder, "words.txt"), repeated.Select(it =>
            $"{it.Value.Count,3}  {it.Key}   {string.Join(' ', it.Value.Select(minute => $"{minute:0.0}"))}"));
    }

    void Listen()
    {
        var now = stage.Texts().Where(text => text.Length > 22 && text.Contains(' ') && text != GameText.GetString("#clickToContinue"))
            .Select(text => string.Concat(text.ReplaceLineEndings(" / ").Select(letter => char.IsDigit(letter) ? '#' : letter))).ToHashSet();
        foreach (string text in now.Where(text => !shown.Contains(text)))
        {
            if (!heard.TryGetValue(text, out var minutes)) heard[text] = minutes = [];
            minutes.Add(stage.Time.RealNow / 60);
        }
        shown = now;
    }

    void GoOn()
    {
        Listen();
        Look();
        if (!guest.GoOn() && !StartEvening()) stage.Run(.2f);
    }

    /// <summary>Chooses what to do without a tutorial: a new menu entry, or a date.</summary>
    bool StartEvening()
    {
        if (Top.Instance.IsZelvaMessageOpen() || Top.Instance.loadingScreen.Owner.IsActive) return false;
        if (stage.Root.GetInChildren<LobbyMenu>() is { } && !stage.Shows(GameText.GetString("#continue")))
            return State.mainLobbyQueue.FirstOrDefault() is { } client ? Try(client.firstName) : Try(GameText.GetString("#freeClient"));
        if (stage.Root.GetInChildren<LocationsMenu>() is { } town && !stage.Shows(GameText.GetString("#play"))
            && town.mapController.GetMapBuildingForLocation(RondivoLocation.British) is { } house)
        {
            try { stage.Click(house.Owner); }
            catch (InvalidOperationException) { return false; }         // covered by the host
            stage.Run(1);
            return true;
        }
        return Explore() || ((string[])["#spin", "#play", "#continue", "#modeRegular"]).Any(key => Try(GameText.GetString(key)));
    }

    /// <summary>Opens each menu entry once, as soon as it has something to offer, and looks around there.</summary>
    bool Explore()
    {
        if (!IsAtHome || !stage.Shows(GameText.GetString("#modeRegular"))) return false;
        foreach (string way in (string[])["#prizeWheel", "#modeFriends", "#modeClientOfTheDay", "#modeYayOrNay", "#missions", "#heartscope"])
        {
            if (way == "#prizeWheel" && State.player.spinTokens == 0 || visited.Contains(way) || !Try(GameText.GetString(way))) continue;
            visited.Add(way);
            if (way == "#modeFriends") OpenAccount();
            for (int i = 0; i < 8; i++)
            {
                Look();
                if (i == 3 && way == "#prizeWheel") Try(GameText.GetString("#spin"));
                if (!guest.GoOn()) stage.Run(1);
            }
            for (int i = 0; i < 20 && !stage.Shows(GameText.GetString("#modeRegular")); i++)
            {
                if (!guest.GoOn() && !Try(GameText.GetString("#spin"))) GoBack();
                stage.Run(1);
                Look();
            }
            return true;
        }
        return false;
    }

    void GoBack()
    {
        if (Top.Instance.menuHeader.backButton.Owner is { IsActive: true } back) stage.ClickAt(back.StageCentre.X, back.StageCentre.Y);
    }

    /// <summary>Creates an account, which friends require.</summary>
    void OpenAccount()
    {
        stage.Run(1);
        if (!Try(GameText.GetString("#createAccount"))) return;
        stage.Run(1);
        Look();
        var fields = stage.Root.GetAllInChildren<TextField>().Where(field => field.Owner.IsActive);
        foreach (var (field, text) in fields.Zip(["Lola1862", "lola@example.org", "a long one", "a long one"]))
        {
            stage.Click(field.Owner);
            stage.Type(text);
        }
        stage.Click(stage.Root.Find("Policy")!);
        stage.Run(.3f);
        Look();
        string create = GameText.GetString("#createAccount");
        stage.Click(stage.Root.GetAllInChildren<TicketButton>().Last(button => button.Owner.IsActive && button.Text == create).Owner);
        LookAround(12);
        if (!Try(GameText.GetString("#modeFriends"))) return;
        LookAround(6);
        if (Try(GameText.GetString("#friendRequests"))) LookAround(4);
    }

    void LookAround(int times)
    {
        for (int i = 0; i < times; i++)
        {
            Look();
            if (!guest.GoOn()) stage.Run(.7f);
        }
    }

    bool Try(string text)
    {
        if (!stage.Texts().Contains(text)) return false;
        try { stage.Click(text); }
        catch (InvalidOperationException) { return false; }
        stage.Run(.3f);
        return true;
    }

    /// <summary>Takes a screenshot if the screen is new and at rest. Above level 3, dates are skipped.</summary>
    void Look()
    {
        if (Words() != seen) stage.Run(.5f);
        seen = Words();
        if (seen == photographed || State.stats is null) return;
        if (Top.Instance.sceneRoot is DatingSceneRoot && State.player.GetLevel() > 3 && !Top.Instance.IsZelvaMessageOpen()) return;
        photographed = seen;
        if (!TakesPictures) return;
        var picture = stage.Photograph(540, 960);
        using (var png = picture.Encode(SKEncodedImageFormat.Png, 90)) File.WriteAllBytes(Path.Combine(folder, $"{pictures:000}.png"), png.ToArray());
        sheet.Add(picture, $"{pictures++} · {stage.Time.RealNow / 60:0.0} min · {State.player.GetLevel()}");
    }

    /// <summary>Screen text without digits, as counters change.</summary>
    string Words() => string.Concat(guest.ScreenText.Where(letter => !char.IsDigit(letter)));

    public void Dispose()
    {
        stage.Dispose();
        service.Dispose();
    }
}
