using static Zelva.Rules.AppearanceCategory;

namespace Zelva.Game;

// Filter tabs for the hairstyles, as there are too many to look through.
partial class CustomiseCharacterAppearance
{
    enum HairCut { All, Short, Long, Curly, Tied }

    const float tabsHeight = 40;

    static readonly string[] cutNames = ["#viewAll", "#hairShort", "#hairLong", "#hairCurly", "#hairTied"];
    static readonly float[] widths = [66, 76, 76, 82, 104];
    static readonly Rect rails = new(0, 142, Engine.Stage.Width, 529);

    DrawerTab[] cutTabs = [];
    GameObject cuts = null!;
    HairCut cut;

    void AddHairCuts()
    {
        cuts = Owner.Group(new(0, rails.Bottom - tabsHeight, rails.Width, tabsHeight), "Cuts");
        cuts.Cover(Wings.Foreground with { Y = 4, Height = tabsHeight }, Palette.VelvetDeep).BlocksPointer = true;
        cutTabs = new DrawerTab[cutNames.Length];
        float left = 6;
        for (int i = 0; i < cutTabs.Length; i++)
        {
            var wanted = (HairCut)i;
            cutTabs[i] = cuts.Place(new(left, -7, widths[i], 60), new DrawerTab(Text(cutNames[i]), () => ShowCut(wanted)), cutNames[i]);
            left += widths[i] + 4;
        }
    }

    void ShowCut(HairCut wanted)
    {
        MarkCut(wanted);
        UpdateAppearanceListUI();
    }

    void MarkCut(HairCut wanted)
    {
        cut = wanted;
        for (int i = 0; i < cutTabs.Length; i++) cutTabs[i].IsSelected = i == (int)cut;
    }

    /// <summary>The filtered options, in the order of the whole list.</summary>
    AppearanceChangeData[] Hang()
    {
        bool isHair = currentAppearanceCategory == Hairstyle;
        cuts.SetActive(isHair);
        grid.Owner.Bounds = isHair ? rails with { Height = rails.Height - tabsHeight } : rails;
        return [.. appearanceChangeData.Where(option => !isHair || IsCut(option.item1))];
    }

    /// <summary>Whether a hairstyle matches the filter, by its front or back picture. Neither long nor tied is short.</summary>
    bool IsCut(int hairstyle)
    {
        var (styles, kinds) = (CurrentTable, SpreadsheetDatabase.Instance.GetTable("hair_cuts"));
        bool Is(string kind) => Enumerable.Range(1, 2).Any(column =>
            kinds.GetRowIndexByKey(styles.GetCell(hairstyle, column)) is > 0 and int row && kinds.GetCell(row, 1).Contains(kind));
        return cut switch
        {
            HairCut.Short => !Is("long") && !Is("tied"),
            HairCut.Long => Is("long") && !Is("tied"),
            HairCut.Curly => Is("curly"),
            HairCut.Tied => Is("tied"),
            _ => true,
        };
    }
}
