using System.Numerics;

namespace Zelva.Game;

/// <summary>Zelva behind a large ticket. She ducks while her message box is open, since that shows her as well.</summary>
public sealed class HostAtDesk(DeskScenery company) : Component
{
    const float width = 320, below = 14;

    HostFigure host = null!;
    float hidden;

    public static HostAtDesk Place(GameObject on, Rect desk)
    {
        var company = DeskScenery.Place(on, desk);
        float height = width * HostFigure.Frame.Y / HostFigure.Frame.X;
        var host = on.Place(new Rect(desk.Centre.X - width / 2, desk.Y + below - height, width, height), new HostAtDesk(company));
        company.StandBefore(host.Owner);
        return host;
    }

    protected override void OnAwake()
    {
        Owner.Clip = 0;
        host = Owner.Place(Owner.Area, new HostFigure());
    }

    protected override void OnEnabled() => hidden = Top.Instance.Zelva.IsOpen ? 1 : 0;

    protected override void Update()
    {
        float goal = Top.Instance.Zelva.IsOpen ? 1 : 0, step = Stage.Time.RealDelta / .3f;
        hidden = hidden < goal ? Math.Min(goal, hidden + step) : Math.Max(goal, hidden - step);
        company.Hidden = hidden;
        host.Owner.Position = Owner.Size / 2 + new Vector2(0, Ease.InOutCubic(hidden) * Owner.Size.Y);
    }
}
