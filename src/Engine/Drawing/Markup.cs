using System.Globalization;
using System.Text;

namespace Zelva.Engine;

/// <summary>
/// Parser of the tags in texts, in any letter case: &lt;b&gt;, &lt;i&gt;, &lt;color=red&gt;, &lt;color=#d33&gt; or short
/// &lt;#d33&gt;, &lt;size=20&gt; or &lt;size=80%&gt;, &lt;icon=heart&gt;, &lt;br&gt;. &lt;/b&gt; closes the last of its kind and
/// &lt;/&gt; the last of all. "&lt;&gt;" stands for "&lt;"; anything else is shown as written.
/// </summary>
sealed class Markup
{
    /// <summary>Format of a character. An icon replaces one character.</summary>
    public readonly record struct Look(bool Bold, bool Slanted, SKColor? Color, float Size, float Scale, string? Icon)
    {
        public static readonly Look Plain = new(false, false, null, 0, 1, null);
    }

    public const char IconSign = '\uFFFC';

    static readonly Dictionary<string, SKColor> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = SKColors.Black, ["white"] = SKColors.White, ["red"] = SKColors.Red, ["green"] = SKColors.Green, ["blue"] = SKColors.Blue,
        ["yellow"] = SKColors.Yellow, ["orange"] = SKColors.Orange, ["purple"] = SKColors.Purple, ["grey"] = SKColors.Gray, ["gray"] = SKColors.Gray,
        ["pink"] = SKColors.Pink, ["cyan"] = SKColors.Cyan, ["magenta"] = SKColors.Magenta, ["brown"] = SKColors.Brown,
    };

    readonly StringBuilder text = new();
    readonly List<(string Tag, Func<Look, Look> Change)> open = [];
    Look look = Look.Plain;

    public string Text { get; }
    public List<Look> Looks { get; } = [];

    public Markup(string source)
    {
        for (int i = 0; i < source.Length; i++)
        {
            if (source[i] == '\r') continue;
            int end = source[i] == '<' ? source.IndexOf('>', i) : -1;
            if (end > 0 && Apply(source[(i + 1)..end])) i = end;
            else Add(source[i], look);
        }
        Text = text.ToString();
    }

    void Add(char character, Look its)
    {
        text.Append(character);
        Looks.Add(its);
    }

    /// <summary>False if it is no tag.</summary>
    bool Apply(string inside)
    {
        if (inside == "") { Add('<', look); return true; }
        if (inside[0] == '/') return Close(inside[1..].Trim().ToLowerInvariant());
        if (inside[0] == '#') return Open("color", Colour(inside) is { } shortly ? l => l with { Color = shortly } : null);

        int split = inside.IndexOfAny(['=', ' ']);
        string tag = (split < 0 ? inside : inside[..split]).ToLowerInvariant();
        string value = split < 0 ? "" : inside[(split + 1)..].Trim();
        if (value.StartsWith("name=", StringComparison.OrdinalIgnoreCase)) value = value[5..];
        value = value.Trim('"', '\'', ' ');
        switch (tag)
        {
            case "br" or "br/": Add('\n', look); return true;
            case "b" when split < 0: return Open(tag, l => l with { Bold = true });
            case "i" when split < 0: return Open(tag, l => l with { Slanted = true });
            case "color": return Open(tag, Colour(value) is { } colour ? l => l with { Color = colour } : null);
            case "size": return Open(tag, Size(value));
            case "sprite" or "icon" when value != "":
                Add(IconSign, look with { Icon = SpriteCache.IconPath(value) });
                return true;
            default: return false;
        }
    }

    bool Open(string tag, Func<Look, Look>? change)
    {
        if (change is null) return false;
        open.Add((tag, change));
        look = change(look);
        return true;
    }

    bool Close(string tag)
    {
        int last = tag == "" ? open.Count - 1 : open.FindLastIndex(o => o.Tag == tag);
        if (last < 0) return tag is "" or "b" or "i" or "color" or "size";
        open.RemoveAt(last);
        look = open.Aggregate(Look.Plain, (l, o) => o.Change(l));
        return true;
    }

    static SKColor? Colour(string value) =>
        Names.TryGetValue(value, out var named) ? named : value.StartsWith('#') && SKColor.TryParse(value, out var parsed) ? parsed : null;

    static Func<Look, Look>? Size(string value)
    {
        bool part = value.EndsWith('%');
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out float size) || !(size > 0 && size < 1000)) return null;
        return part ? l => l with { Scale = l.Scale * size / 100 } : l => l with { Size = size, Scale = 1 };
    }
}
