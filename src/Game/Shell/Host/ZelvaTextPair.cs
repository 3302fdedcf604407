namespace Zelva.Game;

/// <summary>Line of the host: its key, shared by text and voice, and its text.</summary>
public sealed record ZelvaTextPair(string key, string text);
