namespace Zelva.Rules;

/// <summary>Result of comparing two characters: how well they match, why, and who will be disappointed.</summary>
public sealed class HeartscopeReading
{
    public enum ScoringStatus { AllPositive, NoPositives, Mixed }

    /// <summary>Number of reasons shown for and against the couple.</summary>
    public const int TopicsOfEachKind = 3;

    const int leastDifferenceForStamp = 50;

    readonly CharacterScoring scoring = new();
    readonly BetterList<InfoCategoryScoreInfo> topics = [];

    /// <summary>From -100 to 100.</summary>
    public float totalScore { get; }

    /// <summary>How well the date suits each of them, on the same scale.</summary>
    public float leftCharacterScore { get; }
    public float rightCharacterScore { get; }

    /// <summary>Text keys of the verdict, and of the stamp for some bad matches.</summary>
    public string VerdictKey { get; }
    public string? StampKey { get; private set; }

    /// <summary>The stamp is on the one who thinks less of the other.</summary>
    public bool IsStampLeft { get; private set; }

    public IReadOnlyList<InfoCategoryScoreInfo> GoodTopics { get; }
    public IReadOnlyList<InfoCategoryScoreInfo> BadTopics { get; }

    public bool IsGood => totalScore >= 0;

    public (string Left, string Right) Faces => totalScore >= 30 ? ("ecstatic player", "ecstatic player")
        : IsGood ? ("default player", "default player")
        : StampKey is null ? ("sad player", "sad player")
        : IsStampLeft ? ("incredulous", "sad") : ("disappointed", "irritated");

    public HeartscopeReading(Character left, Character right)
    {
        totalScore = new CharactersCompatibility().GetCompatibilityPercent(left, right, out float leftSum, out float rightSum);
        (leftCharacterScore, rightCharacterScore) = (Percent(leftSum), Percent(rightSum));

        var (looksLeft, looksRight) = (Appearance(left, right), Appearance(right, left));
        var (interestsLeft, interestsRight) = (Interests(left, right, false), Interests(right, left, true));
        var personality = Personality(left, right);
        GuiltyPleasure(left, right);
        GuiltyPleasure(right, left);
        BadHabit(left, right);
        BadHabit(right, left);
        if (left.Personality.horoscopeBelief && right.Personality.horoscopeBelief)
            Add(CharacterInfoCategory.Horoscope, scoring.ScoreHoroscope(left, right), left, right);

        ToolBox.Shuffle(topics);
        GoodTopics = Choose(2, 1);
        BadTopics = Choose(-2, -1);
        var (looks, interests) = (Both(looksLeft.Status, looksRight.Status), Both(interestsLeft.Status, interestsRight.Status));
        VerdictKey = SpecialVerdict(personality, looks, interests) ?? GeneralVerdict(totalScore);
        if (!IsGood && !Stamp("appearance", looksLeft.Percent, looksRight.Percent))
            Stamp("interests", interestsLeft.Percent, interestsRight.Percent);

        static float Percent(float sum) => Math.Clamp(sum / CharactersCompatibility.MaxMatchPointsPerCharacter * 100, -100, 100);
    }

    #region Scoring

    void Add(CharacterInfoCategory category, int score, Character judge, Character subject) => topics.Add(new(category, score, judge, subject));

    static ScoringStatus StatusOf(params ReadOnlySpan<int> scores)
    {
        var (all, none) = (true, true);
        foreach (int score in scores) (all, none) = (all && score > 0, none && score < 0);
        return all ? ScoringStatus.AllPositive : none ? ScoringStatus.NoPositives : ScoringStatus.Mixed;
    }

    static ScoringStatus Both(ScoringStatus one, ScoringStatus other) => one == other ? one : ScoringStatus.Mixed;

    (ScoringStatus Status, float Percent) Appearance(Character judge, Character subject)
    {
        var (hair, clothes, face) = (scoring.ScoreHairstyle(judge, subject), scoring.ScoreClothes(judge, subject), scoring.ScoreFace(judge, subject));
        Add(CharacterInfoCategory.Hairstyle, hair, judge, subject);
        Add(CharacterInfoCategory.Clothes, clothes, judge, subject);
        Add(CharacterInfoCategory.Facial, face, judge, subject);
        return (StatusOf(hair, clothes, face), (hair + clothes + face + 6) / 12f * 100);
    }

    /// <param name="skipShared">Leaves out shared interests, which the other side has listed.</param>
    (ScoringStatus Status, float Percent) Interests(Character judge, Character subject, bool skipShared)
    {
        var (first, second) = (scoring.ScoreInterest(judge, subject, 0), scoring.ScoreInterest(judge, subject, 1));
        var status = StatusOf(first, second);
        Tell(CharacterInfoCategory.Interest1, first, subject.Personality.hobbies[0]);
        Tell(CharacterInfoCategory.Interest2, second, subject.Personality.hobbies[1]);
        return (status, (first + second + 4) * .125f * 100);

        void Tell(CharacterInfoCategory category, int score, string interest)
        {
            if (skipShared && judge.Personality.hobbies.Contains(interest)) return;
            // One dislike among two is mild.
            Add(category, status == ScoringStatus.Mixed ? Math.Clamp(score, -1, 2) : score, judge, subject);
        }
    }

    ScoringStatus Personality(Character left, Character right)
    {
        Span<int> scores = stackalloc int[5];
        for (int trait = 0; trait < scores.Length; trait++)
        {
            var (one, other) = (scoring.ScorePersonality(left, right, trait), scoring.ScorePersonality(right, left, trait));
            scores[trait] = one <= 0 ? Math.Min(one, other) : Math.Max(one, other);
            Add(CharacterInfoCategory.PersonalityActiveRelaxed + trait, scores[trait], right, left);
        }
        return StatusOf(scores);
    }

    void GuiltyPleasure(Character judge, Character subject) =>
        Add(CharacterInfoCategory.GuiltyPleasure1, Math.Clamp(scoring.ScoreGuiltyPleasure(judge, subject, 0), -1, 2), judge, subject);

    void BadHabit(Character judge, Character subject)
    {
        int score = scoring.ScoreBadHabit(judge, subject);
        if (score < -1) Add(CharacterInfoCategory.BadHabit, score, judge, subject);
    }

    #endregion

    #region Topics and texts

    /// <summary>The strong opinions; mild ones only fill up the list.</summary>
    List<InfoCategoryScoreInfo> Choose(int strong, int mild)
    {
        List<InfoCategoryScoreInfo> chosen = [.. topics.Where(topic => topic.score == strong)];
        if (chosen.Count < TopicsOfEachKind) chosen.AddRange(topics.Where(topic => topic.score == mild).Take(TopicsOfEachKind - chosen.Count));
        return chosen;
    }

    static SpreadsheetTable Table(string name) => SpreadsheetDatabase.Instance.GetTable("love_o_tron_comparison_" + name);
    static int Number(SpreadsheetTable table, int row, int column) => ToolBox.StringToInt(table.GetCell(row, column), 0);

    /// <summary>Rows go from the best match to the worst.</summary>
    public static string GeneralVerdict(float total)
    {
        var table = Table("general");
        for (int row = 1; row < table.Length; row++)
            if (Number(table, row, 1) < total) return table.GetCell(row, 0);
        return table.GetCell(1, 0);
    }

    static string? SpecialVerdict(ScoringStatus personality, ScoringStatus looks, ScoringStatus interests)
    {
        const ScoringStatus all = ScoringStatus.AllPositive, none = ScoringStatus.NoPositives;
        string? only = (personality, looks, interests) switch
        {
            (none, all, none) => "appearance-only",
            (none, none, all) => "interests-only",
            (all, none, none) => "personality-only",
            _ => null,
        };
        var table = Table("special");
        int row = only is null ? -1 : Array.FindIndex(table.arrayData, 1, cells => cells[1] == only);
        return row < 0 ? null : table.GetCell(row, 0);
    }

    bool Stamp(string criterion, float left, float right)
    {
        float difference = Math.Abs(left - right);
        var table = Table("special");
        int row = difference < leastDifferenceForStamp ? -1
            : Array.FindIndex(table.arrayData, 1, cells => cells[1] == criterion && difference >= ToolBox.StringToInt(cells[2], 0));
        if (row < 0) return false;
        (StampKey, IsStampLeft) = (table.GetCell(row, 0), left < right);
        return true;
    }

    #endregion
}
