namespace Zelva.Game;

public enum ZelvaMessageScreenPosition
{
    /// <summary>Where the host stood last.</summary>
    None,
    MiddleCenter,
    BottomCenter,
    TopCenter,
}

/// <summary>Where the host would like to stand, and how her message is shown. One for each message; the caller may change it before showing.</summary>
public sealed class ZelvaMessageUI
{
    public ZelvaMessageScreenPosition position;

    /// <summary>A click anywhere continues. Without it the message stays until a button or the screen ends it.</summary>
    public bool tapToContinue;

    /// <summary>What she talks about. She looks for a place from which all of it is seen.</summary>
    public GameObject? about;

    /// <summary>Only the voice and the buttons.</summary>
    public bool hideZelva;

    public static ZelvaMessageUI MakeDefault(GameObject? about = null) => new() { position = ZelvaMessageScreenPosition.BottomCenter, tapToContinue = true, about = about };
    public static ZelvaMessageUI MakeHUD() => new() { position = ZelvaMessageScreenPosition.BottomCenter };
}
