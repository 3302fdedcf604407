namespace Zelva.Game;

/// <summary>Advert for one of our two other games, with a button to its store page.</summary>
public sealed class AdvertCard : Component
{
    public const float Width = 404, Height = 470;

    Picture picture = null!;
    Label words = null!;
    GameObject heart = null!;
    TicketButton button = null!;

    public bool IsOstrevan { get; private set; }

    protected override void OnAwake()
    {
        Owner.Add(new Panel());
        picture = Owner.Place(new(12, 12, 380, 300), new Picture());
        words = Owner.Place(new(26, 318, 352, 74), new Label("", TextStyles.Body.Centred() with { Fit = .8f }));
        button = Owner.Place(new(92, 398, 220, 56), new TicketButton("", OpenStore));
        heart = new("Heart", Owner) { Bounds = Rect.Around(new(374, 30), 72, 72), Rotation = 12 };
        heart.Add(new Picture("Icons/love"));
    }

    /// <summary>The button appears with a delay, to avoid accidental clicks. False without a picture.</summary>
    public bool Show(bool isOstrevan)
    {
        IsOstrevan = isOstrevan;
        string name = isOstrevan ? "ostrevan" : "pellaquin";
        picture.Name = new SpriteCollection("Adverts").GetSpriteByName("ad_" + name);
        words.Text = GameText.Updated($"#{name}AdDesc");
        button.Text = GameText.GetString("#viewGame");
        button.Owner.SetActive(false);
        heart.CancelTweens();
        heart.Scale = default;
        if (picture.Name is null) return false;
        heart.ScaleTo(1, .3f, Ease.OutBack).After(.25f).Then(() => button.Owner.SetActive(URL.Current.StoreOf(IsOstrevan) != ""));
        return true;
    }

    public void OpenStore() => Stage.OpenUrl(URL.Current.StoreOf(IsOstrevan));
}
