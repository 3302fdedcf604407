namespace Zelva.Game;

// Yay or nay. A round takes the whole stage, and a new menu follows it.
partial class MainMenu
{
    YayOrNayGame? votingRound;

    /// <summary>Somebody judges, or dresses an entry: a new day can wait.</summary>
    bool IsVoting => votingRound is not null || screens.GetInChildren<MainMenuYayOrNayScreen>() is { IsDressing: true };

    public void ViewYayOrNay() => Open<MainMenuYayOrNayScreen>();

    /// <summary>Behind the round's curtain the menu is put away.</summary>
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
