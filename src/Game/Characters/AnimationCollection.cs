namespace Zelva.Game;

/// <summary>Clips that a scene gives to its figures.</summary>
public sealed class AnimationCollection : Component
{
    public AnimationClip[] animationList = [];
}
