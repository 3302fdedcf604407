namespace Zelva.Rules;

/// <summary>Reward amounts from the table.</summary>
public static partial class RewardHelper
{
    /// <summary>0 for an unknown key.</summary>
    public static uint GetRewardFromTable(string key)
    {
        if (uint.TryParse(SpreadsheetDatabase.Instance.GetTable("coin_rewards").GetValue(key, "Value"), out uint value)) return value;
        Log.Warning($"Reward does not exist or is in the wrong format for {key:public}");
        return 0;
    }
}
