using Zelva.Desktop;
using Zelva.Staff;

// The game with all that its makers have beside it. "play" is the game itself, any other name one of the tools, and no name
// the list of them. What the desktop program understands ("--server https://...") may follow.
string scene = args.FirstOrDefault() is { } name && !name.StartsWith("--") ? name : "";
DesktopGame.Play(args, scene == "play" ? "Title" : StaffTools.SceneFor(scene), "Staff", StaffTools.Join);
