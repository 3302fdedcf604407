using System.Text.RegularExpressions;

namespace Zelva.Game.Tests;

/// <summary>Players update when they like: this game meets friends, saves and a service of the next release, whose tables are longer.</summary>
public sealed partial class NewerReleaseTests : TownGame
{
    readonly List<string> log = [];

    public NewerReleaseTests()
    {
        State.UpdateXP(State.player.GetLevelXP(40));
        State.tutorial.SetAllTutorialsAsSeen();
        State.location = RondivoLocation.British;
        Renew(State.player.avatar!);
        Log.Listener = (level, message) =>
        {
            if (level > LogLevel.Info) log.Add(message);
        };
    }

    public override void Dispose()
    {
        Log.Listener = null;
        base.Dispose();
    }

    /// <summary>Gives a person all that the next release adds: rows and keys beyond the end of each table.</summary>
    static void Renew(Character person)
    {
        person.AddOccupationData();
        for (var category = AppearanceCategory.SkinColour; category <= AppearanceCategory.ColourClothingAccessory; category++)
        {
            var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, person);
            person.Appearance.SetAssetNumberForCategory(category, table.Length + 2);
        }
        var mind = person.Personality;
        (mind.hobbies, mind.guiltyPleasures) = (["#interest901", "#interest902", "#interest903"], ["#interest904", "", ""]);
        (mind.goodHabit, mind.badHabit, person.Occupation.occupationKey) = ("#goodHabit901", "#badHabit901", "#occupation901");
        mind.hairColourPreference = mind.eyeColourPreference = 90;
    }

    static string Saved(Character? person) => CharacterData.Write(person)!.ToJson();

    void AssertIsReadable(string page)
    {
        Assert.DoesNotContain(stage.Texts(), text => RawText().IsMatch(text));
        Assert.Equal((page, ""), (page, string.Join("\n", log)));
    }

    [GeneratedRegex(@"ERROR|@[a-zA-Z]{3}|(^|\s)#[a-z]{3}")]
    private static partial Regex RawText();

    [Fact]
    public void Friends_and_clients_of_the_next_release_are_shown_everywhere()
    {
        Online.CreateFullAccount("NovaHill", "nova@example.org", "longenough", (_, _) => Online.UploadAvatar(true, true));
        WaitForAnswer(inARow: 2);
        var friend = new OnlineFriend { id = State.online.id!, name = "NovaHill" };
        Online.GetCharacterForOnlineFriend(friend, OnlineCharacterDataFlags.Character | OnlineCharacterDataFlags.Personality, null);
        WaitForAnswer();
        Assert.Equal("#interest901", friend.character!.Personality.hobbies[0]);      // and so returns to its player with the couple
        State.mainLobbyQueue.Add(friend.character);
        Go("MainMenu");
        foreach (var (page, open) in (ReadOnlySpan<(string, Action)>)
        [
            ("player", () => Menu.ViewOnlinePlayerInDetail(friend.id, friend.name)), ("friend", () => Menu.ViewFriendInDetail(friend)),
            ("heartscope", CompareWithFriend), ("lobby", () => Go("Lobby")),
        ])
        {
            open();
            stage.Run(3);
            AssertIsReadable(page);
        }

        void CompareWithFriend()
        {
            Menu.ViewHeartscope();
            var scope = Menu.Screen<MainMenuHeartscopeScreen>();
            scope.SelectCharacter(friend.character);
            scope.RightCharacterButtonClicked();
            scope.CharacterChosen(new() { character = State.player.avatar });
            scope.CalculateButtonClicked();
        }
    }

    /// <summary>The older game may run on a second computer, or after a bad release.</summary>
    [Fact]
    public void Going_through_all_questions_changes_nothing_that_only_the_next_release_knows()
    {
        string before = Saved(State.player.avatar);
        Go("MainMenu");
        stage.Click(stage.Root.Find("Edit avatar")!);
        stage.Run(1);
        var flow = Menu.customiseCharacterFlow;
        foreach (var page in flow.screensArray.TakeWhile(page => page != flow.editScreen))
        {
            flow.JumpToScreen(page);
            stage.Run(1);
            AssertIsReadable(page.GetType().Name);
            flow.ShowScreen(flow.editScreen, didContinue: true);
            stage.Run(.5f);
        }
        Click("#thatsMe");
        stage.Run(1);
        Assert.Equal(before, Saved(SavedGame().player.avatar));
    }

    [Fact]
    public void A_date_counts_for_missions_that_only_the_next_release_knows()
    {
        State.missions.lastMissionUpdateTime = now.Date;
        State.missions.missionList.Add(new MissionInfo { key = "#mission901", statName = StatStrings.candidatesCorrect });
        Go("Dating");
        var player = new AutoPlayer(stage, _ => { });
        player.PlayUntil(() =>
        {
            AssertIsReadable("date");
            return Top is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false };
        }, "the menu");
        Assert.True(SavedGame().stats.GetIntStatValue(StatStrings.candidatesCorrect, StatStrings.missionsGroupName) > 0);
    }
}
