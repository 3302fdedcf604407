namespace Zelva.Game;

/// <summary>Sound groups of a scene.</summary>
public sealed class SoundGroupCreator(IReadOnlyList<SoundGroup> groups) : Component
{
    public void CreateGroups()
    {
        foreach (var group in groups) GameContext.Current.Audio.Add(group);
    }

    public void RemoveGroups()
    {
        foreach (var group in groups) GameContext.Current.Audio.Remove(group.Name);
    }
}
