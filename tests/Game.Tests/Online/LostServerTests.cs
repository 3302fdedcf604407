using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Zelva.Game.Tests;

/// <summary>A real server process, killed while the game's pages are open, then restarted.</summary>
public sealed class LostServerTests : IDisposable
{
    readonly string folder = Path.Combine(Path.GetTempPath(), $"zelva-{Guid.NewGuid():N}");
    readonly int port = FindPort();
    readonly Stage stage;
    Process server = null!;

    public LostServerTests()
    {
        StartServer();
        stage = ZelvaGame.Open(new MemoryStorage(), seed: 1, others: new HttpsTransport($"https://localhost:{port}"));
        stage.Strict = true;
        stage.Run(1);
        var state = GameState.Current!;
        state.progression.tutorialDatesDone = 3;
        state.progression.UnlockSystem(ProgressionSystem.Online);
        state.tutorial.SetAllTutorialsAsSeen();
        state.player.avatar = CreateCharacters.CreateDefaultCharacter(0, 0);
        state.player.avatar.characterType = CharacterType.Player;
        state.player.avatar.Personality.hobbies[0] = "#interest001";
        Top.onlineManager.CreateFullAccount("AdaHill", "a@example.org", "longenough", (_, _) => Top.onlineManager.UploadAvatar(true, true));
        stage.Run(.5f);
        Assert.True(state.online.hasFullAccount);
        Top.ChangeScene("MainMenu", false);
        stage.Run(2);
        stage.ReadAnnouncements("lost");
    }

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
        Kill();
        Directory.Delete(folder, recursive: true);
    }

    static Top Top => Top.Instance;
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
    static string Text(string key) => GameText.GetString(key);

    static int FindPort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    void StartServer()
    {
        server = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Zelva.Server.dll"), "--Port", $"{port}", "--Folder", folder]) { RedirectStandardOutput = true })!;
        server.OutputDataReceived += (_, _) => { };
        server.BeginOutputReadLine();
        using var http = new HttpClient(new HttpClientHandler { ServerCertificateCustomValidationCallback = (_, _, _, _) => true });
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Thread.Sleep(50);
            try { return http.GetStringAsync($"https://localhost:{port}/health").Result == "well"; }
            catch (AggregateException) { return false; }
        }, 30_000), "the server does not start");
    }

    void Kill()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
    }

    bool IsWaiting => stage.Root.GetAllInChildren<LoadingIndicator>().Any(lamps => lamps.Owner.IsActive);

    [Fact]
    public void Every_page_outlives_its_server_and_finds_it_again()
    {
        foreach (var (page, open, shown) in new (string, Action, string)[]
        {
            ("board", Menu.ViewRondivo, Text("#boardNameMain")),
            ("love rank", Menu.ViewLoveRankLeaderboard, "CheckmateMo"),
            ("prizes", () => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global), "1st"),
            ("friends", Menu.ViewFriends, Text("#friendsNoFriends")),
            ("player", () => Menu.ViewOnlinePlayerInDetail(GameState.Current!.online.id!, "AdaHill"), Text("#bestScore")),
            ("friend", () => Menu.ViewFriendInDetail(Top.onlineManager.PlayersOnlinePlayer), Text("#findThemADate")),
        })
        {
            open();
            Assert.True(stage.RunUntil(() => stage.Shows(shown), 5), $"{page}: {string.Join(" | ", stage.Texts())}");
            Kill();
            GoBack();
            open();
            Assert.True(stage.RunUntil(() => !IsWaiting, 15), $"{page} waits for ever");
            stage.Save($"out/lost-{page}.png");
            GoBack();
            Assert.True(stage.Shows(Text("#modeRegular")), page);

            StartServer();
            stage.Run(BackendClient.SecondsBetweenProbes + 1);
            open();
            Assert.True(stage.RunUntil(() => stage.Shows(shown), 5), $"{page}, with the server back: {string.Join(" | ", stage.Texts())}");
            GoBack();
        }
    }

    void GoBack()
    {
        if (Menu.onlineLeaderboardInfo.Owner.ActiveSelf) Menu.onlineLeaderboardInfo.OKButtonClicked();
        while (stage.Root.Find("Back") is { IsActive: true } back)
        {
            stage.Click(back);
            stage.Run(.3f);
        }
    }
}
