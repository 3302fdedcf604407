namespace Zelva.Game;

public enum ZelvaMessageScreenPosition
{
    /// <summary>Where the host stood last.</summary>
    None,
    MiddleCenter,
    BottomCenter,
    TopCenter,
}

/// <summary>Options of one message: the host's preferred position, and how the message is shown. Change them before showing it.</summary>
public sealed class ZelvaMessageUI
{
    public ZelvaMessageScreenPosition position;

    /// <summary>A click anywhere continues. Without it the message stays until a button or the screen ends it.</summary>
    public bool tapToContinue;

    /// <summary>Object that she talks about. She avoids covering it.</summary>
    public GameObject? about;

    /// <summary>Keeps the message after a button's click, too, as for a link.</summary>
    public bool staysOpen;

    /// <summary>Only the voice and the buttons.</summary>
    public bool hideZelva;

    public static ZelvaMessageUI MakeDefault(GameObject? about = null) =>
        new() { position = ZelvaMessageScreenPosition.BottomCenter, tapToContinue = true, about = about };

    public static ZelvaMessageUI MakeHUD() => new() { position = ZelvaMessageScreenPosition.BottomCenter };
}
