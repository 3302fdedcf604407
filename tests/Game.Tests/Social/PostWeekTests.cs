/*
 * Plays eight days in a row with one account and logs the longer texts that each day's post shows.
 * The backend line, the storage and the clock outlive the stage: every day throws the stage away
 * and opens a new one on them. Each day's post is read before that day's scores are sent, so those
 * scores can only matter to a later day.
 */
using Zelva.Backend;

namespace Zelva.Game.Tests;

/// <summary>A week of somebody who plays once a day and knows nobody: what the post brings.</summary>
public sealed class PostWeekTests : IDisposable
{
    readonly OwnBackendLine line = new(Store.InMemory, ContentFolder.Find());
    readonly MemoryStorage storage = new();
    DateTime now = new(2026, 3, 9, 18, 0, 0, DateTimeKind.Utc);
    Stage stage = null!;

    public void Dispose()
    {
        line.Dispose();
        GameContext.Current = new();
    }

    static Top Top => Top.Instance;
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;

    void Open()
    {
        // The clock reads the field at each call, so moving now forward also moves the game's
        // time.
        stage = ZelvaGame.Open(storage, seed: 1, others: line, clock: () => now);
        stage.Strict = true;
        stage.Run(1);
    }

    string Read(int day)
    {
        var seen = new List<string>();
        for (int page = 0; Menu.HasPost; page++)
        {
            Assert.True(stage.RunUntil(() => stage.Shows(GameText.GetString("#clickToContinue")) || stage.Texts().Contains(GameText.GetString("#no")) || !Menu.HasPost, 15));
            if (!Menu.HasPost) break;
            stage.Run(.6f);
            stage.Save($"out/week{day}_{page:00}.png", 360, 640);
            // A text that stays on screen over two pages is added twice here; Distinct removes the
            // repeat at the end.
            seen.AddRange(stage.Texts().Where(text => text.Length > 20));
            if (stage.Texts().Contains(GameText.GetString("#no"))) stage.Click(GameText.GetString("#no"));
            else stage.ClickAt(216, 400);
        }
        return string.Join(" | ", seen.Distinct());
    }

    [Fact]
    public void Every_day_of_a_week_has_its_letter()
    {
        Open();
        var state = GameState.Current!;
        state.progression.tutorialDatesDone = 3;
        state.player.levelAndProgress = 13;
        state.player.avatar = CreateCharacters.CreateDefaultCharacter(0, 0);
        state.player.avatar.AddPersonalityData();
        state.player.avatar.AddOccupationData();
        state.player.avatar.Personality.hobbies[0] = "#interest001";
        (state.player.customFirstName, state.player.customLastName) = ("Ada", "Hill");
        Top.SaveGame("save1862");
        Top.onlineManager.CreateFullAccount("AdaHill", "a@example.org", "longenough", null);
        // Saved again after the account is made, because the loop first disposes this stage and
        // then starts from the storage.
        Top.SaveGame();
        stage.Run(.2f);
        var log = new List<string>();
        // The rounds run from Monday 9 March to Monday 16 March, so the turn of the week is
        // included.
        for (int day = 0; day < 8; day++, now = now.AddDays(1))
        {
            stage.Dispose();
            Open();
            stage.Click(GameText.GetString("#play"));
            stage.Run(2);
            string post = Read(day);
            log.Add($"{now:ddd dd}: {post}");
            Top.onlineManager.SendGlobalHighscore(52000 + 2000 * day, null);
            // The score goes out from the callback, once the day's client has been answered.
            Top.onlineManager.GetClientOfTheDayData(_ => Top.onlineManager.SendClientOfTheDayHighscore(45000, 66, null));
            Top.onlineManager.GetFestivalInfo(_ => Top.onlineManager.SendFestivalHighscore(25, null));
            stage.Run(1);
        }
        // Written before the check, so that the log can be read when the check fails.
        File.WriteAllLines("out/week.txt", log);
        // The first day is skipped, as nothing was played before it. With English day names "Tue
        // 10: " takes 8 characters, so at least 23 must come from the post.
        Assert.All(log.Skip(1), entry => Assert.True(entry.Length > 30, entry));
    }
}
