namespace Zelva.Game;

/// <summary>
/// The host above the tickets of the game modes, between photographs of couples. It replaces <see cref="HostAtDesk"/> once there
/// are several modes. A festival's banner hides it.
/// </summary>
public sealed class HostOverTickets : Component
{
    const float width = 96;

    static readonly (float X, float Turn)[] wall = [(264, 2), (98, -2), (342, -1.5f), (20, 1.5f)];

    WeddingPhotograph[] photographs = [];
    HostFigure host = null!;

    public required Func<bool> IsCovered { get; init; }

    /// <param name="desk">The ticket below her.</param>
    public static void Place(GameObject on, Rect desk, Func<bool> isCovered) =>
        on.Place(new Rect(0, desk.Y - 92, on.Size.X, 104), new HostOverTickets { IsCovered = isCovered });

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        photographs = [.. wall.Select(it => WeddingPhotograph.Hang(Owner, it.X, 34, 70, it.Turn))];
        foreach (var photograph in photographs) photograph.Owner.Add<FadeBehindHost>();
        float height = width * HostFigure.Frame.Y / HostFigure.Frame.X;
        host = Owner.Place(new Rect((Owner.Size.X - width) / 2, Owner.Size.Y - height, width, height), new HostFigure());
    }

    protected override void OnEnabled() => WeddingPhotograph.ShowLatest(photographs);

    protected override void Update()
    {
        Owner.Alpha = IsCovered() ? 0 : 1;
        host.Owner.Alpha = Top.Instance.IsZelvaMessageOpen() ? 0 : 1;
    }
}
