namespace Zelva.Game.Tests;

public class HostMessageTests : IDisposable
{
    readonly Stage stage;
    readonly TopZelvaMessage zelva;
    readonly TutorialController tutorial;
    readonly List<string> heard = [];

    public HostMessageTests()
    {
        GameContext.Current = new();
        stage = GameContext.Current.Stage = new(GameContext.Current.Content) { Strict = true };
        SpreadsheetDatabase.Instance.Initialise();
        GameState.Set(new GameState { player = new Player { customFirstName = "Ada" } });
        zelva = TopZelvaMessage.Create(stage.Persistent);
        tutorial = TutorialController.Create(stage.Persistent);
        stage.Time.Scale = 0;                       // she speaks while the game stands still
    }

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }

    void Hear(string what) => heard.Add(what);
    static string Text(string key) => GameText.GetString(key);

    [Fact]
    public void Look()
    {
        string to = Environment.GetEnvironmentVariable("PICS") ?? "";
        if (to == "") return;
        new GameObject("Back", stage.Root) { Bounds = new(-500, -100, 1432, 960) }.Add(new Picture("Title/sky"));
        int i = 0;
        foreach (string key in new[] { "#zelvaChooseClient", "#tutFirstRealDate01", "#tutAppearanceDate03", "#tutPostDate01" })
        {
            zelva.ShowMessage(key, Text(key), "positive", new() { position = (ZelvaMessageScreenPosition)(i % 3 + 1), tapToContinue = true }, null);
            if (i == 1) zelva.ShowButtons("Of course", null, "Not now", null);
            stage.Run(.42f); stage.Save($"{to}/{i}a.png");
            stage.Run(1.4f); stage.Save($"{to}/{i++}.png");
        }
        zelva.ShowMessageAndTitle("", "I have seen glaciers take longer to say hello.", "Bravo, darling!", "positive", ZelvaMessageUI.MakeDefault());
        stage.Run(2);
        stage.Save($"{to}/{i}.png");
    }
}
