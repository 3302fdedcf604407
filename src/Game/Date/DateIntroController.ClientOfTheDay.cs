namespace Zelva.Game;

// Dialogue of the host and the client of the day, before the date.
partial class DateIntroController
{
    IEnumerator<Wait?> PlayClientOfTheDay()
    {
        if (Top.Instance.onlineManager.clientOfTheDay is not { } today) yield break;
        string town = "";
        if (today.canReplay) today.introTextArray = [DrawReplayLine()];
        else
        {
            town = TownOf(today);
            if (today.introTextArray is not { Length: > 0 } || Language.Current != Language.English) today.MakeIntroTextFromSeed();
        }

        foreach (var line in today.introTextArray!)
        {
            string words = line.text.Replace("@townName", town);
            if (line.IsClient)
            {
                string habit = GameText.GetStringOrNull(clientCharacter.personality?.badHabit) ?? GameText.GetString("#unknownBadHabit");
                string text = Zelva.ReplaceBasicSymbols(words).Replace("@clientBadHabit", habit);
                yield return Wait.For(Say(text, line.animation != "" ? line.animation : "agreeing01_player_speech"));
            }
            else
            {
                bool over = false;
                Zelva.ShowMessage(words, ZelvaMessageUI.MakeDefault(), () => over = true);
                Zelva.SetCompleteCallbackToFireWhenHidden();
                yield return Wait.Until(() => over);
            }
        }
    }

    /// <summary>Picks a short line for a repeated date.</summary>
    static OnlineClientOfTheDayInfo.TextDefinition DrawReplayLine()
    {
        var table = SpreadsheetDatabase.Instance.GetTable("client_of_the_day_intro");
        string[][] rows = [.. table.arrayData.Skip(1).Where(row => row.Length > 2 && row[1] == "replay")];
        string[] row = rows[GameContext.Current.Flair.Range(0, rows.Length)];
        return new() { characterId = row[2], text = GameText.GetString(row[0]) };
    }

    /// <summary>Same town for all players: seeded by the day, or else by the client's name.</summary>
    static string TownOf(OnlineClientOfTheDayInfo today)
    {
        string name = today.character?.firstName ?? "";
        int seed = today.seed != 0 ? today.seed : name.Aggregate(17, static (hash, letter) => unchecked(hash * 31 + letter));
        using var loan = GameContext.Current.Random.BeginScope(seed);
        return TownNameGenerator.GenerateTownName();
    }
}
