namespace Zelva.Art;

/// Pictures that are drawn together. `Folder` is their place under content/Art.
public sealed record Family(string Folder, Func<IEnumerable<IPicture>> Draw);
