/*
 * Draws the bank as layers from back to front, with the heap of stars between the back and the
 * front, so that the stars seem to lie inside. Show switches on as many stars as the count asks
 * for, and DropLast then replays the arrival of the last one. The field falling links that routine
 * to Update: while it is set, the eyes follow the star instead of the pointer. Blinking and ear
 * twitches run on their own from OnEnabled.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>Star bank, a piggy bank in the shape of a tortoise. It contains one star for each the player has.</summary>
public sealed class StarBank : Component
{
    public static readonly Vector2 Frame = new(420, 320);

    /// <summary>Stars in each row, from the bottom: 30 in all.</summary>
    static readonly int[] rows = [8, 7, 6, 5, 4];
    /// <summary>
    /// Points in the picture's 420 by 320 frame; they need Unit to become places on the object.
    /// </summary>
    static readonly Vector2 slot = new(180, 26), leftEar = new(332, 92), rightEar = new(386, 90);

    readonly List<GameObject> stars = [];
    GameObject heap = null!, pupils = null!, left = null!, right = null!;
    Picture lids = null!;
    Label countText = null!;
    GameObject? falling;

    static GameRandom Flair => GameContext.Current.Flair;
    float Unit => Owner.Size.X / Frame.X;

    protected override void OnAwake()
    {
        Layer("bank_back");
        heap = Owner.Group(Owner.Area, "Heap");
        for (int row = 0; row < rows.Length; row++)
            for (int i = 0; i < rows[row]; i++)
            {
                // Turn and height vary by a fixed formula, so the heap looks untidy but is the
                // same each time. The second star of the second row gets x = 180 + (1 - 3) * 33 =
                // 114, y = 196 - 29 + 3 = 170 and a turn of -6.
                float x = 180 + (i - (rows[row] - 1) / 2f) * 33, y = 196 - row * 29 + i * 17 % 7;
                stars.Add(heap.Show("star", x * Unit, y * Unit, 43 * Unit, (i * 53 + row * 31) % 60 - 30).Owner);
            }
        Layer("bank_front");
        left = Layer("ear_left", leftEar).Owner;
        right = Layer("ear_right", rightEar).Owner;
        pupils = Layer("pupils").Owner;
        lids = Layer("lids");
        Rect belly = new(80 * Unit, 218 * Unit, 200 * Unit, 40 * Unit);
        countText = Owner.Write(belly, "", Tone.Rose.Write(TextStyles.Display(30), 7).Centred().Label());
    }

    /// <summary>
    /// The pivot is a fraction of the frame, so an ear turns about its root: (332, 92) becomes
    /// roughly (.79, .29). Without a point it is the centre.
    /// </summary>
    Picture Layer(string name, Vector2? turnsAbout = null)
    {
        var it = new GameObject(name, Owner) { Pivot = (turnsAbout ?? Frame / 2) / Frame, Bounds = Owner.Area };
        return it.Add(new Picture("Stars/" + name));
    }

    protected override void OnEnabled()
    {
        Run(Blink());
        Run(Twitch());
    }

    public void Show(int count)
    {
        // Stars were added row by row from the bottom, so the heap fills upwards. A count beyond
        // the last star simply shows them all.
        for (int i = 0; i < stars.Count; i++) stars[i].SetActive(i < count);
        countText.Text = count >= Player.MAX_STARS ? GameText.GetString("#fullUpper") : $"{count}/{Player.MAX_STARS}";
    }

    /// <summary>Animates the newest star as it falls through the slot.</summary>
    public void DropLast()
    {
        // Show switches stars on from the front of the list, so the last active one is the newest.
        // An empty bank has nothing to drop.
        if (stars.FindLast(star => star.ActiveSelf) is not { } star) return;
        var (place, turn) = (star.Position, star.Rotation);
        star.CancelTweens();
        star.Position = slot * Unit - new Vector2(0, 38);
        star.Scale = Vector2.Zero;
        falling = star;
        Run(Fall());

        IEnumerator<Wait?> Fall()
        {
            // The heap is behind the front layer, so above the slot the star needs another parent.
            try
            {
                // The heap covers the same area as its owner, so places mean the same under either
                // parent and need no conversion.
                star.SetParent(Owner);
                yield return star.ScaleTo(1.2f, .25f, Ease.OutBack);
                star.TurnTo(turn + 180, .3f, Ease.InQuad);
                // Narrowed to about half its width to pass through the slot.
                star.ScaleTo(new Vector2(.55f, 1), .3f);
                yield return star.MoveTo(slot * Unit, .3f, Ease.InQuad);
                star.SetParent(heap);
                star.TurnTo(turn + 360, .35f, Ease.Linear);
                star.ScaleTo(1, .2f);
                yield return star.MoveTo(place, .35f, Ease.InQuad);
                Stage.Audio.Play("star_bank");
                foreach (var other in stars)
                    if (other != star && other.ActiveSelf) Run(Jolt(other));
                // Keeps the eyes on the star until the others, which jolt for .31 s, have settled.
                yield return Wait.GameSeconds(.6f);
            }
            finally
            {
                // Reached after a full fall and after one cut short, so the star ends in the heap
                // at its old place either way. The two half turns add up to 360, so restoring the
                // old angle causes no jump.
                if (star.Parent != heap && star.IsAlive) star.SetParent(heap);
                star.CancelTweens();        // the page may close meanwhile
                (star.Position, star.Rotation, star.Scale) = (place, turn, Vector2.One);
                falling = null;
            }
        }
    }

    /// <summary>
    /// Returning to the exact starting place keeps repeated jolts from shifting the heap bit by
    /// bit.
    /// </summary>
    static IEnumerator<Wait?> Jolt(GameObject star)
    {
        var home = star.Position;
        try
        {
            yield return star.MoveTo(home - new Vector2(Flair.Range(-3f, 3f), Flair.Range(2f, 6f)), .09f);
            yield return star.MoveTo(home, .22f, Ease.OutBounce);
        }
        finally
        {
            star.CancelTweens();
            star.Position = home;
        }
    }

    IEnumerator<Wait?> Blink()
    {
        while (true)
        {
            lids.Name = "Stars/lids";       // first, as the page may have closed during a blink
            yield return Wait.RealSeconds(Flair.Range(2f, 5f));
            lids.Name = "Stars/lids_shut";
            yield return Wait.RealSeconds(.12f);
        }
    }

    IEnumerator<Wait?> Twitch()
    {
        while (true)
        {
            yield return Wait.RealSeconds(5);
            var ear = Flair.Range(0, 3) switch { 0 => new[] { left }, 1 => [right], _ => [left, right] };
            // Turns to 12, -8 and 12 degrees; each wait is slightly longer than the turn, which
            // can therefore finish. The ears then go back to 0.
            for (int i = 0; i < 3; i++)
            {
                foreach (var it in ear) it.TurnTo(i % 2 == 0 ? 12 : -8, .06f);
                yield return Wait.RealSeconds(.07f);
            }
            foreach (var it in ear) it.TurnTo(0, .1f);
        }
    }

    /// <summary>The eyes follow the star, else the pointer.</summary>
    protected override void Update()
    {
        var pointer = Stage.Pointer.Position;
        // Without a pointer the goal is a spot just left of and below the point the eyes look
        // from, which gives a slight downward gaze.
        if (pointer == Pointer.Nowhere) pointer = Owner.PointToStage(new Vector2(352, 140) * Unit);
        var goal = falling?.StageCentre ?? pointer;
        var look = (goal - Owner.PointToStage(new Vector2(360, 120) * Unit)) / 40;
        // Keeps the pupils within 4 units of their rest: a goal 400 away would give 10 and is cut
        // to 4, while one 80 away gives 2.
        if (look.Length() > 4) look *= 4 / look.Length();
        // The exponential makes the speed independent of the frame rate. At 60 frames a second the
        // pupils cover about 15% of the remaining way in each.
        pupils.Position = Vector2.Lerp(pupils.Position, Owner.Size / 2 + look * Unit, 1 - MathF.Exp(-10 * Stage.Time.RealDelta));
    }
}
