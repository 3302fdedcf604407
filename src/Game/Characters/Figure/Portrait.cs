namespace Zelva.Game;

/// <summary>A head in a round frame.</summary>
public static class Portrait
{
    const float headWide = 300;

    public static UICharacterVisuals Place(GameObject on, Rect round)
    {
        var frame = new GameObject("Portrait", on) { Bounds = round, Clip = round.Width / 2 };
        float unit = round.Width / headWide;
        return frame.Place(new(round.Width / 2 - 250 * unit, -52 * unit, CharacterVisualsBase.Frame.X * unit, CharacterVisualsBase.Frame.Y * unit), new UICharacterVisuals());
    }

    /// <summary>They breathe, blink and look at the player.</summary>
    public static void BringToLife(this CharacterVisuals figure)
    {
        var life = figure.Animator;
        life.SetAnimate(true);
        life.IdleAtPlayer(true);
        life.varyIdleAnimation = true;
        life.SetPlayIdleAnimations(true);
    }
}
