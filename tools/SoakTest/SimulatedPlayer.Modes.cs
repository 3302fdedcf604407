namespace Zelva.SoakTest;

// Plays the client of the day and the votes.
partial class SimulatedPlayer
{
    void MeetClientOfTheDay()
    {
        if (!stage.Shows(Text("#play")) || !Press(null, Text("#play"))) return;
        stage.Run(2);
        if (Top.sceneRoot is MainMenuSceneRoot && !Top.loadingScreen.Owner.IsActive) return;
        Count("date with the client of the day");
        GoToDate();
        ComeHomeFromDate();
    }

    void Vote()
    {
        if (stage.Root.Find("Vote page")?.Find("Vote") is not { IsActive: true } vote || !Press(vote)) return;
        Count("votes");
        for (int thoughts = 0; thoughts < 120 && stage.Root.GetInChildren<YayOrNayGame>() is { Owner.IsActive: true } round; thoughts++)
        {
            stage.Run(1);
            foreach (string name in new[] { thoughts % 3 == 0 ? "#yonNay" : "#yonYay", "Photograph 1", "Confirm", "Continue" })
                if (round.IsAlive && round.Owner.Find(name) is { IsActive: true } found) Press(found);
            if (thoughts is 9 or 40) Photograph("voting");
        }
        GoHome();
        SendVotingEntry();
    }

    /// <summary>Sends an entry for the next theme, if none yet.</summary>
    void SendVotingEntry()
    {
        foreach (string way in new[] { "#modeYayOrNay", "#yonMyEntry", "#yonInvent" })
        {
            if (!stage.Shows(Text(way)) || !Press(null, Text(way))) return;
            stage.Run(1);
        }
        Count("entries");
        for (int answers = 0; answers < 40 && Menu is { customiseCharacterFlow.Owner.IsActive: true }; answers++)
            if (!guest.GoOn()) monkey.PressSomething();
        Photograph("entry");
    }
}
