namespace Zelva.Rules;

/// <summary>The player's profile: name, avatar, level, money and tokens. Saved by its field names.</summary>
public sealed class Player
{
    public const int MAX_LEVEL = 100, MAX_STARS = 30, MAX_XP_PER_LEVEL = 900, MAX_STAR_BAR_STARS = 10;

    public Character? avatar;
    public string? customFirstName;
    public string? customLastName;

    /// <summary>Level of this run, 1 to 100, with the progress to the next as its fraction.</summary>
    public double levelAndProgress = 1;

    /// <summary>Only used by old saves, whose level had no fraction.</summary>
    public int xpTotal;

    /// <summary>Number of completed runs through all levels.</summary>
    public int prestigeCount;

    public DateTime createdDateTime;
    public int ratedGameStatus;
    public uint coins;
    public uint stars;
    public uint pearls;
    public uint starBarStars;
    public uint spinTokens;
    public uint premiumTokens;
    public DateTime lastSpinTokenUsed;
    public DateTime lastPremiumTokenUsed;
    public DateTime starBarResetDate;

    /// <summary>Whether the avatar is finished; a placeholder has no interests yet.</summary>
    public bool HasMadeAvatar() => avatar is not null && !string.IsNullOrEmpty(avatar.Personality.hobbies[0]);

    public string GetDisplayName() => customFirstName + " " + customLastName;

    #region Levels

    /// <summary>The level of this run.</summary>
    public int GetDisplayLevel() => (int)levelAndProgress;

    /// <summary>The level counted over all runs.</summary>
    public int GetLevel() => GetDisplayLevel() + MAX_LEVEL * prestigeCount;

    /// <summary>XP at which a level of this run begins. The first run follows the table; in later ones each level costs the same.</summary>
    public int GetLevelXP(int level)
    {
        if (prestigeCount == 0 && level <= MAX_LEVEL) return TableXP(level);
        int step = level % MAX_LEVEL;
        return (step == 0 ? MAX_LEVEL - 1 : step - 1) * MAX_XP_PER_LEVEL;
    }

    /// <summary>The XP of this run.</summary>
    public int GetXPTotal() => (int)ExactXP();

    /// <summary>Adds XP. True if the player has gained a level; level 100 is the last.</summary>
    public bool UpdateXP(int amount)
    {
        int oldLevel = GetDisplayLevel(), level = oldLevel;
        double xp = ExactXP() + amount;

        while (level < MAX_LEVEL && xp >= GetLevelXP(level + 1)) level++;

        int start = GetLevelXP(level), end = GetLevelXP(level + 1);
        levelAndProgress = end >= 1 ? level + (xp - start) / (end - start) : level;
        return level > oldLevel;
    }

    public int GetCurrentLevelFromXP(int xpTotal, bool includePrestige)
    {
        for (int level = 1; level < MAX_LEVEL; level++)
            if (GetLevelXP(level) <= xpTotal && xpTotal < GetLevelXP(level + 1))
                return includePrestige ? prestigeCount * MAX_LEVEL + level : level;
        return MAX_LEVEL;
    }

    /// <summary>Prestige: restarts the levels, keeps all possessions.</summary>
    public void GameCompleted()
    {
        levelAndProgress = 1;
        xpTotal = 0;
        prestigeCount++;
    }

    static int TableXP(int level) =>
        int.Parse(SpreadsheetDatabase.Instance.GetTable("level_progression").GetCell(level, 1));

    /// <summary>XP from the level's fraction, with rounding errors removed.</summary>
    double ExactXP()
    {
        int level = GetDisplayLevel(), start = GetLevelXP(level);
        double xp = start + (levelAndProgress - level) * (GetLevelXP(level + 1) - start);
        double whole = Math.Round(xp);
        return Math.Abs(xp - whole) < 0.000001 ? whole : xp;
    }

    #endregion

    #region Money and tokens

    public bool HasEnoughCoins(uint amount) => coins >= amount;
    public void RemoveCoins(uint amount) => coins -= Math.Min(coins, amount);
    public void AddCoins(uint amount) => Add(ref coins, amount);
    public void AddCoins(int amount) => Add(ref coins, amount, "coins to the player coins total");

    public bool HasEnoughPearls(uint amount) => pearls >= amount;
    public void RemovePearls(uint amount) => pearls -= Math.Min(pearls, amount);
    public void AddPearls(uint amount) => Add(ref pearls, amount);
    public void AddPearls(int amount) => Add(ref pearls, amount, "pearls to the player pearl total");

    public void AddStars(uint amount) => Add(ref stars, amount, MAX_STARS);
    public void AddStarBarStars(uint amount) => Add(ref starBarStars, amount, MAX_STAR_BAR_STARS);

    public void RemoveSpinToken(DateTime dateTime)
    {
        lastSpinTokenUsed = dateTime;
        if (spinTokens > 0) spinTokens--;
    }

    public void AddSpinTokens(uint amount) => Add(ref spinTokens, amount);
    public void AddSpinTokens(int amount) => Add(ref spinTokens, amount, "spin tokens to the player spin tokens total");

    public void RemovePremiumToken(DateTime dateTime)
    {
        lastPremiumTokenUsed = dateTime;
        if (premiumTokens > 0) premiumTokens--;
    }

    public void AddPremiumTokens(uint amount) => Add(ref premiumTokens, amount);
    public void AddPremiumTokens(int amount) => Add(ref premiumTokens, amount, "premium tokens to the player premium tokens total");

    /// <summary>Empties the star bar on the first call of a new day.</summary>
    public void CheckIfStarBarShouldReset(DateTime today)
    {
        if (today.Date < starBarResetDate.Date) starBarResetDate = today.Date;      // a clock was set back: the next day counts again
        if (today.Date == starBarResetDate.Date) return;
        starBarStars = 0;
        starBarResetDate = today.Date;
    }

    static void Add(ref uint total, int amount, string what)
    {
        if (amount < 0) Log.Error($"Attempting to add a negative amount of {what}");
        else Add(ref total, (uint)amount);
    }

    static void Add(ref uint total, uint amount, uint most = uint.MaxValue) => total = (uint)Math.Min((ulong)total + amount, most);

    #endregion
}
