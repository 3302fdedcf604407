/*
 * Builds the wheel's object tree once in OnAwake, fills it for each new wheel in
 * FillWheelSegments, and turns it each frame in ShowMovement. The drawn angle is split in two:
 * face holds the part baked into the cached image, disc turns that image by the rest. The pivot
 * carries the whole angle for what must follow the wheel outside the image, such as the sparkles
 * and Marker. Fill the segments before the first ShowMovement of a wheel.
 */
using System.Numerics;

namespace Zelva.Game;

// Layers of the wheel, from back to front. They are drawn for a size of 400 and scaled to the object.
partial class WheelOfFortune
{
    public const float Frame = 400;

    readonly WheelOfFortuneSegment[] segmentArray = new WheelOfFortuneSegment[WheelMechanics.Segments];
    GameObject machine = null!, pivot = null!, disc = null!, face = null!, arrow = null!, hubLid = null!;
    Picture wheelCenterLampImage = null!;
    WheelPrizeView wheelCenterPrize = null!;
    WheelOfFortuneWheel wheel = null!;
    WheelMotionBlur blur = null!;

    protected override void OnAwake()
    {
        // An object 600 wide gives a scale of 1.5, so the numbers below stay in units of the 400
        // frame.
        float unit = Owner.Size.X / Frame;
        machine = new("Machine", Owner) { Pivot = default, Size = new(Frame), Scale = new(unit) };
        machine.Paint(DrawStand);
        // The disc is rotated as one cached image. It is redrawn for each wheel, and where it stops.
        disc = new("Disc", machine) { Bounds = machine.Area };
        face = new("Face", disc) { Bounds = machine.Area };
        pivot = new("Pivot", machine) { Bounds = machine.Area };
        for (int i = 0; i < segmentArray.Length; i++)
        {
            // The place in the array fixes the angle, and CheckWheelPosition looks up
            // mechanics.Current in the same array, so the order must stay.
            segmentArray[i] = face.Place(face.Area, new WheelOfFortuneSegment(pivot));
            segmentArray[i].Owner.Rotation = i * WheelMechanics.Segment;
        }
        face.Place(face.Area, new Picture("Wheel/pegs"));
        blur = machine.Place(machine.Area, new WheelMotionBlur());
        machine.Place(machine.Area, new Picture("Wheel/rim"));
        machine.Place(machine.Area, new WheelOfFortuneLightsAnimator());

        var hub = Rect.Around(machine.Area.Centre + new Vector2(0, 1), 110, 110);
        machine.Place(hub, new Picture("Wheel/hub"));
        wheelCenterLampImage = machine.Place(hub, new Picture("Wheel/hub_lamp"));
        wheelCenterPrize = machine.Place(Rect.Around(machine.Area.Centre, 64, 64), new WheelPrizeView());
        hubLid = machine.Place(hub, new Picture("Wheel/hub_lid")).Owner;

        // The flapper swings about a point near its upper end: x = 173 + 27 = 200, the middle of
        // the frame, and y = -20 + 7.2 = -12.8.
        arrow = new("Flapper", machine) { Pivot = new(.5f, .1f), Bounds = new(200 - 27, -20, 54, 72) };
        arrow.Add(new Picture("Wheel/flapper"));
        wheel = machine.Place(machine.Area, new WheelOfFortuneWheel(this));
        wheel.Enabled = false;
    }

    /// <summary>
    /// Needs at least one prize, since the blur averages the prizes' colours. PaintDisc comes after
    /// the setups, as they change what the cached image shows.
    /// </summary>
    void FillWheelSegments(WheelOfFortuneSetupDefinition definition)
    {
        int filled = Math.Min(segmentArray.Length, definition.definitionList.Count);
        for (int i = 0; i < filled; i++) segmentArray[i].Setup(definition.definitionList[i], i % 2 == 0);
        PaintDisc();
        blur.Populate(definition);

        // A lid still moving from OpenHub would otherwise overwrite the closed position set here.
        hubLid.CancelTweens();
        (hubLid.Scale, hubLid.Rotation) = (Vector2.One, 0);
        wheelCenterLampImage.Owner.SetActive(false);
        wheelCenterPrize.Owner.SetActive(false);
    }

    /// <summary>Rotates disc and flapper to the angles of the physics.</summary>
    void ShowMovement()
    {
        // The drawn angle runs against that of the mechanics: when theirs grows by 10, this one
        // falls by 10.
        float angle = WheelMechanics.StartAngle - mechanics.Angle;
        // At rest the disc is redrawn upright, which is sharper and cheaper.
        if (face.Rotation != angle && pivot.Rotation == angle && mechanics.IsAtRest && !wheel.IsDragging)
        {
            // If the image was baked at 0 and the wheel rests at 90, face takes over the 90 and
            // disc goes back to 0 below. The two angles are then equal, so the next frame does not
            // redraw again.
            face.Rotation = angle;
            PaintDisc();
        }
        // Set after the test above, which reads the angle of the previous frame here to see that
        // the wheel has stood still for a frame.
        pivot.Rotation = angle;
        disc.Rotation = angle - face.Rotation;
        blur.Speed = SpinVelocity;
        arrow.Rotation = mechanics.FlapperAngle;
    }

    /// <summary>Redraws the cached disc.</summary>
    void PaintDisc()
    {
        disc.CacheAsImage = false;
        disc.CacheAsImage = true;
        disc.TurnPage();
    }

    /// <summary>
    /// The lid shrinks to nothing as it turns and uncovers the lamp and prize behind it.
    /// FillWheelSegments closes it again.
    /// </summary>
    void OpenHub()
    {
        hubLid.TurnTo(150, .35f, Ease.InBack);
        hubLid.ScaleTo(0, .35f, Ease.InBack);
    }

    void ShowInHub(WheelOfFortuneSegmentData? prize)
    {
        wheelCenterLampImage.Owner.SetActive(prize is not null);
        wheelCenterPrize.Owner.SetActive(prize is not null);
        if (prize is null) return;
        // Uses the even shade for every prize, so that the lamp depends on the tier and not on the
        // segment's place.
        wheelCenterLampImage.Tint = ToolBox.Blend(WheelOfFortuneSegment.ColorOf(prize.segmentType, true), SKColors.White, .45f);
        wheelCenterPrize.Populate(prize);
    }

    /// <summary>Draws two legs and their shadow.</summary>
    static void DrawStand(Pen pen, SKSize size)
    {
        pen.Shadow(200, 432, 292, 22);
        // The side mirrors the leg about x = 200: the right one runs from 204-230 at the hub to
        // 288-324 at the foot, the left one from 170-196 to 76-112.
        foreach (int side in (int[])[-1, 1])
            pen.Shape($"M{200 + side * 30} 200L{200 + side * 124} 428H{200 + side * 88}L{200 + side * 4} 200Z", side < 0 ? Palette.Teal : Palette.TealDeep);
    }
}
