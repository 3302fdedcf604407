namespace Zelva.Game;

/// <summary>Another player whom this one knows.</summary>
public sealed class OnlineFriend
{
    public string id = "";
    public string displayName = "";
    public Character? avatar;
}
