/*
 * Shows one place in the theatre, either open with a friend or closed. OnAwake builds the parts
 * once; Populate and Clear then switch between the two states, so the same box can serve other
 * friends. Hovering and pressing reach Lean through Changed, and a click passes the current friend
 * to the screen. PlaceBox and Balcony are static, so that a box can also be drawn without a friend
 * or a button.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// A friend in a theatre box, with half of the balcony in front. On hover the curtains open wider; a press makes the friend lean
/// forward. Its object is 196 x 178.
/// </summary>
public sealed class MainMenuFriendsItem(bool isLeft) : Button, IShowsText
{
    /// <summary>Height of a row of boxes.</summary>
    public const float Height = 196;

    /// <summary>
    /// Each curtain moves outwards by curtainWay, so the opening grows by 24.
    /// </summary>
    const float balcony = 146, curtainWay = 12;

    static readonly Rect seat = new(20, 12, 156, 166), sitting = StageFloor.Figure(78, 168, 172);

    GameObject characterParentRT = null!, noVisualsRT = null!, leftCurtain = null!, rightCurtain = null!, closed = null!;
    GameObject plates = null!, scoreRT = null!, tickImage = null!;
    UICharacterVisuals characterVisuals = null!;
    Ribbon nameText = null!;
    Counter playersText = null!;
    Label rankText = null!, scoreText = null!;
    Rank rankPlate = null!;
    /// <summary>
    /// Null while the box is closed. The click handler relies on a friend being here, which holds
    /// because Clear also turns Interactable off.
    /// </summary>
    OnlineFriend? onlineFriend;
    /// <summary>
    /// Kept so that the entrance can be stopped when the box closes or gets another friend.
    /// </summary>
    RunningRoutine? entrance;

    public string ShownText => onlineFriend?.name ?? "";

    protected override void OnAwake()
    {
        characterParentRT = PlaceBox(Owner, out leftCurtain, out rightCurtain);
        noVisualsRT = characterParentRT.Place(new(10, 24, 136, 150), new Picture("Parts/silhouette")).Owner;
        characterVisuals = characterParentRT.Place(sitting, new UICharacterVisuals());
        closed = Owner.Place(Owner.Area, new Picture("Social/box_closed")).Owner;
        // A balcony piece runs from the middle of the stage, 216, to the outer edge of the scenery
        // on its side. The value left is the box's own place on the stage, needed to convert to
        // its coordinates: the right piece starts at 216 - 222 = -6, just where the left one ends.
        float from = isLeft ? Wings.Scenery.X : 216, to = isLeft ? 216 : Wings.Scenery.Right, left = isLeft ? 14 : 222;
        Owner.Paint(new(from - left, balcony, to - from, 54), (pen, _) =>
        {
            // Lets Balcony draw in stage coordinates, on which the match of the folds depends.
            pen.Canvas.Translate(-from, 0);
            Balcony(pen, from, to);
        }, "Balcony");

        plates = Owner.Group(Owner.Area, "Plates");
        rankPlate = plates.Place(new(2, 8, 54, 30), new Rank());
        rankText = rankPlate.Owner.Write(new(2, 0, 50, 29), "", TextStyles.Display(17).Centred().Label());
        tickImage = plates.Place(new(152, 6, 34, 34), new RoundButton("accept") { Tone = Tone.Green }).Owner;
        // Serves as a mere sign here, so presses have to go through it to the box.
        tickImage.Touchable = false;
        playersText = plates.Place(new(130, 116, 66, 24), new Counter("person"));
        nameText = plates.Place(default, new Ribbon("") { TextSize = 17, Tail = 8 });
        scoreRT = plates.Paint(new(131, 148, 64, 24), static (pen, size) => pen.Box(0, 0, size.Width, size.Height, 12, Palette.Night), "Score");
        scoreText = scoreRT.Write(new(3, 0, 58, 24), "", (TextStyles.Counter with { Size = 14 }).Centred().Label());
        // Subscribed once; it reads the friend at the time of the click, so Populate needn't
        // subscribe again.
        Clicked += () => Owner.GetInParents<MainMenuFriendsScreen>()!.ViewFriend(onlineFriend!);
        Changed += Lean;
    }

    /// <summary>Builds an open box, and returns the seat in it.</summary>
    public static GameObject PlaceBox(GameObject on, out GameObject leftCurtain, out GameObject rightCurtain)
    {
        // The order makes the depth: back, seat, curtains, front. What is later put into the
        // returned seat therefore appears behind the curtains.
        on.Place(on.Area, new Picture("Social/box_back"));
        var inside = new GameObject("Seat", on) { Bounds = seat, Clip = 60 };
        leftCurtain = on.Place(on.Area, new Picture("Social/box_curtain")).Owner;
        rightCurtain = on.Place(on.Area, new Picture("Social/box_curtain") { FlipX = true }).Owner;
        on.Place(on.Area, new Picture("Social/box_front"));
        return inside;
    }

    /// <summary>Draws the balcony: velvet between two gold rails. The folds of adjacent pieces line up.</summary>
    public static void Balcony(Pen pen, float from, float to)
    {
        const float drape = 27;
        // Cuts off the rails' overhang of 4 at both ends and the folds that reach past them.
        pen.Canvas.ClipRect(new(from, -4, to, 60));
        pen.Box(from - 4, 6, to - from + 8, 40, 0, Palette.Velvet);
        // Starts at the multiple of 27 at or below the left end, whatever piece is drawn: 216
        // gives 216, and -100 gives -108. Floor is needed for negative values, where truncation
        // would leave a gap.
        for (float x = MathF.Floor(from / drape) * drape; x < to; x += drape)
            pen.Shape($"M{x} 13Q{x + drape / 2} 40 {x + drape} 13", Palette.VelvetDeep, 0);
        pen.Box(from - 4, 0, to - from + 8, 10, 0, Palette.Gold);
        pen.Glint(from, to, 3, Palette.GoldLight, 2);
        pen.Box(from - 4, 42, to - from + 8, 6, 0, Palette.GoldDeep, 2);
    }

    public void Populate(OnlineFriend friend, int rank, bool showScore, bool isPlayer)
    {
        onlineFriend = friend;
        (Interactable, plates.Alpha) = (true, 1);
        closed.SetActive(false);
        nameText.Text = ToolBox.EscapeTags(friend.name);
        nameText.Tone = isPlayer ? Tone.Gold : Tone.Rose;
        // With a score, the ribbon ends at 127 to leave room for the score plate at 131.
        nameText.Owner.Bounds = showScore ? new(9, 142, 118, 27) : new(18, 142, 160, 27);
        scoreRT.SetActive(showScore);
        scoreText.Text = ToolBox.GetNumberInGroups(friend.globalScore);
        int players = friend.numPlayersOnLeaderboard;
        // The counter is wider without players, to hold a word in place of a number.
        playersText.Owner.Bounds = players > 0 ? new(138, 116, 58, 24) : new(114, 116, 82, 24);
        playersText.Text = players > 0 ? GameText.Fill("#resultsValueMultiplier", ("valueMultiplier", players)) : GameText.GetString("#nobody");
        (rankText.Text, rankPlate.IsPlayer) = (ToolBox.GetNumberAsOrdinal(rank), isPlayer);

        noVisualsRT.SetActive(friend.character is null);
        // The last friend's entrance must not go on moving the figure. Without a character, the
        // figure stays hidden and the silhouette takes its place.
        entrance?.Stop();
        characterVisuals.Owner.SetActive(false);
        // The tick needs both a character and a date already taken today.
        tickImage.SetActive(friend is { character: not null, dailyDateStatus: OnlineFriendDateStatus.Taken });
        if (friend.character is not null) entrance = Run(characterVisuals.Rise(friend.character, sitting));
    }

    /// <summary>Shows a closed box.</summary>
    public void Clear()
    {
        // The button is turned off along with the friend, as a click on a closed box would pass
        // null to ViewFriend.
        onlineFriend = null;
        (Interactable, plates.Alpha) = (false, 0);
        closed.SetActive(true);
        entrance?.Stop();
        noVisualsRT.SetActive(false);
        characterVisuals.Owner.SetActive(false);
    }

    protected override void OnClick()
    {
        if (Interactable) ButtonSounds.Play(Stage, ButtonSounds.Click);
        base.OnClick();
    }

    /// <summary>
    /// Hovering or pressing opens the curtains, but the figure grows only on a press. Changed also
    /// fires when these end, and the same code then brings all three back.
    /// </summary>
    void Lean()
    {
        float way = IsPressed || IsHovered ? curtainWay : 0;
        // Positions are centres: in a box of 196 x 178 both curtains rest at x = 98 and open to 86
        // and 110.
        leftCurtain.MoveTo(Owner.Size / 2 - new Vector2(way, 0), .15f, Ease.OutCubic);
        rightCurtain.MoveTo(Owner.Size / 2 + new Vector2(way, 0), .15f, Ease.OutCubic);
        characterVisuals.Owner.ScaleTo(IsPressed ? 1.08f : 1, .15f, Ease.OutCubic);
    }

    sealed class Rank : Component
    {
        /// <summary>
        /// Keyed by IsPlayer, so the gold and the paper plate are kept as separate drawings.
        /// </summary>
        readonly DrawingCache<bool> drawingCache = new(static (pen, size, isPlayer) =>
            pen.Box(0, 0, size.Width, size.Height, 9, isPlayer ? Palette.Gold : Palette.Paper));

        public bool IsPlayer { get; set; }

        protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, IsPlayer);
    }
}
