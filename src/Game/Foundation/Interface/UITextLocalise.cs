namespace Zelva.Game;

/// <summary>Localizes a fixed label each time it is shown.</summary>
public sealed class UITextLocalise(string key) : Component
{
    public string key = key;

    /// <summary>The label beside this component, unless another one is named.</summary>
    public Label? text;

    protected override void OnEnabled() => UpdateText();

    /// <summary>A key without a text leaves the label as it was.</summary>
    public void UpdateText()
    {
        text ??= Owner.Get<Label>();
        if (GameText.GetStringOrNull(key) is { } words)
        {
            if (text is not null) text.Text = words;
        }
        else if (GameDebug.logUIDebugMessages)
            Log.Warning($"Text doesn't exist for object {Owner.Name}. Key is {key}");
    }
}
