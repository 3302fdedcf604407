namespace Zelva.Game;

/// <summary>Kind of date being played.</summary>
public enum GameMode { Unknown, Regular, Friend, ClientOfTheDay, YayOrNay }
