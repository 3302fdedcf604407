using static Zelva.Rules.AppearanceCategory;

namespace Zelva.Game;

// The rails: three cards in a row, each with the person in one of the options.
partial class CustomiseCharacterAppearance
{
    /// <summary>Clothes and hair that hide no accessory, for men and women.</summary>
    static readonly int[] bareClothes = [7, 3], plainHair = [60, 24];

    /// <summary>Silhouette colour that shows dark tattoos and pearls.</summary>
    static readonly SKColor shadow = new(0xff8d6187);

    const int columns = 3, ahead = 2 * columns;
    const float rowHeight = 167, firstRail = 31, peek = 62;

    readonly CustomiseCharacterAppearanceCharacterPositioner characterPositioner = new();

    CustomiseCharacterAppearanceCategoryBar categoryBar = null!;
    ScrollList grid = null!;
    int firstRow;
    AppearanceChangeData[] hanging = [];
    int RowCount => (hanging.Length + columns - 1) / columns;

    /// <summary>Whether new cards arrive row by row.</summary>
    bool isOpening;

    public override string Room => "Dressing/wardrobe";

    protected override void OnAwake()
    {
        Scenery.Place(Owner, Room).BlocksPointer = true;
        var behind = new GameObject("Behind", Owner) { Bounds = Wings.Foreground with { Y = rails.Y, Height = rails.Height }, Clip = 0 };
        var list = new ScrollList { RowHeight = rowHeight, Lead = firstRail, MakeRow = MakeRow, FillRow = FillRow };
        grid = Owner.Place(rails, list, "Rails");
        behind.Add(new Rails(grid, () => hanging.Length));
        AddHairCuts();
        AddPurchasePanel();
        categoryBar = Owner.Place(new(0, 60, Engine.Stage.Width, 97), new CustomiseCharacterAppearanceCategoryBar());
        Owner.Paint(Wings.Foreground with { Y = rails.Bottom, Height = 300 }, static (pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(Palette.Velvet));
            pen.Line($"M0 0H{size.Width}", Palette.Ink, 8);
            pen.Line($"M0 0H{size.Width}", Palette.Gold, 4);
        }).BlocksPointer = true;
        purchaseButton = Owner.Place(new(146, 680, 272, 64), new TicketButton("", PurchaseButtonClicked) { TextSize = 21 }, "Buy");
    }

    /// <summary>Prefetches the scenery and icons while the player is at the mirror, so that the editor opens at once.</summary>
    public void PreparePictures()
    {
        var art = Stage.Sprites;
        var parts = CustomiseCharacterAppearanceHub.Clothes.Concat(CustomiseCharacterAppearanceHub.Face);
        var partIcons = parts.Select(category => SpriteCache.IconPath(WardrobeCategory.Of(category)!.Icon));
        string[] icons = [.. partIcons, "Icons/coin", "Icons/pearl"];
        art.Prepare([Room], art.BaseScale);
        foreach (float size in (float[])[30, 42]) art.Prepare(icons, art.BaseScale * size / 64);
        art.Prepare(["Icons/lock"], art.BaseScale * 38 / 64);
    }

    GameObject MakeRow(GameObject on)
    {
        var row = new GameObject("Row", on) { Size = new(Engine.Stage.Width, rowHeight) };
        for (int i = 0; i < columns; i++)
        {
            Rect place = new(12 + i * 138, -5, CustomiseCharacterAppearanceItem.Width, CustomiseCharacterAppearanceItem.Height);
            row.Place(place, new CustomiseCharacterAppearanceItem(this), $"Card {i}");
        }
        return row;
    }

    void FillRow(GameObject row, int number)
    {
        for (int i = 0; i < columns; i++)
        {
            var cell = row.Children[i].Get<CustomiseCharacterAppearanceItem>()!;
            int index = number * columns + i;
            if (cell.index >= 0) cell.ScrollCellReturn();
            cell.Owner.SetActive(index < hanging.Length);
            if (index >= hanging.Length) continue;
            cell.Arrive(isOpening ? Math.Max(0, number - firstRow) * .06f : -1);
            cell.ScrollCellIndex(index);
        }
    }

    /// <summary>Scrolls to the worn option, and shows an edge of the row before it.</summary>
    void UpdateAppearanceListUI()
    {
        hanging = Hang();
        int worn = Math.Max(0, Array.FindIndex(hanging, IsWorn));
        firstRow = worn < columns ? 0 : worn / columns;
        isOpening = true;
        grid.Show(RowCount, Math.Max(0, firstRow * rowHeight - peek));
        isOpening = false;
    }

    /// <summary>Fills a card with its option.</summary>
    public void UpdateItem(CustomiseCharacterAppearanceItem cell, int index)
    {
        var option = hanging[index];
        bool isOwned = option.IsWearable(currentAppearanceCategory);
        cell.Populate(SetupViewCharacterForData(option), GetNameForAppearanceData(option), option, isOwned);
        cell.IsOriginalLook = !currentAppearanceItemIsLocked && IsOriginalLook(option);
        bool isColour = CharacterAppearanceOptions.IsClothesColourCategory(currentAppearanceCategory);
        cell.SetWorn(!currentAppearanceItemIsLocked && !isColour && IsWorn(option));
        var place = characterPositioner.GetInfoForCategory(currentAppearanceCategory);
        cell.AdjustCharacterPositioning(place?.position.X ?? 0, place?.position.Y ?? 0, place?.scale ?? 1);
        // Prefetches the images of the next cards.
        if (index + ahead < hanging.Length)
            cell.CharacterVisuals.Prepare(SetupViewCharacterForData(hanging[index + ahead]), isStill: true);
    }

    void MarkWorn(CustomiseCharacterAppearanceItem chosen)
    {
        foreach (var cell in grid.Owner.GetAllInChildren<CustomiseCharacterAppearanceItem>()) cell.SetWorn(cell == chosen);
    }

    /// <summary>The person with this option, without items that would hide it.</summary>
    Character SetupViewCharacterForData(AppearanceChangeData option)
    {
        var who = Wearing(option);
        var (look, gender) = (who.Appearance, who.genderNumber == 0 ? 0 : 1);
        HideItemsForPreview(look);
        if (currentAppearanceCategory is BodyAccessory or ColourBodyAccessory)
        {
            string depth = DepthOfAccessory(who);
            if (depth is "inner" or "skin") look.clothing_outer = 1;
            if (depth == "skin") (look.clothing_inner, look.accessories_clothing) = (bareClothes[gender], 1);
        }
        if (currentAppearanceCategory == HairAccessory && !option.isValid) look.hairstyle = plainHair[gender];
        return who;
    }

    /// <summary>Layer of a body accessory: "skin", "inner" clothes or over everything. Empty if none is worn.</summary>
    static string DepthOfAccessory(Character who) => who.Appearance.accessories_body <= 1 ? ""
        : CharacterAppearance.GetSpreadsheetTableForCharacterAssets(BodyAccessory, who).GetCell(who.Appearance.accessories_body, 2);

    /// <summary>Whether the body accessory is hidden under a coat.</summary>
    public static bool IsAccessoryUnderCoat(Character who) =>
        who.Appearance.clothing_outer > 1 && DepthOfAccessory(who) is "inner" or "skin";

    void HideItemsForPreview(CharacterAppearance look)
    {
        switch (currentAppearanceCategory)
        {
            case Face or Mouth: look.facial_hair = 1; break;
            case Eyes or Eyebrows or ColourEyes or MakeUp or Nose: look.glasses = 1; break;
            case Hairstyle or ColourHair: look.accessories_hair = 1; break;
            case InnerClothes or ColourClothesInner: look.clothing_outer = look.accessories_body = 1; break;
        }
    }

    /// <summary>Shows an accessory that does not fit in colour, on a silhouette.</summary>
    public void UpdateCharacterVisualsForInvalidAppearance(UICharacterVisuals visuals)
    {
        var look = visuals.character!.Appearance;
        visuals.Silhouette = shadow;
        if (currentAppearanceCategory == BodyAccessory)
            visuals.Change(FigureSlot.BodyAccessory, InColour(look.colour_body_accessory));
        else if (look.accessories_hair > 1)
        {
            visuals.Change(FigureSlot.Hat, InColour(look.colour_hair_accessory));
            visuals.Change(FigureSlot.HairBack, new(IsHidden: true));
        }

        static FigureChange InColour(int colour) => new(FigureLook.ClothesColour(colour).ToSKColor());
    }

    string GetNameForAppearanceData(AppearanceChangeData option)
    {
        if (!CharacterAppearanceOptions.IsClothesCategory(currentAppearanceCategory)) return "";
        return option.totalUnlocks <= 0 ? Text("#none") : $"{ColoursOwned(option)} / {option.totalUnlocks}";
    }

    /// <summary>Counts the worn colour as owned, even if it came with the starting look.</summary>
    int ColoursOwned(AppearanceChangeData option) => Math.Max(option.numUnlocked, IsOriginalLook(option) ? 1 : 0);

    /// <summary>The rails, as wide as the window, with empty hangers where there is no card.</summary>
    sealed class Rails(ScrollList list, Func<int> cards) : Component
    {
        const int seen = 3;

        readonly DrawingCache<bool> rail = new(static (pen, _, _) =>
        {
            pen.Box(-20, -4, Wings.Foreground.Width + 40, 9, 4, Palette.Gold);
            pen.Glint(0, Wings.Foreground.Width, -1.5f, Palette.GoldLight, 2);
        });

        readonly DrawingCache<bool> hanger = new(static (pen, size, _) =>
        {
            float x = size.Width / 2;
            pen.Line($"M{x} 0V16L{x + 27} 37Q{x + 32} 44 {x + 22} 44H{x - 22}Q{x - 32} 44 {x - 27} 37L{x} 16", Palette.GoldDeep.WithAlpha(120), 4);
        });

        protected override void Draw(DrawContext context)
        {
            if (!list.Owner.ActiveSelf) return;
            int rows = Math.Max(list.Count, seen);
            for (int row = 0; row < rows; row++)
            {
                if (firstRail + row * rowHeight - list.Offset.Y is not (> -rowHeight and < 560 and float y)) continue;
                for (int i = Math.Max(0, cards() - row * columns); i < columns; i++)
                    hanger.Draw(context.Canvas, SKRect.Create(12 + i * 138 - Wings.Foreground.X, y, CustomiseCharacterAppearanceItem.Width, 60), true);
                rail.Draw(context.Canvas, SKRect.Create(0, y, 432, 10), true);
            }
        }
    }
}
