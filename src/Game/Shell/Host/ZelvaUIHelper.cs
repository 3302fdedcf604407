namespace Zelva.Game;

public static class ZelvaUIHelper
{
    /// <summary>Replaces "@Click" with the word for this device. Long forms go first, as they begin like the short ones.</summary>
    public static string ReplaceClickTapStrings(string text) => text.Contains('@') ? text
        .Replace("@clicking", GameText.GetString("#tapping01"))
        .Replace("@Clicking", GameText.GetString("#tapping02"))
        .Replace("@click", GameText.GetString("#tap01"))
        .Replace("@Click", GameText.GetString("#tap02")) : text;
}
