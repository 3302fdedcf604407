using System.Runtime.InteropServices;
using Zelva.Engine;
using Zelva.Game;

namespace Zelva.Desktop;

/// <summary>The game in a window, until that is closed.</summary>
public static class DesktopGame
{
    /// <param name="args">
    /// "--cpu" draws without the graphics card, "--size 540x960" opens a window of that many pixels, "--pace 3" lets time run
    /// three times as fast. "--server https://..." plays with the people there in place of the game's own; the setting "Server" does the same.
    /// </param>
    /// <param name="firstScene">Where it begins.</param>
    /// <param name="folder">Where it keeps what the player has: in the player's folder, or in one of this name within it.</param>
    /// <param name="join">What a program adds to the game: see <see cref="ZelvaGame.Open"/>.</param>
    public static void Play(string[] args, string firstScene = "Title", string folder = "", Action<Stage>? join = null)
    {
        string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at ? args.ElementAtOrDefault(at + 1) ?? "" : null;

        const string name = "Zelva";
        MemoryTrimmer.LimitHeaps();
        // Before its first stroke the drawing library looks through all fonts of the system. It may do so while the window opens.
        _ = Task.Run(() => new SkiaSharp.SKPaint().Dispose());
        using var storage = new FileStorage(Path.Combine(FileStorage.FolderOf(name), folder));
        var errors = new ErrorLog(storage.Folder);
        AppDomain.CurrentDomain.UnhandledException += (_, it) => errors.Write((Exception)it.ExceptionObject);
        TaskScheduler.UnobservedTaskException += (_, it) => errors.Write(it.Exception);
        if (Window.StartupProblem is { } obstacle)
        {
            Console.Error.WriteLine(obstacle);
            Environment.ExitCode = 1;
            return;
        }
        using var window = new Window(name, useGpu: !args.Contains("--cpu"));
        if (Option("--size")?.Split('x') is [var width, var height]) window.SetSize(int.Parse(width), int.Parse(height));
        else window.Shape = storage.GetString("Window");
        float pace = float.TryParse(Option("--pace"), out float times) ? times : 1;

        var content = ContentFolder.Find();
        string server = Option("--server") ?? storage.GetString("Server");
        using IBackendTransport others = server != "" ? new HttpsTransport(server) : InProcessTransport.In(storage.Folder, content);

        using var stage = ZelvaGame.Open(storage, firstScene, deviceLanguage: Window.Language, window: window.Viewport, others: others, join: join);
        stage.Failed = errors.Write;
        stage.ReadClipboard = () => window.Clipboard;
        stage.WriteClipboard = text => window.Clipboard = text;
        string ownPages = content.PathOf(PrivacyPage.Folder);
        stage.OpenUrl = url => Window.OpenUrl(url, ownPages);
        stage.Audio.OpenDevice();

        // The runtime takes these before SDL can: logging out, Control+C, a closed terminal.
        void Close(PosixSignalContext signal)
        {
            signal.Cancel = true;
            Window.AskToClose();
        }
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);

        var clock = System.Diagnostics.Stopwatch.StartNew();
        bool running = true;
        void PlayFrame()
        {
            float seconds = (float)clock.Elapsed.TotalSeconds;
            clock.Restart();
            stage.Advance(seconds * pace);
            window.TextInput = stage.Keyboard.WantsText;
            window.Cursor = stage.Pointer.Cursor;
            if (window.IsHidden)
            {
                window.SkipFrame();
                return;
            }
            if (!stage.IsReady(window.Viewport))
            {
                window.RepeatFrame();
                return;
            }
            stage.Draw(window.Begin(), window.Viewport);
            window.End(stage.IsIdle);
        }

        window.Redraw = PlayFrame;
        PlayFrame();
        // Windows and macOS take the picture that belongs to the program, which has every size.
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
            if (stage.IsIdle) MemoryTrimmer.TrimIfDue();
        }
        if (Option("--size") is null) storage.SetString("Window", window.Shape);
    }
}
