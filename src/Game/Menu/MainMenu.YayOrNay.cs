namespace Zelva.Game;

// Yay or Nay. A voting round fills the window; then the menu reloads.
partial class MainMenu
{
    YayOrNayGame? votingRound;

    /// <summary>Whether the player votes or dresses an entry.</summary>
    bool IsVoting => votingRound is not null || screens.GetInChildren<MainMenuYayOrNayScreen>() is { IsDressing: true };

    public void ViewYayOrNay() => Open<MainMenuYayOrNayScreen>();

    /// <summary>Hides the menu once the round covers it.</summary>
    public YayOrNayGame OpenVotingRound()
    {
        Top.SetLastGameMode(GameMode.YayOrNay);
        Music.Stop(2);
        Top.ShowScreenBlocker();
        return votingRound = new GameObject("YayOrNayGame", Owner) { Bounds = Owner.Area, Depth = 40 }.Add(new YayOrNayGame { Covered = () =>
        {
            canvas.SetActive(false);
            Header.Owner.SetActive(false);
            Top.HideScreenBlocker();
        } });
    }
}
