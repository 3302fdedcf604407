namespace Zelva.Game;

/// <summary>How asking for the client of the day or the festival ended.</summary>
public enum OnlineCharacterResult { UnknownError, Success, VersionOutOfDateError }

public enum OnlineCreateAccountResult { UnknownError, Success, UsernameTaken, EmailTaken }

/// <summary>What to fetch of another player's avatar.</summary>
[Flags]
public enum OnlineCharacterDataFlags { None = 0, Character = 1, Personality = 2 }
