using Zelva.Backend;
using Zelva.Staff;

namespace Zelva.Screenshots;

/// <summary>
/// Runs a development scene, or the game, by a script of steps. Tools write to the real content. The game is saved in the folder if
/// it starts at the title or uses a server, and otherwise in memory.
/// </summary>
sealed class ScriptRunner : IDisposable
{
    readonly IBackendTransport service;
    readonly FlakyTransport network;
    readonly HashSet<string> read = [];
    readonly string folder, firstScene, language;
    readonly Viewport window;
    Storage storage;
    Stage stage;
    TimeSpan gone;
    int films;

    /// <param name="scene">Scene name, and after a colon the language if not English.</param>
    /// <param name="server">Address of the service; null for one in this process.</param>
    /// <param name="size">Window size in pixels, as "400x900".</param>
    public ScriptRunner(string folder, string scene, string? server, string? size)
    {
        int[] sides = [.. (size ?? "1080x1920").Split('x').Select(int.Parse)];
        window = new(sides[0], sides[1]);
        (scene, language) = scene.Split(':') is [var name, var chosen] ? (name, chosen) : (scene, "en");
        bool isGame = scene.StartsWith("MainMenu");
        this.folder = Directory.CreateDirectory(folder).FullName;
        firstScene = isGame ? "Title" : scene;
        string? staff = Environment.GetEnvironmentVariable(InProcessTransport.StaffVariable);
        service = server is not null ? new HttpsTransport(server)
            : scene == "Title" ? InProcessTransport.In(SaveFolder, ContentFolder.Find())
            : new InProcessTransport(Store.InMemory, ContentFolder.Find(), new() { Staff = ServiceSettings.ReadStaff(staff) });
        network = new(service);
        storage = scene == "Title" || isGame && server is not null ? new FileStorage(SaveFolder) : new MemoryStorage();
        stage = Open();
        // "MainMenu15": the game, with a player at level 15.
        if (!isGame) return;
        if (SaveHelper.DoesFileExist("GameA"))
        {
            string play = GameText.GetString("#play");
            stage.RunUntil(() => stage.Shows(play), 15);        // the title waits for the server
            stage.Click(play);
        }
        else
        {
            ReadyPlayer.Create(GameState.Current!.player.GetLevelXP(int.Parse(scene["MainMenu".Length..])));
            Top.Instance.ChangeScene("MainMenu", false);
        }
        stage.Run(4);
    }

    string SaveFolder => Path.Combine(folder, "game");

    Stage Open()
    {
        var opened = ZelvaGame.Open(storage, firstScene, seed: 3, deviceLanguage: language, transport: network, join: StaffTools.Join);
        GameContext.Current.UtcNow = () => DateTime.UtcNow + service.ClockOffset + gone;
        // Runs in real time, as a server's answers take time.
        if (service is HttpsTransport) opened.PlayFrame = seconds =>
        {
            Thread.Sleep(TimeSpan.FromSeconds(seconds));
            opened.Advance(seconds);
        };
        opened.Run(1);
        opened.Photograph(window.PixelWidth, window.PixelHeight).Dispose();         // the pages adapt to the size of the last one
        return opened;
    }

    /// <summary>Interactive mode: runs steps as they are typed, and prints the screen's text. A step that fails prints its error.</summary>
    public void Listen(TextReader steps)
    {
        while (steps.ReadLine() is { } step)
            try
            {
                if (step != "") Do(step);
                Console.WriteLine($"{step}: {string.Join(" | ", stage.Texts())}");
            }
            catch (Exception error) when (error is InvalidOperationException or ArgumentException or TimeoutException or FormatException)
            {
                Console.WriteLine($"{step}: {error.Message}");
            }
    }

    public void Do(string step)
    {
        bool twice = step[0] == ':';
        if (twice) step = step[1..];
        string what = step[1..];
        switch (step[0])
        {
            case '=': stage.Type(what); break;
            case '~': stage.Run(float.Parse(what)); break;
            case '*': new AutoPlayer(stage, _ => { }).PlayUntil(() => Notice() && stage.Shows(what), what); break;
            case '/':
                var frames = new ContactSheet(Path.Combine(folder, $"frames-{++films}"), 270, 10, 3);
                string[] take = what.Split(' ', 2);
                if (take.Length > 1) stage.Click(take[1]);
                for (float left = float.Parse(take[0]); left > 0; left -= 1 / 30f)
                {
                    stage.Advance(1 / 30f);
                    frames.Add(stage.Photograph(window.PixelWidth, window.PixelHeight), $"{stage.Time.Now:0.00}");
                }
                frames.Finish();
                break;
            case '@': stage.Save(Path.Combine(folder, what + ".png"), window.PixelWidth, window.PixelHeight); break;
            case '!':
                string[] keys = what.Split('+');
                var key = Enum.Parse<Key>(keys[^1]);
                stage.Keyboard.Press(new(key, keys.Length > 1 ? Enum.Parse<KeyModifiers>(keys[0]) : KeyModifiers.None));
                stage.Run(.1f);
                stage.Keyboard.Release(key);
                break;
            case '%':
                float[] at = [.. what.Split(',').Select(float.Parse)];
                stage.ClickAt(at[0], at[1]);
                break;
            case '^':
                float[] over = [.. what.Split(',').Select(float.Parse)];
                stage.Pointer.Move(new(over[0], over[1]));
                break;
            case '#': stage.Click(Find(what) ?? throw new ArgumentException($"nothing is called '{what}'")); break;
            case '-':
                for (; Find(what) is { } found; stage.Run(.3f)) stage.Click(found);
                break;
            case '>': gone += TimeSpan.FromHours(double.Parse(what)); break;
            case '<': network.State = Enum.Parse<FlakyTransport.ServiceState>(what); break;
            case '&':
                stage.HandleInput(new(InputKind.Quit), window);
                stage.Dispose();
                if (storage is FileStorage files)
                {
                    files.Dispose();
                    storage = new FileStorage(SaveFolder);
                }
                stage = Open();
                break;
            default: stage.Click(step); break;
        }
        if (twice)
        {
            stage.Run(.1f);
            stage.ClickAt(stage.Pointer.Position.X, stage.Pointer.Position.Y);
        }
        stage.Run(.3f);
    }

    /// <summary>Takes a screenshot if there is new text to read.</summary>
    bool Notice()
    {
        if (!stage.Texts().Any(text => text.Length > 24 && !read.Contains(text))) return true;
        stage.Run(1);
        read.UnionWith(stage.Texts());
        stage.Save(Path.Combine(folder, $"seen-{read.Count:0000}.png"), window.PixelWidth, window.PixelHeight);
        return true;
    }

    GameObject? Find(string name)
    {
        var button = stage.Root.GetAllInChildren<PointerTarget>().FirstOrDefault(target => target.Owner.Name == name && target.IsRunning);
        return button?.Owner ?? stage.Root.Find(name);
    }

    public void Dispose()
    {
        stage.Dispose();
        network.Dispose();
        (storage as IDisposable)?.Dispose();
    }
}
