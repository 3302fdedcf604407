namespace Zelva.Rules;

/// <summary>
/// Catalogue of boosters, one for each row of the table "boosters". Rules that a booster changes ask whether its
/// <see cref="PerkType"/> is in use.
/// </summary>
public static partial class PerkManager
{
    /// <param name="Key">Also its name's text key.</param>
    /// <param name="Place">Shelf place in the prop store, from the upper left; 0 if only a venue gives it.</param>
    /// <param name="Statistic">Counts the dates with it, for missions.</param>
    /// <param name="Candidates">Duration in candidates; 0: whole date.</param>
    sealed record Booster(PerkType Type, string Key = "", int Place = 0, string Icon = "", string Statistic = "", int Candidates = 0);

    /// <summary>Indexed by PerkType.</summary>
    sealed class Catalogue
    {
        public readonly Booster[] All = [.. Enum.GetValues<PerkType>().Select(Read)];

        static Booster Read(PerkType type)
        {
            if (BoostersTable.GetRowWithColumnValue("type", $"{type}") is not { } row) return new(type);
            int Number(string column) => ToolBox.StringToInt(row.GetValueFromColumn(column), 0);
            return new(type, row.GetValueFromColumnIndex(0), Number("place"),
                row.GetValueFromColumn("icon"), row.GetValueFromColumn("statistic"), Number("candidates"));
        }
    }

    static Booster[] Boosters => GameContext.Current.Get<Catalogue>().All;

    static Booster Find(PerkType type) => type > 0 && (int)type < Boosters.Length ? Boosters[(int)type] : Boosters[0];

    /// <summary>Boosters sold in the prop store, in order.</summary>
    public static PerkType[] OnShelves =>
        [.. from booster in Boosters where booster.Place > 0 orderby booster.Place select booster.Type];

    public static string GetKeyForPerkType(PerkType type) => Find(type).Key;
    public static string GetSpriteNameForPerk(PerkType type) => Find(type).Icon;

    /// <summary>The statistic that counts dates with this booster.</summary>
    public static string GetStatNameForPerkType(PerkType type) => Find(type).Statistic;

    public static PerkType GetPerkTypeForKey(string? key) => string.IsNullOrEmpty(key)
        ? PerkType.None
        : Array.Find(Boosters, booster => booster.Key == key)?.Type ?? PerkType.None;

    /// <summary>Candidates after which a booster ends; 0 if it lasts all date.</summary>
    public static int GetExpiration(PerkType type) => Find(type).Candidates;
    public static int GetRevealPersonalityExpiration() => GetExpiration(PerkType.RevealActivity);
    public static int GetRevealInterestAndOccupationExpiration() => GetExpiration(PerkType.RevealInterest);
    public static int GetMultiplierSpeedExpiration() => GetExpiration(PerkType.MultiplierSpeed);
}
