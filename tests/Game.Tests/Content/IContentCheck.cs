namespace Zelva.Game.Tests;

/// <summary>
/// Checks one kind of content. <see cref="ContentTests"/> runs every class with this interface and a parameterless constructor. Put
/// the check of new tables beside the tests of their subsystem.
/// </summary>
public interface IContentCheck
{
    void Check(ContentReport content);
}
