namespace Zelva.Game;

/// <summary>Text with which the host reveals a client's type.</summary>
public sealed class ZelvaTypeDescriber
{
    /// <param name="voKey">The key of the matching voice line.</param>
    public string GetText(Character client, out string voKey)
    {
        voKey = $"#zelvaTypeDescribe{client.outerTypeNumber + 1:00}";
        string type = UITypeInfoPopup.NameOf(client.outerTypeNumber).ToLowerInvariant();
        string text = GameText.GetVariantString("#zelvaTypeReveal")
            .Replace("@type", type)
            .Replace("@HeShe", GameText.GetString(client.GetGender() == Gender.Male ? "#hePronoun" : "#shePronoun"))
            .Replace("@aAn", GameText.GetString(type.Length > 0 && ToolBox.IsCharVowel(type[0]) ? "#article02" : "#article01"));
        return ToolBox.UpperCaseFirst(text);
    }
}
