/*
 * Reports a finished date to analytics, reading the game state without changing it. Send chooses
 * the path: a rehearsal gives one event, while a real date goes through SendDate, which sends its
 * details, its completion, the boosters used and, once, a milestone.
 */
namespace Zelva.Game;

/// <summary>Analytics events of a finished date.</summary>
static class DateAnalytics
{
    static readonly string[] rehearsals = ["First Tutorial Date", "Second Tutorial Date", "Third Tutorial Date"];

    /// <summary>Call it before the date is settled.</summary>
    public static void Send(GameState state, RondivoResults round)
    {
        // The number of rehearsals done is the index, so it must be 0 to 2 here: 0 sends "First
        // Tutorial Date".
        if (state.progression.IsThirdTutorialDateDone()) SendDate(state, round);
        else Analytics.SendToBoth(rehearsals[state.progression.tutorialDatesDone]);
    }

    static void SendDate(GameState state, RondivoResults round)
    {
        string type = round.client.characterType switch
        {
            CharacterType.OnlineFriend or CharacterType.Player => "friend",
            CharacterType.Online => "cotd",
            _ => "global",
        };
        var (perk1, perk2) = (state.perks.currentPerk1, state.perks.currentPerk2);

        (string, object)[] clientType = type != "friend" && state.progression.IsSystemUnlocked(ProgressionSystem.Lobby)
            ? [("clientType", UITypeInfoPopup.NameOf(round.client.outerTypeNumber))] : [];
        // An empty clientType adds no parameter at all. The combos are cut down to whole tens of
        // added time: 47 is sent as 4.
        Analytics.Send("Rondivo",
        [
            ("type", type), .. clientType, ("location", $"{state.location}"), ("booster1", $"{perk1}"), ("booster2", $"{perk2}"),
            ("combos", (int)(round.timeAdded / 10)), ("score", round.bonusScore),
        ]);
        Analytics.Send("Date Complete", ("type", type), ("sessionId", Analytics.SessionId));
        Analytics.SendToSecond("Date Complete", ("type", type));
        foreach (var perk in new[] { perk1, perk2 })
            if (perk != PerkType.None) Analytics.Send("Booster Used", ("type", $"{perk}"));
        if (state.stats.GetIntStatValue(StatStrings.datesComplete) == 0) Analytics.SendToBoth("First Real Date");
    }
}
