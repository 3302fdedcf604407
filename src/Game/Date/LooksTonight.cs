namespace Zelva.Game;

/// <summary>
/// What the people of one evening look like. Whoever is to please a client wears what the client's outer type likes, and that
/// may be two haircuts and two beards: left to chance, five mohawks come in a row.
/// </summary>
sealed class LooksTonight
{
    const int attempts = 12, memory = 20;

    static readonly CharacterInfoCategory[] changeable = [CharacterInfoCategory.Hairstyle, CharacterInfoCategory.Facial, CharacterInfoCategory.Clothes];

    readonly CharacterScoring scoring = new();
    readonly List<object?[]> seen = [];

    public void Remember(Character person)
    {
        if (seen.Count == memory) seen.RemoveAt(0);
        seen.Add(Glance(person));
    }

    /// <summary>Draws hair, face and clothes a few times more and keeps the least familiar. The client thinks of each what they thought before.</summary>
    public void SetApart(Character candidate, Character client)
    {
        foreach (var part in changeable)
        {
            int opinion = scoring.ScoreInfoCategory(client, candidate, part), least = Familiarity(candidate);
            var best = candidate.Appearance.Copy();
            for (int attempt = 0; attempt < attempts && least > 0; attempt++)
            {
                if (CreateCharacters.AdjustCharacterInfoCategoryForJudge(client, candidate, part, opinion) != opinion) continue;
                int familiarity = Familiarity(candidate);
                if (familiarity < least) (least, best) = (familiarity, candidate.Appearance.Copy());
            }
            candidate.Appearances.AddAppearance(candidate.Appearances.CurrentName, best);
        }
        Remember(candidate);
    }

    /// <summary>One person with two things in common is worse than two with one each.</summary>
    int Familiarity(Character person)
    {
        object?[] own = Glance(person);
        int sum = 0;
        foreach (object?[] other in seen)
        {
            int shared = own.Zip(other).Count(pair => pair.First is not null && pair.First.Equals(pair.Second));
            sum += shared * shared;
        }
        return sum;
    }

    /// <summary>By what one knows somebody across a room. The haircut counts twice.</summary>
    static object?[] Glance(Character person)
    {
        var look = new FigureLook(person);
        string? haircut = look.HairFront.Picture;
        return [haircut, haircut, person.Appearance.colour_hair, look.FacialHair.Picture, look.Glasses.Picture, look.Hat.Picture, look.Clothes.LastOrDefault().Picture];
    }
}
