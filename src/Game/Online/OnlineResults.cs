namespace Zelva.Game;

/// <summary>Result of fetching the client of the day or the festival.</summary>
public enum OnlineCharacterResult { UnknownError, Success, VersionOutOfDateError }

public enum OnlineCreateAccountResult { UnknownError, Success, UsernameTaken, EmailTaken }

/// <summary>Which parts of another avatar to fetch.</summary>
[Flags]
public enum OnlineCharacterDataFlags { None = 0, Character = 1, Personality = 2 }
