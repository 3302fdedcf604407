namespace Zelva.Game;

/// <summary>The host's tutorials, page by page: table "zelva_tutorial".</summary>
public sealed class ZelvaMultipartMessage(TopZelvaMessage zelva) : MultipartMessage
{
    public const string table = Tutorial.Table;

    // Shared by all pages: one without a position keeps the last one's.
    readonly ZelvaMessageUI ui = ZelvaMessageUI.MakeDefault();

    public void StartTutorialMessage(string key) => StartMessage(key, table);

    protected override void OnShowMultipartMessage(string key, string text, SpreadsheetTableRow row)
    {
        ui.position = row.GetValueFromColumn("position") switch
        {
            "top" => ZelvaMessageScreenPosition.TopCenter,
            "bottom" => ZelvaMessageScreenPosition.BottomCenter,
            "middle" => ZelvaMessageScreenPosition.MiddleCenter,
            _ => ui.position,
        };
        zelva.ShowMessage(key, text, ui);

        // Sent after the page is shown, as the screen may respond by pointing at one of its buttons.
        string action = row.GetValueFromColumn("action");
        if (action != "") zelva.SendMessageAction(action);
    }
}
