namespace Zelva.Game;

/// <summary>Look of the results panel for one number.</summary>
/// <param name="Number">Font size and vertical centre of the number.</param>
/// <param name="Heart">The colour behind the couple.</param>
/// <param name="Reason">Place of the ticket that explains a bonus.</param>
/// <param name="Rain">Falling particles, or null.</param>
public sealed record PostDateSubscreenLayout(Tone Tone, SKColor Heart, (float Size, float Y) Number, Rect Reason, ParticleStyle? Rain)
{
    public Tone Ribbon { get; init; } = Tone;

    /// <summary>Whether a heap of coins is shown.</summary>
    public bool HasHeap { get; init; }

    static readonly ParticleStyle rain = new("Particles/confetti1", "Particles/confetti2", "Particles/confetti3", "Particles/heart")
    {
        Rate = 12, Burst = 16, Most = 70, Life = (3, 5),
        Size = (10, 17), Growth = 1, FadeIn = .1f, FadeOut = .3f,
        Speed = (80, 150), Direction = 90, Spread = 24, Spin = 160,
        Colors = [Palette.Gold, Palette.RoseLight, Palette.TealLight, Palette.PurpleLight, SKColors.White],
    };

    public static readonly PostDateSubscreenLayout
        Score = new(Tone.Rose, Palette.RoseLight, (92, 532), new(270, 416, 142, 40), rain),
        Record = Score with { Ribbon = Tone.Gold },
        Coins = new(Tone.Gold, Palette.Gold, (106, 628), new(236, 494, 132, 44), new ParticleStyle("Date/coin1", "Date/coin2", "Date/coin3")
        {
            Rate = 5, Burst = 4, Most = 30, Life = (2.5f, 3.5f),
            Size = (24, 38), Growth = 1, FadeIn = .05f, FadeOut = .1f,
            Speed = (140, 200), Direction = 90, Spread = 8, Spin = 90,
        }) { HasHeap = true },
        NoCoins = Coins with { Rain = null },
        /// <summary>For a date without a match, on a dark stage.</summary>
        Nothing = new(Tone.Velvet, default, (100, 150), default, rain),
        XP = new(Tone.Purple, Palette.Purple, (100, 526), new(304, 430, 100, 42), rain with
        {
            Rate = 8, Pictures = ["Particles/star"], Colors = [Palette.PurpleLight, SKColors.White, Palette.GoldLight],
        });
}
