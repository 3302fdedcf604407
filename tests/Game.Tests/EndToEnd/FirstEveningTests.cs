namespace Zelva.Game.Tests;

public sealed class FirstEveningInEnglish() : FirstEvening("en");

public sealed class FirstEveningInSpanish() : FirstEvening("es");

/// <summary>
/// End-to-end test from the title to the next day, by clicking visible texts: a name, three rehearsals, the first dates, the lobby,
/// and a restart of the game. Pictures of each stop are saved in "pictures", beside the test program.
/// </summary>
public abstract class FirstEvening : IDisposable
{
    readonly MemoryStorage storage = new();
    readonly string language;
    DateTime now = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);
    Stage stage;
    AutoPlayer guest;
    int pictures;

    protected FirstEvening(string language)
    {
        this.language = language;
        (stage, guest) = Open();
    }

    static GameState State => GameState.Current!;
    static Player Player => State.player;
    static string Text(string key) => GameText.GetString(key);

    (Stage, AutoPlayer) Open()
    {
        var opened = ZelvaGame.Open(storage, seed: 7, deviceLanguage: language, clock: () => now);
        opened.Strict = true;
        return (opened, new(opened, name => opened.Save(Path.Combine(AppContext.BaseDirectory, "pictures", $"{language}_{pictures++:00}_{name}.png"))));
    }

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }

    [Fact]
    public void A_new_player_comes_from_the_title_to_the_lobby_and_finds_everything_again_tomorrow()
    {
        Arrive("title", () => stage.Shows(Text("#play")));
        guest.Click("#play");
        Arrive("welcome", () => stage.Shows(Text("#clickToContinue")));
        Arrive("name", () => stage.Shows(Text("#firstName")));
        guest.Write("#firstName", "lola");
        guest.Write("#lastName", "hillock");
        guest.Click("#next");
        Assert.Equal("Lola Hillock", Player.GetDisplayName());

        foreach (string rehearsal in new[] { "#startTraining", "#continueTraining", "#finishTraining" })
        {
            Arrive("rehearsal", () => stage.Shows(Text(rehearsal)));
            Arrive("date", () => stage.Shows(Text("#dateMatch")));
            ComeHome();
        }
        Assert.False(AdManager.showRewardsAd);
        Arrive("menu", () => stage.Shows(Text("#modeRegular")));
        guest.Click("#modeRegular");

        for (int night = 0; night < 2; night++) PlayNight();
        Assert.InRange(Player.GetLevel(), 5, 6);
        Arrive("portrait", () => stage.Shows(Text("#modeRegular")) && !Top.Instance.IsZelvaMessageOpen());

        Arrive("tonight", () => IsHome);
        now = now.AddDays(1);
        Arrive("newday", () => stage.Shows(Text("#zelvaNewDayReload")));
        Arrive("menu", () => stage.Shows(Text("#modeRegular")) && !stage.Shows(Text("#play")) && !Top.Instance.IsZelvaMessageOpen());
        guest.Click("#modeRegular");
        for (int night = 0; night < 6 && Player.GetLevel() < 7; night++) PlayNight();
        Assert.Equal(7, Player.GetLevel());

        Arrive("after_offer", () => CanPlay);
        guest.Click("#play");
        Arrive("lobby", () => stage.Shows(Text("#pickAClient")));
        Arrive("clients", () => !Top.Instance.IsZelvaMessageOpen());
        stage.Click(State.mainLobbyQueue[1].firstName);
        Arrive("client", () => stage.Shows(Text("#continue")));
        guest.Click("#continue");
        ComeHome();
        guest.Photograph("tomorrow");
        Assert.Equal(2, State.mainLobbyQueue.Count);

        string before = State.ToTree().ToJson();
        stage.Dispose();
        (stage, guest) = Open();
        Arrive("title", () => stage.Shows(Text("#play")));
        guest.Click("#play");
        Arrive("menu", () => stage.Shows(Text("#modeRegular")));
        Assert.Equal(before, State.ToTree().ToJson());
    }

    /// <summary>Matches whole texts only.</summary>
    bool CanPlay => stage.Texts().Contains(Text("#play"));

    bool IsOffered => stage.Root.GetInChildren<AdOfferRewardScreen>() is { IsRunning: true };
    bool IsHome => !Top.Instance.IsZelvaMessageOpen() && !IsOffered && (CanPlay || stage.Shows(Text("#modeRegular")));

    void PlayNight()
    {
        // After the avatar editor the menu comes first.
        Arrive("tonight", () => IsHome);
        if (!CanPlay) guest.Click("#modeRegular");
        guest.Click("#play");
        Arrive("date", () => stage.Shows(Text("#dateMatch")));
        ComeHome();
    }

    void ComeHome()
    {
        Arrive("result", () => stage.Shows(Text("#xpUpper")));
        guest.PlayUntil(() => Top.Instance is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false }, "the way home");
    }

    void Arrive(string stop, Func<bool> isThere)
    {
        guest.PlayUntil(isThere, stop);
        stage.Run(.6f);
        guest.Photograph(stop);
    }
}
