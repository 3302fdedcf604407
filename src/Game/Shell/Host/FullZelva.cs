using System.Numerics;

namespace Zelva.Game;

/// <summary>The host as scenery: one body, one head, and the props that belong to that body.</summary>
public sealed class FullZelva : Component
{
    public sealed record BodyHeadPositionData(string bodyName, Vector2 pos);
    public sealed record BodyPropData(string bodyName, GameObject propObject);

    public required SpriteCollection fullZelvaSpriteCollection { get; init; }
    public required Picture bodySR { get; init; }
    public required Picture headSR { get; init; }
    public BodyHeadPositionData[] headPositionDataArray { get; init; } = [];
    public BodyPropData[] propDataArray { get; init; } = [];

    protected override void OnAwake()
    {
        if (bodySR.Name is { } started) ChangeBody(Path.GetFileName(started));
    }

    /// <summary>An unknown name leaves her without a body, and the head in its place.</summary>
    public void ChangeBody(string name)
    {
        bodySR.Name = fullZelvaSpriteCollection.GetSpriteByName(name);
        if (bodySR.Name is not null && Array.Find(headPositionDataArray, head => head.bodyName == name) is { } place) headSR.Owner.Position = place.pos;
        foreach (var prop in propDataArray) prop.propObject.SetActive(prop.bodyName == name);
    }

    public void ChangeHead(string name) => headSR.Name = fullZelvaSpriteCollection.GetSpriteByName(name);
}
