/*
 * Walks the stage's object tree and lists the rectangles that the host or the pointing hand should
 * avoid hiding, each with a weight for how much hiding it costs. Collect goes from parent to child
 * with a growing matrix and a shrinking clip window, asks the private Of what each running
 * component shows, and keeps what remains inside the window. Placed and Common do the rectangle
 * arithmetic, and other classes use Placed too.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>Lists the visible areas of the stage, with their weights.</summary>
public static class VisibleAreas
{
    public const float Button = .5f, Text = 1, Face = 20, Topic = 100;

    /// <summary>Minimum height: smaller faces are icons.</summary>
    const float portrait = 64;

    public readonly record struct VisibleArea(Rect Place, float Weight, GameObject Of);

    /// <param name="host">The host's own branch, which is ignored.</param>
    /// <param name="hand">That of the pointing hand, if the areas are for it. Nothing fades behind it.</param>
    public static List<VisibleArea> Of(Stage stage, GameObject host, GameObject? hand = null)
    {
        // Objects that fade behind the host wait in retiring, since whether they count depends on
        // topics that may be found later in the walk.
        List<VisibleArea> found = [], retiring = [];
        var cover = stage.Root.FindOccluder();
        Collect(stage.Root, Matrix3x2.Identity, stage.Visible);
        // Fading areas count only if she points into them.
        found.AddRange(retiring.Where(it => found.Exists(sight => sight.Weight == Topic && it.Place.Contains(sight.Place.Centre))));
        return found;

        void Collect(GameObject it, Matrix3x2 parent, Rect window)
        {
            if (!it.IsActive || it == host || it == hand) return;
            if (it == cover)
            {
                // Reaching the occluder discards all areas gathered so far, and the list starts
                // again with the occluder itself.
                found.Clear();
                retiring.Clear();
            }
            // With a hand given this is false, so such objects are collected like others.
            bool makesRoom = hand is null && it.Get<FadeBehindHost>() is not null;
            var (rest, alpha) = it.AtRest;
            // A low alpha ends the whole branch, but an object that makes room is kept even when
            // faded.
            if (alpha < .1f && !makesRoom) return;
            var own = rest * parent;
            if (it.Clip is not null) window = Common(window, Placed(it.Area, own));
            if (window.Width <= 0 || window.Height <= 0) return;
            if (makesRoom)
            {
                // It counts as one area with the weight of a face, and its children are not
                // visited.
                retiring.Add(new(Placed(it.Area, own), Face, it));
                return;
            }
            foreach (var component in it.Components)
            {
                // A null from Of fails the pattern, so components that show nothing are skipped.
                if (!component.IsRunning || Of(component) is not var (part, worth)) continue;
                var seen = Common(Placed(part, own), window);
                bool isIcon = component is CharacterVisualsBase && seen.Height < portrait;
                if (seen is { Width: > 2, Height: > 2 } && !isIcon) found.Add(new(seen, worth, it));
            }
            foreach (var child in it.Children) Collect(child, own, window);
        }
    }

    /// <summary>
    /// The first matching arm wins, so an explicit KeepVisible sets its own part and weight; an
    /// empty text gives no area.
    /// </summary>
    static (Rect Part, float Weight)? Of(Component component) => component switch
    {
        KeepVisible mark => (mark.Part, mark.Weight),
        CharacterVisualsBase { character: not null } figure => (figure.HeadArea, Face),
        IShowsText { ShownText.Length: > 0 } text => (text.TextArea, Text),
        GameButton button => (button.Owner.Area, Button),
        _ => null,
    };

    public static Rect Placed(Rect area, Matrix3x2 to)
    {
        // Two opposite corners suffice for moves, scaling and quarter turns: (0, 0, 10, 20) turned
        // by 90 degrees gives corners (0, 0) and (-20, 10), hence (-20, 0, 20, 10).
        Vector2 one = Vector2.Transform(new(area.X, area.Y), to), other = Vector2.Transform(new(area.Right, area.Bottom), to);
        var (from, size) = (Vector2.Min(one, other), Vector2.Abs(other - one));
        return new(from.X, from.Y, size.X, size.Y);
    }

    public static Rect Common(Rect one, Rect other)
    {
        // Rectangles that lie apart give a negative size, which callers must test: spans 0 to 10
        // and 15 to 20 give width -5.
        float x = Math.Max(one.X, other.X), y = Math.Max(one.Y, other.Y);
        return new(x, y, Math.Min(one.Right, other.Right) - x, Math.Min(one.Bottom, other.Bottom) - y);
    }
}
