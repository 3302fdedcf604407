namespace Zelva.Game;

/// <summary>Progress of a rehearsal: a lamp for each right decision the player must make.</summary>
public sealed class RehearsalLamps : Component
{
    const float gap = 26;

    readonly DrawingCache<(int Amount, int Lit)> drawingCache = new(static (pen, size, s) =>
    {
        float width = s.Amount * gap + 14, left = (size.Width - width) / 2;
        pen.Box(left, 0, width, size.Height, size.Height / 2, Palette.Night);
        for (int i = 0; i < s.Amount; i++) pen.Bulb(left + 7 + (i + .5f) * gap, size.Height / 2, 7.5f, i < s.Lit);
    });
    (int Amount, int Lit) shown;

    protected override void OnAwake() => Owner.Touchable = false;

    public void Show(int amount, int lit)
    {
        bool isNew = Owner.ActiveSelf && lit > shown.Lit;
        shown = (amount, lit);
        Owner.SetActive(true);
        if (!isNew) return;
        Owner.Scale = new(1.2f);
        Owner.ScaleTo(1, .3f, Ease.OutBack);
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, shown);
}
