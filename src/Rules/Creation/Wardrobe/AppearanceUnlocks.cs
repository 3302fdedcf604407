namespace Zelva.Rules;

/// <summary>
/// Items that the player owns, by row numbers of the appearance tables. Clothes and accessories also list the owned colours and
/// variants; with an empty list, the item is still owned.
/// </summary>
public sealed partial class AppearanceUnlocks
{
    public BetterList<int> hairstylesMale = [1, 2];
    public BetterList<int> hairstylesFemale = [1, 125];
    public BetterList<int> facialMale = [1];
    public BetterList<int> facialFemale = [1];

    // Unlocked with pearls, but not owned until bought with coins.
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

    /// <summary>New items not seen yet.</summary>
    public BetterList<UnlockableAppearanceItem> notifications = [];
}
