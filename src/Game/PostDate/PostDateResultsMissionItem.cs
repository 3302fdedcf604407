using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

/// <summary>Row with a mission's progress bar.</summary>
public sealed class PostDateResultsMissionItem : Component
{
    const float seconds = .45f;

    Label headerText = null!;
    ProgressBar progressSlider = null!;
    GameObject completeImage = null!;
    int startingStatValue, newStatValue, target;

    public float PercentageComplete => Math.Clamp((float)newStatValue / target, 0, 1);

    protected override void OnAwake()
    {
        Owner.Add(new Panel { Keyline = false });
        var (text, bar) = Owner.Area.Inset(18, 9, 18, 14).SplitTop(26, gap: 4);
        headerText = Owner.Place(text, new Label("", TextStyles.Display(17).Label()));
        progressSlider = Owner.Place(bar with { Height = 22 }, new ProgressBar());
        completeImage = Owner.Place(Rect.Around(new(Owner.Size.X - 24, 22), 44, 44), new Picture("Icons/accept"), "Complete").Owner;
    }

    public void Populate(MissionInfo info, int preDateStatValue)
    {
        headerText.Text = GameText.GetString(info.key);
        (startingStatValue, target) = (preDateStatValue, Math.Max(1, Missions.GetTarget(info) ?? 1));
        newStatValue = GameState.Current!.stats.GetIntStatValue(info.statName, StatStrings.missionsGroupName);
        completeImage.SetActive(false);
        Show(startingStatValue);
    }

    void Show(int value) => (progressSlider.Value, progressSlider.Text) = ((float)value / target, WriteCounter(value, target));

    public static string WriteCounter(int value, int target) => target < 1_000_000 ? $"{value}/{target}"
        : string.Format(CultureInfo.InvariantCulture, "{0}/{1:0.#}m", value, target / 1e6);

    /// <returns>Seconds it takes.</returns>
    public float Animate()
    {
        Owner.Count("progress", startingStatValue, Math.Min(newStatValue, target), seconds, value => Show((int)value)).Then(() =>
        {
            Show(Math.Min(newStatValue, target));
            if (PercentageComplete < 1) return;
            completeImage.SetActive(true);
            completeImage.Scale = new(2);
            completeImage.ScaleTo(1, .35f, Ease.OutBack);
            Stage.Audio.Play("final_choice_correct");
        });
        return seconds;
    }

    public void SlideIn(Vector2 home)
    {
        Owner.SetActive(true);
        Stage.Audio.Play("result_fly");
        TweenHelper.TweenAlpha(Owner, 0, 1, .25f);
        TweenHelper.TweenAnchoredPosition(Owner, home + new Vector2(50, 0), home, .25f);
    }
}
