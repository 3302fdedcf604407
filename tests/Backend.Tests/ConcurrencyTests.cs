namespace Zelva.Backend.Tests;

/// <summary>Parallel requests to servers on one database.</summary>
public sealed class ConcurrencyTests
{
    const int crowd = 12;
    static readonly DateTime monday = new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc);

    readonly Service[] servers;
    readonly TestBackend backend;

    public ConcurrencyTests()
    {
        if (PostgresFactAttribute.Address == "") (servers, backend) = ([], null!);
        else
        {
            string address = PostgresFactAttribute.NewDatabase();
            var settings = TestBackend.Settings();
            servers = [.. Enumerable.Range(0, 3).Select(_ => new Service(Store.OnPostgres(address), new PlainCharacterRules(), settings))];
            backend = new(servers[0].Handle, monday);
        }
    }

    Answer[] AtOnce(Func<int, (string? Token, Request Request)> ask, DateTime? now = null)
    {
        using var start = new Barrier(crowd);
        return [.. Enumerable.Range(0, crowd).Select(i => Task.Factory.StartNew(() =>
        {
            var (token, request) = ask(i);
            start.SignalAndWait();
            return servers[i % servers.Length].Handle(token, request, now ?? monday);
        }, TaskCreationOptions.LongRunning)).ToArray().Select(task => task.Result)];
    }

    [PostgresFact]
    public void Only_one_gets_a_name()
    {
        var answers = AtOnce(i => (null, new("register", new() { ["userName"] = "AnnaBell", ["password"] = "12345678" }, $"request {i}")));
        Assert.Single(answers, answer => answer.Errors is null);
    }

    [PostgresFact]
    public void A_request_that_arrives_twelve_times_counts_once()
    {
        var anna = backend.Arrive("Anna");
        var sent = new Request("FRIEND_SCORE", new() { ["SCORE"] = 500, ["COMPATIBILITY"] = 70, ["ID"] = anna.Id }, "once");
        Assert.Single(AtOnce(_ => (anna.Token, sent)).Select(answer => answer.ToString()).Distinct());
    }

    [PostgresFact]
    public void Two_who_ask_each_other_make_one_request()
    {
        var (anna, ben) = (backend.Arrive("Anna"), backend.Arrive("Ben"));
        var answers = AtOnce(i =>
        {
            var (sender, receiver) = i % 2 == 0 ? (anna, ben) : (ben, anna);
            return (sender.Token, new("FRIEND_REQUEST", new() { ["player_id"] = receiver.Id, ["message"] = "" }, $"request {i}"));
        });
        Assert.Single(answers, answer => answer.Errors is null);
        // Residents write to both, too.
        string?[] senders = [.. new[] { anna, ben }.SelectMany(player => player.Ask("inbox")["messages"]!.AsArray())
            .Select(message => (string?)message!["data"]!["senderId"])];
        Assert.Single(senders, sender => sender == anna.Id || sender == ben.Id);
    }

    [PostgresFact]
    public void A_player_on_two_computers_gets_no_more_requests_of_residents_than_on_one()
    {
        string[] kinds = ["GET_PLAYER_FRIENDS", "inbox", "CHECK_ANNOUNCEMENTS"];
        var players = Enumerable.Range(0, 4).Select(i => backend.Arrive($"Player{i}")).ToArray();
        backend.Now = monday.AddDays(60);           // enough residents would write by then
        Assert.All(players, player =>
        {
            AtOnce(i => (player.Token, new(kinds[i % 3], new() { ["playerLevel"] = 1, ["checkBoards"] = "yes" }, $"request {i}")), backend.Now);
            Assert.Equal(3, player.Ask("inbox")["messages"]!.AsArray().Count);
        });
    }

    [PostgresFact]
    public void Who_asks_for_a_round_of_votes_twelve_times_gets_one()
    {
        var anna = backend.Arrive("Anna");
        var rounds = AtOnce(i => (anna.Token, new("GET_CHARACTERS_TO_JUDGE_FOR_YON", [], $"request {i}")));
        Assert.Equal(5, rounds.SelectMany(round => round.Data["characterList"]!.AsArray()).Select(entry => (string)entry!["id"]!).Distinct().Count());
    }

    [PostgresFact]
    public void A_closed_week_is_paid_once()
    {
        var players = Enumerable.Range(0, crowd).Select(i => backend.Arrive($"Player{i}")).ToArray();
        AtOnce(i => (players[i].Token, new("GLOBAL_SCORE", new() { ["SCORE"] = 5_000_000 + i }, "score")));
        backend.Now = monday.AddDays(8);
        AtOnce(i => (players[i].Token, new("CHECK_ANNOUNCEMENTS", new() { ["playerLevel"] = 6 }, "news")), backend.Now);
        // Twelve players ahead of residents: 10, 8 and 6 points for the first three, 4 for the next in the top 10 percent, 2 for the rest.
        long[] love = [.. players.Select(player => (long)player.Ask("GET_PLAYER_AWARDS", ("player_id", player.Id), ("scoreOnly", "yes"))["score"]!)];
        Assert.Equal([2, 2, 2, 2, 2, 4, 4, 4, 4, 6, 8, 10], love);
    }
}
