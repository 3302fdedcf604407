using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

/// <summary>Points that pop up where they are earned and fly to the score, eight at most at a time.</summary>
public sealed class UIFlyingScoreManager : Component
{
    const int most = 8, largeScore = 100;

    /// <summary>Small for questions, to keep the answer visible.</summary>
    static readonly TextStyle
        large = TextStyles.Display(44).Rimmed(Palette.GoldLight, 8).Centred() with { MaxLines = 1 },
        small = large with { Size = 28, OutlineWidth = 5 };

    /// <summary>Called as points arrive.</summary>
    public Action<int>? onAddScore;

    /// <summary>Target of the points.</summary>
    public GameObject? scoreRT;

    Label[] flyingScoreTextArray = [];

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        flyingScoreTextArray = [.. Enumerable.Range(0, most).Select(_ => Owner.Place(new Rect(0, 0, 190, 56), new Label("", large)))];
        foreach (var label in flyingScoreTextArray) label.Owner.SetActive(false);
    }

    /// <param name="worldPos">Stage position.</param>
    public void SpawnNewItem(Vector2 worldPos, int score)
    {
        if (Array.Find(flyingScoreTextArray, label => !label.Owner.ActiveSelf) is not { } free) return;
        var it = free.Owner;
        free.Style = score < largeScore ? small : large;
        free.Text = score.ToString(CultureInfo.InvariantCulture);
        it.SetActive(true);
        (it.StagePosition, it.Scale, it.Alpha) = (worldPos, new(.15f), 0);
        it.ScaleTo(1, .3f, Ease.OutBack);
        it.FadeTo(1, .25f, Ease.OutCubic);
        it.MoveBy(new(0, -50), .6f, Ease.OutCubic).Then(() =>
        {
            it.ScaleTo(.7f, .35f, Ease.InCubic);
            it.MoveTo(Owner.PointFromStage(scoreRT?.StageCentre ?? default), .35f, Ease.InCubic).Then(() =>
            {
                it.SetActive(false);
                onAddScore?.Invoke(score);
            });
        });
    }
}
