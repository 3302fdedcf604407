namespace Zelva.Game;

/// <summary>The icon of the festival's challenge, and its name below.</summary>
public sealed class UIFestivalChallengeTitle(TextStyle style) : Component
{
    readonly record struct Look(string Title, string Description, string Icon);

    static readonly Dictionary<ChallengeMode, Look> looks = new()
    {
        [ChallengeMode.PostDateStars] = new("#challengeStars", "#challengeStarsDesc", "getting_stars"),
        [ChallengeMode.CollectCatsAndFlyByCoins] = new("#challengeCatsAndCoins", "#challengeCatsAndCoinsDesc", "cats_coins"),
        [ChallengeMode.FinalDecisionPoints] = new("#challengeDecisionMaking", "#challengeDecisionMakingDesc", "good_decisions"),
        [ChallengeMode.BonusTime] = new("#challengeBonusTime", "#challengeBonusTimeDesc", "getting_time"),
    };

    public Picture iconImage { get; private set; } = null!;
    public Label titleText { get; private set; } = null!;

    /// <summary>How to score in it.</summary>
    public static string Describe(ChallengeMode mode) => GameText.GetString(looks[mode].Description);

    public static string NameOf(ChallengeMode mode) => GameText.GetString(looks[mode].Title);

    protected override void OnAwake()
    {
        float width = Owner.Size.X, title = style.Size * 1.5f, icon = Owner.Size.Y - title;
        iconImage = Owner.Place(new((width - icon) / 2, 0, icon, icon), new Picture());
        titleText = Owner.Write(new(0, icon, width, title), "", style.Centred().Label(.5f));
    }

    /// <summary>Requires a festival.</summary>
    public void Populate()
    {
        var mode = Top.Instance.onlineManager.festivalInfo!.challengeMode;
        (titleText.Text, iconImage.Name) = (NameOf(mode), SpriteCache.IconPath(looks[mode].Icon));
    }
}
