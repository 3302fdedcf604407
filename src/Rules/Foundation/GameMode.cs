namespace Zelva.Rules;

/// <summary>Kind of date being played.</summary>
public enum GameMode { Unknown, Regular, Friend, ClientOfTheDay, YayOrNay }
