namespace Zelva.Game;

/// <summary>Every particle effect of the date.</summary>
static class DateEffects
{
    static readonly SKColor[] party = [Palette.Gold, Palette.Rose, Palette.GoldLight, Palette.RoseLight, Palette.TealLight, SKColors.White];

    /// <summary>For topics the client loves.</summary>
    public static readonly ParticleStyle Sparkles = new("Particles/sparkle", "Particles/heart")
    {
        Colors = [Palette.GoldLight, Palette.RoseLight, SKColors.White], Burst = 9, Rate = 5, Most = 20,
        Life = (.5f, 1), Size = (8, 16), Speed = (25, 80), Drag = 2, Spin = 90, AvoidsText = true,
    };

    public static readonly ParticleStyle CoinTrail = new("Particles/sparkle", "Particles/dot")
    {
        Colors = [Palette.GoldLight, Palette.Gold, SKColors.White], Rate = 34, Most = 40,
        Life = (.4f, .8f), Size = (5, 13), Speed = (4, 26), Gravity = new(0, 60), Spin = 120,
    };

    public static readonly ParticleStyle PearlTrail = CoinTrail with { Colors = [SKColors.White, new(0xffe6d8ff), Palette.RoseLight] };

    public static readonly ParticleStyle CatchBurst = new("Particles/star", "Particles/sparkle", "Particles/dot")
    {
        Colors = [Palette.Gold, Palette.GoldLight, SKColors.White], Burst = 22, Most = 24,
        Life = (.4f, .85f), Size = (9, 20), Speed = (90, 250), Drag = 2.5f, Gravity = new(0, 260), Spin = 260,
    };

    /// <summary>After a right choice.</summary>
    public static readonly ParticleStyle GoodSpeedLines = new("Particles/streak")
    {
        Colors = [Palette.RoseLight, Palette.GoldLight, SKColors.White], Rate = 34, Burst = 8, Most = 48,
        Life = (.3f, .55f), Size = (3, 7), Growth = 1, Speed = (700, 1100), Direction = 0, Spread = 0, Upright = true,
    };

    /// <summary>After a wrong one.</summary>
    public static readonly ParticleStyle BadSpeedLines = new("Particles/puff", "Particles/dot")
    {
        Colors = [Palette.TealLight, Palette.PurpleLight], Rate = 22, Burst = 10, Most = 40,
        Life = (.7f, 1.1f), Size = (6, 18), Growth = 1.4f, Speed = (60, 160), Direction = 90, Spread = 30, Gravity = new(0, 300),
    };

    public static readonly ParticleStyle Confetti = new("Particles/confetti1", "Particles/confetti2", "Particles/confetti3", "Particles/heart")
    {
        Colors = party, Burst = 40, Most = 60,
        Life = (1.2f, 2.2f), Size = (8, 15), Growth = .9f, Spin = 360,
        Speed = (120, 420), Direction = -90, Spread = 200, Drag = 1.6f, Gravity = new(0, 300),
    };

    public static readonly ParticleStyle[] All = [Sparkles, CoinTrail, CatchBurst, GoodSpeedLines, BadSpeedLines, Confetti];

    // Particles in the air of the venues.
    public static readonly ParticleStyle Dust = new("Particles/dot")
    {
        Colors = [Palette.GoldLight.WithAlpha(150)], Rate = 2.5f, Most = 20,
        Life = (4, 7), Size = (3, 6), Growth = 1, Speed = (4, 14), Spin = 40, FadeIn = .3f,
    };

    public static readonly ParticleStyle
        Neon = Dust with { Pictures = ["Particles/sparkle"], Size = (6, 12), Colors = [Palette.RoseLight, SKColors.White] },
        Petals = Dust with
        {
            Pictures = ["Particles/petal"], Size = (8, 13), Colors = [Palette.RoseLight, Palette.Rose],
            Speed = (18, 34), Direction = 100, Spread = 50, Spin = 80,
        },
        Candles = Dust with { Pictures = ["Particles/sparkle"], Size = (5, 11), Colors = [SKColors.White, Palette.GoldLight] },
        Steam = Dust with
        {
            Pictures = ["Particles/puff"], Size = (14, 30), Colors = [SKColors.White.WithAlpha(60)], Direction = -90, Spread = 30,
        },
        Bubbles = Dust with
        {
            Pictures = ["Particles/ring"], Size = (5, 11), Colors = [Palette.TealLight.WithAlpha(170)],
            Speed = (14, 30), Direction = -90, Spread = 20,
        },
        Notes = Dust with
        {
            Pictures = ["Particles/note"], Size = (13, 22), Colors = [Palette.RoseLight, Palette.TealLight, Palette.GoldLight],
            Speed = (20, 45), Direction = -90, Spread = 60, Spin = 25, Upright = true,
        };

    public static readonly ParticleStyle Snow = Dust with
    {
        Colors = [SKColors.White.WithAlpha(215)], Rate = 9, Most = 72, Life = (5, 8), Size = (5, 11),
        Speed = (22, 44), Direction = 96, Spread = 24, FadeIn = .15f, FadeOut = .2f,
    };

    // Effects on the tables.
    public static readonly ParticleStyle HotDrink = new("Particles/glow")
    {
        Colors = [SKColors.White.WithAlpha(115)], Rate = 6, Most = 20, Life = (1.3f, 2.6f), Size = (11, 18), Growth = 2.4f,
        Speed = (14, 30), Direction = -86, Spread = 22, Drag = .3f, Upright = true, FadeIn = .25f, FadeOut = .65f,
    };

    public static readonly ParticleStyle Splash = new("Venues/drop")
    {
        Burst = 3, Most = 6, Life = (.4f, .55f), Size = (10, 17), Growth = .8f,
        Speed = (110, 165), Direction = -90, Spread = 44, Gravity = new(0, 480), Upright = true, FadeIn = 0, FadeOut = .2f,
    };

    /// <summary>Particles in a venue's room, behind the guests. None fly near the gallery's pictures.</summary>
    public static ParticleStyle? AirOf(RondivoLocation venue) => venue switch
    {
        RondivoLocation.British or RondivoLocation.VillageHall => Dust,
        RondivoLocation.American => Neon,
        RondivoLocation.Chinese or RondivoLocation.Spanish => Petals,
        RondivoLocation.French => Candles,
        RondivoLocation.Cafe => Steam,
        RondivoLocation.Bar => Bubbles,
        RondivoLocation.Nightclub => Notes,
        _ => null,
    };
}
