namespace Zelva.Game;

/// <summary>
/// What the player owns to wear, by row numbers of the appearance tables. Clothes and accessories also say in which
/// colours and variants; one that stands there without any is owned all the same.
/// </summary>
public sealed partial class AppearanceUnlocks
{
    public BetterList<int> hairstylesMale = [1, 2];
    public BetterList<int> hairstylesFemale = [1, 125];
    public BetterList<int> facialMale = [1];
    public BetterList<int> facialFemale = [1];

    // No longer behind pearls, not yet owned: to be had for coins.
    public BetterList<int> pearlUnlockedHairstylesMale = [];
    public BetterList<int> pearlUnlockedHairstylesFemale = [];
    public BetterList<int> pearlUnlockedFacialMale = [];
    public BetterList<int> pearlUnlockedFacialFemale = [];

    public Dictionary<int, BetterList<string>> innerClothesMale = new() { [1] = ["black"] };
    public Dictionary<int, BetterList<string>> innerClothesFemale = new() { [1] = ["black"] };
    public Dictionary<int, BetterList<string>> outerClothesMale = [];
    public Dictionary<int, BetterList<string>> outerClothesFemale = [];
    public Dictionary<int, BetterList<string>> bodyAccessories = [];
    public Dictionary<int, BetterList<string>> hairAccessories = [];
    public Dictionary<int, BetterList<string>> glasses = [];
    public Dictionary<int, BetterList<string>> earrings = [];

    /// <summary>New, and not yet looked at.</summary>
    public BetterList<UnlockableAppearanceItem> notifications = [];
}
