using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// The stage before the velvet curtain: the client on the left, the chosen candidate on the right, and in the wings whoever
/// would have suited the client best.
/// </summary>
public sealed class PostDateSet : Component
{
    const float floor = 585, swing = 432;
    static readonly Vector2 figureSize = new(228, 304), beam = new(260, 645);

    readonly Dictionary<CharacterVisuals, Vector2> places = [];
    GameObject backdrop = null!, people = null!;

    public CharacterVisuals clientVisuals { get; private set; } = null!;
    public CharacterVisuals candidateVisuals { get; private set; } = null!;
    public CharacterVisuals bestMatchVisuals { get; private set; } = null!;

    /// <summary>The large pictures that the first sight of this stage needs.</summary>
    public static Task Prepare(Art art) => Task.WhenAll(
        art.Prepare(["Backdrops/results"], art.BaseScale),
        art.Prepare(["Backdrops/beam"], art.BaseScale * beam.Y / art.SizeOf("Backdrops/beam").Height),
        art.Prepare(["Particles/rays"], art.BaseScale * 620 / art.SizeOf("Particles/rays").Width));

    protected override void OnAwake()
    {
        backdrop = Scenery.Place(Owner, "Backdrops/results");
        people = new("People", Owner) { Bounds = Owner.Area };
        foreach (float x in new[] { 108f, 324, 216 + swing }) people.Place(new(x - beam.X / 2, -60, beam.X, beam.Y), new Picture("Backdrops/beam") { KeepShape = false });
        clientVisuals = AddFigure("Client", 106, looksLeft: false);
        candidateVisuals = AddFigure("Candidate", 326, looksLeft: true);
        bestMatchVisuals = AddFigure("Best match", 216 + swing, looksLeft: true);
        Owner.Place(Owner.Area with { Height = 52 }, new Pelmet());
    }

    CharacterVisuals AddFigure(string name, float x, bool looksLeft)
    {
        var figure = new GameObject(name, people) { Bounds = Rect.Around(new(x, floor - figureSize.Y / 2), figureSize.X, figureSize.Y), Scale = new(looksLeft ? -1 : 1, 1) }.Add(new CharacterVisuals());
        places[figure] = figure.Owner.Position;
        figure.Owner.SetActive(false);
        return figure;
    }

    /// <summary>Draws somebody who is awake and faces the player.</summary>
    public void Show(CharacterVisuals visuals, Character character, bool looksAtPlayer = true)
    {
        visuals.Owner.SetActive(true);
        (visuals.Owner.Position, visuals.Owner.Alpha) = (places[visuals], 1);
        visuals.GenerateCharacter(character);
        visuals.Animator.SetAnimate(true);
        visuals.Animator.varyIdleAnimation = false;
        visuals.Animator.IdleAtPlayer(looksAtPlayer);
    }

    /// <summary>How far it is from the middle of the page to where nobody sees one any more, however wide the window.</summary>
    public static float Wings(Stage stage) => stage.Visible.Width / 2 + 220;

    /// <summary>From the wings to their place.</summary>
    public Tween WalkIn(CharacterVisuals visuals, bool fromLeft, float seconds)
    {
        var place = places[visuals];
        visuals.Owner.Position = place with { X = Owner.Size.X / 2 + (fromLeft ? -1 : 1) * Wings(Stage) };
        return visuals.Owner.MoveTo(place, seconds, Ease.OutCubic);
    }

    public void Leave(CharacterVisuals visuals, float seconds) => visuals.Owner.MoveBy(new(-2 * Wings(Stage), 0), seconds).Then(() => visuals.Owner.SetActive(false));

    /// <summary>Turns the audience's eyes to the best match, or back to the couple.</summary>
    public Tween Swing(bool toBestMatch, float seconds)
    {
        // The curtain is farther away, and a wide window must not see its end.
        float curtain = Math.Clamp((backdrop.Size.X - Stage.Visible.Width) / 2, 0, swing * .45f);
        backdrop.MoveTo(Owner.Area.Centre - new Vector2(toBestMatch ? curtain : 0, 0), seconds, Ease.InOutCubic);
        if (!toBestMatch) bestMatchVisuals.Owner.FadeTo(0, seconds);
        return people.MoveTo(Owner.Area.Centre - new Vector2(toBestMatch ? swing : 0, 0), seconds, Ease.InOutCubic);
    }

    /// <summary>One of the movements written for this moment, with its sound.</summary>
    public static void Act(CharacterVisuals visuals, string moment, int voiceId = 0)
    {
        if (visuals.character is not { } character) return;
        string name = GetAnimationName(moment);
        visuals.Owner.Get<ClipAnimation>()!.Play(CharacterClips.Prefix + name);
        Top.Instance.vocalTools.PlayCharacterVoice(character, name, voiceId);
    }

    /// <summary>Of three names the last comes half the time.</summary>
    static string GetAnimationName(string moment)
    {
        var table = SpreadsheetDatabase.Instance.GetTable("animations_post_date");
        int row = table.GetRowIndexByKey(moment);
        for (int column = 3; column > 1; column--)
            if (table.GetCell(row, column) is { Length: > 0 } name && GameContext.Current.Flair.Range(0, 2) == 0) return name;
        return table.GetCell(row, 1);
    }
}
