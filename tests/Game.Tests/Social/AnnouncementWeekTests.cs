/*
 * Plays eight days in a row, sends scores at the end of each, and checks that the next day's
 * letter has something to say.
 */
namespace Zelva.Game.Tests;

/// <summary>Announcements for a player without friends, who plays once a day for a week.</summary>
public sealed class AnnouncementWeekTests : TownGame
{
    [Fact]
    public void Every_day_of_a_week_has_its_letter()
    {
        now = FestivalDays.Of(2026, 3)[0].AddHours(42);
        State.player.levelAndProgress = 13;
        Online.CreateFullAccount("AdaHill", "a@example.org", "longenough", null);
        WaitForAnswer();
        Top.SaveGame("save1862");
        var log = new List<string>();
        for (int day = 0; day < 8; day++, now = now.AddDays(1))
        {
            PlayAgain();
            log.Add($"{now:ddd dd}: {string.Join(" | ", stage.ReadAnnouncements($"week{day}").Where(text => text.Length > 20))}");
            Online.SendGlobalHighscore(52000 + 2000 * day, null);
            // The score is sent from the callback, when the day's client has arrived.
            Online.GetClientOfTheDayData(_ => Online.SendClientOfTheDayHighscore(45000, 66, null));
            Online.GetFestivalInfo(_ => Online.SendFestivalHighscore(25, null));
            stage.Run(1);
        }
        File.WriteAllLines("out/week.txt", log);
        // The first day is left out because no scores had been sent before it. A date alone is far
        // shorter than 30 characters, so each other day needs a long text.
        Assert.All(log.Skip(1), entry => Assert.True(entry.Length > 30, entry));
    }
}
