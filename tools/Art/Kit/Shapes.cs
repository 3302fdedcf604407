namespace Zelva.Art;

/// One shape or several, so that whatever takes several also takes one.
public readonly struct Shapes(string[] all)
{
    public string[] All => all;

    public static implicit operator Shapes(string one) => new([one]);
    public static implicit operator Shapes(string[] several) => new(several);
    public static implicit operator Shapes(List<string> several) => new([.. several]);
}
