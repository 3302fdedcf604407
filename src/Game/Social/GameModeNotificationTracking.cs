namespace Zelva.Game;

/// <summary>When the player last looked at each online mode in this session.</summary>
public sealed class GameModeNotificationTracking
{
    public DateTime lastViewedGlobal, lastViewedClientOfTheDay, lastViewedYayOrNay, lastViewedFestival;

    public void UpdateAll(DateTime time) =>
        lastViewedGlobal = lastViewedClientOfTheDay = lastViewedYayOrNay = lastViewedFestival = time;
}
