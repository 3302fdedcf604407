namespace Zelva.Game;

/// <summary>
/// What the people of one evening look like. Whoever is to please a client wears what the client's outer type likes, and that
/// may be a handful of haircuts and beards: left to chance, five mohawks come in a row.
/// </summary>
sealed class LooksTonight
{
    const int attempts = 12, fresh = 5;

    static readonly CharacterInfoCategory[] changeable = [CharacterInfoCategory.Hairstyle, CharacterInfoCategory.Facial, CharacterInfoCategory.Clothes];

    readonly CharacterScoring scoring = new();
    readonly List<FigureLook> seen = [];

    public void Remember(Character person) => seen.Add(new(person));

    /// <summary>Draws hair, face and clothes a few times more and keeps the least familiar. The client thinks of each what they thought before.</summary>
    public void SetApart(Character candidate, Character client)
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

    /// <summary>One twin is worse than a dozen people with something in common, and who has just left is remembered best.</summary>
    long Familiarity(Character person)
    {
        var own = new FigureLook(person);
        long sum = 0;
        for (int i = 0; i < seen.Count; i++) sum += ((1L << 3 * Likeness.Between(own, seen[i])) - 1) * (seen.Count - i <= fresh ? 4 : 1);
        return sum;
    }
}
