namespace Zelva.Game;

/// <summary>What kind of date is being played.</summary>
public enum GameMode { Unknown, Regular, Friend, ClientOfTheDay, YayOrNay }
