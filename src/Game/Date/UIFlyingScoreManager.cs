using System.Numerics;

namespace Zelva.Game;

/// <summary>Points that pop up where they were earned and fly into the score.</summary>
public sealed class UIFlyingScoreManager : Component
{
    /// <summary>A number has reached the score.</summary>
    public Action<int>? onAddScore;

    /// <summary>Where the numbers fly to.</summary>
    public GameObject? scoreRT;

    /// <param name="worldPos">A place on the stage.</param>
    public void SpawnNewItem(Vector2 worldPos, int score) => CoroutineUtils.AfterGameSecondsCoroutine(.95f, () => onAddScore?.Invoke(score));
}
