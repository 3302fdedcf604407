using System.Globalization;
using System.Runtime.CompilerServices;

namespace Zelva.Game.Tests;

/// <summary>Runs all tests with a decimal comma: nothing drawn, stored or sent may depend on the machine's culture.</summary>
static class DecimalCommaCulture
{
    [ModuleInitializer]
    internal static void Begin()
    {
        var language = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        (language.NumberFormat.NumberDecimalSeparator, language.NumberFormat.NumberGroupSeparator) = (",", ".");
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = language;
    }
}
