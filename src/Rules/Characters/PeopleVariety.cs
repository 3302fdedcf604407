namespace Zelva.Rules;

/// <summary>
/// Varies looks and first names, within an evening and from one to the next. Good matches wear what the client's type likes, which
/// may be only a handful of haircuts and beards: by chance alone, five mohawks in a row would come.
/// </summary>
public sealed class PeopleVariety(GameState state)
{
    const int attempts = 12, nameAttempts = 50, fresh = 5;

    static readonly CharacterInfoCategory[] changeable = [CharacterInfoCategory.Hairstyle, CharacterInfoCategory.Facial, CharacterInfoCategory.Clothes];

    readonly CharacterScoring scoring = new();

    /// <summary>People of the last evenings, and clients in the lobby.</summary>
    readonly RecentPerson[] earlier = [.. state.recentPeople, .. state.mainLobbyQueue.Select(client => new RecentPerson(client))];

    /// <summary>Looks of this evening.</summary>
    readonly List<FigureLook> seen = [];

    public void Remember(Character person)
    {
        seen.Add(new(person));
        state.recentPeople.Add(new(person));
        while (state.recentPeople.size > RecentPerson.Remembered) state.recentPeople.RemoveAt(0);
    }

    /// <summary>
    /// Redraws hair, face and clothes a few times and keeps the least familiar ones. The judge's opinion of each stays the same. Also
    /// changes a first name that was heard lately.
    /// </summary>
    public void MakeDistinct(Character person, Character judge)
    {
        foreach (var part in changeable)
        {
            int opinion = scoring.ScoreInfoCategory(judge, person, part);
            long least = Familiarity(person);
            var best = person.Appearance.Copy();
            for (int attempt = 0; attempt < attempts && least > 0; attempt++)
            {
                if (CreateCharacters.AdjustCharacterInfoCategoryForJudge(judge, person, part, opinion) != opinion) continue;
                long familiarity = Familiarity(person);
                if (familiarity < least) (least, best) = (familiarity, person.Appearance.Copy());
            }
            person.Appearances.AddAppearance(person.Appearances.CurrentName, best);
        }
        for (int attempt = 0; attempt < nameAttempts && IsTaken(person.firstName); attempt++) person.MakeName();
    }

    /// <summary>Namesakes would make letters and choices confusing.</summary>
    bool IsTaken(string firstName) =>
        state.recentPeople.Any(other => other.firstName == firstName)
        || state.mainLobbyQueue.Any(client => client.firstName == firstName);

    /// <summary>
    /// Similarity to those seen before. A near twin outweighs many slight likenesses; the latest count more. Of earlier evenings only
    /// near twins count: if every hat did, soon nobody would wear one.
    /// </summary>
    long Familiarity(Character person)
    {
        var own = new FigureLook(person);
        long sum = earlier.Select(other => LookSimilarity.BetweenHeads(own, other.Head)).Where(alike => alike >= LookSimilarity.TooSimilar).Sum(Weight);
        for (int i = 0; i < seen.Count; i++) sum += Weight(LookSimilarity.Between(own, seen[i])) * (seen.Count - i <= fresh ? 4 : 1);
        return sum;
    }

    static long Weight(int similarity) => (1L << 3 * similarity) - 1;
}
