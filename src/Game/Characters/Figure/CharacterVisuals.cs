namespace Zelva.Game;

/// <summary>A person who stands in a scene: they breathe, blink, glance and react.</summary>
public sealed class CharacterVisuals : CharacterVisualsBase
{
    /// <summary>Idles in all its ways, with an eye on the player.</summary>
    public void BringToLife()
    {
        Animator.SetAnimate(true);
        Animator.IdleAtPlayer(true);
        Animator.varyIdleAnimation = true;
        Animator.SetPlayIdleAnimations(true);
    }
}
