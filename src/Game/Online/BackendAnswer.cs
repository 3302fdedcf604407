namespace Zelva.Game;

/// <summary>Answer of the service: its data, or errors.</summary>
public sealed record BackendAnswer(DataTree Data, DataTree? Errors = null)
{
    /// <summary>Error code for a text that is no answer.</summary>
    public const string Unreadable = "unreadable";

    const int longestList = 300;

    /// <summary>For errors on the client's side.</summary>
    public static BackendAnswer Failed(string why) => new(new(), new DataTree { ["ERROR"] = why });

    public bool HasErrors => Errors is not null;

    /// <summary>Whether the service has refused the request for good, as with "no-entry", "not-played" or "bad-name": a retry is useless.</summary>
    public bool IsRefusal => Error("ERROR")?.Split('-')[0] is "no" or "not" or "bad";

    /// <summary>Whether the service is busy, and has not read the request.</summary>
    public bool IsBusy => Error("ERROR") == IBackendTransport.Busy;

    /// <summary>The error code under that name.</summary>
    public string? Error(string name) => Errors?[name]?.AsString;

    /// <summary>Error code for the player's log file; nothing but a code gets there.</summary>
    public string ErrorCode =>
        Errors?.Members.FirstOrDefault().Value?.AsString is { Length: < 40 } code && code.All(IsInCodes) ? code : "?";

    static bool IsInCodes(char letter) => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_';

    /// <summary>Parses the data. Null for errors, and for unexpected data: then the request has failed, too.</summary>
    public T? Read<T>(Func<DataTree, T?> reader) where T : class
    {
        if (HasErrors) return null;
        try
        {
            var read = reader(Data);
            if (read is null) Log.Warning($"an answer of the service is no {typeof(T).Name:public}");
            return read;
        }
        catch (Exception error)
        {
            Log.Error($"an answer of the service is no {typeof(T).Name:public}: {error:trace}");
            return null;
        }
    }

    /// <summary>For logs.</summary>
    public string ErrorText => Errors?.ToJson() ?? "";

    /// <summary>Parses an answer; null without one.</summary>
    public static BackendAnswer? Parse(string? text)
    {
        if (text is null) return null;
        if (DataTree.ParseJson(text) is not { } tree || tree["data"] is not { Kind: DataKind.Object } data) return Failed(Unreadable);
        CutLists(data);
        return new(data, tree["errors"] is { Kind: DataKind.Object } errors ? errors : null);
    }

    /// <summary>Cuts lists that would freeze a page. The longest honest one has 200 friends.</summary>
    static void CutLists(DataTree data)
    {
        if (data.AsArray is { Count: > longestList } items) items.RemoveRange(longestList, items.Count - longestList);
        while (data.AsObject is { Count: > longestList } members) members.RemoveAt(members.Count - 1);
        foreach (var item in data)
            if (item is not null) CutLists(item);
    }
}
