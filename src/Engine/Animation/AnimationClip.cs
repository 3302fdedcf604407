namespace Zelva.Engine;

/// <summary>Event on a clip's timeline. The figure handles it by its name.</summary>
public sealed record AnimationEvent(float Time, string Name, string? Argument = null);

/// <summary>Keyframe animation of a two-part figure: an interpolated track for each part, and events.</summary>
public sealed class AnimationClip(string name, float length)
{
    public readonly record struct Key(float Time, float Value);

    readonly Key[]?[] tracks = new Key[]?[FigurePose.Parts];

    public string Name { get; } = name;

    /// <summary>In seconds.</summary>
    public float Length { get; } = length;

    public List<AnimationEvent> Events { get; init; } = [];

    public IReadOnlyList<Key>? this[FigurePart part]
    {
        get => tracks[(int)part];
        set => tracks[(int)part] = value?.ToArray();
    }

    /// <summary>Copies the clip under another name, with its own events.</summary>
    public AnimationClip With(string name, IEnumerable<AnimationEvent> events)
    {
        var clip = new AnimationClip(name, Length) { Events = [.. events.OrderBy(it => it.Time)] };
        tracks.CopyTo(clip.tracks, 0);
        return clip;
    }

    public FigurePose At(float time)
    {
        var pose = new FigurePose();
        for (int part = 0; part < tracks.Length; part++)
            if (tracks[part] is { Length: > 0 } keys) pose[part] = Read(keys, time);
        return pose;
    }

    /// <summary>Cubic interpolation: slow at the keys where the movement turns or rests, without a stop at the others.</summary>
    static float Read(Key[] keys, float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Time) continue;
            var (from, to) = (keys[i - 1], keys[i]);
            float span = to.Time - from.Time, t = (time - from.Time) / span;
            float start = SlopeAt(keys, i - 1) * span, end = SlopeAt(keys, i) * span;
            float t2 = t * t, t3 = t2 * t;
            return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * start + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * end;
        }
        return keys[^1].Value;
    }

    static float SlopeAt(Key[] keys, int i)
    {
        if (i == 0 || i == keys.Length - 1) return 0;
        float before = (keys[i].Value - keys[i - 1].Value) / (keys[i].Time - keys[i - 1].Time);
        float after = (keys[i + 1].Value - keys[i].Value) / (keys[i + 1].Time - keys[i].Time);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }
}
