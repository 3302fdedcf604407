using Zelva.Backend;

namespace Zelva.Film;

/// <summary>A development scene in the hands of somebody who follows steps. What it writes goes into the real content.</summary>
sealed class ToolAtWork : IDisposable
{
    readonly OwnBackendLine others;
    readonly Stage stage;

    public ToolAtWork(string scene)
    {
        var content = ContentFolder.Find();
        string? staff = Environment.GetEnvironmentVariable(OwnBackendLine.StaffVariable);
        others = new(Store.InMemory, new GamePeople(content), new() { ReadContent = content.ReadText, Staff = ServiceSettings.ReadStaff(staff) });
        stage = ZelvaGame.Open(new MemoryStorage(), scene, seed: 3, others: others);
        stage.Run(1);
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
            case '#': stage.Click(stage.Root.Find(what) ?? throw new ArgumentException($"nothing is called '{what}'")); break;
            default: stage.Click(step); break;
        }
        stage.Run(.3f);
    }

    public void Dispose()
    {
        stage.Dispose();
        others.Dispose();
    }
}
