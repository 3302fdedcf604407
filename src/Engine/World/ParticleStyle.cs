using System.Numerics;

namespace Zelva.Engine;

/// <summary>How the particles of one effect are born, fly and end. Pairs are a lowest and a highest value, drawn for each particle.</summary>
public sealed record ParticleStyle(params string[] Pictures)
{
    /// <summary>White pictures take these colours, one for each particle.</summary>
    public SKColor[] Colors { get; init; } = [SKColors.White];

    /// <summary>New particles in a second, for as long as it plays.</summary>
    public float Rate { get; init; }

    /// <summary>New particles at once when it begins to play.</summary>
    public int Burst { get; init; }

    public int Most { get; init; } = 64;
    public (float From, float To) Life { get; init; } = (.6f, 1);

    /// <summary>Height in units.</summary>
    public (float From, float To) Size { get; init; } = (12, 20);

    /// <summary>What becomes of the size until the end of its life; 1 keeps it.</summary>
    public float Growth { get; init; } = .4f;

    /// <summary>Units in a second.</summary>
    public (float From, float To) Speed { get; init; } = (60, 120);

    /// <summary>In degrees, clockwise: 0 flies to the right, -90 upwards. The spread is the whole fan.</summary>
    public float Direction { get; init; } = -90;
    public float Spread { get; init; } = 360;

    /// <summary>How much of its speed a particle loses in a second, from 0 on.</summary>
    public float Drag { get; init; }
    public Vector2 Gravity { get; init; }

    /// <summary>Degrees in a second, to either side.</summary>
    public float Spin { get; init; }

    /// <summary>Begins upright; else at any angle.</summary>
    public bool Upright { get; init; }

    /// <summary>Not seen before words that lie beside the effect, or on what it sits on.</summary>
    public bool AvoidsText { get; init; }

    /// <summary>Parts of its life during which it appears and disappears.</summary>
    public float FadeIn { get; init; } = .1f;
    public float FadeOut { get; init; } = .4f;
}
