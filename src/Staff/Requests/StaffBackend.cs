namespace Zelva.Staff;

/// <summary>Requests to the service by hand, past the game's own manager. Sign-ins are forgotten with the scene.</summary>
public sealed class StaffBackend : Component
{
    /// <summary>The service that lives in the game is for trying things out; one on a server is everybody's.</summary>
    public static bool IsPreview => GameContext.Current.Find<IBackendTransport>() is not { IsLocal: false };

    /// <summary>Beside the name of the tool.</summary>
    public static Label WarnOfPreview(GameObject page) => page.Write(new(256, -66, 144, 52), "PREVIEW: no player<br>will ever meet them.<br>Start with --server URL",
        TextStyles.Caption with { Size = 12, Color = Palette.Bad, Align = SKTextAlign.Right });

    public bool IsSignedIn => Session.IsSignedIn;

    static BackendSession Session => Top.Instance.onlineManager.Session;

    IBackendClient Link => Top.Instance.Owner.Get<BackendClient>() is { } link ? link : new OfflineClient();

    public void Send(string name, DataTree attributes, Action<BackendAnswer> answered) => Link.Send(name, attributes, answer =>
    {
        if (IsAlive) answered(answer);
    });

    /// <param name="kind">"authenticate", or "register" for a new account.</param>
    public void SignIn(string kind, DataTree attributes, Action<BackendAnswer> answered) => Send(kind, attributes, answer =>
    {
        if (!answer.HasErrors) Session.Visit(answer.Data["userId"]!.AsString!, answer.Data["token"]!.AsString!);
        answered(answer);
    });

    /// <summary>Nobody is signed in any more, and the next sign-in begins afresh.</summary>
    public static void Disconnect()
    {
        BackendManager.ClearPlayerPrefs();
        BackendManager.Disconnect();
    }

    protected override void OnAwake() => Stage.InputReceived += OnNotice;

    protected override void OnDestroyed()
    {
        Stage.InputReceived -= OnNotice;
        Disconnect();
    }

    /// <summary>With the window, the way to the service closes before its scene does, and the service should forget the sign-in as well.</summary>
    void OnNotice(InputKind notice)
    {
        if (notice == InputKind.Quit) Disconnect();
    }
}
