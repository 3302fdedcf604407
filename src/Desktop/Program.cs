using Zelva.Desktop;
using Zelva.Engine;
using Zelva.Game;

// "--cpu" draws without the graphics card, "--size 540x960" opens a window of that many pixels, "--pace 3" lets time run
// three times as fast. "--server https://..." plays with the people there in place of the game's own; the setting "Server" does the same.
// "--scene NAME" opens one of the tools for those who make the game, without a name the list of them. They have a folder of their own.
string? tool = Array.IndexOf(args, "--scene") is >= 0 and var scene ? StaffTools.SceneFor(scene + 1 < args.Length ? args[scene + 1] : "") : null;
Thrift.ShareHeaps();
// Before its first stroke the drawing library looks through all fonts of the system. It may do so while the window opens.
_ = Task.Run(() => new SkiaSharp.SKPaint().Dispose());
using var storage = new FileStorage(tool is null ? FileStorage.DefaultFolder : Path.Combine(FileStorage.DefaultFolder, "Staff"));
var errors = new ErrorLog(storage.Folder);
AppDomain.CurrentDomain.UnhandledException += (_, it) => errors.Write((Exception)it.ExceptionObject);
TaskScheduler.UnobservedTaskException += (_, it) => errors.Write(it.Exception);
using var window = new Window("Zelva", useGpu: !args.Contains("--cpu"));
if (Array.IndexOf(args, "--size") is >= 0 and var at && at + 1 < args.Length && args[at + 1].Split('x') is [var w, var h])
    window.SetSize(int.Parse(w), int.Parse(h));

float pace = Array.IndexOf(args, "--pace") is >= 0 and var fast && fast + 1 < args.Length ? float.Parse(args[fast + 1]) : 1;

string server = Array.IndexOf(args, "--server") is >= 0 and var place && place + 1 < args.Length ? args[place + 1] : storage.GetString("Server");
using IBackendLine others = server != "" ? new HttpsBackendLine(server) : OwnBackendLine.In(storage.Folder, ContentFolder.Find());

using var stage = ZelvaGame.Open(storage, tool ?? "Title", deviceLanguage: Window.Language, window: window.Viewport, others: others);
stage.Failed = errors.Write;
stage.ReadClipboard = () => window.Clipboard;
stage.WriteClipboard = text => window.Clipboard = text;
string ownPages = ContentFolder.Find().PathOf(PrivacyPage.Folder);
stage.OpenUrl = url => Window.OpenUrl(url, ownPages);
stage.Scenes.Changed += Thrift.TidyUp;
stage.Audio.OpenDevice();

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
        window.Skip();
        return;
    }
    stage.Draw(window.Begin(), window.Viewport);
    window.End(stage.IsCalm);
}

window.Redraw = PlayFrame;
PlayFrame();
using (var icon = WindowIcon.Draw(stage.Art)) window.SetIcon(icon);
while (running)
{
    while (window.Poll(out var input))
    {
        if (input.Kind == InputKind.Quit) running = false;
        stage.Feed(input, window.Viewport);
    }
    PlayFrame();
}
