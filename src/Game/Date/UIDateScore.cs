namespace Zelva.Game;

/// <summary>The final score, on a heart.</summary>
public sealed class UIDateScore : Component
{
    public Action? onAnimationComplete;

    /// <summary>The header, which slides away.</summary>
    public GameObject? mainUIHeaderRT;

    public void Show(RondivoResults results)
    {
        Owner.SetActive(true);
        CoroutineUtils.AfterGameSecondsCoroutine(4, () => onAnimationComplete?.Invoke());
    }
}
