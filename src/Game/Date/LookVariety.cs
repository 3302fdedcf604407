namespace Zelva.Game;

/// <summary>
/// Varies the looks of one date's candidates. Good matches wear what the client's type likes, which may be only a handful of
/// haircuts and beards: by chance alone, five mohawks in a row would come.
/// </summary>
sealed class LookVariety
{
    const int attempts = 12, fresh = 5;

    static readonly CharacterInfoCategory[] changeable = [CharacterInfoCategory.Hairstyle, CharacterInfoCategory.Facial, CharacterInfoCategory.Clothes];

    readonly CharacterScoring scoring = new();
    readonly List<FigureLook> seen = [];

    public void Remember(Character person) => seen.Add(new(person));

    /// <summary>Redraws hair, face and clothes a few times and keeps the least familiar ones. The client's opinion of each stays the same.</summary>
    public void MakeDistinct(Character candidate, Character client)
    {
        foreach (var part in changeable)
        {
            int opinion = scoring.ScoreInfoCategory(client, candidate, part);
            long least = Familiarity(candidate);
            var best = candidate.Appearance.Copy();
            for (int attempt = 0; attempt < attempts && least > 0; attempt++)
            {
                if (CreateCharacters.AdjustCharacterInfoCategoryForJudge(client, candidate, part, opinion) != opinion) continue;
                long familiarity = Familiarity(candidate);
                if (familiarity < least) (least, best) = (familiarity, candidate.Appearance.Copy());
            }
            candidate.Appearances.AddAppearance(candidate.Appearances.CurrentName, best);
        }
        Remember(candidate);
    }

    /// <summary>Similarity to those seen before. A near twin outweighs many slight likenesses; the latest count more.</summary>
    long Familiarity(Character person)
    {
        var own = new FigureLook(person);
        long sum = 0;
        for (int i = 0; i < seen.Count; i++) sum += ((1L << 3 * LookSimilarity.Between(own, seen[i])) - 1) * (seen.Count - i <= fresh ? 4 : 1);
        return sum;
    }
}
