using System.Numerics;

namespace Zelva.Engine;

/// <summary>Settings of a particle effect. Pairs are the minimum and maximum of a random value for each particle.</summary>
public sealed record ParticleStyle(params string[] Pictures)
{
    /// <summary>Random tint of each particle, for white pictures.</summary>
    public SKColor[] Colors { get; init; } = [SKColors.White];

    /// <summary>New particles per second while it plays.</summary>
    public float Rate { get; init; }

    /// <summary>New particles at once when it begins to play.</summary>
    public int Burst { get; init; }

    public int Most { get; init; } = 64;
    public (float From, float To) Life { get; init; } = (.6f, 1);

    /// <summary>Height in units.</summary>
    public (float From, float To) Size { get; init; } = (12, 20);

    /// <summary>Factor of the size at the end of its life; 1 keeps it.</summary>
    public float Growth { get; init; } = .4f;

    /// <summary>Units per second.</summary>
    public (float From, float To) Speed { get; init; } = (60, 120);

    /// <summary>In degrees, clockwise: 0 flies to the right, -90 upwards. Spread is the full angle.</summary>
    public float Direction { get; init; } = -90;
    public float Spread { get; init; } = 360;

    /// <summary>Damping of the speed per second, from 0.</summary>
    public float Drag { get; init; }
    public Vector2 Gravity { get; init; }

    /// <summary>Most degrees per second, either way.</summary>
    public float Spin { get; init; }

    /// <summary>Begins upright; else at any angle.</summary>
    public bool Upright { get; init; }

    /// <summary>Hides particles over texts of the parent and of siblings.</summary>
    public bool AvoidsText { get; init; }

    /// <summary>Fractions of its life for fading in and out.</summary>
    public float FadeIn { get; init; } = .1f;
    public float FadeOut { get; init; } = .4f;
}
