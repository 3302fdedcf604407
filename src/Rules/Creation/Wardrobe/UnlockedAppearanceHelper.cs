namespace Zelva.Rules;

/// <summary>Now and then dresses clients and candidates in items that the player has unlocked, if that does not change the judge's score.</summary>
public static class UnlockedAppearanceHelper
{
    static CharacterScoring Scoring => GameContext.Current.Get<CharacterScoring>();

    /// <summary>Categories with items that start locked.</summary>
    public static readonly AppearanceCategory[] Categories =
    [
        AppearanceCategory.Hairstyle, AppearanceCategory.FacialHair, AppearanceCategory.MakeUp,
        AppearanceCategory.InnerClothes, AppearanceCategory.OuterClothes,
        AppearanceCategory.BodyAccessory, AppearanceCategory.HairAccessory, AppearanceCategory.Glasses, AppearanceCategory.Earrings,
    ];

    /// <summary>Unlocked items, without those open from the start.</summary>
    static IEnumerable<int> FindUnlocked(AppearanceCategory category, bool male)
    {
        if (GameState.Current?.progression.appearanceUnlocks is not { } unlocks) return [];
        male |= !AppearanceBundleHelper.IsCategoryWithUniqueItemsPerGender(category);
        var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, male ? 0 : 1);
        int locked = table.GetColumnIndexByName("locked");
        var rows = unlocks.GetUnlockDict(category, male)?.Keys
            ?? unlocks.GetUnlockList(category, male)!.Concat(unlocks.GetPearlUnlockedList(category, male)!);
        return rows.Where(row => table.GetCell(row, locked) != "");
    }

    public static bool HasItemBeenUnlocked(AppearanceCategory category, int genderNumber, int appearanceNumber) =>
        Categories.Contains(category) && FindUnlocked(category, genderNumber == 0).Contains(appearanceNumber);

    /// <summary>Null for a category without one.</summary>
    public static BetterList<int>? GetUnlockListForCategory(AppearanceCategory category, bool useMaleData) =>
        Categories.Contains(category) ? [.. FindUnlocked(category, useMaleData)] : null;

    public static bool IsTableWithMaleAndFemaleData(AppearanceCategory category) =>
        category is AppearanceCategory.Earrings or AppearanceCategory.Glasses or AppearanceCategory.BodyAccessory or AppearanceCategory.HairAccessory;

    /// <summary>The feature for an item's colour, if it has one.</summary>
    public static AppearanceFeature? GetColourCategoryNumberForAppearanceCategory(AppearanceCategory category) =>
        WardrobeCategory.Of(category) is { IsClothing: true } worn ? WardrobeCategory.Of(worn.Colour)!.Item : null;

    public static void UpdateCharacterAppearance(Character character, AppearanceCategory category, int appearanceNumber)
    {
        if (Categories.Contains(category)) character.Appearance.SetAssetNumberForCategory(category, appearanceNumber);
    }

    /// <returns>Whether anything was changed.</returns>
    public static bool UpdateClientWithUnlockedItems(Character client) => UpdateCharacterWithUnlockedItemsBasedOnJudgeScore(client, client);

    /// <summary>Each new item makes the next one less likely.</summary>
    public static bool UpdateCharacterWithUnlockedItemsBasedOnJudgeScore(Character characterToUpdate, Character judge)
    {
        if (!Categories.Any(category => FindUnlocked(category, true).Any() || FindUnlocked(category, false).Any())) return false;

        var look = characterToUpdate.Appearance;
        var open = new BetterList<AppearanceCategory>
        {
            AppearanceCategory.BodyAccessory, AppearanceCategory.HairAccessory, AppearanceCategory.Glasses, AppearanceCategory.Earrings,
        };
        if (look.accessories_body <= 1) open.AddRange([AppearanceCategory.InnerClothes, AppearanceCategory.OuterClothes]);
        if (look.accessories_hair <= 1) open.Add(AppearanceCategory.Hairstyle);
        ToolBox.Shuffle(open);

        float eagerness = 3.5f;
        bool changed = false;
        while (open.size > 0)
        {
            var category = open[open.size - 1];
            open.RemoveAt(open.size - 1);
            if (GetUnlockListForCategory(category, characterToUpdate.genderNumber == 0) is not { size: > 0 } unlocked) continue;

            int chance = Math.Clamp((int)(eagerness * unlocked.size), 1, 15);
            if (category == AppearanceCategory.Glasses) chance = Math.Max(chance / 4, 1);
            if (!ToolBox.ProbabilityCheck(chance, 100) || !PutOn(characterToUpdate, judge, category, unlocked)) continue;

            eagerness = Math.Max(eagerness * .5f, .25f);
            changed = true;
            if (category == AppearanceCategory.HairAccessory) open.Remove(AppearanceCategory.Hairstyle);
            if (category == AppearanceCategory.BodyAccessory)
            {
                open.Remove(AppearanceCategory.InnerClothes);
                open.Remove(AppearanceCategory.OuterClothes);
            }
        }
        return changed;
    }

    /// <summary>Puts on a random unlocked item that suits the type and keeps the judge's score, if there is one.</summary>
    static bool PutOn(Character character, Character judge, AppearanceCategory category, BetterList<int> unlocked)
    {
        var look = character.Appearance;
        int before = look.GetAssetNumberForCategory(category), accessoryBefore = look.accessories_clothing, opinion = Opinion();
        if (category == AppearanceCategory.InnerClothes) look.accessories_clothing = 1;

        var fitting = GetFitting(character, category, unlocked);
        for (int i = fitting.size - 1; i >= 0; i--)
        {
            UpdateCharacterAppearance(character, category, fitting[i]);
            if (Opinion() != opinion) fitting.RemoveAt(i);
        }
        if (fitting.size == 0)
        {
            UpdateCharacterAppearance(character, category, before);
            look.accessories_clothing = accessoryBefore;
            return false;
        }

        int chosen = fitting[GameContext.Current.Random.Range(0, fitting.size)];
        UpdateCharacterAppearance(character, category, chosen);
        if (GetColourCategoryNumberForAppearanceCategory(category) is { } colour) look.RandomiseCharacterAssets(colour, character);
        DebugUtils.Log("Changed ", category, " to number ", chosen, " - ", character.GetDisplayName(), " - ", (StereoType)character.outerTypeNumber);
        return true;

        int Opinion() => category switch
        {
            AppearanceCategory.Hairstyle => Scoring.ScoreHairstyle(judge, character),
            AppearanceCategory.FacialHair or AppearanceCategory.MakeUp => Scoring.ScoreFace(judge, character),
            _ => Scoring.ScoreClothes(judge, character),
        };
    }

    static BetterList<int> GetFitting(Character character, AppearanceCategory category, BetterList<int> unlocked)
    {
        var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, character);
        var reader = new CharacterAssetProbabilityReader(table);
        var allowed = CharacterAppearanceOptions.GetFitting(character, category);
        var fitting = new BetterList<int>();
        foreach (int row in unlocked)
        {
            int weight = IsTableWithMaleAndFemaleData(category)
                ? reader.GetMaleOrFemaleProbability(row, character.outerTypeNumber, character.genderNumber == 0, false)
                : reader.GetProbability(row, character.outerTypeNumber);
            if (weight <= 0 || allowed is not null && !allowed.Contains(row)) continue;
            bool isForGender = category != AppearanceCategory.BodyAccessory
                || CharacterAppearanceOptions.IsBodyAccessoryAssetSuitableForGender(table, row, character.genderNumber);
            if (!isForGender) continue;
            fitting.Add(row);
        }
        return fitting;
    }
}
