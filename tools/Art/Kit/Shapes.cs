using System.Runtime.CompilerServices;

namespace Zelva.Art;

/// One shape or `[several, shapes]`, so that one parameter takes both.
[CollectionBuilder(typeof(Shapes), nameof(Of))]
public readonly struct Shapes(string[] all)
{
    public string[] All => all;

    public static Shapes Of(ReadOnlySpan<string> several) => new(several.ToArray());
    public IEnumerator<string> GetEnumerator() => all.AsEnumerable().GetEnumerator();

    public static implicit operator Shapes(string one) => new([one]);
    public static implicit operator Shapes(string[] several) => new(several);
    public static implicit operator Shapes(List<string> several) => new([.. several]);
}
