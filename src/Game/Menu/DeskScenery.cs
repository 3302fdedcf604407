using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// The surroundings of the host's desk: waiting clients, who duck together with the host, and photographs of matched couples on the
/// wall. A cat sleeps on one of the frames.
/// </summary>
public sealed class DeskScenery : Component
{
    const int most = 2;
    static readonly (float X, float Lean)[] places = [(354, -5), (82, 5)];
    static readonly (Vector2 Place, float Width, float Turn)[] wall =
        [(new(318, 204), 96, 2), (new(20, 208), 96, -2), (new(324, 316), 84, -1.5f), (new(26, 318), 84, 1.5f)];

    readonly CharacterVisuals[] figures = new CharacterVisuals[most];
    WeddingPhotograph[] photographs = [];
    GameObject people = null!, cat = null!;

    /// <summary>How far the clients duck, from 0 to 1.</summary>
    public float Hidden { set => people.Position = people.Parent!.Size / 2 + new Vector2(0, Ease.InOutCubic(value) * people.Size.Y); }

    public static DeskScenery Place(GameObject on, Rect desk) => on.Place(new Rect(0, 0, on.Size.X, desk.Y + 14), new DeskScenery());

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        photographs = [.. wall.Select(it => WeddingPhotograph.Hang(Owner, it.Place.X, it.Place.Y, it.Width, it.Turn))];
        cat = Owner.Show("Date/cat_asleep", 0, 0, 36).Owner;
        var view = new GameObject("View", Owner) { Bounds = new(-60, 260, Owner.Size.X + 120, Owner.Size.Y - 260), Clip = 0 };
        people = new("People", view) { Bounds = view.Area };
        for (int i = 0; i < most; i++)
        {
            var figure = figures[i] = people.Place(StageFloor.Figure(places[i].X + 60, view.Size.Y + 101, 236), new CharacterVisuals());
            figure.Owner.PivotAt(.5f, 1);
            (figure.Owner.Rotation, figure.Owner.Scale) = (places[i].Lean, new(i == 0 ? -1 : 1, 1));
        }
    }

    protected override void OnEnabled() => Run(Gather());

    /// <summary>Waits a frame, until all objects are awake.</summary>
    IEnumerator<Wait?> Gather()
    {
        yield return null;
        var state = GameState.Current!;
        WeddingPhotograph.ShowLatest(photographs);
        // The cat changes frames daily.
        var frame = photographs[GameContext.Current.UtcNow().DayOfYear % photographs.Length].Owner;
        cat.Position = frame.Position - new Vector2(0, frame.Size.Y / 2 - 6);

        Character[] waiting = state.progression.IsThirdTutorialDateDone() ? Top.Instance.ClientsInSight : [];
        for (int i = 0; i < most; i++)
        {
            figures[i].Owner.SetActive(i < waiting.Length);
            if (i >= waiting.Length) continue;
            if (figures[i].character != waiting[i]) figures[i].GenerateCharacter(waiting[i]);
            figures[i].BringToLife();
        }
    }

    /// <summary>Draws the clients before the host, but the photographs behind.</summary>
    public void StandBefore(GameObject host) => people.Parent!.SetParent(host.Parent!);
}
