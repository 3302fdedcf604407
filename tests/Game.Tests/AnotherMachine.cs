using System.Globalization;
using System.Runtime.CompilerServices;

namespace Zelva.Game.Tests;

/// <summary>All tests of the game run as on a machine that writes one and a half as 1,5: nothing that is drawn, stored or sent may go by it.</summary>
static class AnotherMachine
{
    [ModuleInitializer]
    internal static void Begin()
    {
        var language = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        (language.NumberFormat.NumberDecimalSeparator, language.NumberFormat.NumberGroupSeparator) = (",", ".");
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = language;
    }
}
