namespace Zelva.Rules;

/// <summary>Parser for several fields in one table cell, as in "Smoke/Drink".</summary>
public static partial class ToolBox
{
    public static string[] GetArrayFromDelimitedString(string text, char delimiter) => text.Split(delimiter, StringSplitOptions.TrimEntries);

    public static string[] GetArrayFromCommaSeperatedString(string text) => GetArrayFromDelimitedString(text, ',');

    /// <summary>Ignores a delimiter at the very end.</summary>
    public static int CountStringsInDelimitedString(string? text, string? delimiter)
    {
        if (string.IsNullOrEmpty(text)) return 0;
        int count = 0;
        for (int start = 0; NextField(text, delimiter, ref start, out _);) count++;
        return count;
    }

    /// <summary>Empty when there is no such field.</summary>
    public static string GetStringFromDelimitedStringByIndex(string? text, string? delimiter, int index)
    {
        int start = 0;
        while (index >= 0 && NextField(text, delimiter, ref start, out var field))
            if (index-- == 0) return field.ToString();
        return "";
    }

    /// <summary>A field also matches a longer value that begins with it. The tables rely on this prefix match.</summary>
    public static bool DelimitedStringContains(string? text, string? delimiter, string searchValue)
    {
        for (int start = 0; NextField(text, delimiter, ref start, out var field);)
            if (searchValue.AsSpan().StartsWith(field, StringComparison.Ordinal)) return true;
        return false;
    }

    static bool NextField(string? text, string? delimiter, ref int start, out ReadOnlySpan<char> field)
    {
        field = default;
        if (string.IsNullOrEmpty(text) || string.IsNullOrEmpty(delimiter) || start >= text.Length) return false;
        int end = text.IndexOf(delimiter, start, StringComparison.OrdinalIgnoreCase);
        if (end < 0) end = text.Length;
        field = text.AsSpan(start, end - start);
        start = end + 1;
        return true;
    }
}
