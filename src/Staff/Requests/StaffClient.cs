namespace Zelva.Staff;

/// <summary>Sends requests to the service, bypassing the game's own manager. The sign-in ends with the scene.</summary>
public sealed class StaffClient : Component
{
    /// <summary>Whether the service is the one inside the game, which no other player can reach.</summary>
    public static bool IsPreview => GameContext.Current.Find<IBackendTransport>() is not { IsLocal: false };

    /// <summary>Beside the tool's name.</summary>
    public static Label WarnOfPreview(GameObject page) => page.Write(new(256, -66, 144, 52),
        "PREVIEW: no player<br>will ever meet them.<br>Start with --server URL",
        TextStyles.Caption with { Size = 12, Color = Palette.BadInk, Align = SKTextAlign.Right });

    public bool IsSignedIn => Session.IsSignedIn;

    static BackendSession Session => Top.Instance.onlineManager.Session;

    IBackendClient Client => Top.Instance.Owner.Get<BackendClient>() is { } client ? client : new OfflineClient();

    public void Send(string name, DataTree attributes, Action<BackendAnswer> answered) => Client.Send(name, attributes, answer =>
    {
        if (IsAlive) answered(answer);
    });

    /// <param name="kind">"authenticate", or "register" for a new account.</param>
    public void SignIn(string kind, DataTree attributes, Action<BackendAnswer> answered) => Send(kind, attributes, answer =>
    {
        if (!answer.HasErrors) Session.Visit(answer.Data["userId"]!.AsString!, answer.Data["token"]!.AsString!);
        answered(answer);
    });

    /// <summary>Signs out and clears the stored account.</summary>
    public static void Disconnect()
    {
        BackendManager.ClearPlayerPrefs();
        BackendManager.Disconnect();
    }

    protected override void OnAwake() => Stage.InputReceived += OnInputReceived;

    protected override void OnDestroyed()
    {
        Stage.InputReceived -= OnInputReceived;
        Disconnect();
    }

    /// <summary>Signs out when the window closes, as the connection ends before the scene does.</summary>
    void OnInputReceived(InputKind notice)
    {
        if (notice == InputKind.Quit) Disconnect();
    }
}
