namespace Zelva.Backend;

/// <summary>
/// Scores of simulated dates, from the percentage of right decisions and luck (0 to 1). The median is 11,000 points at 57 percent
/// and 190,000 at 80, so that an occasional player with two boosters ranks in the upper middle of the boards.
/// </summary>
static class Skill
{
    public static long Points(int judges, double luck)
    {
        double deviations = Math.Clamp(Math.Log((luck + 1e-3) / (1 - luck + 1e-3)) / 1.7, -2.3, 2.3);
        double spread = deviations > 0 ? 1 - (judges - 65) * .024 : 1.7 - (judges - 65) * .046;
        return (long)Math.Exp(9.35 + (judges - 57) * .122 + deviations * spread) / 200 * 200;
    }

    /// <summary>Of the chosen couple, in percent.</summary>
    public static long Compatibility(int judges, double luck) => 35 + (judges - 57) / 3 + (long)(luck * 45);

    public static long FestivalPoints(string challenge, double luck) => challenge switch
    {
        "stars" => (long)(luck * 4),
        "catsAndCoins" => 1 + (long)(luck * 8),
        "finalDecision" => 1 + (long)(luck * 7),
        _ => (long)(luck * 5),
    };
}
