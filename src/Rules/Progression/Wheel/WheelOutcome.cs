namespace Zelva.Rules;

/// <summary>Decides where a wheel will stop, before it has turned.</summary>
public static class WheelOutcome
{
    /// <summary>FNV-1a hash: a text gives the same seed on every machine.</summary>
    public static int SeedOf(string text)
    {
        uint hash = 2166136261;
        foreach (char letter in text) hash = unchecked((hash ^ letter) * 16777619);
        return unchecked((int)hash);
    }

    /// <param name="roll">From 0 to 99.</param>
    public static WheelOfFortuneSegmentType TierOf(int roll, bool isPremium) => (isPremium, roll) switch
    {
        (false, < 6) or (true, < 20) => WheelOfFortuneSegmentType.Jackpot,
        (false, < 20) or (true, < 90) => WheelOfFortuneSegmentType.Fabulous,
        _ => WheelOfFortuneSegmentType.Good,
    };

    /// <summary>Finds the next segment of the tier from a start index, with wrap-around. Without one, returns the start.</summary>
    public static int FindSegment(WheelOfFortuneSetupDefinition definition, WheelOfFortuneSegmentType tier, int start)
    {
        var prizes = definition.definitionList;
        for (int i = 0; i < prizes.Count; i++)
            if (prizes[(start + i) % prizes.Count].segmentType == tier) return (start + i) % prizes.Count;
        return start;
    }

    /// <summary>Initial speed that stops on a segment. The exact spot is random, and for high segments also the number of rounds.</summary>
    public static float SpeedTo(int segment)
    {
        int rounds = segment <= 5 || ToolBox.RandomBool() ? 2 : 1;
        return WheelMechanics.SpeedTo(segment, rounds, GameContext.Current.Random.Range(-7f, 20f));
    }
}
