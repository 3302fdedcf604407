namespace Zelva.People;

/// <summary>Prints clients and their matches as text, to check that they feel right.</summary>
static class Matches
{
    static readonly string[][] traits =
        [["active", "relaxed"], ["methodical", "carefree"], ["introvert", "extrovert"], ["traditional", "modern"], ["romantic", "spicy"]];

    public static void Print(int seed)
    {
        GameContext.Current.Random.Seed(seed);
        var scoring = new MatchScoring();
        for (int i = 0; i < 20; i++)
        {
            var client = CreateCharacters.CreateClient(-1);
            string secret = Interest(client.Personality.guiltyPleasures[0]);
            string good = GameText.GetString(client.Personality.goodHabit), bad = GameText.GetString(client.Personality.badHabit);
            Console.WriteLine($"\n=== {Describe(client)}\n    {(Sexuality)client.sexualityNumber}, secretly {secret}; {good}, but {bad}");
            // A quarter are made to match, the others not to.
            var candidates = Enumerable.Range(0, 40).Select(CreateCandidate)
                .OrderByDescending(candidate => scoring.JudgeCharacter(client, candidate)).ToList();
            foreach (var candidate in candidates.Take(3).Concat(candidates.TakeLast(3)))
                Console.WriteLine($"  {scoring.JudgeCharacter(client, candidate),3} {Describe(candidate)}\n      {Why(client, candidate)}");
            Character CreateCandidate(int number) => number % 4 == 0
                ? CreateCharacters.CreateGoodMatch(client, scoring)
                : CreateCharacters.CreateBadMatch(client, scoring);
        }
    }

    static string Interest(string key) => InterestOccupationHelper.GetActiveInterestString(key, true);

    static string Describe(Character person)
    {
        var own = person.Personality;
        var look = person.Appearance;
        string Item(AppearanceCategory category, string column = "name") => CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, person)
            .GetRowByIndex(look.GetAssetNumberForCategory(category))?.GetValueFromColumn(column) ?? "";
        string face = Item(person.genderNumber == 0 ? AppearanceCategory.FacialHair : AppearanceCategory.MakeUp);
        string colour = Item(AppearanceCategory.ColourClothesInner, "key");
        string job = InterestOccupationHelper.GetOccupationString(person.Occupation.occupationKey, true);
        string clothes = $"{colour} {Item(AppearanceCategory.InnerClothes)}, {Item(AppearanceCategory.OuterClothes)}";
        return $"{person.GetDisplayName()} ({(person.genderNumber == 0 ? "m" : "f")}, {(StereoType)person.outerTypeNumber}), "
            + $"{job}, likes {Interest(own.hobbies[0])} and {Interest(own.hobbies[1])}; "
            + string.Join(" ", Enumerable.Range(0, 5).Select(trait => traits[trait][own.GetTrait(trait) ? 0 : 1]))
            + $"; {Item(AppearanceCategory.Hairstyle)}, {face}, {clothes}, {Item(AppearanceCategory.HairAccessory)}";
    }

    static string Why(Character client, Character candidate) => string.Join("  ", MatchScoring.Categories.Select(category =>
        $"{category.ToString().Replace("Personality", "")} {new CharacterScoring().ScoreInfoCategory(client, candidate, category):+0;-0;0}"));
}
