namespace Zelva.Engine;

/// <summary>Whether a value could be written or read, with a message for everything left out on the way.</summary>
public readonly struct DataResult
{
    readonly List<string>? messages;

    DataResult(bool failed, List<string>? messages) => (Failed, this.messages) = (failed, messages);

    public bool Failed { get; }
    public bool Succeeded => !Failed;
    public IReadOnlyList<string> Messages => messages ?? (IReadOnlyList<string>)[];

    public static DataResult Success => default;
    public static DataResult Fail(string message) => new(true, [message]);

    /// <summary>Takes over the messages of a part, not its failure: the whole can do without it.</summary>
    public DataResult Merge(DataResult part)
    {
        if (part.messages is null) return this;
        if (messages is null) return new(Failed, part.messages);
        messages.AddRange(part.messages);
        return this;
    }

    public override string ToString() => (Failed ? "failed" : "succeeded") + (messages is null ? "" : ": " + string.Join("; ", messages));
}
