namespace Zelva.Rules;

partial class Progression
{
    const int boostersInPack = 3;

    [NotSaved] readonly Dictionary<int, BetterList<string>> boosterPacks = [];

    /// <summary>The keys of the boosters that came with a level, for the screen that shows them.</summary>
    public BetterList<string> GetBoosterPack(int level) => boosterPacks.GetValueOrDefault(level) ?? [];

    void GrantBoosterPack(GameState gameState, int level)
    {
        var pack = boosterPacks[level] = PerkManager.DrawBoosters(boostersInPack);
        Rewards.Grant(gameState, pack.Select(key => new Reward(RewardKind.Booster, 1, key)));
    }
}
