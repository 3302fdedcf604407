/*
 * Puts locked clothes and other looks into named bundles, on three pages of which one is active at
 * a time. The front page opens a bundle by name, the bundle page lists its items, and the
 * selection page offers locked items that are in no bundle and hands the chosen one back to the
 * bundle page. The pages share one AppearanceBundlesData, so a change made on one is seen by the
 * others, saved or not. Its Save replaces the lists it holds, which is why the pages look a bundle
 * up by name instead of keeping its list.
 */
namespace Zelva.Staff;

/// <summary>Editor for bundles: clothes that are unlocked together, at one level and price.</summary>
public sealed class AppearanceBundlesScene : StaffScene
{
    AppearanceBundlesFrontPage frontPage = null!;
    AppearanceBundlesBundlePage bundlesPage = null!;
    AppearanceBundlesSelectionPage selectionPage = null!;

    protected override void Build(GameObject page)
    {
        // The callbacks read the page fields only when they run, so the front page can refer to
        // bundlesPage before it exists. ShowFrontPage has to come last, as Show goes through all
        // three pages.
        var data = new AppearanceBundlesData();
        frontPage = page.Place(page.Area, new AppearanceBundlesFrontPage(data, name => Show(bundlesPage, () => bundlesPage.Populate(name))));
        bundlesPage = page.Place(page.Area, new AppearanceBundlesBundlePage(data, () => Show(selectionPage, selectionPage.Populate)));
        selectionPage = page.Place(page.Area, new AppearanceBundlesSelectionPage(data,
            item => Show(bundlesPage, () => bundlesPage.OnNewItemAdded(item))));
        ShowFrontPage();
    }

    public void ShowFrontPage() => Show(frontPage, frontPage.Populate);

    void Show(Component page, Action populate)
    {
        foreach (var one in (Component[])[frontPage, bundlesPage, selectionPage]) one.Owner.SetActive(one == page);
        populate();
    }

    protected override void GoBack()
    {
        // Going back without a choice populates nothing, so the bundle page keeps its bundle and
        // preview. The front page is populated again, because names and item counts may have
        // changed.
        if (selectionPage.Owner.IsActive) Show(bundlesPage, () => { });
        else if (bundlesPage.Owner.IsActive) ShowFrontPage();
        else base.GoBack();
    }
}

/// <summary>All bundles.</summary>
public sealed class AppearanceBundlesFrontPage(AppearanceBundlesData data, Action<string> open) : Component
{
    SearchList<string> list = null!;
    TextField nameInput = null!;
    TicketButton createNewButton = null!, editButton = null!;
    /// <summary>
    /// The name clicked last. Populate clears it, so the first click after a return only selects.
    /// </summary>
    string? selected;

    protected override void OnAwake()
    {
        var (buttons, rows) = Owner.Area.SplitBottom(96, gap: 12);
        var (edit, create) = buttons.SplitTop(44, gap: 8);
        list = Owner.Place(rows, new SearchList<string>(Describe, ItemSelected)
        {
            Hint = "Search, also for what is inside",
            Tags = name => string.Join('\n', data.All.Find(bundle => bundle.Name == name).Items.Select(item => item.Label)),
        });
        editButton = Owner.Press(edit, "Edit", () => open(list.Chosen!), isMain: true);
        var (right, left) = create.SplitRight(130, gap: 10);
        nameInput = Owner.Field(left, "A new bundle", "", OnNameChanged);
        createNewButton = Owner.Press(right, "Create", CreateNewClicked);
    }

    string Describe(string name)
    {
        // Price and level come from AppearanceBundleHelper, not from data, and are used only if
        // the lookup succeeds. Collection 0 is described by its level, another number as a
        // festival's.
        string price = AppearanceBundleHelper.GetPriceAndLevelForBundle(name, out int level, out int cost, out int collection)
            ? collection == 0 ? $"level {level}, {cost} pearls before" : $"a festival's, {cost} pearls" : "no level and no festival";
        return $"{name}\n{data.All.Find(bundle => bundle.Name == name).Items.Count} things · {price}";
    }

    public void Populate()
    {
        list.Items = [.. data.All.Select(bundle => bundle.Name)];
        selected = null;
        editButton.Interactable = false;
        nameInput.Text = "";
        // Disables Create, since the empty name is refused.
        OnNameChanged("");
    }

    /// <summary>The second click opens.</summary>
    void ItemSelected(string name)
    {
        editButton.Interactable = true;
        if (name == selected) open(name);
        selected = name;
    }

    /// <summary>
    /// The comparison is exact, so "Spa" and "spa" can both exist. Names must be unique because a
    /// bundle is found by its name alone.
    /// </summary>
    void OnNameChanged(string name)
    {
        bool isTaken = data.All.Any(bundle => bundle.Name == name);
        nameInput.Owner.Get<TextFieldFace>()!.Wrong = isTaken;
        createNewButton.Interactable = name != "" && !isTaken;
    }

    void CreateNewClicked()
    {
        string name = nameInput.Text;
        data.All.Add((name, []));
        // Writes the bundle while it is still empty, along with removals that are waiting for a
        // save. The name is passed on rather than the new list, as Save has put another list in
        // its place.
        data.Save();
        open(name);
    }
}

/// <summary>Items of one bundle, and the sum of their weights for each outer type.</summary>
public sealed class AppearanceBundlesBundlePage(AppearanceBundlesData data, Action add) : Component
{
    Label headerText = null!, numItemsText = null!;
    readonly Label[] typeScoresTextArray = new Label[10];
    SearchList<AppearanceBundlesItemData> list = null!;
    TicketButton removeSelectedItemButton = null!, moveSelectedItemUpButton = null!, moveSelectedItemDownButton = null!;
    UICharacterVisuals characterVisuals = null!;
    /// <summary>
    /// Kept from click to click: PutOn dresses the same character until an item has another gender,
    /// so items of one gender can be seen together.
    /// </summary>
    Character? character;
    string bundleName = "";

    /// <summary>
    /// Looked up at each use, since a list kept from before a Save is no longer the one in data.
    /// The name must exist: for an unknown one, this is null.
    /// </summary>
    List<AppearanceBundlesItemData> Items => data.All.Find(bundle => bundle.Name == bundleName).Items;

    protected override void OnAwake()
    {
        var (header, others) = Owner.Area.SplitTop(28, gap: 6);
        var (types, middle) = others.SplitTop(48, gap: 10);
        var (buttons, upper) = middle.SplitBottom(94, gap: 12);
        var (figure, rows) = upper.SplitBottom(190, gap: 10);
        characterVisuals = Owner.Place(figure.Middle(143, 190), new UICharacterVisuals());
        headerText = Owner.Caption(header, "", TextStyles.Title);
        numItemsText = Owner.Caption(header.SplitRight(80).Right, "", TextStyles.Caption with { Align = SKTextAlign.Right });
        // The column follows the order of the enum, but the label is stored under the type's
        // value, which ShowItems counts from 0 to 9. A value of 10 or more would not fit the
        // array.
        foreach (var (area, type) in types.Columns(10).Zip(Enum.GetValues<StereoType>()))
        {
            Owner.Show(UITypeInfoPopup.IconOf((int)type), area.Centre.X, area.Y + 14, 26);
            typeScoresTextArray[(int)type] = Owner.Caption(area.SplitBottom(18).Bottom, "", TextStyles.Caption.Centred());
        }
        list = Owner.Place(rows, new SearchList<AppearanceBundlesItemData>(item => item.Label, ItemSelected)
        {
            RowHeight = 38,
            Badges = item => [(WardrobeCategory.Of(item.Category)?.Icon ?? "help", Palette.Blush)],
        });
        var (change, addArea) = buttons.SplitTop(42, gap: 10);
        var three = change.Columns(3, gap: 8);
        removeSelectedItemButton = Owner.Press(three[0], "Remove", RemoveSelectedItemClicked);
        moveSelectedItemUpButton = Owner.Press(three[1], "Move up", () => Move(-1));
        moveSelectedItemDownButton = Owner.Press(three[2], "Move down", () => Move(1));
        Owner.Press(addArea, "Add something", add, isMain: true);
    }

    public void Populate(string name)
    {
        bundleName = name;
        headerText.Text = "Bundle: " + RichText.Escape(name);
        characterVisuals.Owner.SetActive(false);
        ShowItems();
    }

    /// <summary>
    /// Call after each change to Items, as the list gets a copy. Weights of 2, 1 and 0 for a type
    /// show as 3. The buttons are hidden until an item is clicked again.
    /// </summary>
    void ShowItems()
    {
        list.Items = [.. Items];
        numItemsText.Text = $"{Items.Count} item{(Items.Count == 1 ? "" : "s")}";
        for (int type = 0; type < 10; type++)
            typeScoresTextArray[type].Text = Items.Sum(item => item.GetWeight(type)).ToString();
        ShowButtons(-1);
    }

    void ItemSelected(AppearanceBundlesItemData item)
    {
        // Items are records and compare by value, so the item is found even though Save has
        // rebuilt the lists. Of two equal items, the first is found.
        ShowButtons(Items.IndexOf(item));
        characterVisuals.Owner.SetActive(true);
        item.PutOn(ref character, characterVisuals);
    }

    /// <summary>
    /// Index -1 means that nothing is selected. Of three items, the first can only move down and
    /// the last only up; a single item can only be removed.
    /// </summary>
    void ShowButtons(int index)
    {
        removeSelectedItemButton.Owner.SetActive(index >= 0);
        moveSelectedItemUpButton.Owner.SetActive(index > 0);
        moveSelectedItemDownButton.Owner.SetActive(index >= 0 && index < Items.Count - 1);
    }

    /// <summary>Saved only with the next change, so that an item can move from one bundle to another.</summary>
    void RemoveSelectedItemClicked()
    {
        // The removal changes the shared data in memory, so the selection page offers the item at
        // once, before anything is written.
        var removed = list.Chosen!;
        Items.Remove(removed);
        ShowItems();
        StaffScene.Tell($"Taken out: {removed.Label}. This is written with the next change.");
    }

    /// <summary>
    /// The buttons shown by ShowButtons keep index + way within the list. This also writes removals
    /// that are still waiting.
    /// </summary>
    void Move(int way)
    {
        var item = list.Chosen!;
        int index = Items.IndexOf(item);
        Items.RemoveAt(index);
        // The index needs no correction after RemoveAt: moving A down in A, B, C leaves B, C, and
        // inserting at 0 + 1 gives B, A, C.
        Items.Insert(index + way, item);
        data.Save();
        ShowItems();
    }

    /// <summary>
    /// Adds to the bundle that was open before the selection page, as bundleName has not changed
    /// since.
    /// </summary>
    public void OnNewItemAdded(AppearanceBundlesItemData item)
    {
        Items.Add(item);
        data.Save();
        // A variant with an accessory shares the row of its plain garment, so that row is left
        // alone.
        if (item.Accessory == "") NameBundleInTable(item);
        ShowItems();
    }

    /// <summary>Notes the bundle in the item's row, for readers.</summary>
    void NameBundleInTable(AppearanceBundlesItemData item)
    {
        var table = item.Table;
        // A copy, so that the name is not written into the row that the table holds.
        string[] row = [.. table[item.Number]];
        // The cell must not be empty, or GetEntries would no longer take the item for a locked
        // one.
        row[table.GetColumnIndexByName("locked")] = bundleName;
        ContentWriter.Write(table.name!, ContentWriter.WithRow(table, item.Number, row));
    }
}

/// <summary>Locked items without a bundle, with a preview.</summary>
public sealed class AppearanceBundlesSelectionPage(AppearanceBundlesData data, Action<AppearanceBundlesItemData> choose) : Component
{
    /// <summary>
    /// Tab buttons are made in this order, one for each of the eight columns, and ChangeCategory
    /// relies on both arrays having the same indices.
    /// </summary>
    static readonly AppearanceCategory[] tabs =
    [
        AppearanceCategory.Hairstyle, AppearanceCategory.FacialHair, AppearanceCategory.InnerClothes, AppearanceCategory.OuterClothes,
        AppearanceCategory.Glasses, AppearanceCategory.Earrings, AppearanceCategory.HairAccessory, AppearanceCategory.BodyAccessory,
    ];

    RoundButton[] tabButtonsArray = [];
    SearchList<AppearanceBundlesItemData> list = null!;
    TicketButton addToBundleButton = null!;
    Label countText = null!;
    UICharacterVisuals characterVisuals = null!;
    Character? character;

    protected override void OnAwake()
    {
        var (top, others) = Owner.Area.SplitTop(42, gap: 8);
        var (preview, middle) = others.SplitBottom(230, gap: 10);
        var (count, rows) = middle.SplitTop(20, gap: 6);
        tabButtonsArray = [.. tabs.Zip(top.Columns(8), AddTab)];
        countText = Owner.Caption(count, "");
        list = Owner.Place(rows, new SearchList<AppearanceBundlesItemData>(item => item.Label, ItemSelected)
        {
            RowHeight = 38, Badges = GetTypes, Nothing = "All of these belong to a bundle.",
        });
        var (left, right) = preview.SplitLeft(180, gap: 16);
        characterVisuals = Owner.Place(left, new UICharacterVisuals());
        addToBundleButton = Owner.Press(right.SplitBottom(48).Bottom, "Add to bundle", () => choose(list.Chosen!), isMain: true);
        Owner.Write(right.SplitTop(80).Top, "Rose: suits this outer type very well.<br>Green: suits it.", TextStyles.Hint);
    }

    RoundButton AddTab(AppearanceCategory tab, Rect area)
    {
        var button = new RoundButton(WardrobeCategory.Of(tab)!.Icon, () => ChangeCategory(tab));
        return Owner.Place(area.Middle(40, 40), button, tab.ToString());
    }

    /// <summary>Outer types with weight 2, then those with 1.</summary>
    static IEnumerable<(string, SKColor)> GetTypes(AppearanceBundlesItemData item)
    {
        // A lookup gives an empty sequence for a missing weight, so a type with weight 0 simply
        // gets no badge. A garment with weight 2 and an accessory with 1 have the mean 3 / 2 = 1,
        // which is green.
        var icons = Enum.GetValues<StereoType>()
            .ToLookup(type => item.GetWeight((int)type), type => UITypeInfoPopup.IconOf((int)type));
        return [.. icons[2].Select(icon => (icon, Palette.Great)), .. icons[1].Select(icon => (icon, Palette.Good))];
    }

    public void Populate() => ChangeCategory(AppearanceCategory.Hairstyle);

    /// <summary>
    /// Starts a tab afresh: nothing is chosen, so the add button is hidden until an item is
    /// clicked.
    /// </summary>
    void ChangeCategory(AppearanceCategory category)
    {
        for (int i = 0; i < tabs.Length; i++) tabButtonsArray[i].IsSelected = tabs[i] == category;
        addToBundleButton.Owner.SetActive(false);
        // A new character for each tab, so that items tried on in the tab before are not carried
        // over.
        ShowNewCharacter(GameContext.Current.Random.Range(0, 2));

        var all = GetEntries(category).ToList();
        // Has looks at the bundles in memory. With 40 locked entries of which 12 are in bundles,
        // the text reads 28/40.
        list.Items = [.. all.Where(item => !data.Has(item))];
        countText.Text = $"Items to assign: {list.Items.Count}/{all.Count}";
    }

    /// <summary>Yields nothing for facial hair and make-up, which have no bundles.</summary>
    static IEnumerable<AppearanceBundlesItemData> GetEntries(AppearanceCategory category)
    {
        if (category == AppearanceCategory.FacialHair) yield break;
        // Categories without separate items per gender have one table, and their entries carry
        // gender 0.
        for (int gender = 0; gender < (AppearanceBundleHelper.IsCategoryWithUniqueItemsPerGender(category) ? 2 : 1); gender++)
        {
            var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, gender);
            int locked = table.GetColumnIndexByName("locked");
            // Row 0 holds the column names.
            for (int row = 1; row < table.Length; row++)
            {
                string lockedBy = table.GetCell(row, locked);
                // An empty cell means that the item is not locked, so it needs no bundle.
                if (lockedBy != "" && !AppearanceBundleHelper.IsUnobtainable(lockedBy)) yield return new(category, row, gender);
            }
            // Inner clothes alone have a second table, with garment and accessory pairs. This goes
            // on to the next gender rather than ending the loop.
            if (category != AppearanceCategory.InnerClothes) continue;
            var variants = SpreadsheetDatabase.Instance.GetTable(table.name + "_locked");
            for (int row = 1; row < variants.Length; row++)
            {
                // Column 0 holds the key of the garment, column 1 that of the accessory. The entry
                // takes the garment's row number, which is what PutOn and GetWeight need.
                int garment = table.GetRowIndexByKey(variants.GetCell(row, 0));
                // The garment's cell is not tested for being empty here, unlike above: a variant
                // is offered by virtue of its row in the second table.
                if (!AppearanceBundleHelper.IsUnobtainable(table.GetCell(garment, locked)))
                    yield return new(category, garment, gender, variants.GetCell(row, 1));
            }
        }
    }

    void ItemSelected(AppearanceBundlesItemData item)
    {
        addToBundleButton.Owner.SetActive(true);
        // May replace the character, if the item has another gender than the one shown.
        item.PutOn(ref character, characterVisuals);
    }

    void ShowNewCharacter(int gender)
    {
        character = CreateCharacters.CreateDefaultCharacter(gender, (int)Sexuality.Straight);
        characterVisuals.GenerateCharacter(character);
    }
}
