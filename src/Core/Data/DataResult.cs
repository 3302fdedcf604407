namespace Zelva.Core;

/// <summary>Whether a value could be written or read, with a message for everything left out on the way.</summary>
public readonly struct DataResult
{
    // Formatted only when read: a value in the wrong place of a damaged file may be very long.
    readonly List<(string Text, DataTree? Found)>? messages;

    DataResult(bool failed, List<(string, DataTree?)>? messages) => (Failed, this.messages) = (failed, messages);

    public bool Failed { get; }
    public bool Succeeded => !Failed;
    public IReadOnlyList<string> Messages => messages is null ? [] : [.. messages.Select(message => message.Text + message.Found)];

    public static DataResult Success => default;

    /// <summary>If given, the value found instead is added to the message.</summary>
    public static DataResult Fail(string message, DataTree? found = null) => new(true, [(message, found)]);

    /// <summary>Adds the messages of a part, but not its failure: the whole can do without it.</summary>
    public DataResult Merge(DataResult part)
    {
        if (part.messages is null) return this;
        if (messages is null) return new(Failed, part.messages);
        messages.AddRange(part.messages);
        return this;
    }

    public override string ToString() => (Failed ? "failed" : "succeeded") + (messages is null ? "" : ": " + string.Join("; ", Messages));
}
