namespace Zelva.Game;

/// <summary>The game's text styles: Zelva Display for headings, Nunito for all other text.</summary>
public static class TextStyles
{
    // Fonts are immutable and thread-safe, so all running games share one set.
    static readonly ContentFolder Content = ContentFolder.Find();
    public static readonly FontFile
        DisplayFont = Load("ZelvaDisplay"),
        Bold = Load("Nunito-Bold"),
        ExtraBold = Load("Nunito-ExtraBold"),
        Black = Load("Nunito-Black");

    /// <summary>Replaces a damaged font by another one.</summary>
    static FontFile Load(string name)
    {
        string[] candidates = [name, "Nunito-Bold", "ZelvaDisplay", "Nunito-Black"];
        var readable = candidates.Select(font => FontFile.TryRead(Content.PathOf($"Fonts/{font}.ttf"))).OfType<FontFile>();
        return readable.FirstOrDefault() ?? throw new FileNotFoundException("no font can be read", Content.PathOf("Fonts"));
    }

    public static readonly TextStyle
        Score = Display(48) with
        {
            Color = SKColors.White, OutlineWidth = 9, OutlineColor = Palette.RoseDeep,
            OuterOutlineWidth = 14, OuterOutlineColor = Palette.Ink,
        },
        Clock = Display(32) with { Color = SKColors.White },
        Headline = Display(27),
        Title = Display(22),
        Button = Display(21),
        Speech = Text(15.5f) with { Leading = 1.3f },
        Body = Text(15) with { Leading = 1.3f },
        Caption = new(ExtraBold, 13.5f, Palette.Ink) { Bold = Black },
        Hint = new(ExtraBold, 13, Palette.InkSoft) { Bold = Black },
        Counter = new(Black, 15.5f, SKColors.White);

    public static TextStyle Display(float size) => new(DisplayFont, size, Palette.Ink) { Leading = 1.1f, Substitute = Black };
    public static TextStyle Text(float size) => new(Bold, size, Palette.Ink) { Bold = Black };

    /// <summary>Bright text with a dark rim, of ink by default, which stands out on any picture.</summary>
    public static TextStyle Rimmed(this TextStyle style, SKColor color, float rim = 5, SKColor? rimColor = null) =>
        (style with { Color = color }).WithOutline(rim, rimColor ?? Palette.Ink);
}
