namespace Zelva.Engine;

/// <summary>An animation or effect with an end to wait for, such as a clip.</summary>
public interface IPlayable
{
    bool IsPlaying { get; }
}
