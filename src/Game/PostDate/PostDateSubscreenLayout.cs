namespace Zelva.Game;

/// <summary>The dress of a results panel.</summary>
/// <param name="Icon">Behind the number; null for the large heart.</param>
public sealed record PostDateSubscreenLayout(string Title, Tone Tone, string? Icon, ParticleStyle Rain)
{
    static readonly ParticleStyle rain = new("Particles/heart")
    {
        Rate = 9, Burst = 6, Most = 60, Life = (3, 5), Size = (10, 24), Growth = 1, Speed = (70, 130), Direction = 90, Spread = 14, Spin = 60, FadeIn = .1f, FadeOut = .3f,
    };

    public static readonly PostDateSubscreenLayout
        Score = new("#resultFinalScore", Tone.Rose, null, rain with { Colors = [Palette.RoseLight, Palette.Rose, Palette.GoldLight] }),
        Coins = new("#coinsUpper", Tone.Gold, "coin", new ParticleStyle("Particles/sparkle", "Particles/dot")
        {
            Rate = 14, Burst = 10, Most = 80, Life = (2, 4), Size = (6, 20), Growth = 1, Speed = (60, 150), Direction = 90, Spread = 10, Spin = 90,
            Colors = [Palette.Gold, Palette.GoldLight, SKColors.White],
        }),
        XP = new("#xpUpper", Tone.Purple, "xp", rain with { Pictures = ["Particles/star"], Colors = [Palette.PurpleLight, SKColors.White, Palette.GoldLight], Direction = -90 });
}
