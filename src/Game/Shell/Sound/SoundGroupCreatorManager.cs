namespace Zelva.Game;

/// <summary>Registers the sound groups of the same object for as long as the object exists.</summary>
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
