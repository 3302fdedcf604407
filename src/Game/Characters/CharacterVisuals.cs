namespace Zelva.Game;

/// <summary>An animated figure in a scene: it breathes, blinks and reacts.</summary>
public sealed class CharacterVisuals : CharacterVisualsBase
{
    /// <summary>Starts all animations, looking at the player.</summary>
    public void BringToLife()
    {
        Animator.SetAnimate(true);
        Animator.IdleAtPlayer(true);
        Animator.varyIdleAnimation = true;
        Animator.SetPlayIdleAnimations(true);
    }
}
