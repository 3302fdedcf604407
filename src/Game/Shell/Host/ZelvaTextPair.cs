namespace Zelva.Game;

/// <summary>A line of the host: its key, which is also that of its voice, and its words.</summary>
public sealed record ZelvaTextPair(string key, string text);
