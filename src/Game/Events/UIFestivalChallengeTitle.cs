namespace Zelva.Game;

/// <summary>The icon of the festival's challenge, and its name below.</summary>
public sealed class UIFestivalChallengeTitle(TextStyle style) : Component
{
    public Picture iconImage { get; private set; } = null!;
    public Label titleText { get; private set; } = null!;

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
        (titleText.Text, iconImage.Name) = (FestivalChallenge.NameOf(mode), SpriteCache.IconPath(FestivalChallenge.IconOf(mode)));
    }
}
