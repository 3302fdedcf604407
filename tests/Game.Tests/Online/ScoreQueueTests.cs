namespace Zelva.Game.Tests;

public sealed class ScoreQueueTests : OnlineGame
{
    const string uploaded = """{"data":{}}""", refused = """{"data":{},"errors":{"ERROR":"no-best-date"}}""";

    /// <summary>
    /// The connection drops after a friend's date was counted, but before its couple was uploaded. The window is closed, and opened again
    /// some days later.
    /// </summary>
    [Theory]
    [InlineData(0, uploaded, "FRIEND_SCORE UPLOAD_BEST_PARTNER")]
    [InlineData(1, uploaded, "UPLOAD_BEST_PARTNER")]
    [InlineData(7, refused, "UPLOAD_BEST_PARTNER")]
    [InlineData(8, uploaded, "")]
    public void A_friends_couple_is_sent_until_the_service_has_answered_or_the_friend_cannot_see_it(int daysLater, string answer, string sent)
    {
        SignIn();
        transport["FRIEND_SCORE"] = """{"most-compatible":true,"result":{"newRank":1}}""";
        transport.Say("UPLOAD_BEST_PARTNER", null);
        var won = new DateScore
        {
            id = "date", date = now, score = 900, friendId = "ben", client = State.player.avatar, partner = CreateCharacters.CreateDefaultCharacter(1, 0),
        };
        State.online.dateScores.Add(won);
        int? rank = null;
        ScoreQueue.Send(State, won, (_, result) => rank = result?.newRank);
        stage.Run(1);
        Assert.Equal(1, rank);
        Top.SaveGame("GameA");

        transport.Say("UPLOAD_BEST_PARTNER", answer);
        transport.Asked.Clear();
        now = now.AddDays(daysLater);
        PlayAgain();
        var kinds = transport.Asked.Select(asked => asked.Kind).Distinct();
        Assert.Equal(sent, string.Join(' ', kinds.Where(kind => kind is "FRIEND_SCORE" or "UPLOAD_BEST_PARTNER")));
        if (sent == "UPLOAD_BEST_PARTNER")
            Assert.Equal(DateHelper.GetEpochTimestampFromDateTime(won.date.Date), transport.Last("UPLOAD_BEST_PARTNER")["date"]?.AsInt64);
        Assert.Empty(SavedGame().online.dateScores);
    }

    /// <summary>The service counts it for the new day, and finds the couple's board by itself: this machine's clock may be behind.</summary>
    [Fact]
    public void A_friends_date_that_ends_at_midnight_counts_with_its_couple()
    {
        SignIn();
        transport["FRIEND_SCORE"] = """{"most-compatible":true,"result":{"newRank":1}}""";
        transport.Say("UPLOAD_BEST_PARTNER", uploaded);
        var won = new DateScore
        {
            id = "date", date = now.Date.AddSeconds(-1), score = 900, friendId = "ben",
            client = State.player.avatar, partner = CreateCharacters.CreateDefaultCharacter(1, 0),
        };
        int? rank = null;
        ScoreQueue.Send(State, won, (_, result) => rank = result?.newRank);
        stage.Run(1);
        Assert.Equal(1, rank);
        Assert.Null(transport.Last("UPLOAD_BEST_PARTNER")["date"]);
    }

    /// <summary>After each probe all pending scores are sent, and their failure leads to the next probe.</summary>
    [Fact]
    public void A_server_that_fails_on_scores_gets_them_with_pauses()
    {
        SignIn();
        transport.Say("GLOBAL_SCORE", null);
        State.online.dateScores.Add(new() { id = "date", date = now, score = 900 });
        ScoreQueue.SendPending(State, now);
        stage.Run(60);
        Assert.InRange(transport.Asked.Count, 2, 20);
    }
}
