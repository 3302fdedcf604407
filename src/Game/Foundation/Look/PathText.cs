using System.Globalization;
using System.Runtime.CompilerServices;

namespace Zelva.Game;

/// <summary>Interpolated string for an SVG path, <c>$"M{x} {y}H{right}"</c>: it has decimal points in every language.</summary>
[InterpolatedStringHandler]
public ref struct PathText(int letters, int numbers)
{
    DefaultInterpolatedStringHandler text = new(letters, numbers, CultureInfo.InvariantCulture);

    public void AppendLiteral(string part) => text.AppendLiteral(part);
    public void AppendFormatted<T>(T part) => text.AppendFormatted(part);
    public override string ToString() => text.ToStringAndClear();
}
