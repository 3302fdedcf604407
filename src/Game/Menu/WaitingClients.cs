namespace Zelva.Game;

/// <summary>The clients in the lobby, side by side in the area of its object. An empty lobby shows a sleeping cat.</summary>
public sealed class WaitingClients(int most) : Component
{
    readonly List<CharacterVisuals> figures = [];
    Picture? cat;

    public void Populate()
    {
        var waiting = Top.Instance.ClientsInSight;
        int count = Math.Min(most, waiting.Length);
        ShowCat(count == 0);
        while (figures.Count < count) figures.Add(Owner.Place(PlaceOf(figures.Count, count), new CharacterVisuals()));
        for (int i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            figure.Owner.SetActive(i < count);
            if (i >= count) continue;
            figure.Owner.Bounds = PlaceOf(i, count);
            figure.Owner.Depth = StandsBehind(i, count) ? -1 : 0;
            if (figure.character == waiting[i]) continue;
            figure.GenerateCharacter(waiting[i]);
            figure.BringToLife();
        }
    }

    /// <summary>Shoulders may overlap, faces may not: in a tall area the middle one of three stands behind the others.</summary>
    bool HasTwoRows(int count) => count == 3 && Owner.Size.Y > Owner.Size.X;
    bool StandsBehind(int i, int count) => HasTwoRows(count) && i == 1;

    Rect PlaceOf(int i, int count)
    {
        var room = Owner.Size;
        // Large enough for the frame to crop the legs.
        if (count == 1 && room.Y > room.X) return new(room.X * .02f, room.Y * .02f, room.X * .96f, room.X * 1.28f);
        bool inTwoRows = HasTwoRows(count);
        float abreast = inTwoRows ? 1 : count - 1;
        float width = Math.Min(room.Y * (inTwoRows ? .55f : .75f), room.X / (.74f + .54f * abreast)), height = width / .75f;
        float middle = room.X / 2 + (i - (count - 1) / 2f) * width * (inTwoRows ? .28f : .54f);
        float tallness = StandsBehind(i, count) ? 1.36f : i % 2 == 1 ? 1 : .95f;
        return new(middle - width / 2, room.Y - height * tallness, width, height);
    }

    void ShowCat(bool visible)
    {
        cat?.Owner.Destroy();
        cat = visible ? Owner.Show("Date/cat_asleep", Owner.Size.X / 2, Owner.Size.Y * .5f, Math.Min(Owner.Size.Y, Owner.Size.X) * .26f) : null;
    }
}
