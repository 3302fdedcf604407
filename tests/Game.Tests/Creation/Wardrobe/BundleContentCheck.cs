namespace Zelva.Game.Tests;

/// <summary>Checks that locked items have a bundle, whose items all exist.</summary>
sealed class BundleContentCheck : IContentCheck
{
    static readonly AppearanceCategory[] categories =
    [
        AppearanceCategory.Hairstyle, AppearanceCategory.InnerClothes, AppearanceCategory.OuterClothes, AppearanceCategory.Earrings,
        AppearanceCategory.Glasses, AppearanceCategory.BodyAccessory, AppearanceCategory.HairAccessory,
    ];

    public void Check(ContentReport content)
    {
        AppearanceBundleHelper.Init();
        var state = new GameState { player = new() };

        foreach (var category in categories)
            for (int gender = 0; gender < (AppearanceBundleHelper.IsCategoryWithUniqueItemsPerGender(category) ? 2 : 1); gender++)
                foreach (var row in content.Rows(CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, gender).name!, "locked"))
                {
                    string locked = AppearanceBundleHelper.IsUnobtainable(row["locked"]) ? "" : row["locked"];
                    string bundle = AppearanceBundleHelper.GetBundleNameForItem(category, row.Index, gender, "");
                    if (bundle != locked) row.Add($"locked as '{row["locked"]}', but in the bundle '{bundle}'");
                }

        var festivals = Enumerable.Range(0, 12).Select(FestivalHelper.GetBundleNameFromFestivalIndex);
        foreach (string bundle in content.Json("Data/appearanceBundles").Members.Keys.Union(festivals))
        {
            var items = AppearanceBundleHelper.GetUnlockListForBundle(state, bundle);
            if (items.size < 2) content.Add($"appearanceBundles: '{bundle}' needs at least two things");
            if (!AppearanceBundleHelper.GetPriceAndLevelForBundle(bundle, out _, out _, out _))
            {
                string needed = bundle.Replace("tier", "clothing ");
                content.Add($"appearanceBundles: no level unlocks '{bundle}': level_progression needs '{needed}'");
            }
            foreach (var item in items)
                if (!Exists(item))
                    content.Add($"appearanceBundles: '{bundle}' holds a {item.category} {item.appearanceNumber} that does not exist");
        }
    }

    static bool Exists(UnlockableAppearanceItem item)
    {
        if (!categories.Contains(item.category)) return false;
        var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(item.category, item.genderNumber);
        return table.GetRowByIndex(item.appearanceNumber) is not null;
    }
}
