namespace Zelva.Game;

/// <summary>Padlock with the level or festival that unlocks it.</summary>
public sealed class Padlock : Component
{
    readonly PadlockLook look = new();

    public int Level { get; set; }

    /// <summary>Below 0 for none.</summary>
    public int Festival { get; set; } = -1;

    protected override void Draw(DrawContext context)
    {
        look.Draw(context.Canvas, Owner.Area, Festival < 0 ? Level : 0, Stage.Sprites);
        if (Festival < 0) return;
        string icon = SpriteCache.IconPath(FestivalHelper.GetSpriteNameFromFestivalIndex(Festival));
        Stage.Sprites.DrawIcon(context.Canvas, icon, Owner.Size.X * .82f, Owner.Size.Y * .86f, Owner.Size.X * .5f);
    }
}
