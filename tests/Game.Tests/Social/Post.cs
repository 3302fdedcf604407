/*
 * Pages through the main menu's post by clicking, until none is left, and gathers what each page
 * showed for the test that called it.
 */
namespace Zelva.Game.Tests;

static class Post
{
    static MainMenu Menu => ((MainMenuSceneRoot)Top.Instance.sceneRoot!).mainMenu;

    /// <summary>Clicks through all announcements, and answers questions with no. Returns all texts, and saves a picture of each page.</summary>
    public static List<string> ReadPost(this Stage stage, string pictures)
    {
        string goOn = GameText.GetString("#clickToContinue"), no = GameText.GetString("#no");
        var seen = new List<string>();
        for (int page = 0; Menu.HasPost; page++)
        {
            Assert.True(page < 40, "the post never ends");
            // The post can run out during the wait, so that ends the wait too.
            Assert.True(stage.RunUntil(() => stage.Shows(goOn) || stage.Texts().Contains(no) || !Menu.HasPost, 15), string.Join(" | ", stage.Texts()));
            if (!Menu.HasPost) break;
            stage.Run(.6f);
            stage.Save($"out/{pictures}_{page:00}.png", 360, 640);
            // Except leaves out texts that an earlier page showed and repeats within this page.
            seen.AddRange(stage.Texts().Except(seen));
            if (stage.Texts().Contains(no)) stage.Click(no);
            else stage.ClickAt(216, 400);
        }
        return seen;
    }
}
