using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Zelva.Rules;

/// <summary>
/// The version of this build, written into every save. What players exchange names the oldest version that can read it, so that games
/// of several releases play together.
/// </summary>
public static class CurrentBundleVersion
{
    public const string version = "2.14", build = "b";

    /// <summary>
    /// The oldest version that can read the avatars of this one. Raise it only if older games would misread them: they ignore new fields,
    /// and draw new clothes as the first ones.
    /// </summary>
    public const string oldestAvatarReader = "2.14";

    public static string GetDisplayString() => version + build;

    /// <summary>
    /// -1 when the first version is the older one, 1 when it is newer. Parts are whole numbers, so "2.1" is older than
    /// "2.14", and only the parts that both have count.
    /// </summary>
    public static int CompareVersionNumber(string versionToCompareStr, string versionNumberStr = version)
    {
        string[] a = versionToCompareStr.Split('.'), b = versionNumberStr.Split('.');
        for (int i = 0; i < a.Length && i < b.Length; i++)
        {
            int difference = int.Parse(a[i]).CompareTo(int.Parse(b[i]));
            if (difference != 0) return difference;
        }
        return 0;
    }

    /// <summary>Whether untrusted text is a version number.</summary>
    public static bool IsVersion([NotNullWhen(true)] string? text) =>
        text is not null && text.Split('.').All(part => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out _));

    /// <summary>Whether this build can read what that version wrote.</summary>
    public static bool CheckVersionNumberIsCompatible(string onlineVersionStr) => CompareVersionNumber(onlineVersionStr) <= 0;

    /// <summary>The same for untrusted text.</summary>
    public static bool IsCompatible(string? text) => IsVersion(text) && CheckVersionNumberIsCompatible(text);
}
