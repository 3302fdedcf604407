namespace Zelva.Rules;

/// <summary>Typed reads from a JSON object. A missing value or one of another type gives a default, never an error.</summary>
public static class JSONHelper
{
    public static string? AsString(Dictionary<string, object?> dict, string key) =>
        dict.TryGetValue(key, out object? value) ? value as string : "";

    /// <summary>The low 32 bits of a whole number.</summary>
    public static int AsInt(Dictionary<string, object?> dict, string key) =>
        dict.GetValueOrDefault(key) is long number ? unchecked((int)number) : 0;

    public static bool AsBool(Dictionary<string, object?> dict, string key) => dict.GetValueOrDefault(key) is true;

    public static float AsFloat(Dictionary<string, object?> dict, string key) => Convert(dict, key, System.Convert.ToSingle);

    public static DateTime AsDateTime(Dictionary<string, object?> dict, string key) => Convert(dict, key, System.Convert.ToDateTime);

    public static List<object?>? AsList(Dictionary<string, object?> dict, string key) =>
        dict.TryGetValue(key, out object? value) ? value as List<object?> : [];

    static T Convert<T>(Dictionary<string, object?> dict, string key, Func<object?, T> conversion) where T : struct
    {
        try { return conversion(dict.GetValueOrDefault(key)); }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException) { return default; }
    }
}
