namespace Zelva.Game.Tests;

/// <summary>Transport with the test's own answers, which records the requests.</summary>
sealed class ScriptedTransport : IBackendTransport
{
    readonly Dictionary<string, string?> answers = new()
    {
        ["connect"] = """{"data":{"userId":"me"}}""",
        ["authenticateDevice"] = """{"data":{"userId":"me","token":"t","newPlayer":true}}""",
    };

    public readonly List<(string Kind, DataTree Attributes)> Asked = [];

    public bool IsLocal { get; init; } = true;
    public string? Server { get; set; }
    public string? Configuration { get; init; }
    public Task<string?>? GetConfiguration() => Task.FromResult(Configuration);

    /// <summary>Sets the data of all later answers to this request.</summary>
    public string this[string kind] { set => answers[kind] = $$"""{"data":{{value}}}"""; }

    public void Refuse(string kind, string errors) => answers[kind] = $$"""{"data":{},"errors":{{errors}}}""";

    /// <summary>Exact text; null for no answer.</summary>
    public void Say(string kind, string? text) => answers[kind] = text;

    public string Kinds => string.Join(" ", Asked.Select(asked => asked.Kind));
    public DataTree Last(string kind) => Asked.Last(asked => asked.Kind == kind).Attributes;

    public Task<string?[]> Ask(string? token, string[] requests, DateTime now) => Task.FromResult(Array.ConvertAll(requests, Answer));

    string? Answer(string request)
    {
        var tree = DataTree.ParseJson(request)!;
        string kind = tree["kind"]!.Text;
        Asked.Add((kind, tree["attributes"]!));
        return answers.GetValueOrDefault(kind, """{"data":{}}""");
    }

    public int Reconnections { get; private set; }
    public void Reconnect() => Reconnections++;

    public void Dispose() { }
}
