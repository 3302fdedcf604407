namespace Zelva.Engine;

/// <summary>Something with an end that can be waited for: a clip, a burst of particles.</summary>
public interface IPlayable
{
    bool IsPlaying { get; }
}
