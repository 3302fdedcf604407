using System.Numerics;

namespace Zelva.Game;

// Layout: answers in thought bubbles over a chest, whose drawer opens upwards and holds the cards.
partial class CustomiseCharacterSearchScreenBase
{
    const float openDrawer = 346, rowHeight = 43;

    static readonly Rect lifted = new(196, 88, 214, 116), liftedBelowHost = lifted with { Y = 166 };
    static readonly Rect
        personBehindChest = new(-44, 170, 300, 400),
        personBehindDrawer = new(-30, 64, 258, 344),
        personBelowHost = personBehindChest with { Y = 118 };

    static readonly Rect onShutDrawer = new(128, 592, 176, 44), onOpenDrawer = new(196, 690, 176, 44);

    protected ThoughtBubble[] bioItemsRTArray = [];
    protected TextField searchInput = null!;

    GameObject searchRT = null!, typeViewRT = null!, drawer = null!, handle = null!;
    DrawerTab viewAllButton = null!, viewByTypeButton = null!;
    Label nothingFound = null!;
    ScrollList scrollList = null!;
    ThoughtBubble? currentBioItemRT;
    RunningRoutine? asking;
    float waited;
    bool opensByItself;
    Vector2 lastPointerPosition;

    public override Rect? PersonArea => personBehindChest;
    public override ArmPose PersonArms => ArmPose.Chin;
    public override string PersonExpression => "dreamy player";

    /// <summary>The person's reaction to an answer.</summary>
    protected virtual (string Expression, ArmPose Arms) Reaction => ("happy player", ArmPose.Rest);

    /// <summary>Text key of the drawer's label.</summary>
    protected abstract string LabelKey { get; }

    /// <summary>One row for each answer: the actions of its dice button and of its thought bubble.</summary>
    protected abstract (Action Random, Action Select)[] Rows { get; }

    protected override void OnAwake()
    {
        var rows = Rows;
        float first = rows.Length == 1 ? 168 : 96;
        bioItemsRTArray = [.. rows.Select((row, i) =>
            Owner.Place(lifted.Offset(0, first + i * 136), new ThoughtBubble(row.Select, row.Random), $"Thought {i + 1}"))];
        DressingFurniture.PlaceChest(Owner);

        // Clips the drawer where it rises behind the chest's front.
        var opening = new GameObject("Opening", Owner) { Bounds = new(0, 270, 432, 398), Clip = 0 };
        drawer = new("Drawer", opening) { Bounds = opening.Area };
        BuildDrawer();
        drawer.SetActive(false);

        DressingFurniture.PlaceBoard(Owner);
        handle = Owner.Place(onShutDrawer, new DrawerHandle(Text(LabelKey), SelectFirstOpen), "Handle").Owner;
    }

    void BuildDrawer()
    {
        float top = openDrawer - 270;
        drawer.Paint(new(0, top, 432, 420), static (pen, size) =>
        {
            pen.Box(6, 0, 420, 500, 14, new(0xff8e4a2e));
            pen.Box(16, 12, 400, 500, 8, new(0xff5f2a2a));
        });
        viewAllButton = drawer.Place(new(30, top - 28, 150, 60), new DrawerTab(Text("#viewAll"), ViewAllButtonClicked), "All");
        viewByTypeButton = drawer.Place(new(186, top - 28, 150, 60), new DrawerTab(Text("#viewByType"), ViewByTypeButtonClicked), "By type");
        var shut = new RoundButton("cancel", ViewCancelButtonClicked) { Tone = Tone.Rose, Sound = ButtonSounds.Back };
        drawer.Place(new(368, top - 30, 44, 44), shut, "Cancel");
        var sheet = drawer.Paint(new(22, top + 18, 388, 420), static (pen, size) => pen.Box(0, 0, size.Width, size.Height, 12, Palette.Rose));
        sheet.BlocksPointer = true;

        searchRT = new("Search", sheet) { Bounds = sheet.Area };
        var room = new GameObject("Field", searchRT) { Bounds = new(12, 11, 364, 44) };
        room.Add<TextFieldFace>();
        searchInput = room.Add(new TextField(TextStyles.Title) { MaxLength = 30, Hint = Text("#searchHint"), Padding = 46 });
        searchInput.Changed += FilterStringUpdated;
        room.Show("search", 24, 22, 28).Owner.Touchable = false;
        var cards = new GameObject("Cards", searchRT) { Bounds = new(6, 60, 376, 244) };
        scrollList = cards.Add(new ScrollList { RowHeight = rowHeight, Padding = 4, MakeRow = MakeCard, FillRow = UpdateItem });
        var onRose = (TextStyles.Title with { Color = SKColors.White }).Centred();
        nothingFound = searchRT.Write(new(40, 90, 308, 80), Text("#searchNothing"), onRose);

        typeViewRT = new("Types", sheet) { Bounds = sheet.Area };
        var places = typeViewRT.Area.Inset(14, 14, 14, 128).Rows(5, 8).SelectMany(row => row.Columns(2, 10)).ToArray();
        for (int type = 0; type < 10; type++)
        {
            int chosen = type;
            typeViewRT.Place(places[type], new TypeCard(type, () => ViewByTypeOptionButtonClicked(chosen)), $"Type {type}");
        }
    }

    #region Open and shut

    bool IsAsking => Array.Exists(bioItemsRTArray, thought => thought.IsEmpty);

    /// <summary>Opens the drawer after a delay if an answer is missing, below the host's question.</summary>
    protected void OpenDrawerLater(float seconds)
    {
        asking?.Stop();
        asking = Run(Steps());

        IEnumerator<Wait?> Steps()
        {
            yield return Wait.Seconds(seconds);
            if (currentBioItemRT is not null || !IsAsking) yield break;
            opensByItself = true;
            SelectFirstOpen();
            opensByItself = false;
        }
    }

    void React()
    {
        var person = customiseFlow.Person;
        person.Animator.ChangeExpression(Reaction.Expression);
        person.RestingArms = Reaction.Arms;
    }

    /// <summary>After 4 idle seconds, hints where to press: an empty thought and the drawer's handle hop.</summary>
    protected override void Update()
    {
        // A click elsewhere keeps the search open; Escape closes it.
        if (currentBioItemRT is { } open && (Stage.Pointer.Selected is not { } selected || selected == open))
        {
            if (Stage.Keyboard.WasPressed(Key.Escape)) ViewCancelButtonClicked();
            else Stage.Pointer.Select(searchInput);
        }
        const float Patience = 4;
        waited = currentBioItemRT is null && IsAsking ? waited + Stage.Time.RealDelta : 0;
        if (waited < Patience) return;
        waited = 0;
        foreach (var it in new[] { Array.Find(bioItemsRTArray, thought => thought.IsEmpty)!.Owner, handle })
            it.ScaleTo(1.08f, .14f).Then(() => it.ScaleTo(1, .45f, Ease.OutElastic));
    }

    /// <summary>Opens the drawer for the first missing answer.</summary>
    void SelectFirstOpen() => (Array.Find(bioItemsRTArray, thought => thought.IsEmpty) ?? bioItemsRTArray[0]).Click();

    /// <summary>Opens the drawer for one thought, and hides the others.</summary>
    protected void SelectBioItem(int row)
    {
        if (currentBioItemRT is not null) return;
        currentBioItemRT = bioItemsRTArray[row];
        customiseFlow.CancelContinue();
        if (!opensByItself)
        {
            customiseFlow.onBack = ViewCancelButtonClicked;      // Back closes the drawer first
            customiseFlow.zelvaMessage.HideZelva();
        }
        foreach (var thought in bioItemsRTArray) thought.Owner.SetActive(thought == currentBioItemRT);
        currentBioItemRT.Interactable = false;
        currentBioItemRT.Owner.MoveTo((opensByItself ? liftedBelowHost : lifted).Centre, .25f, Ease.OutCubic);
        customiseFlow.MovePerson(opensByItself ? personBelowHost : personBehindDrawer, .25f);
        customiseFlow.Person.Animator.ChangeExpression(PersonExpression);
        customiseFlow.Person.RestingArms = PersonArms;
        customiseFlow.nextButton.Owner.SetActive(false);
        ShowTypes(false);
        drawer.SetActive(true);
        UpdatedFilteredList(searchInput.Text);
        drawer.Bounds = drawer.Parent!.Area.Offset(0, 390);
        drawer.MoveTo(drawer.Parent.Area.Centre, .25f, Ease.OutCubic);
        handle.MoveTo(onOpenDrawer.Centre, .25f, Ease.OutCubic);
        ButtonSounds.Play(Stage, "gui_generic_select");
        Stage.Pointer.Select(searchInput);
        searchInput.SelectAll();
    }

    public void ViewCancelButtonClicked() => ResetToStartLayout(true);

    protected void ResetToStartLayout(bool animate)
    {
        if (currentBioItemRT is not { } thought) return;
        currentBioItemRT = null;
        customiseFlow.onBack = null;
        if (Stage.Pointer.Selected == searchInput) Stage.Pointer.Select(null);
        float seconds = animate ? .25f : 0;
        thought.Owner.MoveTo(thought.Home, seconds, Ease.OutCubic);
        handle.MoveTo(onShutDrawer.Centre, seconds, Ease.OutCubic);
        if (animate)
        {
            if (!customiseFlow.zelvaMessage.Owner.ActiveSelf) ShowZelva();
            customiseFlow.MovePerson(personBehindChest, seconds);
            drawer.MoveTo(drawer.Parent!.Area.Offset(0, 390).Centre, seconds, Ease.InCubic).Then(() => drawer.SetActive(false));
        }
        else
        {
            thought.Owner.CancelTweens();
            thought.Owner.Position = thought.Home;
            handle.CancelTweens();
            handle.Bounds = onShutDrawer;
            drawer.CancelTweens();
            drawer.SetActive(false);
        }
        foreach (var other in bioItemsRTArray)
        {
            other.Owner.SetActive(true);
            other.Interactable = true;
        }
        UpdateItemsUI();
    }

    void ShowTypes(bool visible)
    {
        typeViewRT.SetActive(visible);
        searchRT.SetActive(!visible);
        if (visible) MarkView(SearchType.ByType, -1);
        else MarkView(currentSearchType, currentSearchTypeParameter);
    }

    void MarkView(SearchType type, int parameter)
    {
        (viewAllButton.IsSelected, viewByTypeButton.IsSelected) = (type != SearchType.ByType, type == SearchType.ByType);
        viewByTypeButton.Text = type == SearchType.ByType && parameter >= 0 ? UITypeInfoPopup.NameOf(parameter) : Text("#viewByType");
    }

    #endregion

    #region Cards

    GameObject MakeCard(GameObject parent)
    {
        var card = new GameObject("Card", parent);
        card.Add(new CustomiseCharacterSearchOptionItem(this));
        return card;
    }

    /// <summary>Fills a card with an entry of the list shown.</summary>
    public void UpdateItem(GameObject card, int itemIndex)
    {
        // Each card overlaps the one above it.
        card.Depth = itemIndex;
        card.Get<CustomiseCharacterSearchOptionItem>()!.Populate(filteredList[itemIndex].key, filteredList[itemIndex].display);
    }

    /// <summary>Whether the pointer moved since the cards changed; else no hovering.</summary>
    internal bool PointerHasMoved => Stage.Pointer.Position != lastPointerPosition;

    void ShowCards(int count)
    {
        lastPointerPosition = Stage.Pointer.Position;
        if (currentBioItemRT is null) return;      // filled when the drawer opens
        scrollList.Count = count;
        scrollList.Offset = Vector2.Zero;
        nothingFound.Owner.SetActive(count == 0);
    }

    protected void UpdateItemUI(int row, string? key) => bioItemsRTArray[row].Show(string.IsNullOrEmpty(key) ? null : DisplayOf(key));

    /// <summary>Shows Next if complete, with a shut drawer.</summary>
    protected void ShowNext(bool isComplete)
    {
        customiseFlow.CancelContinue();
        customiseFlow.nextButton.Owner.SetActive(isComplete && currentBioItemRT is null);
    }

    #endregion
}
