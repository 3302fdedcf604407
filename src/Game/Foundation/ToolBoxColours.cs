using System.Globalization;

namespace Zelva.Game;

/// <summary>The colours of tables and requests, as the screens draw them.</summary>
public static class ToolBoxColours
{
    static readonly Dictionary<string, uint> namedColours = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = 0x000000, ["white"] = 0xFFFFFF, ["red"] = 0xFF0000, ["lime"] = 0x00FF00, ["blue"] = 0x0000FF,
        ["yellow"] = 0xFFFF00, ["cyan"] = 0x00FFFF, ["aqua"] = 0x00FFFF, ["magenta"] = 0xFF00FF, ["fuchsia"] = 0xFF00FF,
        ["silver"] = 0xC0C0C0, ["grey"] = 0x808080, ["gray"] = 0x808080, ["maroon"] = 0x800000, ["olive"] = 0x808000,
        ["green"] = 0x008000, ["purple"] = 0x800080, ["teal"] = 0x008080, ["navy"] = 0x000080, ["orange"] = 0xFFA500,
        ["brown"] = 0xA52A2A, ["pink"] = 0xFFC0CB, ["darkblue"] = 0x00008B, ["lightblue"] = 0xADD8E6,
    };

    extension(ToolBox)
    {
        public static SKColorF MakeColorRGB(int r, int g, int b) => MakeColorRGBAf(r, g, b, 1);
        public static SKColorF MakeColorRGBA(int r, int g, int b, int a) => MakeColorRGBAf(r, g, b, a / 255f);
        public static SKColorF MakeColorRGBAf(int r, int g, int b, float a) => new(r / 255f, g / 255f, b / 255f, a);

        /// <summary>Interpolates linearly between two colours.</summary>
        public static SKColor Blend(SKColorF from, SKColorF to, float share) => (SKColor)new SKColorF(
            MathHelper.Lerp(from.Red, to.Red, share), MathHelper.Lerp(from.Green, to.Green, share),
            MathHelper.Lerp(from.Blue, to.Blue, share), MathHelper.Lerp(from.Alpha, to.Alpha, share));

        public static SKColorF ColorAlpha(SKColorF color, float alpha) => color.WithAlpha(alpha);
        public static string ColorToHexNoAlpha(SKColor color) => $"{color.Red:X2}{color.Green:X2}{color.Blue:X2}";

        /// <summary>Parses "#rgb", "#rrggbb", either with alpha at its end, or an English colour name. Anything else is transparent black.</summary>
        public static SKColorF HexToColor(string? text)
        {
            text = text?.Trim() ?? "";
            if (namedColours.TryGetValue(text, out uint named)) return new SKColor(named | 0xFF000000);

            string hex = text.TrimStart('#');
            if (hex.Length is 3 or 4) hex = string.Concat(hex.Select(digit => new string(digit, 2)));
            if (hex.Length == 6) hex += "FF";
            return hex.Length == 8 && uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint rgba)
                ? new SKColor((byte)(rgba >> 24), (byte)(rgba >> 16), (byte)(rgba >> 8), (byte)rgba)
                : new SKColorF(0, 0, 0, 0);
        }

        public static (float Hue, float Saturation, float Value) RGBToHSV(float r, float g, float b)
        {
            float value = Math.Max(r, Math.Max(g, b)), delta = value - Math.Min(r, Math.Min(g, b));
            if (delta == 0) return (0, 0, value);

            float dR = ((value - r) / 6 + delta / 2) / delta;
            float dG = ((value - g) / 6 + delta / 2) / delta;
            float dB = ((value - b) / 6 + delta / 2) / delta;
            float hue = r == value ? dB - dG : g == value ? 1f / 3 + dR - dB : 2f / 3 + dG - dR;
            return (hue < 0 ? hue + 1 : hue > 1 ? hue - 1 : hue, delta / value, value);
        }

        public static SKColorF HSVToColor(float hue, float saturation, float value)
        {
            if (saturation == 0) return new(value, value, value);

            float h = hue * 6 == 6 ? 0 : hue * 6, whole = MathF.Floor(h), f = h - whole;
            float p = value * (1 - saturation), q = value * (1 - saturation * f), t = value * (1 - saturation * (1 - f));
            return (int)whole switch
            {
                0 => new(value, t, p),
                1 => new(q, value, p),
                2 => new(p, value, t),
                3 => new(p, q, value),
                4 => new(t, p, value),
                _ => new(value, p, q),
            };
        }
    }

    extension(CharacterAppearance)
    {
        /// <summary>Parses "red/green/blue".</summary>
        public static SKColorF StringToColor(string colorString)
        {
            int[] parts = colorString.Split('/').Select(part => ToolBox.StringToInt(part, 0)).ToArray();
            return parts.Length < 3 ? ToolBox.MakeColorRGB(255, 255, 255) : ToolBox.MakeColorRGB(parts[0], parts[1], parts[2]);
        }
    }
}
