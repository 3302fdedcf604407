using Zelva.Backend;

namespace Zelva.Game.Tests;

/// <summary>Two games side by side on one service, with the town's residents.</summary>
public sealed partial class OtherPlayersTests : IDisposable
{
    /// <summary>One game; both share a clock.</summary>
    sealed class Player : IDisposable
    {
        public readonly Stage Stage;
        public readonly FlakyTransport Network;

        public Player(OtherPlayersTests town, string name, int seed)
        {
            Network = new(town.server is null ? town.line : new HttpsTransport(town.server.Address)) { Latency = .3f };
            Stage = ZelvaGame.Open(new MemoryStorage(), seed: seed, transport: Network, clock: () => town.now);
            Stage.Strict = true;
            var player = GameState.Current!.player;
            player.avatar = CreateCharacters.CreateDefaultCharacter(seed % 2, 0);
            player.avatar.AddPersonalityData();
            player.avatar.AddOccupationData();
            (player.customFirstName, player.customLastName) = (name, "Hill");
            GameState.Current.progression.tutorialDatesDone = 3;
            Stage.Run(1);
            Hear<bool>((online, said) => online.CreateFullAccount(name, name + "@example.org", "longenough", (result, _) =>
                said(result == OnlineCreateAccountResult.Success)));
            Hear<bool>((online, said) => online.UploadAvatar(true, true, said));
        }

        /// <summary>Sends a request to the service and returns the answer.</summary>
        public T Hear<T>(Action<BackendManager, Action<T>> ask)
        {
            var answers = new List<T>();
            Stage.Advance(0);
            ask(Top.Instance.onlineManager, answers.Add);
            Stage.RunUntil(() => answers.Count > 0, 2);
            Stage.Run(.1f);
            return Assert.Single(answers);
        }

        public string Id
        {
            get
            {
                Stage.Advance(0);
                return GameState.Current!.online.id!;
            }
        }

        public void Dispose() => Stage.Dispose();
    }

    readonly InProcessTransport line = new(Store.InMemory, ContentFolder.Find());
    DateTime now = FestivalDays.Of(2026, 3)[0].AddHours(34);

    OpenServer? server;

    public void Dispose()
    {
        line.Dispose();
        server?.Dispose();
    }

    [Fact]
    public void Two_players_find_befriend_and_date_each_other()
    {
        using Player ann = new(this, "AnnaBell", 1), ben = new(this, "BenCole", 2);
        Assert.Equal(ben.Id, ann.Hear<string?>((online, said) => online.FindPlayerByName("BENCOLE", (_, id, _) => said(id))));
        var sent = ann.Hear<OnlineFriendRequestResult>((online, said) => online.SendFriendRequest(ben.Id, "Hello!", said));
        Assert.Equal(OnlineFriendRequestResult.Success, sent);
        var request = ben.Hear<OnlineFriendRequest>((online, said) => online.GetFriendRequests((_, requests) =>
            said(requests!.Single(request => request.name == "AnnaBell")), false));
        Assert.Equal("Hello!", request.message);
        var reply = ben.Hear<FriendRequestResult>((online, said) =>
            online.AcceptOrRejectFriendRequest(request.playerId, request.messageId, true, said));
        Assert.Equal(FriendRequestResult.Accepted, reply);

        var friend = ann.Hear<OnlineFriend>((online, said) => online.GetFriendsList((_, friends) => said(friends![0]), false));
        Assert.Equal(("BenCole", "BenCole", OnlineFriendDateStatus.NotTaken), (friend.name, friend.character!.firstName, friend.dailyDateStatus));
        const OnlineCharacterDataFlags all = OnlineCharacterDataFlags.Character | OnlineCharacterDataFlags.Personality;
        Assert.True(ann.Hear<bool>((online, said) => online.GetCharacterForOnlineFriend(friend, all, said)));
        Assert.NotNull(friend.character.personality);

        // After a date, the score and the couple are sent to the friend's board, even if the first answer is lost.
        MatchedCharacterData partner = null!;
        Assert.Equal(1, ann.Hear<int>((_, said) =>
        {
            Top.Instance.SetCurrentOnlineClient(friend);
            partner = new() { character = CreateCharacters.CreateDefaultCharacter(1, 0), clientScore = 19, candidateScore = 15 };
            var round = new RondivoResults { client = friend.character, score = 900, bestMatchesList = [partner] };
            var results = new GameResults { rondivoResults = round, chosenMatch = partner };
            ann.Network.Next = NetworkFailure.Lost;
            var won = new DateScore(results, PostDateController.SettlementContext);
            ScoreQueue.Send(GameState.Current!, won, (_, _) => Top.Instance.onlineManager.ProbeNow(() =>
                ScoreQueue.Send(GameState.Current!, won, (_, result) => said(result!.newRank))));
            ann.Stage.Run(BackendClient.TimeoutSeconds + 1);
        }));
        ann.Stage.Run(.1f);
        var row = ben.Hear<OnlineHighscoreEntry>((online, said) =>
            online.GetHighscoreData(OnlineHighscoreTableType.Friends, ben.Id, 10, now, (_, rows, _) =>
                said(rows!.Single(row => row.name == "AnnaBell"))));
        Assert.Equal((900, partner.GetCompatibilityScore()), (row.score, row.compatibility));
        now = now.AddDays(1);
        var gift = ben.Hear<OnlineAnnouncement>((online, said) => online.CheckForAnnouncements(9, true, (_, announcement) => said(announcement!)));
        Assert.Contains("own", gift.rewardList!.Select(reward => reward.type));
        Assert.True(ben.Hear<bool>((online, said) => online.GetBestPartnerCharacter((success, client, partner) =>
            said(success && client is not null && partner is not null))));
    }

    [Fact]
    public void The_town_plays_votes_and_celebrates_with_somebody_who_is_alone()
    {
        using Player ann = new(this, "AnnaBell", 1);
        int rank = ann.Hear<int>((online, said) => online.SendGlobalHighscore(60000, (_, result) => said(result!.newRank)));
        Assert.True(rank > 0);
        int players = ann.Hear<int>((online, said) =>
            online.GetHighscoreData(OnlineHighscoreTableType.Global, "", 30, now, (_, _, info) => said(info!.entries)));
        Assert.True(players > 10);

        Assert.Equal(OnlineCharacterResult.Success, ann.Hear<OnlineCharacterResult>((online, said) => online.GetClientOfTheDayData(said)));
        Assert.True(ann.Hear<bool>((online, said) => online.SendClientOfTheDayHighscore(50000, 60, (success, _, _) => said(success))));
        Assert.Equal(OnlineCharacterResult.Success, ann.Hear<OnlineCharacterResult>((online, said) => online.GetFestivalInfo(said)));
        Assert.Equal(25, ann.Hear<int>((online, said) => online.SendFestivalHighscore(25, (_, result) => said(result!.newTotal))));

        var entries = ann.Hear<BetterList<OnlineYayOrNayCharacterInfo>>((online, said) =>
            online.GetCharactersToJudgeForYayOrNayTheme((_, list) => said(list!)));
        Assert.Equal(5, entries.Count);
        entries[0].votedYay = true;
        Assert.Equal(5, ann.Hear<int>((online, said) => online.SendYayOrNayJudgingResults(entries, (_, counts) => said(counts!.newVoteCount))));
        Assert.Equal(5, ann.Hear<int>((online, said) => online.GetPreviousYayOrNayThemeResults((_, results) =>
            said(results!.topCharacters.Count(top => top is not null)))));
        Assert.Equal(6, ann.Hear<int>((online, said) => online.GetRewardInfo(OnlineHighscoreTableType.Global, now, (_, tiers) => said(tiers!.Count))));
    }
}
