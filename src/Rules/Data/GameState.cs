namespace Zelva.Rules;

/// <summary>All saved data of a game. One is current; loading replaces it as a whole. It is saved by field names, which must never change.</summary>
[ProcessedBy(typeof(GameStateProcessor))]
public sealed partial class GameState
{
    public static GameState? Current => GameContext.Current.Find<GameState>();
    public static void Set(GameState? gameState) => GameContext.Current.Set(gameState);

    public Player player = null!;
    public Progression progression = new();
    public Stats stats = new();
    public Missions missions = new();
    public HighscoreList highscoreList = new();
    public Perks perks = new();
    public Tutorial tutorial = new();
    public Online online = new();
    public RondivoLocation location;
    public Locations locations = new();

    /// <summary>The venue's gift for the next date. Not saved.</summary>
    [NotSaved] public LocationEffectData? locationEffectData;

    public AdRewardHistory adHistory = new();
    public BetterList<Character> createdCharacters = new();
    public int createdCharactersCount;
    public BetterList<LobbyCharacterInfo> recentMainQueueList = new();
    public BetterList<Character> mainLobbyQueue = new();
    public BetterList<RecentPerson> recentPeople = new();
    public DateTime nextMainLobbyClientDateTime;
    public BetterList<PearlRewardInfo> pearlRewardInfoList = new();
    public DateTime lastUpdatedCurrencyAnalytics;

    public void UpdateXP(int amount)
    {
        int previousLevel = player.GetLevel();
        player.UpdateXP(amount);
        UpdateUnlocks(previousLevel, player.GetLevel());
    }

    /// <summary>Grants the unlocks of all levels after the previous one.</summary>
    public void UpdateUnlocks(int previousLevel, int newLevel) => progression.UpdateUnlocks(this, previousLevel, newLevel);

    /// <summary>The booster that a venue gives to the dates there.</summary>
    public PerkType GetPerkTypeForLocation(RondivoLocation location) =>
        PerkManager.GetPerkTypeForKey(
            SpreadsheetDatabase.Instance.GetTable("locations").GetValue(LocationsHelper.GetKeyForLocationType(location), "booster"));

    public int GetPearlsEarntInLastHour(DateTime now)
    {
        int pearls = 0;
        for (int i = 0; i < pearlRewardInfoList.size; i++)
            if ((now - pearlRewardInfoList[i].timeAwarded).TotalHours < 1) pearls += pearlRewardInfoList[i].amount;
        return pearls;
    }

    public void RemoveOldPearlRewards(DateTime now)
    {
        for (int i = pearlRewardInfoList.size - 1; i >= 0; i--)
            if ((now - pearlRewardInfoList[i].timeAwarded).TotalHours > 1) pearlRewardInfoList.RemoveAt(i);
    }
}
