namespace Zelva.Game.Tests;

/// <summary>Fills in the forms of the account screen, as a player does.</summary>
static class AccountPanel
{
    /// <summary>Types into the fields with these captions.</summary>
    public static void Fill(this Stage stage, params ReadOnlySpan<(string Caption, string Text)> fields)
    {
        stage.Advance(0);
        foreach (var (caption, text) in fields)
        {
            var field = Top.Instance.onlineAccountScreen.Owner.GetAllInChildren<TextField>().Single(it => it.Owner.IsActive && it.Owner.Name == caption);
            stage.Click(field.Owner, caption);
            field.SelectAll();
            stage.Type(text);
        }
    }

    /// <summary>Presses the button, waits for the answer, and returns it.</summary>
    public static string Send(this Stage stage, string button)
    {
        stage.Click(GameText.GetString(button));
        Assert.True(stage.RunUntil(() => !stage.Shows(GameText.GetString("#pleaseWait")), BackendClient.TimeoutSeconds + 1));
        stage.Run(.5f);
        return string.Join(" | ", stage.Texts());
    }

    public static void Confirm(this Stage stage)
    {
        stage.Click(GameText.GetString("#ok"));
        stage.Run(1);
    }

    public static void LogIn(this Stage stage, string name, string password)
    {
        stage.Run(.5f);
        stage.Fill(("#username", name), ("#password", password));
        Assert.Contains(GameText.Fill("#signedInAs", ("username", name)), stage.Send("#signIn"));
        stage.Confirm();
    }
}
