namespace Zelva.Game;

// Announcements since the last visit: letters and prizes. The player reads them before the menu appears.
partial class MainMenu
{
    MainMenuAnnouncementsScreen? announcementsScreen;

    /// <summary>Whether any are unread.</summary>
    public bool HasUnreadAnnouncements => announcementsScreen is not null;

    /// <summary>Call it before granting the rewards.</summary>
    public void SetAnnouncementsToShow(OnlineAnnouncement announcement)
    {
        var screen = new GameObject("Announcements", Owner) { Bounds = Owner.Area, Depth = 30 }.Add(new MainMenuAnnouncementsScreen());
        screen.Populate(announcement);
        screen.Owner.SetActive(false);
        if (!screen.HasAnnouncements)
        {
            screen.Owner.Destroy();
            return;
        }
        announcementsScreen = screen;
        Hide(true);
        Music.Stop(.5);
    }

    void ShowAnnouncements()
    {
        var screen = announcementsScreen!;
        if (screen.onComplete is not null) return;
        screen.onComplete = () =>
        {
            announcementsScreen = null;
            screen.Owner.Destroy();
            AfterAnnouncementsFinished();
        };
        screen.Show();
    }
}
