using Zelva.Backend;

namespace Zelva.AutoPlay;

/// <summary>Plays a round of yay or nay, from the menu and back, at a reader's pace.</summary>
public sealed class VotingRound : IDisposable
{
    const float frame = 1 / 30f;

    readonly InProcessTransport service;
    public Stage Stage { get; }

    /// <param name="votesBefore">Votes cast before the round.</param>
    public VotingRound(string language, int seed, int votesBefore = 0)
    {
        service = new(Store.InMemory, ContentFolder.Find());
        Stage = ZelvaGame.Open(new MemoryStorage(), seed: seed, deviceLanguage: language, transport: service);
        var start = new DateTime(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);
        GameContext.Current.UtcNow = () => start.AddSeconds(Stage.Time.RealNow);
        Stage.Run(1);
        ReadyPlayer.Create(GameState.Current!.player.GetLevelXP(8) + 20);
        var online = Top.Instance.onlineManager;
        online.LogPlayerIn(null);
        Stage.Run(.2f);
        for (int votes = 0; votes < votesBefore; votes += 5)
        {
            online.GetCharactersToJudgeForYayOrNayTheme((_, list) => online.SendYayOrNayJudgingResults(list!, null));
            Stage.Run(.2f);
            start = start.AddMinutes(11);
        }
        Top.Instance.ChangeScene("MainMenu", false);
        Stage.Run(2);
        Menu.ViewYayOrNay();
    }

    public MainMenu Menu => ((MainMenuSceneRoot)Top.Instance.sceneRoot!).mainMenu;

    /// <returns>Seconds from the click until the menu is back.</returns>
    public float Play(float thought, Func<int, bool> isYay, Action<float> each)
    {
        float played = 0, looked = 0;
        Run(1.5f);
        Stage.Click(Stage.Root.Find("Vote page")!.Find("Vote")!);
        int votes = 0;
        var old = Menu;
        while (played < 120 && (Top.Instance.sceneRoot is not MainMenuSceneRoot || Menu == old || Top.Instance.loadingScreen.Owner.IsActive))
        {
            Run(frame);
            string? next = new[] { "#yonYay", "#yonThisOne", "Photograph 1", "Continue" }.FirstOrDefault(name => Find(name) is not null);
            if (next is null || (looked += frame) < (next == "Photograph 1" ? 2 * thought : thought)) continue;
            looked = 0;
            if (next == "#yonYay" && !isYay(votes++)) next = "#yonNay";
            try { Stage.Click(Find(next)!); }
            catch (InvalidOperationException) { }
        }
        return played;

        void Run(float seconds)
        {
            for (float end = played + seconds; played < end - .001f; played += frame)
            {
                Stage.Advance(frame);
                each(played);
            }
        }
    }

    GameObject? Find(string name)
    {
        if (Stage.Root.GetInChildren<YayOrNayGame>() is not { } round) return null;
        var found = name == "#yonThisOne" ? TicketWith(GameText.GetString(name))?.Owner : round.Owner.Find(name);
        return found is { IsActive: true, Alpha: > .5f } ? found : null;

        TicketButton? TicketWith(string text) => round.Owner.GetAllInChildren<TicketButton>().FirstOrDefault(button => button.Text == text);
    }

    public void Dispose()
    {
        Stage.Dispose();
        service.Dispose();
    }
}
