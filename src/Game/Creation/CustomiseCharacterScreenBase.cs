namespace Zelva.Game;

/// <summary>One page of questions about a character. It reads the character when it is shown and writes the answers when the player goes on.</summary>
public abstract class CustomiseCharacterScreenBase : Component
{
    public CustomiseCharacterFlow customiseFlow = null!;

    /// <summary>Fills the page from the edited character.</summary>
    public virtual void Populate() { }

    /// <summary>Writes the answers into the edited character.</summary>
    public virtual void OnContinue() { }

    public void Init() => customiseFlow ??= Owner.GetInParents<CustomiseCharacterFlow>()!;

    /// <summary>The host speaks to the player about their own avatar, and in a text of its own (with "a") about anybody else.</summary>
    public static string GetZelvaHeaderKey(string key) =>
        key.EndsWith('a') && string.IsNullOrEmpty(GameText.GetStringOrNull(key)) ? key[..^1] : key;
}
