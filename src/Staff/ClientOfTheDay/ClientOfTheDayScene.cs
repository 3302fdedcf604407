/*
 * Signs in to the backend and switches between a list of days and the editor for one of them.
 * Build prepares a player, the StaffClient and both pages, all hidden behind a loading text until
 * OnStart has signed in. The list opens a day through ClientSelected, and ReturnToListView leads
 * back and reloads the list. The edit page uploads through Backend, and GoBack asks it for
 * unpublished work before leaving it.
 */
namespace Zelva.Staff;

/// <summary>
/// Editor for the clients of the day. It signs in with "name:password" from an environment variable: one for the service in the
/// game, one for a server.
/// </summary>
public sealed class ClientOfTheDayScene : StaffScene
{
    const string liveVariable = "ZELVA_LIVE_STAFF";
    const int level = 100;

    ClientOfTheDaySceneListPage listPage = null!;
    ClientOfTheDaySceneEditPage editPage = null!;
    Label loginStatusText = null!, previewModeWarningText = null!;
    /// <summary>
    /// Set once the user has been warned about the open day; ClientSelected clears it, so the next
    /// day gets its own warning.
    /// </summary>
    bool hasWarned;

    public StaffClient Backend { get; private set; } = null!;

    protected override void Build(GameObject page)
    {
        // Clients wear what this player has unlocked, so the player unlocks everything.
        GameState.Set(new() { player = new() });
        State.ReachLevel(level);
        (State.player.coins, State.player.pearls) = (uint.MaxValue, uint.MaxValue);

        StaffClient.Disconnect();
        // Made before the pages, which get this scene and reach the client through it.
        Backend = page.Add(new StaffClient());
        previewModeWarningText = StaffClient.WarnOfPreview(page);
        loginStatusText = page.Caption(page.Area, "Loading...", TextStyles.Title.Centred());
        listPage = page.Place(page.Area, new ClientOfTheDaySceneListPage(this));
        editPage = page.Place(page.Area, new ClientOfTheDaySceneEditPage(this));
        foreach (var hidden in (Component[])[listPage, editPage, previewModeWarningText]) hidden.Owner.SetActive(false);
    }

    protected override void OnStart()
    {
        string variable = StaffClient.IsPreview ? InProcessTransport.StaffVariable : liveVariable;
        // Splits at the first colon only, so a password may contain more: "ann:a:b" gives "ann"
        // and "a:b".
        string[] account = (Environment.GetEnvironmentVariable(variable) ?? "").Split(':', 2);
        if (account.Length < 2) Say($"The environment variable {variable} should hold name:password");
        // Without a colon there is one part, which account[^1] then returns as well, so the
        // request is sent even after the message above.
        Backend.SignIn("authenticate", new() { ["userName"] = account[0], ["password"] = account[^1] }, answer =>
        {
            previewModeWarningText.Owner.SetActive(StaffClient.IsPreview);
            if (answer.HasErrors)
            {
                DebugUtils.Log("Failed to log in");
                // Both pages stay hidden, so this text is all that is left to see.
                loginStatusText.Text = "Failed to connect to Backend.";
                return;
            }
            loginStatusText.Owner.SetActive(false);
            listPage.Owner.SetActive(true);
            listPage.Populate(GameContext.Current.UtcNow());
        });
    }

    public void ClientSelected(OnlineClientOfTheDayInfo info)
    {
        listPage.Owner.SetActive(false);
        editPage.Owner.SetActive(true);
        editPage.Populate(info);
        hasWarned = false;
    }

    public void ReturnToListView()
    {
        listPage.Owner.SetActive(true);
        editPage.Owner.SetActive(false);
        listPage.LoadItems();
    }

    public void DisconnectFromBackend()
    {
        StaffClient.Disconnect();
        // Calls the base method, which leaves the scene without the check for unpublished work
        // below.
        base.GoBack();
    }

    protected override void GoBack()
    {
        // From the list this leaves the scene; from the editor it leads to the list, at the second
        // try if something is unpublished.
        if (!editPage.Owner.IsActive) base.GoBack();
        else if (editPage.HasUnpublished && !hasWarned)
        {
            hasWarned = true;
            Say("This day is not published yet. Go back once more to drop what is new.");
        }
        else ReturnToListView();
    }

    public static string GenderIcon(int genderNumber) => genderNumber != 0 ? "female" : "male";
}
