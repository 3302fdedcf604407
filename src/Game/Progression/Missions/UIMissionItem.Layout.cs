using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

// Drawing and animating the ticket.
partial class UIMissionItem
{
    public const float Width = 404, Height = 125;
    const float stubWidth = 104, bodyWidth = Width - stubWidth;

    static readonly Tone[] tones = [Tone.Teal, Tone.Purple, Tone.Rose];
    static readonly float[] turns = [-.8f, .7f, -.5f];

    readonly record struct Badge(GameObject Owner, Label Amount);

    readonly List<GameObject> wholeParts = [], tornParts = [];
    GameObject ticket = null!, body = null!, stub = null!, stamp = null!, alertRT = null!;
    GameObject claimButton = null!, newMissionAdButton = null!, claimedText = null!;
    Label headerText = null!, descriptionText = null!;
    ProgressBar progressSlider = null!;
    Badge coinsReward, pearlsReward, xpReward;

    Tone Tone => tones[row % tones.Length];

    protected override void OnAwake()
    {
        stamp = Owner.Paint(Rect.Around(new(352, 56), 84, 84), (pen, _) =>
        {
            pen.Canvas.DrawCircle(42, 42, 36, Pen.Stroke(Palette.TealDeep, 5));
            pen.Canvas.DrawCircle(42, 42, 28, Pen.Stroke(Palette.TealDeep, 2.5f));
            pen.Line("M28 43L38 53L57 32", Palette.TealDeep, 8);
        }, "Stamp");
        ticket = Owner.Group(Owner.Area, "Ticket");
        stub = ticket.Group(new(bodyWidth, 0, stubWidth, Height), "Stub");
        PaintBoth(stub, DrawStub);
        coinsReward = MakeBadge("coin");
        pearlsReward = MakeBadge("pearl");
        xpReward = MakeBadge("xp");

        body = ticket.Group(new(0, 0, bodyWidth, Height), "Body");
        PaintBoth(body, DrawBody);
        headerText = body.Write(new(20, 9, bodyWidth - 34, 26), "", (TextStyles.Title with { Size = 20 }).Label());
        descriptionText = body.Write(new(20, 37, bodyWidth - 34, 36), "", TextStyles.Hint with { Size = 13.5f, Fit = .7f });
        descriptionText.Upright = 0;
        progressSlider = body.Place(new(20, 84, 262, 22), new ProgressBar());
        var claim = new TicketButton(GameText.GetString("#claim"), ClaimButtonClicked) { TextSize = 22 };
        claimButton = body.Place(new(18, 74, 190, 42), claim).Owner;
        var teal = (TextStyles.Caption with { Color = Palette.TealDeep, Size = 16 }).Label();
        claimedText = body.Write(new(20, 78, 112, 26), GameText.GetString("#claimed"), teal).Owner;
        var watchAdvert = new TicketButton(GameText.GetString("#newMission"), RefreshMissionWatchAdButtonClicked)
        {
            Tone = Tone.Paper, Icon = "video", TextSize = 15,
        };
        newMissionAdButton = body.Place(new(134, 70, 156, 44), watchAdvert).Owner;
        alertRT = body.Place(new(bodyWidth - 20, 2, 20, 20), new Game.Badge { Sign = "!", IsAlert = true }).Owner;
    }

    void PaintBoth(GameObject half, Action<Pen, bool> draw)
    {
        wholeParts.Add(half.Paint((pen, _) => draw(pen, false)));
        tornParts.Add(half.Paint((pen, _) => draw(pen, true)));
    }

    void ShowHalves(bool torn)
    {
        foreach (var part in wholeParts) part.SetActive(!torn);
        foreach (var part in tornParts) part.SetActive(torn);
    }

    Badge MakeBadge(string icon)
    {
        var badge = stub.Group(new(0, 0, stubWidth, 36), icon);
        badge.Show(icon, 30, 18, 36);
        return new(badge, badge.Write(new(48, 4, 52, 28), "", Tone.Write(TextStyles.Display(20), 5).Label()));
    }

    void LayOutRewards()
    {
        var shown = new List<GameObject>();
        (Badge, int)[] rewards = [(coinsReward, coinRewardAmount), (pearlsReward, pearlRewardAmount), (xpReward, xpRewardAmount)];
        foreach (var (badge, amount) in rewards)
        {
            badge.Owner.SetActive(amount > 0);
            badge.Amount.Text = amount.ToString(CultureInfo.InvariantCulture);
            if (amount > 0) shown.Add(badge.Owner);
        }
        float apart = shown.Count > 2 ? 36 : 46;
        for (int i = 0; i < shown.Count; i++) shown[i].Position = new(stubWidth / 2, Height / 2 - 2 + (i - (shown.Count - 1) / 2f) * apart);
    }

    void ShowTorn(bool torn)
    {
        ShowHalves(torn);
        ticket.CancelTweens();
        (ticket.Position, ticket.Rotation, ticket.Scale, ticket.Alpha) = (Owner.Size / 2, turns[row % turns.Length], Vector2.One, 1);
        stub.CancelTweens();
        (stub.Bounds, stub.Rotation, stub.Alpha) = (new(bodyWidth, 0, stubWidth, Height), 0, 1);
        stub.SetActive(!torn);
        claimedText.SetActive(torn);
        stamp.SetActive(torn);
        (stamp.Rotation, stamp.Alpha, stamp.Scale) = (-14, .8f, Vector2.One);
    }

    /// <summary>Animates in the ticket, after a delay in seconds.</summary>
    public void PinUp(float after)
    {
        ticket.Alpha = 0;
        ticket.Scale = new(1.18f);
        ticket.FadeTo(1, .12f).After(after);
        ticket.ScaleTo(1, .25f, Ease.OutBack).After(after);
        CoroutineUtils.AfterSecondsCoroutine(after + .08f, () => { if (IsRunning) Stage.Audio.Play("ticket_pin"); });
    }

    /// <summary>Drops the claimed ticket and pins up a new one.</summary>
    public void Exchange(MissionInfo mission)
    {
        if (!IsRunning) return;
        ticket.TurnTo(16, .45f, Ease.InQuad);
        ticket.FadeTo(0, .2f).After(.25f);
        ticket.MoveBy(new(12, 300), .45f, Ease.InQuad).Then(() =>
        {
            Populate(mission, showAlert: true, claimed: false);
            PinUp(.05f);
        });
        stamp.FadeTo(0, .3f);
    }

    void TearStub()
    {
        Stage.Audio.Play("ticket_tear");
        ShowHalves(torn: true);
        stub.MoveBy(new(9, 3), .2f, Ease.OutBack);
        stub.TurnTo(5, .2f, Ease.OutBack);
    }

    void DropStub()
    {
        stub.TurnTo(-24, 1.1f, Ease.InOutSine);
        stub.MoveBy(new(-10, 330), 1.1f, Ease.InQuad);
        stub.FadeTo(0, .35f).After(.6f).Then(() => stub.SetActive(false));
    }

    IEnumerator<Wait?> PutStamp()
    {
        claimedText.SetActive(true);
        TweenHelper.TweenAlpha(claimedText, 0, 1, .25f);
        stamp.SetActive(true);
        (stamp.Scale, stamp.Alpha) = (new(1.6f), 0);
        stamp.FadeTo(.8f, .12f);
        yield return stamp.ScaleTo(1, .16f, Ease.InQuad);
        Stage.Audio.Play("ticket_stamp");
        yield return ticket.MoveBy(new(0, 3), .05f);
        yield return ticket.MoveBy(new(0, -3), .1f);
    }

    /// <summary>Flies a badge to the centre of a target, in front of `on`.</summary>
    static void AnimateRewardToPosition(Badge badge, GameObject on, GameObject target, float duration)
    {
        var flying = badge.Owner;
        if (!flying.ActiveSelf) return;
        var home = flying.Parent!;
        flying.Clock = ClockKind.Game;
        flying.SetParent(on, keepPlace: true);
        flying.ScaleTo(.5f, duration, Ease.InCubic);
        flying.MoveTo(on.PointFromStage(target.StageCentre), duration, Ease.InCubic).Then(() =>
        {
            flying.SetActive(false);
            if (!home.IsAlive)
            {
                flying.Destroy();
                return;
            }
            flying.SetParent(home);
            flying.Scale = Vector2.One;
        });
    }

    // Edges of the two halves along the perforation: straight while joined, jagged once torn.
    const string
        teethDown = "l-5 7l5 7l-5 7l5 7l-5 7l5 7l-5 7l5 7l-5 7l5 7l-5 7l5 7l-5 7l5 7l-5 7l5 7",
        teethUp = "l-5 -7l5 -7l-5 -7l5 -7l-5 -7l5 -7l-5 -7l5 -7l-5 -7l5 -7l-5 -7l5 -7l-5 -7l5 -7l-5 -7l5 -7";
    const float bite = 7, low = Height - 5;

    static void DrawHalf(Pen pen, Tone tone, string outline, string edge)
    {
        pen.Canvas.Translate(0, 5);
        pen.Shape(outline + edge, tone.Lip, 0);
        pen.Line(outline, Palette.Ink);
        pen.Canvas.Translate(0, -5);
        pen.Shape(outline + edge, tone.Face, 0);
        pen.Line(edge == "" ? outline + "Z" : outline, Palette.Ink);
    }

    static void DrawBody(Pen pen, bool torn)
    {
        const string left = "H14Q0 120 0 106V14Q0 0 14 0";
        if (torn) DrawHalf(pen, Tone.Paper, Pen.Path($"M{bodyWidth} {low}{left}H{bodyWidth}{teethDown}V{low}"), "");
        else
        {
            string outline = Pen.Path($"M{bodyWidth} {low - bite}A{bite} {bite} 0 0 0 {bodyWidth - bite} {low}{left}"
                + $"H{bodyWidth - bite}A{bite} {bite} 0 0 0 {bodyWidth} {bite}");
            DrawHalf(pen, Tone.Paper, outline, "Z");
            for (float y = bite + 5; y < low - bite - 3; y += 9) pen.Line($"M{bodyWidth} {y}v4", Palette.Ink, 2);
        }
        pen.Disc(bodyWidth / 2 + 1, 4, 7, Palette.RoseDeep);
        pen.Disc(bodyWidth / 2, 2, 6, Palette.Rose);
    }

    void DrawStub(Pen pen, bool torn)
    {
        const string right = "H90Q104 0 104 14V106Q104 120 90 120";
        string outline = torn
            ? Pen.Path($"M0 0{right}H0V{16 * 7}{teethUp}")
            : Pen.Path($"M0 {bite}A{bite} {bite} 0 0 0 {bite} 0{right}H{bite}A{bite} {bite} 0 0 0 0 {low - bite}");
        DrawHalf(pen, Tone, outline, torn ? "" : "Z");
        pen.Canvas.Save();
        using (var clip = SKPath.ParseSvgPathData(outline + "Z")) pen.Canvas.ClipPath(clip, antialias: true);
        pen.Rays(stubWidth / 2, Height / 2, 120, 12, Tone.Glint.WithAlpha(70));
        pen.Canvas.Restore();
        pen.Line(outline, Palette.Ink);
    }
}
