using Zelva.Backend;

namespace Zelva.Game.Tests;

/// <summary>The staff's tools and a player, at the same service.</summary>
public sealed class StaffOnlineTests : IDisposable
{
    const string staff = "editor:only the editor knows";

    readonly OwnBackendLine line = new(Store.InMemory, new GamePeople(ContentFolder.Find()), new() { ReadContent = ContentFolder.Find().ReadText, Staff = ServiceSettings.ReadStaff(staff) });
    readonly DateTime now = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);
    Stage stage = null!;

    public StaffOnlineTests() => Environment.SetEnvironmentVariable(OwnBackendLine.StaffVariable, staff);

    public void Dispose()
    {
        stage.Dispose();
        line.Dispose();
        GameContext.Current = new();
    }

    void Open(string scene)
    {
        stage?.Dispose();
        stage = ZelvaGame.Open(new MemoryStorage(), scene, seed: 3, others: line);
        stage.Strict = true;
        GameContext.Current.UtcNow = () => now;
        stage.Run(1);
    }

    BackendAnswer Ask(string name, DataTree attributes)
    {
        BackendAnswer? heard = null;
        Top.Instance.Owner.Get<BackendLink>()!.Send(name, attributes, answer => heard = answer);
        Assert.True(stage.RunUntil(() => heard is not null));
        return heard!;
    }

    void Upload()
    {
        stage.Click("Upload");
        Assert.True(stage.RunUntil(() => stage.Shows("Upload complete!")));
        stage.Click("Well");
    }

    [Fact]
    public void The_staff_writes_the_days_client_and_everybody_meets_them()
    {
        Open("ClientOfTheDay");
        Assert.True(stage.RunUntil(() => !stage.Shows("LOADING")));
        stage.Run(.2f);
        stage.Click(now.AddDays(1).ToLongDateString());
        stage.Click("New seed");
        Upload();
        stage.Keyboard.Press(new(Key.Escape));
        Assert.True(stage.RunUntil(() => !stage.Shows("LOADING")));
        stage.Run(.2f);

        stage.Click(now.Date.ToLongDateString());
        stage.Click("Write somebody of your own");
        Assert.False(stage.Root.GetAllInChildren<TicketButton>().First(button => button.Text == "Upload").Interactable);
        stage.Click("A woman");
        stage.Click(stage.Root.Find("Glam")!);
        stage.Click("Talk");
        stage.Click(stage.Root.GetAllInChildren<TextField>().First(field => field.IsRunning).Owner);
        stage.Type(" Psst!");
        stage.Click("Edit");
        stage.Run(1);
        stage.Click("Back");
        stage.Run(1);
        Upload();
        string[] shown = [.. stage.Texts()];

        Open("Title");
        var online = Top.Instance.onlineManager;
        online.LogPlayerIn(null);
        Assert.True(stage.RunUntil(() => online.IsLoggedIn));
        online.GetClientOfTheDayData(null);
        Assert.True(stage.RunUntil(() => online.clientOfTheDay is not null));
        var today = online.clientOfTheDay!;
        Assert.Contains(today.character!.GetDisplayName(), shown);
        Assert.Equal((0, CharacterType.Online, (int)StereoType.Glam), (today.seed, today.character.characterType, today.character.outerTypeNumber));
        Assert.Contains(" Psst!", today.introTextArray![0].text);

        // Nobody else may do that.
        Assert.Equal("not-allowed", Ask("UPLOAD_COTD", new() { ["date"] = DateHelper.GetEpochTimestampFromDateTime(now.Date), ["seed"] = 5 }).Error("ERROR"));
    }
}
