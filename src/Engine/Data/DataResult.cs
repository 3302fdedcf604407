namespace Zelva.Engine;

/// <summary>Whether a value could be written or read, with a message for everything left out on the way.</summary>
public readonly struct DataResult
{
    // Texts are made when somebody reads them: what a damaged file puts in the wrong place may be very long.
    readonly List<(string Text, DataTree? Found)>? messages;

    DataResult(bool failed, List<(string, DataTree?)>? messages) => (Failed, this.messages) = (failed, messages);

    public bool Failed { get; }
    public bool Succeeded => !Failed;
    public IReadOnlyList<string> Messages => messages is null ? [] : [.. messages.Select(message => message.Text + message.Found)];

    public static DataResult Success => default;

    /// <summary>The message ends with what was found instead, where that is given.</summary>
    public static DataResult Fail(string message, DataTree? found = null) => new(true, [(message, found)]);

    /// <summary>Takes over the messages of a part, not its failure: the whole can do without it.</summary>
    public DataResult Merge(DataResult part)
    {
        if (part.messages is null) return this;
        if (messages is null) return new(Failed, part.messages);
        messages.AddRange(part.messages);
        return this;
    }

    public override string ToString() => (Failed ? "failed" : "succeeded") + (messages is null ? "" : ": " + string.Join("; ", Messages));
}
