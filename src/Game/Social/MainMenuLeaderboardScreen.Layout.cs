/*
 * Builds the page once in OnAwake and moves its parts between two arrangements. Several parts are
 * created with empty bounds; Arrange gives them their place, first without the board and again
 * whenever the leaderboard or an error message comes or goes. UpdatePlayButton refreshes the
 * clients and the lobby count when the screen is shown.
 */
namespace Zelva.Game;

// Layout: a poster above, the leaderboard below.
partial class MainMenuLeaderboardScreen
{
    static readonly Rect board = new(22, 382, 388, 352);

    GameObject frame = null!, sheet = null!, lobbySizeRT = null!, onlineStatusParentRT = null!;
    Counter lobbySizeText = null!;
    WaitingClients poster = null!;
    Ribbon title = null!;
    TicketButton playButton = null!;
    UILeaderboard leaderboard = null!;

    protected override void OnAwake()
    {
        questions = new(this);
        Scenery.Place(Owner, "Backdrops/salon");
        leaderboard = new(GameText.GetString("#boardNameMain"), ShowTopOfBoard, ShowPlayerOnBoard) { onItemSelected = ItemSelected };
        Owner.Place(board, leaderboard);
        leaderboard.AddCords(board.Y - 322);
        leaderboard.Owner.Place(new(338, -14, 46, 46), new RoundButton("gift", ShowOnlineLeaderboardInfo) { Tone = Tone.Teal }, "Prizes");

        frame = Owner.Place(default, new Marquee { Radius = 28, Sheet = true }).Owner;
        sheet = new GameObject("Poster", frame) { Clip = 16 };
        sheet.Add<PosterRays>();
        poster = sheet.Place(default, new WaitingClients(3));
        title = Owner.Place(default, new Ribbon(GameText.GetString("#modeRegular")));
        onlineStatusParentRT = Owner.Group(board, "Online status");

        playButton = Owner.Place(default, new TicketButton(GameText.GetString("#play"), PlayButtonPressed));
        lobbySizeText = playButton.Owner.Place(default, new Counter("person"));
        lobbySizeRT = lobbySizeText.Owner;
        Arrange(withBoard: false);
    }

    /// <summary>Halves the poster's height to make room for the leaderboard or an error message.</summary>
    void Arrange(bool withBoard)
    {
        // The order matters: the sheet is measured from the frame, the poster from the sheet. With
        // the board, 372 by 230 less 17 on each side gives a sheet of 338 by 196; the poster, 222
        // high from 8 down, runs past its lower edge and is clipped.
        frame.Bounds = withBoard ? new(30, 92, 372, 230) : new(24, 104, 384, 430);
        sheet.Bounds = frame.Area.Inset(17);
        poster.Owner.Bounds = new(0, withBoard ? 8 : 26, sheet.Size.X, sheet.Size.Y + (withBoard ? 26 : -10));
        (title.Owner.Bounds, title.TextSize) = withBoard ? (new(92, 76, 248, 36), 22) : (new Rect(66, 86, 300, 40), 24f);
        (playButton.Owner.Bounds, playButton.TextSize) = withBoard ? (new(86, 280, 260, 74), 34) : (new Rect(56, 584, 320, 86), 36f);
        // Needs the button's new width: 260 - 84 = 176 with the board, 320 - 84 = 236 without.
        lobbySizeRT.Bounds = new(playButton.Owner.Size.X - 84, -14, 76, 28);
        // While the screen is hidden the poster can wait, as Show fills it through
        // UpdatePlayButton.
        if (Owner.IsActive) poster.Populate();
    }

    void UpdatePlayButton()
    {
        var state = GameState.Current!;
        poster.Populate();
        lobbySizeRT.SetActive(state.progression.IsSystemUnlocked(ProgressionSystem.Lobby));
        lobbySizeText.Text = $"{state.mainLobbyQueue.Count}/{GameState.LobbySize}";
    }

    sealed class PosterRays : Component
    {
        /// <summary>
        /// The rays depend on nothing but the size, so the cache gets a constant key.
        /// </summary>
        readonly DrawingCache<bool> drawingCache = new(static (pen, size, _) =>
            pen.Rays(size.Width / 2, size.Height * .6f, size.Height, 18, Palette.Blush));
        protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, true);
    }
}
