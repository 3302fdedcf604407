namespace Zelva.Game;

/// <summary>
/// The dressing table: the person in the mirror, hooks for clothes beside it, and drawers for the face below. A click opens the
/// editor of that part.
/// </summary>
public sealed class CustomiseCharacterAppearanceHub : CustomiseCharacterScreenBase
{
    /// <summary>In the order of the editor's bar.</summary>
    public static readonly AppearanceCategory[]
        Clothes =
        [
            AppearanceCategory.HairAccessory, AppearanceCategory.Glasses, AppearanceCategory.Earrings,
            AppearanceCategory.OuterClothes, AppearanceCategory.InnerClothes, AppearanceCategory.BodyAccessory,
        ],
        Face =
        [
            AppearanceCategory.Hairstyle, AppearanceCategory.ColourHair, AppearanceCategory.FacialHair,
            AppearanceCategory.Eyes, AppearanceCategory.Eyebrows, AppearanceCategory.SkinColour,
            AppearanceCategory.Face, AppearanceCategory.Nose, AppearanceCategory.Mouth,
        ];

    static readonly Rect mirror = new(72, 158, 288, 420);

    CharacterVisuals characterVisuals = null!;
    Particles sparkles = null!;
    CustomiseCharacterAppearance customiseAppearance = null!;
    CustomiseCharacterAppearanceCategoryItem[] appearanceCategoryItemArray = [];
    bool broughtHeader;
    GameObject room = null!, lids = null!;
    AppearanceCategory lastCategory;
    double purrsUntil;

    /// <summary>Set by the editor when the person has changed.</summary>
    internal bool hasChanged;

    static UIMenuHeader Header => Top.Instance.menuHeader;

    /// <summary>Whether a hook or drawer is moving; then its editor opens.</summary>
    public bool IsOpening { get; private set; }

    #region Looks

    protected override void OnAwake()
    {
        room = Owner.Group(Owner.Area, "Room");
        AddMirror();
        AddTable();
        appearanceCategoryItemArray =
        [
            .. Clothes.Select((category, i) => Add(category, CustomiseCharacterAppearanceCategoryItem.Place.Hook, PlaceOfHook(i))),
            .. Face.Select((category, i) => Add(category, CustomiseCharacterAppearanceCategoryItem.Place.Drawer, PlaceOfDrawer(i))),
        ];
        var editor = new GameObject("Editor", Owner) { Bounds = Owner.Area };
        editor.SetActive(false);
        customiseAppearance = editor.Add(new CustomiseCharacterAppearance(this));
    }

    CustomiseCharacterAppearanceCategoryItem Add(AppearanceCategory category, CustomiseCharacterAppearanceCategoryItem.Place kind, Rect place) =>
        room.Place(place, new CustomiseCharacterAppearanceCategoryItem(category, kind), $"{category}");

    /// <summary>Three on each side of the mirror.</summary>
    static Rect PlaceOfHook(int number) => Rect.Around(new(number < 3 ? 39 : 393, 214 + number % 3 * 88), 58, 58);

    /// <summary>Two rows of five; the cat has the middle of the lower one.</summary>
    static Rect PlaceOfDrawer(int number)
    {
        int place = number < 7 ? number : number + 1;
        return new(22 + place % 5 * 78, place < 5 ? 530 : 596, 76, 60);
    }

    void AddMirror()
    {
        var glass = room.Place(mirror, new LampMirror(132, new(0xffffe3d6), new(0xffffd0c6))).Glass;
        characterVisuals = glass.Place(new(-12, 6, 282, 376), new CharacterVisuals(), "Person");
        glass.Paint((pen, _) => pen.Line("M9 127L63 41M9 163L23 140", SKColors.White.WithAlpha(150), 9));
        glass.Show("Dressing/kiss", 229, 140, 26);
        sparkles = glass.Place(new(50, 70, 158, 200), new Particles(DateEffects.Sparkles));
        sparkles.Owner.Touchable = false;
    }

    void AddTable()
    {
        room.Paint(new(0, 500, 432, 180), static (pen, _) =>
        {
            pen.Box(14, 20, 404, 146, 10, Palette.VelvetDeep);
            pen.Box(177, 92, 78, 68, 8, new(0xffa8305f));
            pen.Box(4, 8, 424, 20, 8, Palette.GoldDeep);
            pen.Box(4, 4, 424, 16, 8, Palette.Gold);
            pen.Glint(14, 418, 9, Palette.GoldLight);
        }, "Table").BlocksPointer = true;
        room.Show("Dressing/scents", 80, 479.5f, 55);
        room.Show("Dressing/brushes", 372, 465, 82);
        var cat = room.Show("Dressing/cat", 217, 628, 62).Owner;
        // The cat's eyes: 31, 27 and 48, 27 in a picture 90 wide.
        cat.Add(new Button(() => Stroke(cat)));
        lids = cat.Paint((pen, size) =>
        {
            float unit = size.Width / 90;
            foreach (float x in (float[])[31, 48])
            {
                pen.Disc(x * unit, 27 * unit, 7 * unit, Palette.Ink, 0);
                pen.Line($"M{(x - 5) * unit} {27 * unit}q{5 * unit} {3 * unit} {10 * unit} 0", Palette.Gold, 1.5f);
            }
        });
    }

    protected override void Update() => lids.SetActive(Stage.Time.RealNow % 7 < .18 || Stage.Time.RealNow < purrsUntil);

    /// <summary>The cat shuts her eyes, meows and gives a heart.</summary>
    void Stroke(GameObject cat)
    {
        purrsUntil = Stage.Time.RealNow + 1.4;
        Stage.Audio.Play("cat_meow");
        cat.Scale = new(1.16f, .9f);
        cat.ScaleTo(1, .7f, Ease.OutElastic);
        var heart = room.Show("heart", 217, 600, 26).Owner;
        heart.Touchable = false;
        heart.MoveBy(new(10, -70), 1.1f, Ease.OutCubic).Then(heart.Destroy);
        heart.FadeTo(0, 1.1f, Ease.InCubic);
    }

    #endregion

    public override void Populate()
    {
        customiseAppearance.Owner.SetActive(false);
        room.SetActive(true);
        IsOpening = hasChanged = false;
        customiseAppearance.customiseFlow = customiseFlow;
        ShowZelva();
        ShowPerson();
        UpdateNewNotificatons();
        customiseAppearance.PreparePictures();
        // Shows coins and pearls, as the editor sells items.
        if (Header.Owner.ActiveSelf) return;
        Header.Owner.SetActive(broughtHeader = true);
        Header.Populate(null);
    }

    protected override void OnDisabled()
    {
        if (broughtHeader) Header.Owner.SetActive(broughtHeader = false);
    }

    public void ShowZelva() => customiseFlow.ShowZelvaMessage(GetZelvaHeaderKey("#zelvaCreateCharacter04"));

    void ShowPerson()
    {
        characterVisuals.GenerateCharacter(customiseFlow.playerAvatar!);
        characterVisuals.BringToLife();
        characterVisuals.RestingArms = ArmPose.Rest;
        bool isWoman = customiseFlow.playerAvatar!.genderNumber == 1;
        foreach (var item in appearanceCategoryItemArray) item.IsForWomen = isWoman;
    }

    /// <summary>Opens the editor of a part after its hook or drawer has moved.</summary>
    public void Open(CustomiseCharacterAppearanceCategoryItem item, Wait giving)
    {
        IsOpening = true;
        Run(Steps());

        IEnumerator<Wait?> Steps()
        {
            yield return giving;
            IsOpening = false;
            ShowAppearanceCategoryUI(item.category);
        }
    }

    public void ShowAppearanceCategoryUI(AppearanceCategory category)
    {
        bool leavesSomething = customiseAppearance.Owner.ActiveSelf && customiseAppearance.IsTryingOn;
        if (customiseAppearance.Owner.ActiveSelf) customiseAppearance.Leave();
        room.SetActive(false);
        customiseFlow.zelvaMessage.HideZelva();
        lastCategory = category;
        customiseAppearance.currentAppearanceCategory = category;
        customiseAppearance.Owner.SetActive(true);
        customiseAppearance.Populate();
        if (leavesSomething) customiseAppearance.SayLeftBehind();
    }

    public void ReturnToHub()
    {
        customiseFlow.Owner.Parent!.TurnPage();
        var old = Snapshot.Of(customiseAppearance.Owner);
        old.MoveBy(new(0, 60), .22f, Ease.InCubic);
        old.FadeTo(0, .22f).Then(old.Destroy);
        customiseAppearance.Owner.SetActive(false);
        room.SetActive(true);
        bool choseAccessory = hasChanged && lastCategory == AppearanceCategory.BodyAccessory;
        bool isUnderCoat = choseAccessory && CustomiseCharacterAppearance.IsAccessoryUnderCoat(customiseFlow.playerAvatar!);
        string praise = isUnderCoat ? "#zelvaUnderCoat" : "#zelvaDressed";
        if (hasChanged) customiseFlow.ShowZelvaMessageText(praise, GameText.GetVariantString(praise), true);
        else if (customiseAppearance.IsTryingOn) customiseFlow.ShowZelvaMessage("#leftOnHook");
        else ShowZelva();
        customiseFlow.nextButton.Owner.SetActive(true);
        ShowPerson();
        UpdateNewNotificatons();
        if (!hasChanged) return;
        hasChanged = false;
        StopRoutines();         // a previous ShowOff
        Run(ShowOff(isUnderCoat));
    }

    /// <summary>The person shows the new item for a moment, without the coat if that hides it.</summary>
    IEnumerator<Wait?> ShowOff(bool isUnderCoat)
    {
        if (isUnderCoat) characterVisuals.Change(FigureSlot.OuterClothes, new(IsHidden: true));
        Stage.Audio.Play("dressed");
        sparkles.Play();
        var part = WardrobeCategory.Of(lastCategory)!;
        characterVisuals.Animator.ChangeExpression(part.Expression);
        characterVisuals.RestingArms = part.Pose;
        yield return Wait.Seconds(isUnderCoat ? 3 : 1.6f);
        if (isUnderCoat) characterVisuals.Change(FigureSlot.OuterClothes, default);
        characterVisuals.Animator.ResetExpression();
        characterVisuals.RestingArms = ArmPose.Rest;
    }

    /// <summary>Marks the categories with unseen items.</summary>
    public void UpdateNewNotificatons()
    {
        int gender = customiseFlow.playerAvatar!.genderNumber;
        var news = GameState.Current!.progression.appearanceUnlocks.notifications;
        foreach (var item in appearanceCategoryItemArray)
            item.IsNew = news.Any(it => it.IsFor(gender) && GetItemForAppearanceCategory(it.category) == item);
    }

    public CustomiseCharacterAppearanceCategoryItem? GetItemForAppearanceCategory(AppearanceCategory category) =>
        Array.Find(appearanceCategoryItemArray, item => item.category == category);
}
