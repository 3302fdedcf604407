namespace Zelva.Game;

/// <summary>Pictures chosen by name at run time: those of one folder of the art, or a list of them.</summary>
public sealed class SpriteCollection(string folder)
{
    /// <summary>The path of the picture with exactly this name, or null.</summary>
    public string? GetSpriteByName(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        string path = $"{folder}/{name}";
        return GameContext.Current.Stage.Sprites.Has(path) ? path : null;
    }
}

/// <summary>A picture that changes by name within its collection.</summary>
public sealed class UIImage(SpriteCollection collection, string? spriteName = null) : Picture
{
    protected override void OnAwake()
    {
        if (spriteName is not null) ChangeSprite(spriteName);
        base.OnAwake();
    }

    /// <summary>A name that is not there leaves the image empty.</summary>
    public void ChangeSprite(string? spriteName) => Name = collection.GetSpriteByName(spriteName);
}
