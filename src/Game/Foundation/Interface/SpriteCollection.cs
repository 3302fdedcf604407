namespace Zelva.Game;

/// <summary>Sprites of one art folder, chosen by name at run time.</summary>
public sealed class SpriteCollection(string folder)
{
    /// <summary>Path of the sprite with exactly this name, or null.</summary>
    public string? GetSpriteByName(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        string path = $"{folder}/{name}";
        return GameContext.Current.Stage.Sprites.Has(path) ? path : null;
    }
}

/// <summary>Picture that shows a sprite of a collection, by name.</summary>
public sealed class UIImage(SpriteCollection collection, string? spriteName = null) : Picture
{
    protected override void OnAwake()
    {
        if (spriteName is not null) ChangeSprite(spriteName);
        base.OnAwake();
    }

    /// <summary>An unknown name leaves the image empty.</summary>
    public void ChangeSprite(string? spriteName) => Name = collection.GetSpriteByName(spriteName);
}
