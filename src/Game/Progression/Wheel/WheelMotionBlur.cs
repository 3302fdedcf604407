namespace Zelva.Game;

/// <summary>
/// Motion blur of the wheel's disc: the faster it turns, the more its colours flow together. Without it they would flash at the
/// player, which can cause seizures.
/// </summary>
public sealed class WheelMotionBlur : Component
{
    const float disc = 157, prizes = 110, pegs = 152;

    /// <summary>In degrees a second: from here on the disc blurs, up to the strongest blur.</summary>
    const float slow = 60, fast = 220;

    const float strongest = .95f, appear = .15f;

    SKColor colour;

    public void Populate(WheelOfFortuneSetupDefinition definition)
    {
        var colours = definition.definitionList.Select((prize, i) => WheelOfFortuneSegment.ColorOf(prize.segmentType, i % 2 == 0)).ToList();
        colour = new((byte)colours.Average(it => it.Red), (byte)colours.Average(it => it.Green), (byte)colours.Average(it => it.Blue));
    }

    /// <summary>Set it each frame.</summary>
    public float Speed
    {
        set => Owner.Alpha = Math.Min(Owner.Alpha + Stage.Time.Delta / appear, strongest * Math.Clamp((Math.Abs(value) - slow) / (fast - slow), 0, 1));
    }

    protected override void Draw(DrawContext context)
    {
        float middle = Owner.Size.X / 2;
        context.Canvas.DrawCircle(middle, middle, disc, Pen.Fill(colour));
        context.Canvas.DrawCircle(middle, middle, prizes, Pen.Stroke(ToolBox.Blend(colour, SKColors.White, .12f), 52));
        context.Canvas.DrawCircle(middle, middle, prizes, Pen.Stroke(ToolBox.Blend(colour, SKColors.White, .24f), 26));
        context.Canvas.DrawCircle(middle, middle, pegs, Pen.Stroke(ToolBox.Blend(colour, Palette.GoldLight, .4f), 5));
    }
}
