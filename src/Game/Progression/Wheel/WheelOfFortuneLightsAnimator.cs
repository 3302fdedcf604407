/*
 * Lights the lamps on the rim according to the state that the wheel reports. OnAwake places them
 * and subscribes to onWheelStateChanged; from then on each change stops the running arrow or bulb
 * routine, sets the steady lamps and starts the routines of the new state. Routines loop without
 * end, so something must stop them: a handle in neonRoutine or arrowRoutine, or ResetAll when a
 * new wheel brings Idle.
 */
using System.Numerics;
using static Zelva.Game.WheelOfFortune;

namespace Zelva.Game;

/// <summary>
/// The lamps on the wheel's rim. Arrows run up both sides while it waits for a push, bulbs run round while it turns, and
/// everything flashes for a winner.
/// </summary>
public sealed class WheelOfFortuneLightsAnimator : Component
{
    const int bulbs = 28, arrows = 7;
    const float lampRing = 178;

    /// <summary>A picture with a lit and a dark form.</summary>
    readonly record struct Lamp(Picture Picture, string Lit, string Dark)
    {
        /// <summary>
        /// The art "bulb" gives the pictures Wheel/bulb_on and Wheel/bulb_off.
        /// </summary>
        public Lamp(Picture picture, string art) : this(picture, $"Wheel/{art}_on", $"Wheel/{art}_off") { }
        public void Light(bool on) => Picture.Name = on ? Lit : Dark;
    }

    // In the order in which they run: arrows from below to the flapper, all others round the ring.
    Lamp[] leftArrowSpriteArray = [], rightArrowSpriteArray = [], heartSpriteArray = [], otherSpriteArray = [];
    Lamp neonInner;
    /// <summary>
    /// The two arrow stages are indices of the lit arrows; -1 means that this light is off for now.
    /// </summary>
    int arrowAnimationStage, arrowAnimationStage2 = -1, heartsAnimationStage;
    RunningRoutine? neonRoutine, arrowRoutine;

    protected override void OnAwake()
    {
        neonInner = new(Owner.Place(Owner.Area, new Picture()), "neon");
        const float step = 360f / bulbs;
        // One step is 360 / 28, about 12.9 degrees. Bulbs sit half a step off, between the places
        // of arrows and hearts.
        otherSpriteArray = [.. Enumerable.Range(0, bulbs).Select(i => Place("bulb", (i + .5f) * step))];
        // Counts from 7 down to 1, so index 0 is at 90 degrees and index 6 at 12.9, next to the
        // flapper. The rotation goes from 0 to about -77 to keep each arrow along the ring.
        rightArrowSpriteArray = [.. Enumerable.Range(1, arrows).Reverse().Select(i => Place("arrow", i * step, i * step - 90))];
        leftArrowSpriteArray = [.. Enumerable.Range(1, arrows).Reverse().Select(i => Place("arrow", -i * step, 90 - i * step))];
        // Takes places 8 to 20 without 14, the lowest point, which leaves 12 hearts: the first six
        // on the right, the last six on the left.
        heartSpriteArray = [.. Enumerable.Range(arrows + 1, bulbs - 2 * arrows - 1).Where(i => i != bulbs / 2).Select(i => Place("heart", i * step))];
        // The pictures were made without a name, so this gives the lamps their dark form. The neon
        // waits for the first state.
        ResetAll();
        // The animator must sit below a WheelOfFortune when it awakes.
        Owner.GetInParents<WheelOfFortune>()!.onWheelStateChanged += OnWheelStateChanged;
    }

    Lamp Place(string art, float degrees, float turned = 0)
    {
        // Degrees count clockwise from the top, hence sine for x and negated cosine for y: 0 is
        // the top, 90 the right.
        var (x, y) = MathF.SinCos(degrees * MathF.PI / 180);
        var picture = Owner.Place(Rect.Around(Owner.Area.Centre + lampRing * new Vector2(x, -y), 40, 40), new Picture());
        picture.Owner.Rotation = turned;
        return new(picture, art);
    }

    void OnWheelStateChanged(WheelState state)
    {
        // This handle holds either the arrow chase or the bulb cycle, so one Stop ends both. It
        // comes first, so that the old routine cannot change the lamps set below.
        arrowRoutine?.Stop();
        if (state == WheelState.Idle) ResetAll();
        else TurnOffAllArrows();
        if (state == WheelState.Spinning) PlayFastNeon();
        else PlayRegularNeon();
        switch (state)
        {
            case WheelState.Idle:
                Light(heartSpriteArray, true);
                Light(otherSpriteArray, true);
                break;
            case WheelState.CanSpin:
                Light(heartSpriteArray, false);
                Light(otherSpriteArray, false);
                PlaySequence();
                break;
            case WheelState.Spinning: arrowRoutine = Run(CycleBulbs(.2f)); break;
            case WheelState.Success:
                // The handles of these two are not kept. They flash on until Idle calls ResetAll.
                Run(FlashBulbs(.4f));
                Run(FlashHearts(.4f));
                break;
            case WheelState.Fail:
                Light(heartSpriteArray, false);
                Light(otherSpriteArray, false);
                break;
        }
    }

    static void Light(Lamp[] lamps, bool on)
    {
        foreach (var lamp in lamps) lamp.Light(on);
    }

    public void ResetAll()
    {
        StopRoutines();
        TurnOffAllArrows();
        Light(heartSpriteArray, false);
        Light(otherSpriteArray, false);
    }

    void TurnOffAllArrows()
    {
        Light(leftArrowSpriteArray, false);
        Light(rightArrowSpriteArray, false);
    }

    void PlayRegularNeon()
    {
        neonRoutine?.Stop();
        // Needed after the stop, since the blinking may have ended in a dark phase.
        neonInner.Light(true);
    }

    void PlayFastNeon()
    {
        neonRoutine?.Stop();
        neonRoutine = Run(BlinkNeon(.25f));
    }

    void PlaySequence()
    {
        (arrowAnimationStage, arrowAnimationStage2) = (0, -1);
        arrowRoutine = Run(ChaseArrows(.3f));
    }

    /// <summary>A second light follows three arrows behind the first. The first pauses one step at the top.</summary>
    IEnumerator<Wait?> ChaseArrows(float interval)
    {
        // Step 4 lights arrows 3 and 0, step 7 arrows 6 and 3, step 8 only arrow 4 while the first
        // light pauses, and step 11 only arrow 2. Step 12 equals step 4, so the pattern repeats
        // every 8 steps.
        for (; ; )
        {
            TurnOffAllArrows();
            if (arrowAnimationStage >= 0) LightArrows(arrowAnimationStage);
            // Checked before the first light moves on, so the second one starts in the very step
            // that shows arrow 3.
            if (arrowAnimationStage2 < 0 && arrowAnimationStage == 3) arrowAnimationStage2 = 0;
            arrowAnimationStage++;
            if (arrowAnimationStage2 >= 0) LightArrows(arrowAnimationStage2++);
            if (arrowAnimationStage == arrows) arrowAnimationStage = -1;
            if (arrowAnimationStage2 == arrows) arrowAnimationStage2 = -1;
            yield return Wait.GameSeconds(interval);
        }

        void LightArrows(int number)
        {
            leftArrowSpriteArray[number].Light(true);
            rightArrowSpriteArray[number].Light(true);
        }
    }

    /// <summary>The halves alternate.</summary>
    IEnumerator<Wait?> FlashHearts(float interval)
    {
        for (; ; heartsAnimationStage ^= 1)
        {
            int half = heartSpriteArray.Length / 2;
            // With 12 hearts, stage 0 lights 0 to 5 and stage 1 lights 6 to 11. The stage is a
            // field, so the next winner starts with the half shown last.
            for (int i = 0; i < heartSpriteArray.Length; i++) heartSpriteArray[i].Light(i < half == (heartsAnimationStage == 0));
            yield return Wait.GameSeconds(interval);
        }
    }

    /// <summary>Two lights, opposite each other.</summary>
    IEnumerator<Wait?> CycleBulbs(float interval)
    {
        for (int i = 0; ; i = (i + 1) % bulbs)
        {
            Light(otherSpriteArray, false);
            otherSpriteArray[i].Light(true);
            // At i = 20 the opposite bulb is (14 + 20) % 28 = 6. Each pair comes up twice in a
            // full round.
            otherSpriteArray[(bulbs / 2 + i) % bulbs].Light(true);
            yield return Wait.GameSeconds(interval);
        }
    }

    IEnumerator<Wait?> FlashBulbs(float interval)
    {
        for (bool on = false; ; on = !on)
        {
            Light(otherSpriteArray, on);
            yield return Wait.GameSeconds(interval);
        }
    }

    IEnumerator<Wait?> BlinkNeon(float interval)
    {
        // Starts dark, so the change from the steady neon shows at once.
        for (bool on = false; ; on = !on)
        {
            neonInner.Light(on);
            yield return Wait.GameSeconds(interval);
        }
    }
}
