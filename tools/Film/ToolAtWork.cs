using Zelva.Backend;

namespace Zelva.Film;

/// <summary>A development scene in the hands of somebody who follows steps. What it writes goes into the real content.</summary>
sealed class ToolAtWork : IDisposable
{
    readonly IBackendLine others;
    readonly Stage stage;

    /// <param name="server">Where the other players are; null for a town that lasts as long as the tool.</param>
    public ToolAtWork(string scene, string? server)
    {
        var content = ContentFolder.Find();
        string? staff = Environment.GetEnvironmentVariable(OwnBackendLine.StaffVariable);
        others = server is not null ? new HttpsBackendLine(server)
            : new OwnBackendLine(Store.InMemory, new GamePeople(content), new() { ReadContent = content.ReadText, Staff = ServiceSettings.ReadStaff(staff) });
        stage = ZelvaGame.Open(new MemoryStorage(), scene.StartsWith("MainMenu") ? "Title" : scene, seed: 3, others: others);
        stage.Run(1);
        // "MainMenu15": the game itself, with somebody at home in it.
        if (!scene.StartsWith("MainMenu")) return;
        Marta.Arrive(GameState.Current!.player.GetLevelXP(int.Parse(scene["MainMenu".Length..])));
        Top.Instance.ChangeScene("MainMenu", false);
        stage.Run(4);
    }

    public void Do(string step, string folder)
    {
        string what = step[1..];
        switch (step[0])
        {
            case '=': stage.Type(what); break;
            case '~': stage.Run(float.Parse(what)); break;
            case '@': stage.Save(Path.Combine(folder, what + ".png"), 1080, 1920); break;
            case '!':
                stage.Keyboard.Press(new(Enum.Parse<Key>(what)));
                stage.Run(.1f);
                stage.Keyboard.Release(Enum.Parse<Key>(what));
                break;
            case '%':
                float[] at = [.. what.Split(',').Select(float.Parse)];
                stage.ClickAt(at[0], at[1]);
                break;
            case '#': stage.Click(Find(what) ?? throw new ArgumentException($"nothing is called '{what}'")); break;
            case '-':
                for (; Find(what) is { } found; stage.Run(.3f)) stage.Click(found);
                break;
            default: stage.Click(step); break;
        }
        stage.Run(.3f);
    }

    GameObject? Find(string name) => stage.Root.GetAllInChildren<PointerTarget>().FirstOrDefault(target => target.Owner.Name == name && target.IsRunning)?.Owner ?? stage.Root.Find(name);

    public void Dispose()
    {
        stage.Dispose();
        others.Dispose();
    }
}
