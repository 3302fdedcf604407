using System.Text.RegularExpressions;

namespace Zelva.Backend.Tests;

/// <summary>Backend with its own clock, for simulated players.</summary>
sealed partial class TestBackend(Func<string?, Request, DateTime, Answer> handle, DateTime start)
{
    public DateTime Now = start;
    int requests;

    /// <summary>Log of all answers, in order.</summary>
    public List<string> AnswerLog { get; } = [];

    public static string? ReadContent(string name)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder!.FullName, "content", "Fonts"))) folder = folder.Parent;
        string path = Path.Combine(folder.FullName, "content", name);
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }

    /// <summary>With residents and news; ids count up, so that two runs can be compared.</summary>
    public static ServiceSettings Settings()
    {
        int players = 0;
        return new() { ReadContent = ReadContent, NewId = () => $"player{++players:00}" };
    }

    public static TestBackend InMemory(DateTime? start = null, ServiceSettings? settings = null) => On(Store.InMemory(), start, settings);

    public static TestBackend On(Store store, DateTime? start = null, ServiceSettings? settings = null) =>
        new(new Service(store, new PlainCharacterRules(), settings ?? Settings()).Handle, start ?? MonthTests.start);

    public static Request RequestOf(string kind, (string Name, JsonNode? Value)[] attributes, string id = "") =>
        new(kind, new(attributes.Select(attribute => KeyValuePair.Create(attribute.Name, attribute.Value))), id);

    public Answer Send(string? token, string kind, params (string Name, JsonNode? Value)[] attributes)
    {
        var answer = handle(token, RequestOf(kind, attributes, $"request{++requests}"), Now);
        if (!answer.Data.ContainsKey("token")) AnswerLog.Add($"{Now:MM-dd HH:mm} {kind} {MessageId().Replace(answer.ToJson().ToJsonString(), "")}");
        return answer;
    }

    [GeneratedRegex("\"messageId\":\"\\w+\"")]
    private static partial Regex MessageId();

    public TestPlayer Arrive(string name) => new(this, Send(null, "authenticateDevice",
        ("deviceId", $"the secret device of {name}"), ("displayName", name)));

    public TestPlayer Register(string name) => new(this, Send(null, "register",
        ("userName", name), ("displayName", name), ("password", $"open, {name}!"), ("email", $"{name}@example.org")));
}

sealed class TestPlayer(TestBackend backend, Answer signedIn)
{
    public string Id { get; } = (string)signedIn.Data["userId"]!;
    public string Token { get; } = (string)signedIn.Data["token"]!;
    public bool IsNew { get; } = (bool)signedIn.Data["newPlayer"]!;

    public Answer Send(string kind, params (string, JsonNode?)[] attributes) => backend.Send(Token, kind, attributes);

    /// <summary>Fails on an error.</summary>
    public JsonObject Ask(string kind, params (string, JsonNode?)[] attributes)
    {
        var answer = Send(kind, attributes);
        Assert.True(answer.Errors is null, $"{kind}: {answer.Errors}");
        return answer.Data;
    }

    /// <summary>Message id of a friend request in the inbox.</summary>
    public string RequestFrom(TestPlayer sender) =>
        (string)Ask("inbox")["messages"]!.AsArray().Single(message => (string?)message!["data"]!["senderId"] == sender.Id)!["messageId"]!;

    /// <summary>Error code; fails on success.</summary>
    public string Refused(string kind, params (string, JsonNode?)[] attributes)
    {
        var answer = Send(kind, attributes);
        Assert.True(answer.Errors is not null, $"{kind} was answered: {answer.Data}");
        return (string)answer.Errors.First().Value!;
    }
}
