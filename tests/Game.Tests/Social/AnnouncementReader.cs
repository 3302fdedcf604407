/*
 * Reads the main menu's announcements as a player would, page by page, for tests that check the
 * texts.
 */
namespace Zelva.Game.Tests;

static class AnnouncementReader
{
    static MainMenu Menu => ((MainMenuSceneRoot)Top.Instance.sceneRoot!).mainMenu;

    /// <summary>Clicks through all announcements, and answers questions with no. Returns all texts, and saves a picture of each page.</summary>
    public static List<string> ReadAnnouncements(this Stage stage, string pictures)
    {
        string goOn = GameText.GetString("#clickToContinue"), no = GameText.GetString("#no");
        var seen = new List<string>();
        // The last case ends the wait when the reading finishes by itself. Without it the loop
        // would wait 15 s for a page that never comes.
        bool IsWaiting() => stage.Shows(goOn) || stage.Texts().Contains(no) || !Menu.HasUnreadAnnouncements;
        for (int page = 0; Menu.HasUnreadAnnouncements; page++)
        {
            Assert.True(page < 40, "the post never ends");
            Assert.True(stage.RunUntil(IsWaiting, 15), string.Join(" | ", stage.Texts()));
            if (!Menu.HasUnreadAnnouncements) break;
            stage.Run(.6f);
            stage.Save($"out/{pictures}_{page:00}.png", 360, 640);
            // A text is kept once, where it first appeared, so equal numbers on two pages give one
            // entry.
            seen.AddRange(stage.Texts().Except(seen));
            if (stage.Texts().Contains(no)) stage.Click(no);
            else stage.ClickAt(216, 400);
        }
        return seen;
    }
}
