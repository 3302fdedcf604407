/*
 * Looks up the fixed data of boosters in a single table. Most lookups go from the type through
 * Find to one field of its entry; GetPerkTypeForKey goes the other way and searches by key.
 * Unknown input leads to the entry for None or its type, so callers get empty strings or None, not
 * an exception.
 */
namespace Zelva.Game;

/// <summary>The catalogue of boosters.</summary>
public static partial class PerkManager
{
    /// <summary>What is fixed about a booster. Its key is also its name's text key; without an icon it stands on no shelf.</summary>
    sealed record Booster(PerkType Type, string Key, string Icon = "", string Stat = "");

    /// <summary>
    /// Find uses the enum's number as the index, so the entries must stand in the enum's order,
    /// without gaps. The digits in the keys play no part: ExtraTime is at index 1 with
    /// "#booster08". Statistics may be shared, as by the seven that reveal a topic, so they do not
    /// identify a booster.
    /// </summary>
    static readonly Booster[] boosters =
    [
        new(PerkType.None, ""),
        new(PerkType.ExtraTime, "#booster08", "extra_time_booster", "extraTimeBooster"),
        new(PerkType.SmallExtraTime, "#booster11"),
        new(PerkType.MultiplierSpeed, "#booster09", "multiplier_up_booster", "multiplierUpBooster"),
        new(PerkType.SaveMultiplier, "#booster10", "truth", "streakSaverBooster"),
        new(PerkType.MultiplierStartWithX3, "#booster12"),
        new(PerkType.RevealActivity, "#booster01", "active_relaxed", "revealBooster"),
        new(PerkType.RevealOrganisation, "#booster02", "control_carefree", "revealBooster"),
        new(PerkType.RevealSocial, "#booster03", "intro_extro", "revealBooster"),
        new(PerkType.RevealTradition, "#booster04", "old_new", "revealBooster"),
        new(PerkType.RevealRomance, "#booster05", "rom_spicy", "revealBooster"),
        new(PerkType.RevealInterest, "#booster06", "interests", "revealBooster"),
        new(PerkType.RevealOccupation, "#booster07", "occupation", "revealBooster"),
        new(PerkType.FasterFailureTurnaround, "#booster13"),
        new(PerkType.FlyingCoinValueBoost, "#booster14"),
        new(PerkType.AutoAnswer, "#booster15", "", "autoAnswerBooster"),
        new(PerkType.DecisionTimeBoostMultiplier, "#booster16", "extra_multiplier_booster", "extraMultiplierBooster"),
        new(PerkType.DecisionTimeRemoveWorst, "#booster17", "remove_worst_match_booster", "removeWorstMatchBooster"),
        new(PerkType.ExtraInsights, "#booster18", "insight", "extraInsightsBooster"),
        new(PerkType.SoftBoosterInsights, "#booster19"),
        new(PerkType.EasierDifficulty, "#booster20"),
        new(PerkType.CatCoinValueBoost, "#booster21"),
        new(PerkType.QuickQuestions, "#booster22"),
        new(PerkType.ComboTimeBonus, "#booster23"),
        new(PerkType.RevealClientType, "#booster24"),
    ];

    /// <summary>
    /// None, negative numbers and those past the end get the first entry, whose key, icon and
    /// statistic are empty.
    /// </summary>
    static Booster Find(PerkType type) => type > 0 && (int)type < boosters.Length ? boosters[(int)type] : boosters[0];

    public static string GetKeyForPerkType(PerkType type) => Find(type).Key;
    public static string GetSpriteNameForPerk(PerkType type) => Find(type).Icon;

    /// <summary>The statistic that counts dates with this booster.</summary>
    public static string GetStatNameForPerkType(PerkType type) => Find(type).Stat;

    /// <summary>
    /// Null or an unknown key matches no entry and gives None. "#booster10" gives SaveMultiplier.
    /// </summary>
    public static PerkType GetPerkTypeForKey(string? key) => Array.Find(boosters, booster => booster.Key == key)?.Type ?? PerkType.None;
}
