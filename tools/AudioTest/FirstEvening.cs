namespace Zelva.AudioTest;

/// <summary>Records a new player's first evening, from the title to the lobby.</summary>
sealed class FirstEvening(Stage stage, AudioRecorder recording)
{
    readonly AutoPlayer guest = new(stage, recording.BeginSection) { IsCurious = true };

    static string Text(string key) => GameText.GetString(key);

    public void Play()
    {
        foreach (var stop in Stops()) stop();
    }

    IEnumerable<Action> Stops()
    {
        yield return Welcome;
        foreach (string rehearsal in new[] { "#startTraining", "#continueTraining", "#finishTraining" })
            yield return () =>
            {
                Arrive("rehearsal", rehearsal);
                Date();
            };
        yield return () =>
        {
            Arrive("menu", "#modeRegular");
            stage.Run(4);
            guest.Click("#modeRegular");
            Night();
        };
        yield return Night;
        yield return Lobby;
    }

    void Welcome()
    {
        Arrive("title", "#play");
        stage.Run(8);
        guest.Click("#play");
        Arrive("name", "#firstName");
        Write("#firstName", "lola");
        Write("#lastName", "hillock");
        guest.Click("#next");
    }

    void Write(string hint, string text)
    {
        guest.Click(hint);
        foreach (char letter in text)
        {
            stage.Type(letter.ToString());
            stage.Run(.15f);
        }
    }

    void Night()
    {
        Leave();
        Date();
    }

    /// <summary>Starts a date: from the menu after a new level, else from the last date's page.</summary>
    void Leave()
    {
        guest.PlayUntil(() => stage.Shows(Text("#play")) || IsMenuReady, "the menu");
        if (!stage.Shows(Text("#play"))) guest.Click("#modeRegular");
        Arrive("tonight", "#play");
        guest.Click("#play");
    }

    static bool IsMenuReady => !Top.Instance.IsZelvaMessageOpen()
        && Top.Instance.sceneRoot is MainMenuSceneRoot { mainMenu: var menu } && menu.mainMenuRT.IsActive && menu.CanReloadScene();

    void Date()
    {
        Arrive("date", "#dateMatch");
        Arrive("result", "#xpUpper");
        guest.PlayUntil(() => Top.Instance is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false }, "the way home");
    }

    void Lobby()
    {
        var state = GameState.Current!;
        state.UpdateXP(state.player.GetLevelXP(7) - state.player.GetXPTotal() - 1);
        Night();
        Leave();
        Arrive("lobby", "#pickAClient");
        guest.PlayUntil(() => !Top.Instance.IsZelvaMessageOpen(), "clients");
        stage.Run(10);
        stage.Click(state.mainLobbyQueue[1].firstName);
        Arrive("client", "#continue");
        guest.Click("#continue");
        Date();
    }

    void Arrive(string stop, string text)
    {
        guest.PlayUntil(() => stage.Shows(Text(text)), stop);
        recording.BeginSection(stop);
    }
}
