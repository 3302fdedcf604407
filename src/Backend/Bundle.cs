namespace Zelva.Backend;

/// <summary>
/// Requests that travel together, one a line. They are handled in their order, and each gets a line of the response: its answer, or
/// the HTTP status that it would have got alone, such as 429.
/// </summary>
public static class Bundle
{
    public const string MediaType = "application/x-ndjson";

    /// <summary>Header of the server's responses with this media type, so that a game knows that it may send bundles.</summary>
    public const string Header = "Accept-Post";

    /// <summary>Far more than a page asks. Without this limit, thousands of tiny ones would fit in.</summary>
    public const int MostRequests = 500;

    public static bool Is(string? contentType) => contentType?.StartsWith(MediaType, StringComparison.OrdinalIgnoreCase) == true;

    public static string Join(IEnumerable<string> lines) => string.Join('\n', lines);
}
