/*
 * Runs a single-venue view in two modes: browsing venues for sale, or inspecting one that is
 * owned. Both Populate overloads end in Open, which hides the town, sets up the heading and
 * header, and hands the venue to ShowLocation. The scroll methods then move through the sale list
 * or through the cool-down steps, and both rely on currentShopInfo, which ShowLocation sets.
 * BuildLocation pays for that venue and raises onLocationPurchased, while Back closes the view and
 * raises onCancel.
 */
namespace Zelva.Game;

/// <summary>
/// Shop for venues, cheapest first, with the effect and cool-down of each. For a venue that the player owns it shows the same
/// information, without a buy button.
/// </summary>
public sealed partial class UILocationsShop(GameObject town) : Component
{
    /// <summary>
    /// Player levels between two cool-down steps, used for display: step 2 is shown as level 5,
    /// step 3 as level 10.
    /// </summary>
    const int effectLevel = 5;

    readonly record struct ShopLocationInfo(string key, uint cost);

    public Action? onCancel;
    public Action<string>? onLocationPurchased;

    readonly BetterList<ShopLocationInfo> shopLocationInfoList = [];
    ShopLocationInfo currentShopInfo;
    /// <summary>
    /// currentCooldownLevel is the step being previewed and stays between minCooldownLevel and
    /// Locations.CooldownLevels. The minimum is the owned venue's step, or 1 for a venue not yet
    /// owned.
    /// </summary>
    int currentShopIndex, currentCooldownLevel = 1, minCooldownLevel = 1;

    static Locations Owned => GameState.Current!.locations;
    static string Text(string key) => GameText.GetString(key);

    /// <summary>Shows venues for sale.</summary>
    public void Populate()
    {
        FillList(shopLocationInfoList);
        // With nothing for sale the view does not open, so the town stays visible and onCancel is
        // not raised.
        if (shopLocationInfoList.Count == 0) return;
        currentShopIndex = 0;
        Open("#buildLocation", shopLocationInfoList[0], isForSale: true);
    }

    /// <summary>Shows a venue that the player owns.</summary>
    public void Populate(string locationKey) => Open("#locationInfo", new(locationKey, 0), isForSale: false);

    static void FillList(BetterList<ShopLocationInfo> list)
    {
        list.Clear();
        foreach (var (key, cost) in GetLocationsForSale()) list.Add(new(key, cost));
    }

    /// <summary>Cheapest first; equal prices keep the table's order.</summary>
    public static IEnumerable<(string Key, uint Cost)> GetLocationsForSale()
    {
        // Row 0 is skipped, and Math.Max keeps the count from going negative for an empty table. A
        // price that cannot be parsed becomes uint.MaxValue and so sorts last. The query is lazy:
        // ownership is checked when the caller enumerates it, not when it is called.
        var table = SpreadsheetDatabase.Instance.GetTable("locations");
        return Enumerable.Range(1, Math.Max(0, table.Length - 1))
            .Select(row => (Key: table.GetCell(row, 0), Cost: uint.TryParse(table.GetCell(row, 2), out uint cost) ? cost : uint.MaxValue))
            .Where(entry => Venue.Of(entry.Key) is not null && !Owned.DoesLocationExist(entry.Key))
            .OrderBy(entry => entry.Cost);
    }

    void Open(string header, ShopLocationInfo info, bool isForSale)
    {
        Owner.SetActive(true);
        town.Alpha = 0;                 // covered by the backdrop
        ShowSet(Text(header), isForSale);
        ShowLocation(info);
        Top.Instance.menuHeader.Populate(Back);
    }

    void ShowLocation(ShopLocationInfo info)
    {
        currentShopInfo = info;
        var location = LocationsHelper.GetLocationTypeForKey(info.key);
        string booster = PerkManager.GetKeyForPerkType(GameState.Current!.GetPerkTypeForLocation(location));
        // The booster's key with "a" behind it is a second text key, for its effect.
        ShowTexts(Text(info.key), Text(booster), Text(booster + "a"), $"{info.cost}");
        minCooldownLevel = currentCooldownLevel = Owned.GetLocationInfoByKey(info.key)?.cooldownLevel ?? 1;
        // On the highest step there is nothing to scroll to, so the buttons are hidden.
        ShowCooldownButtons(minCooldownLevel < Locations.CooldownLevels);
        SetupCooldown();
    }

    /// <summary>
    /// Words the cool-down line for the previewed step. At step 3 the level is 5 * (3 - 1) = 10. On
    /// an owned venue's own step the label says that it is the current one, and for the first venue
    /// at step 1 the time gives way to the level that unlocks the effect.
    /// </summary>
    void SetupCooldown()
    {
        string time = Locations.GetStringForTimespan(Locations.GetCooldown(currentShopInfo.key, currentCooldownLevel));
        string label = "#cooldownAtLevel";
        int level = currentCooldownLevel == 1 ? 1 : effectLevel * (currentCooldownLevel - 1);
        bool isLocked = false;
        if (Owned.DoesLocationExist(currentShopInfo.key) && currentCooldownLevel == minCooldownLevel)
        {
            isLocked = currentShopInfo.key == Venue.FirstKey && currentCooldownLevel == 1;
            label = isLocked ? "#effectLocked" : "#cooldownAtCurrentLevel";
            if (isLocked) time = GameText.Fill("#unlocksAtLevel", ("level", effectLevel));
        }
        ShowCooldown(GameText.Fill(label, ("level", level)), time, isLocked);
    }

    void ScrollLocation(int change)
    {
        int count = shopLocationInfoList.Count;
        if (count == 0) return;
        // Adding count keeps the left operand of % from going negative: from index 0 of 3, a step
        // left gives (0 - 1 + 3) % 3 = 2.
        currentShopIndex = (currentShopIndex + change + count) % count;
        Turn(change);
        ShowLocation(shopLocationInfoList[currentShopIndex]);
    }

    public void ScrollLocationLeft() => ScrollLocation(-1);
    public void ScrollLocationRight() => ScrollLocation(1);

    void ScrollCooldown(int change)
    {
        // Wraps within the steps still reachable. With 5 steps in all and a minimum of 3 there are
        // 3 of them, and a step left from 3 gives 3 + (0 - 1 + 3) % 3 = 5.
        int levels = Locations.CooldownLevels - minCooldownLevel + 1;
        currentCooldownLevel = minCooldownLevel + (currentCooldownLevel - minCooldownLevel + change + levels) % levels;
        SetupCooldown();
    }

    public void ScrollCooldownLeft() => ScrollCooldown(-1);
    public void ScrollCooldownRight() => ScrollCooldown(1);

    public void BuildLocation()
    {
        var (key, cost) = currentShopInfo;
        // Ownership is tested first, so that no payment is attempted for a venue the player has. A
        // failed payment leaves the view open.
        if (Owned.DoesLocationExist(key) || !Top.Instance.TryToMakePearlsPurchase(key, cost)) return;
        onLocationPurchased?.Invoke(key);
        Analytics.Send("Location Purchased", ("location", Text(key)), ("level", GameState.Current!.player.GetLevel()));
        Leave();
    }

    public void Back()
    {
        Close();
        onCancel?.Invoke();
    }

    void Close()
    {
        // Undoes what Open did to the town. Without it the town would stay transparent after the
        // view has gone.
        town.Alpha = 1;
        Owner.SetActive(false);
    }
}
