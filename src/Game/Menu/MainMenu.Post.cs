namespace Zelva.Game;

// Letters that have come since the last visit. They are read once, before anything else of the menu is seen.
partial class MainMenu
{
    MainMenuAnnouncementsScreen? announcementsScreen;

    /// <summary>Until the last of it is read.</summary>
    public bool HasPost => announcementsScreen is not null;

    /// <summary>To be called before its presents are granted.</summary>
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

    void ReadPost()
    {
        var screen = announcementsScreen!;
        if (screen.Owner.ActiveSelf) return;
        screen.onComplete = () =>
        {
            announcementsScreen = null;
            screen.Owner.Destroy();
            AfterAnnouncementsFinished();
        };
        screen.Show();
    }
}
