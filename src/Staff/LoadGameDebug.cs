/*
 * Lists the stored saves and swaps the running game for the chosen one. Populate fills the list
 * and must come after OnAwake, which creates the controls. Choosing a name enables the button,
 * whose handler loads the save, disconnects from the backend and restarts from the main menu
 * scene. currentFileName carries the choice from the list to the button.
 */
namespace Zelva.Staff;

/// <summary>Debug page that loads any save.</summary>
public sealed class LoadGameDebug(TopDebugScreen screen) : Component
{
    const string ending = ".txt", testPrefix = "TEST";

    SearchList<string> list = null!;
    TicketButton loadButton = null!;
    string currentFileName = "";

    protected override void OnAwake()
    {
        var (header, others) = Owner.Area.Inset(24, 24).SplitTop(28, gap: 8);
        var (buttons, rows) = others.SplitBottom(44, gap: 12);
        Owner.Caption(header, "Load Game Menu", TextStyles.Title);
        list = Owner.Place(rows, new SearchList<string>(name => name, ItemSelected) { RowHeight = 34, Nothing = "No game has been saved." });
        var halves = buttons.Columns(2, gap: 10);
        Owner.Press(halves[0], "Back", screen.ReturnToMainMenu);
        loadButton = Owner.Press(halves[1], "Load Game", LoadButtonPressed, isMain: true);
    }

    public void Populate()
    {
        // Forgets the earlier choice, so that the button cannot load a name that is no longer
        // listed.
        currentFileName = "";
        loadButton.Interactable = false;
        var saves = GameContext.Current.Storage.FileNames.Where(name => name.EndsWith(ending, StringComparison.Ordinal));
        // "slot1.txt" is listed as "slot1", and that short name is what SaveHelper gets.
        list.Items = [.. saves.Select(name => name[..^ending.Length])];
    }

    void ItemSelected(string saveGameName)
    {
        currentFileName = saveGameName;
        loadButton.Interactable = true;
    }

    void LoadButtonPressed()
    {
        // A save that cannot be loaded ends here, before the preferences and the connection are
        // touched.
        if (!SaveHelper.LoadGame(currentFileName, out var saveData)) return;
        BackendManager.ClearPlayerPrefs();
        BackendManager.Disconnect();
        screen.ReturnToMainMenu();
        screen.OnShowDebugPressed();
        // A test save is never overwritten: the game goes on in another file.
        Top.Instance.LoadSaveData(saveData, currentFileName.StartsWith(testPrefix, StringComparison.Ordinal) ? "Temp" : currentFileName);
        Top.Instance.ChangeScene("MainMenu", true);
    }
}
