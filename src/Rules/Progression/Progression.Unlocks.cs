namespace Zelva.Rules;

/// <summary>Unlocks of new levels.</summary>
public sealed partial class Progression
{
    /// <summary>Table text that unlocks the five personality boosters and the second booster slot.</summary>
    public const string PersonalityBoosters = "personality boosters";

    static readonly (string Start, UnlockType Type)[] unlockTexts =
    [
        ("#booster", UnlockType.Booster),
        ("booster pack", UnlockType.BoosterPack),
        ("clothing", UnlockType.ClothingTier),
        ("location", UnlockType.MapPlot),
        (PersonalityBoosters, UnlockType.Booster),
        ("prestige", UnlockType.Prestige),
    ];

    /// <summary>At most one. Levels with an unlock give no currency.</summary>
    public BetterList<UnlockInfo> GetUnlocksForLevel(int level)
    {
        var unlocks = new BetterList<UnlockInfo>();
        if (level > Player.MAX_LEVEL)
        {
            SetupUnlockForPrestigeLevel(unlocks, level);
            return unlocks;
        }

        var table = SpreadsheetDatabase.Instance.GetTable("level_progression");
        string text = table.GetCell(level, 5);
        if (text != "")
        {
            var type = Array.Find(unlockTexts, known => text.StartsWith(known.Start, StringComparison.Ordinal)).Type;
            if (type != UnlockType.Unknown) unlocks.Add(new(type, type is UnlockType.Booster or UnlockType.ClothingTier ? text : ""));
            return unlocks;
        }

        foreach (var (column, type) in new[] { (2, UnlockType.Coins), (3, UnlockType.Pearls), (4, UnlockType.SpinTokens) })
        {
            if (table.GetCell(level, column) is not { Length: > 0 } amount) continue;
            unlocks.Add(new(type, "", ToolBox.StringToInt(amount, 0)));
            break;
        }
        return unlocks;
    }

    /// <summary>After level 100 the unlocks repeat every ten levels; every hundredth is a prestige.</summary>
    public static void SetupUnlockForPrestigeLevel(BetterList<UnlockInfo> unlockList, int level) =>
        unlockList.Add(level % 100 == 0 ? new(UnlockType.Prestige, "") : (level % 10) switch
        {
            0 => new(UnlockType.Pearls, "", 7),
            1 or 5 or 7 => new(UnlockType.Coins, "", 500),
            3 => new(UnlockType.SpinTokens, "", 2),
            9 => new(UnlockType.SpinTokens, "", 3),
            _ => new(UnlockType.BoosterPack, ""),
        });

    /// <summary>Grants the unlocks of all levels after the previous one, and opens systems that are due.</summary>
    public void UpdateUnlocks(GameState gameState, int previousLevel, int newLevel)
    {
        for (int level = previousLevel + 1; level <= newLevel; level++)
            foreach (var unlock in GetUnlocksForLevel(level)) Grant(gameState, unlock, level);

        OpenSystem(ProgressionSystem.Boosters, unlockedBoosters.Count > 0);
        OpenSystem(ProgressionSystem.Locations, mapPlotsUnlocked >= 2);
        OpenSystem(ProgressionSystem.TypeReveal, newLevel >= 4);
        // Only if Online is locked: the main menu unlocks the client of the day for older saves.
        if (!IsSystemUnlocked(ProgressionSystem.Online)) OpenSystem(ProgressionSystem.Online | ProgressionSystem.ClientOfTheDay, newLevel >= 6);
        if (newLevel >= 7 && !IsSystemUnlocked(ProgressionSystem.Lobby))
        {
            UnlockSystem(ProgressionSystem.Lobby);
            gameState.CheckForNewQueueClients();
        }
        OpenSystem(ProgressionSystem.Missions, newLevel >= 8);
        OpenSystem(ProgressionSystem.Heartscope, newLevel >= 11);
        OpenSystem(ProgressionSystem.Festivals, newLevel >= 12);
    }

    /// <summary>Grants boosters, plots and clothes that a release has put on levels after the player had passed them. Can be repeated.</summary>
    public void CatchUp(GameState gameState)
    {
        int passed = gameState.player.prestigeCount > 0 ? Player.MAX_LEVEL : Math.Min(gameState.player.GetDisplayLevel(), Player.MAX_LEVEL), plots = 1;
        for (int level = 1; level <= passed; level++)
            foreach (var unlock in GetUnlocksForLevel(level))
            {
                bool isMissing = unlock.type switch
                {
                    UnlockType.Booster when unlock.unlock == PersonalityBoosters => !unlockedSecondBoosterSlot,
                    UnlockType.Booster => !unlockedBoosters.Contains(unlock.unlock),
                    UnlockType.MapPlot => ++plots > mapPlotsUnlocked,
                    UnlockType.ClothingTier => true,           // grants only what is new
                    _ => false,
                };
                if (isMissing) Grant(gameState, unlock, level);
            }
    }

    void OpenSystem(ProgressionSystem system, bool due)
    {
        if (due) UnlockSystem(system);
    }

    void Grant(GameState gameState, UnlockInfo unlock, int level)
    {
        switch (unlock.type)
        {
            case UnlockType.Coins or UnlockType.Pearls or UnlockType.SpinTokens: Rewards.Grant(gameState, unlock.Reward!.Value); break;
            case UnlockType.Booster when unlock.unlock == PersonalityBoosters:
                for (var type = PerkType.RevealActivity; type <= PerkType.RevealRomance; type++)
                    AddUnlockedBooster(gameState, PerkManager.GetKeyForPerkType(type));
                unlockedSecondBoosterSlot = true;
                break;
            case UnlockType.Booster: AddUnlockedBooster(gameState, unlock.unlock); break;
            case UnlockType.MapPlot:
                mapPlotsUnlocked++;
                notifications.zelvaTowersExpanded = true;
                break;
            case UnlockType.Prestige: gameState.player.GameCompleted(); break;
            case UnlockType.BoosterPack: GrantBoosterPack(gameState, level); break;
            case UnlockType.ClothingTier: AddUnlockedClothingItems(gameState, unlock); break;
        }
    }

    public void AddUnlockedBooster(GameState gameState, string key)
    {
        unlockedBoosters.Add(key);
        Rewards.Grant(gameState, new Reward(RewardKind.Booster, 1, key));
    }
}
