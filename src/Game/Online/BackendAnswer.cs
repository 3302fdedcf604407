namespace Zelva.Game;

/// <summary>What the service says to a request: its data, or errors.</summary>
public sealed record BackendAnswer(DataTree Data, DataTree? Errors = null)
{
    /// <summary>For errors that the service did not send itself.</summary>
    public static BackendAnswer Failed(string why) => new(new(), new DataTree { ["ERROR"] = why });

    public bool HasErrors => Errors is not null;

    /// <summary>The code under that name, among the errors.</summary>
    public string? Error(string name) => Errors?[name]?.AsString;

    /// <summary>What a reader makes of the data. Nothing for errors, and for data that are not what was promised: that request has failed too.</summary>
    public T? Read<T>(Func<DataTree, T?> reader) where T : class
    {
        if (HasErrors) return null;
        try
        {
            var read = reader(Data);
            if (read is null) Log.Warning($"an answer of the service is no {typeof(T).Name}");
            return read;
        }
        catch (Exception error)
        {
            Log.Error($"an answer of the service is no {typeof(T).Name}: {error}");
            return null;
        }
    }

    /// <summary>For logs.</summary>
    public string ErrorText => Errors?.ToJson() ?? "";

    /// <summary>An answer as it travels; null when the text is none.</summary>
    public static BackendAnswer? Parse(string? text) =>
        DataTree.ParseJson(text) is { } tree && tree["data"] is { Kind: DataKind.Object } data
            ? new(data, tree["errors"] is { Kind: DataKind.Object } errors ? errors : null) : null;
}
