namespace Zelva.Game.Tests;

/// <summary>
/// Looks at one kind of content. Any class with this interface and a constructor without parameters is run by
/// <see cref="ContentTests"/>; whoever adds tables adds their check beside the tests of the same subsystem.
/// </summary>
public interface IContentCheck
{
    void Check(ContentReport content);
}
