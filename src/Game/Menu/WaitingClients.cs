namespace Zelva.Game;

/// <summary>
/// Those who wait in the lobby, side by side on a poster; its object is their room. Before the lobby opens nobody knows who
/// will come tonight: the poster shows a shadow. When nobody waits, the cat has it to itself.
/// </summary>
public sealed class WaitingClients(int most) : Component
{
    static readonly SKPaint shadow = new() { ColorFilter = SKColorFilter.CreateBlendMode(Palette.Velvet, SKBlendMode.SrcIn) };

    readonly List<CharacterVisuals> figures = [];
    Picture? cat;
    Character? stranger;
    bool isSecret;

    public void Populate()
    {
        var waiting = GameState.Current!.mainLobbyQueue;
        isSecret = !GameState.Current.progression.IsSystemUnlocked(ProgressionSystem.Lobby);
        int count = Math.Min(isSecret ? 1 : most, waiting.Count);
        ShowCat(count == 0);
        while (figures.Count < count) figures.Add(Owner.Place(PlaceOf(figures.Count, count), new CharacterVisuals()));
        for (int i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            figure.Owner.SetActive(i < count);
            if (i >= count) continue;
            figure.Owner.Bounds = isSecret ? ShadowPlace : PlaceOf(i, count);
            figure.Owner.Depth = StandsBehind(i, count) ? -1 : 0;
            var who = isSecret ? stranger ??= Stranger.Make() : waiting[i];
            if (figure.character == who) continue;
            figure.GenerateCharacter(who);
            figure.BringToLife();
        }
    }

    /// <summary>Shoulders may overlap, faces may not: with room above, the middle one of three stands behind the others.</summary>
    bool HasTwoRows(int count) => count == 3 && Owner.Size.Y > Owner.Size.X;
    bool StandsBehind(int i, int count) => HasTwoRows(count) && i == 1;

    Rect PlaceOf(int i, int count)
    {
        var room = Owner.Size;
        bool inTwoRows = HasTwoRows(count);
        float abreast = inTwoRows ? 1 : count - 1;
        float width = Math.Min(room.Y * (inTwoRows ? .55f : .75f), room.X / (.74f + .54f * abreast)), height = width / .75f;
        float middle = room.X / 2 + (i - (count - 1) / 2f) * width * (inTwoRows ? .28f : .54f);
        float tallness = StandsBehind(i, count) ? 1.36f : i % 2 == 1 ? 1 : .95f;
        return new(middle - width / 2, room.Y - height * tallness, width, height);
    }

    /// <summary>Near enough to fill the poster: of a shadow only its outline tells anything.</summary>
    Rect ShadowPlace
    {
        get
        {
            float width = Math.Min(Owner.Size.Y * (Owner.Size.Y > Owner.Size.X ? .95f : .76f), Owner.Size.X * 1.05f);
            return new((Owner.Size.X - width) / 2, Owner.Size.Y * .02f, width, width / .75f);
        }
    }

    void ShowCat(bool visible)
    {
        cat?.Owner.Destroy();
        cat = visible ? Owner.Show("Date/cat_asleep", Owner.Size.X / 2, Owner.Size.Y * .5f, Math.Min(Owner.Size.Y, Owner.Size.X) * .26f) : null;
    }

    protected override void Draw(Brush brush)
    {
        if (isSecret) brush.Canvas.SaveLayer(shadow);
    }

    protected override void DrawOver(Brush brush)
    {
        if (!isSecret) return;
        brush.Canvas.Restore();
        var place = ShadowPlace;
        float size = place.Height * .2f;
        new Pen(brush.Canvas).Label("?", Tone.Rose.Write(Lettering.Display(size), size / 6), Rect.Around(new(Owner.Size.X / 2, place.Y + place.Height * .345f), size * 2, size * 1.4f));
    }
}
