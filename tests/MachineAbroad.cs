using System.Globalization;
using System.Runtime.CompilerServices;

namespace Zelva.Tests;

/// <summary>
/// Runs all tests as if far from here, with a decimal comma and another time zone: nothing drawn, stored or sent may depend on the
/// machine's.
/// </summary>
static class MachineAbroad
{
    [ModuleInitializer]
    internal static void Begin()
    {
        var language = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        (language.NumberFormat.NumberDecimalSeparator, language.NumberFormat.NumberGroupSeparator) = (",", ".");
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = language;
        Environment.SetEnvironmentVariable("TZ", "Pacific/Auckland");           // Windows ignores it
        TimeZoneInfo.ClearCachedData();
    }
}
