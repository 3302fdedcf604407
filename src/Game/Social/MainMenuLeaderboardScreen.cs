namespace Zelva.Game;

/// <summary>The screen of the regular mode: who waits tonight, and the button that takes the player there.</summary>
public sealed class MainMenuLeaderboardScreen : MainMenuScreenBase
{
    GameObject lobbySizeRT = null!;
    Counter lobbySizeText = null!;
    WaitingClients poster = null!;
    TicketButton playButton = null!;

    static Top Top => Top.Instance;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/salon");
        var frame = Owner.Place(new(24, 104, 384, 430), new Marquee { Radius = 30, Sheet = true }).Owner;
        var sheet = new GameObject("Poster", frame) { Bounds = frame.Area.Inset(17), Clip = 16 };
        sheet.Add<PosterRays>();
        poster = sheet.Place(new(0, 26, sheet.Size.X, sheet.Size.Y - 10), new WaitingClients(3));
        Owner.Place(new(66, 86, 300, 40), new Ribbon(GameText.GetString("#modeRegular")) { TextSize = 24 });

        playButton = Owner.Place(new(56, 584, 320, 86), new TicketButton(GameText.GetString("#play"), PlayButtonPressed) { TextSize = 36 });
        lobbySizeText = playButton.Owner.Place(new(236, -14, 76, 28), new Counter("person"));
        lobbySizeRT = lobbySizeText.Owner;
    }

    /// <summary>There is no board without a way to the servers.</summary>
    public override void Populate() => Loaded = true;

    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        Owner.GetInParents<MainMenu>()!.CheckForLobbyUpdate();
        UpdatePlayButton();
        Top.gameModeNotifications.lastViewedGlobal = GameContext.Current.UtcNow();
    }

    void UpdatePlayButton()
    {
        var state = GameState.Current!;
        poster.Populate();
        lobbySizeRT.SetActive(state.progression.IsSystemUnlocked(ProgressionSystem.Lobby));
        lobbySizeText.Text = $"{state.mainLobbyQueue.Count}/{GameState.LobbySize}";
        playButton.Owner.CancelTweens();
        playButton.Owner.Scale = System.Numerics.Vector2.One;
    }

    public void PlayButtonPressed()
    {
        Top.SetLastGameMode(GameMode.Regular);
        Owner.GetInParents<MainMenu>()!.GoToNextScene();
    }

    sealed class PosterRays : Component
    {
        readonly Sketch<bool> sketch = new(static (pen, size, _) => pen.Rays(size.Width / 2, size.Height * .6f, size.Height, 18, Palette.Blush));
        protected override void Draw(Brush brush) => sketch.Draw(brush.Canvas, Owner.Area, true);
    }
}
