/*
 * Builds labelled and styled controls on a page, so that tools need only give an area, a text and
 * a callback. Number is made from Caption and Field, and Switch places its toggle beside a
 * Caption.
 */
namespace Zelva.Staff;

/// <summary>Extension methods that add the standard controls of a tool to a page.</summary>
public static class StaffControls
{
    static readonly TextStyle small = TextStyles.Caption with { Size = 14 };

    /// <summary>
    /// The text size follows the height up to 18: an area 30 high gives 13.2, one 48 high gives 18.
    /// </summary>
    public static TicketButton Press(this GameObject on, Rect area, string text, Action clicked, bool isMain = false) =>
        on.Place(area, new TicketButton(text, clicked) { Tone = isMain ? Tone.Gold : Tone.Paper, TextSize = Math.Min(18, area.Height * .44f) });

    public static Label Caption(this GameObject on, Rect area, string text, TextStyle? style = null) => on.Write(area, text, (style ?? small).Label());

    public static TextField Field(this GameObject on, Rect area, string hint, string text = "", Action<string>? changed = null, bool wraps = false)
    {
        var place = on.Place(area, new TextFieldFace()).Owner;
        var field = place.Add(new TextField(TextStyles.Body) { Hint = hint, MaxLength = 400, Text = text, Wraps = wraps });
        // Attached after the first text is set, so the callback does not hear of that text.
        if (changed is not null) field.Changed += changed;
        return field;
    }

    /// <summary>Labelled number field. Invalid text counts as 0 and is marked.</summary>
    public static TextField Number(this GameObject on, Rect area, string name, int value, Action<int> changed)
    {
        var (right, left) = area.SplitRight(110, gap: 8);
        on.Caption(left, name);
        var field = on.Field(right, "0", value.ToString());
        field.Changed += text =>
        {
            // A failed parse leaves 0, and the callback runs either way. "12a" reports 0 and is
            // marked; an empty field reports 0 unmarked. The face is found on the field's own
            // object, where Field put both.
            bool isNumber = int.TryParse(text, out int typed);
            field.Owner.Get<TextFieldFace>()!.Wrong = !isNumber && text != "";
            changed(typed);
        };
        return field;
    }

    /// <summary>Labelled toggle switch.</summary>
    public static Toggle Switch(this GameObject on, Rect area, string name, bool value, Action<bool> changed)
    {
        var (right, left) = area.SplitRight(64, gap: 8);
        on.Caption(left, name);
        var toggle = new Toggle(changed);
        toggle.Show(value);
        on.Place(right.Middle(62, 32), toggle).Owner.Add(new ToggleFace());
        return toggle;
    }
}
