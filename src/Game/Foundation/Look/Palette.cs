namespace Zelva.Game;

/// <summary>Every colour of the interface, by its role.</summary>
public static class Palette
{
    /// <summary>Outlines, and text on paper and gold. No colour is pure black.</summary>
    public static readonly SKColor Ink = new(0xff3b1233);
    public static readonly SKColor InkSoft = new(0xff7a5270);       // hints and captions on paper
    public static readonly SKColor Paper = new(0xfffff4e6), PaperDeep = new(0xfff0d5bf);
    public static readonly SKColor Blush = new(0xffffd3cf);         // wells and rays on paper

    /// <summary>A screen's main button; lamps, braid, coins.</summary>
    public static readonly SKColor Gold = new(0xffffc53a), GoldDeep = new(0xffd9820f), GoldLight = new(0xffffe28a);

    /// <summary>Love: match, hearts, names; also back and close.</summary>
    public static readonly SKColor Rose = new(0xfff0447a), RoseDeep = new(0xffb81f57), RoseLight = new(0xffff8fae);

    /// <summary>No match, and information.</summary>
    public static readonly SKColor Teal = new(0xff12787a), TealDeep = new(0xff0b5157), TealLight = new(0xff4fb3a9);
    public static readonly SKColor Purple = new(0xff7c3fa6), PurpleDeep = new(0xff54267d), PurpleLight = new(0xffa873cc);
    public static readonly SKColor Velvet = new(0xff8f1d52), VelvetDeep = new(0xff6b1545), VelvetLight = new(0xffb23a70);

    /// <summary>Wells of counters and clocks; at 70 %, the dimmer.</summary>
    public static readonly SKColor Night = new(0xff4a123f);
    public static readonly SKColor Off = new(0xffcdb9c4), OffDeep = new(0xffa992a0), OffInk = new(0xff5c4656);

    /// <summary>Opinions. Always shown with their face icon: never by colour alone.</summary>
    public static readonly SKColor
        Great = new(0xfff26a9b), Good = new(0xff7fc97a), Neutral = new(0xffffd35a), Poor = new(0xfff79a4b), Bad = new(0xffe8614f);

    /// <summary>Bad news in words: red on paper, or under white.</summary>
    public static readonly SKColor BadInk = new(0xffbf3a2e);

    /// <summary>Lower end of the salon's gradient.</summary>
    public static readonly SKColor SalonBottom = new(0xffffd9b0);
}

/// <summary>Colours of one material: its face, the lip below, the highlight above, and text on it.</summary>
public sealed record Tone(SKColor Face, SKColor Lip, SKColor Glint, SKColor Ink)
{
    public static readonly Tone Gold = new(Palette.Gold, Palette.GoldDeep, Palette.GoldLight, Palette.Ink);
    public static readonly Tone Paper = new(Palette.Paper, Palette.PaperDeep, SKColors.White, Palette.Ink);
    public static readonly Tone Rose = new(Palette.Rose, Palette.RoseDeep, Palette.RoseLight, SKColors.White);
    public static readonly Tone Teal = new(Palette.Teal, Palette.TealDeep, Palette.TealLight, SKColors.White);
    public static readonly Tone Purple = new(Palette.Purple, Palette.PurpleDeep, Palette.PurpleLight, SKColors.White);
    public static readonly Tone Velvet = new(Palette.Velvet, Palette.VelvetDeep, Palette.VelvetLight, SKColors.White);
    public static readonly Tone Green = new(Palette.Good, new(0xff4c8f52), new(0xffc4ecc4), Palette.Ink);
    public static readonly Tone Off = new(Palette.Off, Palette.OffDeep, Palette.Off, Palette.OffInk);

    /// <summary>White text gets a rim in the colour of the lip.</summary>
    public TextStyle Write(TextStyle style, float rim = 4) =>
        Ink == SKColors.White ? style with { Color = Ink, OutlineWidth = rim, OutlineColor = Lip } : style with { Color = Ink };
}
