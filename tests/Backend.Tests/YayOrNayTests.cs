namespace Zelva.Backend.Tests;

public sealed class YayOrNayTests
{
    readonly TestBackend backend = TestBackend.InMemory();

    /// <summary>Players who enter for the theme that begins on Friday, and are there when it does.</summary>
    List<TestPlayer> Enter(int count)
    {
        var players = Enumerable.Range(0, count).Select(i => backend.Arrive($"Anna{i}")).ToList();
        foreach (var player in players) player.Ask("UPLOAD_CHARACTER_FOR_NEXT_YON", ("character", "{}"), ("expression", "happy player"));
        backend.Now = new(2026, 3, 6, 9, 0, 0, DateTimeKind.Utc);
        return players;
    }

    /// <summary>Plays a round, with a yay for all, and returns the entries.</summary>
    static List<string> Vote(TestPlayer voter)
    {
        var round = voter.Ask("GET_CHARACTERS_TO_JUDGE_FOR_YON")["characterList"]!.AsArray().Select(entry => (string)entry!["id"]!).ToList();
        voter.Ask("SEND_YON_JUDGING_RESULTS", ("results", new JsonArray([.. round.Select(id => new JsonObject { ["id"] = id, ["votedYay"] = true })])));
        return round;
    }

    [Fact]
    public void Players_of_a_small_town_see_each_other_in_their_first_round_and_the_residents_too()
    {
        var players = Enter(2);
        foreach (var (voter, other) in new[] { (players[0], players[1]), (players[1], players[0]) })
        {
            var round = Vote(voter);
            Assert.Contains(other.Id, round);
            Assert.Equal(4, round.Count(Resident.IsOne));
        }
    }

    [Fact]
    public void In_a_large_town_every_entry_gets_its_votes_and_voting_counts_votes_only()
    {
        var players = Enter(70);
        var votes = new List<string>();
        for (int round = 0; round < 2; round++, backend.Now = backend.Now.AddMinutes(10))
            foreach (var player in players) votes.AddRange(Vote(player));
        Assert.Equal(players.Select(player => player.Id).Order(), votes.Distinct().Order());
        Assert.All(votes.CountBy(id => id), entry => Assert.InRange(entry.Value, 7, 13));

        backend.Now = backend.Now.AddDays(5);
        foreach (var player in players)
        {
            player.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14));
            var awards = player.Ask("GET_PLAYER_AWARDS", ("player_id", player.Id))["yon"]!.AsArray();
            Assert.Equal(10, (long)awards.Single(award => (long)award!["tier"]! == PrizeTable.Played)!["count"]!);
        }
    }
}
