namespace Zelva.Backend;

public sealed record ServiceSettings
{
    /// <summary>Reads a file below "content" as text; nothing when it is missing. Without it nobody lives in town and no news are told.</summary>
    public Func<string, string?> ReadContent { get; init; } = _ => null;

    public IMail? Mail { get; init; }

    /// <summary>The oldest game that can show what is answered.</summary>
    public string Version { get; init; } = "1.2";

    /// <summary>User names that may publish clients of the day.</summary>
    public IReadOnlySet<string> Staff { get; init; } = new HashSet<string>();
}
