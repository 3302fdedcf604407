using System.Numerics;

namespace Zelva.Game;

// Layout: sign, card and panels in front of the town.
partial class LocationsMenu
{
    MapPopup popup = null!;
    UILocationLevelUp levelUp = null!;
    UILocationsShop shop = null!;
    GameObject headerText = null!, inputBlocker = null!;
    ScalingText levelUpText = null!;

    DragCamera DragCamera => mapController.dragCamera;

    protected override void OnAwake()
    {
        scene.World.Add<SceneInput>();
        scene.World.Add<DragCamera>();
        mapController = scene.World.Add(new MapController(scene, LocationSelected, EmptyPlotSelected));

        headerText = Owner.Group(new(14, 60, 142, 110), "Sign");
        headerText.Add(new HangingSign(GameText.GetString("#townMap"), scene.Camera));
        popup = new GameObject("Venue", Owner).Add(new MapPopup(PlayButtonClicked, LocationInfoClicked, ClosePopup));
        var banner = new ScalingText(Tone.Rose.Write(TextStyles.Display(38), 9).Centred().Label());
        levelUpText = Owner.Place(Rect.Around(Vector2.Zero, 400, 60), banner, "Level up");
        levelUpText.Text = GameText.GetString("#venueLevelUp");
        inputBlocker = FastForward.Create(Owner).Owner;
        levelUp = Owner.Place(Owner.Area, new UILocationLevelUp());
        shop = Owner.Place(Owner.Area, new UILocationsShop(scene.World));
        foreach (var hidden in new[] { popup.Owner, levelUpText.Owner, inputBlocker, levelUp.Owner, shop.Owner }) hidden.SetActive(false);
    }

    protected override void LateUpdate()
    {
        if (popup.Owner.ActiveSelf) PositionPopup();
    }

    /// <summary>The card moves with the map.</summary>
    void PositionPopup()
    {
        if (mapController.GetMapBuildingForLocation(selectedLocation) is { } building)
            popup.StandOver(scene.Camera.ToStage(MapController.RoofOf(building)));
    }

    void ShowHeaderText()
    {
        headerText.SetActive(true);
        headerText.CancelTweens();
        headerText.Scale = Vector2.Zero;
        headerText.ScaleTo(1, .3f, Ease.OutBack);
    }

    IEnumerator<Wait?> ShowLevelUp(RondivoLocation location)
    {
        const float rise = 1.25f, fadeIn = .25f, fadeOut = .2f;
        float way = mapController.CenterOnLocation(location);
        if (way > 0) Stage.Audio.Play("level_up_item_fly");
        yield return Wait.GameSeconds(Math.Max(.5f, way));

        var words = levelUpText.Owner;
        words.SetActive(true);
        float roof = scene.Camera.ToStage(MapController.RoofOf(mapController.GetMapBuildingForLocation(location)!)).Y;
        words.Position = new(Engine.Stage.Width / 2, roof);
        TweenHelper.TweenAlpha(words, 0, 1, fadeIn);
        words.MoveTo(new(Engine.Stage.Width / 2, Math.Max(roof - 212, UIMenuHeader.Height + words.Size.Y)), rise, Ease.OutCubic);
        Stage.Audio.Play("map_level_up");
        yield return Wait.GameSeconds(fadeIn);
        words.FadeTo(0, fadeOut).After(rise - fadeOut);
        yield return Wait.GameSeconds(rise + .35f);
        words.SetActive(false);
        levelUp.Show();
        levelledUpLocationInfo = null;
    }

    /// <summary>Sign that hangs from the top and swings when the map scrolls.</summary>
    sealed class HangingSign(string text, Camera view) : Component
    {
        const float rest = -3, pull = 60, drag = 2.6f;

        float speed, lastView;

        protected override void OnAwake()
        {
            Owner.PivotAt(.5f, 0);
            Owner.Paint(static (pen, size) => pen.Line($"M28 -8V26M{size.Width - 28} -8V26", Palette.GoldDeep, 4));
            var board = Owner.Area.Inset(0, 22, 0, 0);
            Owner.Place(board, new Marquee { Radius = 20 });
            Owner.Write(board.Inset(18, 15), text, (TextStyles.Title with { Fit = .7f, MaxLines = 2 }).Centred());
            (Owner.Rotation, lastView) = (rest, view.Centre.Y);
        }

        protected override void Update()
        {
            float seconds = Stage.Time.Delta;
            speed += Math.Clamp(view.Centre.Y - lastView, -14, 14) * .55f - (Owner.Rotation - rest) * pull * seconds;
            speed *= MathF.Exp(-drag * seconds);
            lastView = view.Centre.Y;
            Owner.Rotation = Math.Clamp(Owner.Rotation + speed * seconds, -16, 12);
        }
    }
}
