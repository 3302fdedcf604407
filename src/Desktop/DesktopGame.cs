using System.Runtime.InteropServices;
using Zelva.Core;
using Zelva.Engine;
using Zelva.Game;

namespace Zelva.Desktop;

/// <summary>Runs the game in a window until it closes.</summary>
public static class DesktopGame
{
    const string name = "Zelva";

    const string help = """
        Options:
          --server https://...   plays with the people on this server
          --size 540x960         size of the window; also "large" or "full"
          --cpu                  draws without the graphics card
          --pace 3               runs three times as fast
        """;

    /// <param name="args">Options of the command line. An unknown one prints the help.</param>
    /// <param name="firstScene">Initial scene.</param>
    /// <param name="folder">Subfolder of the player's data folder for the saves; empty for the folder itself.</param>
    /// <param name="join">Extends the game: see <see cref="ZelvaGame.Open"/>.</param>
    public static void Play(string[] args, string firstScene = "Title", string folder = "", Action<Stage>? join = null)
    {
        if (args.Any(word => word.StartsWith("--") && !help.Contains(word + ' ')))
        {
            Console.WriteLine(help);
            return;
        }
        MemoryTrimmer.LimitHeaps();
        // The drawing library scans all system fonts on first use. This does it while the window opens.
        _ = Task.Run(() => new SkiaSharp.SKPaint().Dispose());
        string saves = Path.Combine(FileStorage.FolderOf(name), folder);
        using var log = new LogFile(Path.Combine(saves, "errors.log"), Rules.CurrentBundleVersion.GetDisplayString());
        Log.WriteToFile = log.Write;
        AppDomain.CurrentDomain.UnhandledException += (_, it) => Log.Error($"the game ends: {(Exception)it.ExceptionObject:trace}");
        TaskScheduler.UnobservedTaskException += (_, it) => Log.Error($"in the background: {it.Exception:trace}");
        if (Window.StartupProblem is { } obstacle)
        {
            Console.Error.WriteLine(obstacle);
            Environment.ExitCode = 1;
            return;
        }
        while (!PlayUntilClosed(args, firstScene, saves, join)) { }
    }

    /// <returns>False to start again: another program had the settings open, and they can be read now.</returns>
    static bool PlayUntilClosed(string[] args, string firstScene, string saves, Action<Stage>? join)
    {
        string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at ? args.ElementAtOrDefault(at + 1) ?? "" : null;

        using var storage = new FileStorage(saves);
        using var window = new Window(name, useGpu: !args.Contains("--cpu"));
        window.Shape = Option("--size") ?? storage.GetString("Window");
        float pace = float.TryParse(Option("--pace"), out float times) && times > 0 ? times : 1;

        var content = ContentFolder.Find();
        string server = Option("--server") ?? storage.GetString("Server");
        // Without the settings, the service would see a new player.
        bool isWaiting = storage.State == StorageState.Unreadable;
        using IBackendTransport? transport = isWaiting ? null : server != "" ? new HttpsTransport(server) : InProcessTransport.In(storage.Folder, content);

        using var stage = ZelvaGame.Open(storage, firstScene, deviceLanguage: Window.Language, window: window.Viewport, transport: transport, join: join);
        stage.ReadClipboard = () => window.Clipboard;
        stage.WriteClipboard = text => window.Clipboard = text;
        string ownPages = content.PathOf(PrivacyPage.Folder);
        stage.OpenUrl = url => Window.OpenUrl(url, ownPages);
        stage.Audio.OpenDevice();

        // The runtime gets these signals before SDL: logout, Control+C, closed terminal.
        void Close(PosixSignalContext signal)
        {
            signal.Cancel = true;
            Window.AskToClose();
        }
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
        window.OnWindowsLogout(() =>
        {
            stage.HandleInput(new(InputKind.Quit), window.Viewport);
            stage.Dispose();
            storage.Dispose();
            Environment.Exit(0);
        });

        var clock = System.Diagnostics.Stopwatch.StartNew();
        var lastFrame = DateTime.UtcNow;
        bool running = true;
        void PlayFrame()
        {
            // After a sleep of the machine, the player may not be back yet. A stopwatch may stand still meanwhile.
            if ((DateTime.UtcNow - lastFrame).TotalSeconds > 5) stage.HandleInput(new(InputKind.FocusLost), window.Viewport);
            lastFrame = DateTime.UtcNow;
            float seconds = (float)clock.Elapsed.TotalSeconds;
            clock.Restart();
            stage.Advance(seconds * pace);
            window.Show(stage);
        }

        window.Redraw = PlayFrame;
        PlayFrame();
        // Windows and macOS use the program file's icon, which has all sizes.
        if (OperatingSystem.IsLinux())
        {
            using var icon = WindowIcon.Draw(stage.Sprites);
            window.SetIcon(icon);
        }
        stage.ScreenCovered += MemoryTrimmer.CollectAndTrim;
        while (running)
        {
            while (window.Poll(out var input))
            {
                if (input.Kind == InputKind.Quit) running = false;
                stage.HandleInput(input, window.Viewport);
            }
            PlayFrame();
            if (isWaiting && storage.State != StorageState.Unreadable) return false;
            if (stage.IsIdle) MemoryTrimmer.TrimIfDue();
        }
        if (Option("--size") is null) storage.SetString("Window", window.Shape);
        return true;
    }
}
