Zelva.Desktop.DesktopGame.Play(args);
