/*
 * Shows one slot and switches it between a booster and an empty place. OnAwake builds both looks
 * and leaves the info folded; Populate then replaces the icon, toggles light and heart, and folds
 * the info in or out. The caller supplies the icon's factory and can reach Icon itself, so
 * Populate and Land both make it opaque again.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>Slot of the booster case: a booster with its name, or empty.</summary>
public sealed class BoosterSlot(Action infoClicked) : Component
{
    const float iconSize = 66, iconMiddle = 36;

    /// <summary>
    /// A dash and its gap take 17.9, and 13 of them 232.7, close to the 232.5 around the circle of
    /// radius 37 in OnAwake. The ring therefore closes evenly; change radius and dashes together.
    /// </summary>
    static readonly SKPaint seam = new()
    {
        Color = Palette.RoseLight.WithAlpha(150), IsAntialias = true,
        Style = SKPaintStyle.Stroke, StrokeWidth = 3, StrokeCap = SKStrokeCap.Round, PathEffect = SKPathEffect.CreateDash([9, 8.9f], 0),
    };

    GameObject empty = null!, light = null!, info = null!;
    Label nameText = null!, effectText = null!;

    public PerkType Shown { get; private set; }

    /// <summary>Parent of the icon.</summary>
    public GameObject Icon { get; private set; } = null!;

    protected override void OnAwake()
    {
        float w = Owner.Size.X;
        empty = Owner.Paint(Rect.Around(Owner.Area.Centre, 78, 78), static (pen, size) =>
        {
            pen.Canvas.DrawCircle(39, 39, 37, seam);
            pen.Canvas.Translate(39, 39);
            pen.Canvas.Scale(.3f);
            pen.Shape(Pen.Heart, seam.Color, 0);
        }, "Empty");
        light = Owner.Paint((pen, _) => pen.Glow(w / 2, iconMiddle, 62, new(0x90ffb0c8)));
        Icon = Owner.Group(Rect.Around(new(w / 2, iconMiddle), iconSize, iconSize), "Icon");
        info = Owner.Group(Owner.Area, "Info");
        nameText = info.Write(new(6, 67, w - 12, 24), "", TextStyles.Display(18).Rimmed(SKColors.White).Centred().Label());
        var small = TextStyles.Caption with { Size = 12.5f, Leading = 1.05f, Color = Palette.Paper, Fit = .9f };
        effectText = info.Write(new(4, 91, w - 8, 34), "", small.Centred());
        info.Place(new(w - 38, 4, 32, 32), new RoundButton("info", infoClicked) { Tone = Tone.Teal }, "Info");
        light.SetActive(false);
        info.Scale = new(0, 1);
    }

    public void Populate(PerkType type, Func<GameObject, GameObject>? icon, bool animate)
    {
        Shown = type;
        bool isFull = type != PerkType.None;
        // The factory only adds a child, so the old icon must go first.
        Icon.DestroyChildren();
        icon?.Invoke(Icon);
        Icon.Alpha = 1;
        light.SetActive(isFull);
        empty.SetActive(!isFull);
        // An emptied slot keeps its old text, which stays readable while the info folds away.
        if (isFull) (nameText.Text, effectText.Text) = (PerkManager.GetPerkName(type), PerkManager.GetEffect(type));
        AnimateEquippedInfoUI(new(isFull ? 1 : 0, 1), animate);
    }

    public void Land()
    {
        Icon.Alpha = 1;
        TweenHelper.Swell(Icon, 1.15f, .15f);
    }

    /// <summary>Folds the name and info button in or out.</summary>
    void AnimateEquippedInfoUI(Vector2 to, bool animate)
    {
        // An older fold must stop first, or it would work against the new one. The new fold goes
        // on from the width reached.
        info.CancelTweens();
        if (!animate) info.Scale = to;
        else if (info.Scale != to) info.ScaleTo(to, .3f, to.X > 0 ? Ease.OutBack : Ease.InBack);
    }
}
