namespace Zelva.Rules;

/// <summary>Features that unlock one by one. Their numbers are saved.</summary>
[Flags]
public enum ProgressionSystem
{
    None = 0,
    Boosters = 1,
    Locations = 2,
    Lobby = 4,
    TypeReveal = 8,
    Missions = 16,
    Online = 32,
    Heartscope = 64,
    ClientOfTheDay = 128,
    Festivals = 256,
}
