namespace Zelva.Game.Tests;

/// <summary>The dialogue of the client of the day has all its openings, series and objects.</summary>
sealed class ClientOfTheDayContentCheck : IContentCheck
{
    static readonly string[] kinds = ["randomLuckyItem", "randomPet", "randomTransport", "randomLocation", "randomExcuse", "randomAnimal"];

    public void Check(ContentReport content)
    {
        var found = new Dictionary<string, int>();
        string series = "";
        char next = 'a';
        foreach (var line in content.Rows("client_of_the_day_intro", "criteria", "character", "animation"))
        {
            line.HasText();
            line.OneOf("character", "client", "zelva");
            string criteria = line[1];
            if (criteria == "" && char.IsDigit(line.Key[^1])) (series, next, criteria) = (line.Key, 'a', "series");
            else if (criteria == "" && line.Key != series + next++) line.Add($"not the next line of {series}");
            found[criteria] = found.GetValueOrDefault(criteria) + 1;
        }
        foreach (string needed in new[] { "pre line 1", "pre line 2", "replay", "series" })
            if (!found.ContainsKey(needed)) content.Add($"client_of_the_day_intro: no '{needed}'");

        foreach (var row in content.Rows("client_of_the_day_random_objects", kinds))
            foreach (string kind in kinds)
                if (row[kind] == "") row.Add($"no {kind}: the rows below it are never drawn");
    }
}
