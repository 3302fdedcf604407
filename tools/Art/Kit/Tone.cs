namespace Zelva.Art;

/// The three flat colours of a form. Tinted art is light grey: a tint multiplies it.
public readonly record struct Tone(string Base, string Shade, string Light)
{
    public static readonly Tone Skin = new("#f9f3f1", "#e3bfbd", "#ffffff");
    public static readonly Tone Hair = new("#d9d0d9", "#a695ab", "#ffffff");
    public static readonly Tone Cloth = new("#f6f1f6", "#c9b8cd", "#ffffff");
}
