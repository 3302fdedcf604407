namespace Zelva.Game;

/// <summary>Lets the groups of the creator on the same object exist for as long as that object does.</summary>
public sealed class SoundGroupCreatorManager : Component
{
    SoundGroupCreator? creator;

    protected override void OnAwake()
    {
        creator = Owner.Get<SoundGroupCreator>();
        creator?.CreateGroups();
    }

    protected override void OnDestroyed() => creator?.RemoveGroups();
}
