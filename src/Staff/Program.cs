using Zelva.Desktop;
using Zelva.Staff;

// The game with its developer tools. "play" starts the game itself, another name one of the tools, and no name their list. Options
// of the desktop program ("--server https://...") may follow.
string scene = args.FirstOrDefault() is { } name && !name.StartsWith("--") ? name : "";
DesktopGame.Play(args, scene == "play" ? "Title" : StaffTools.SceneFor(scene), "Staff", StaffTools.Join);
