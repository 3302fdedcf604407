using System.Diagnostics;

namespace Zelva.Backend;

/// <summary>Handles all requests of the game. All lasting state is in the store, which several servers may share.</summary>
public sealed class Service
{
    const int longestRequestId = 64, stepsBetweenCheckpoints = 20, mostPatience = 10;

    /// <summary>Size of the stored answer that makes a command idempotent.</summary>
    const int bytesToRemember = 500;

    /// <summary>Factor for the limit of an address while the database has little space left, so that small requests do not use it up.</summary>
    const int costWhenNearlyFull = 10;

    /// <param name="Unpack">Parses the parameters outside the transaction, as that can be slow.</param>
    /// <param name="IsCommand">Must happen only once, even if the request is repeated.</param>
    sealed record Operation(Func<Attributes, Func<Call, JsonObject>> Unpack, bool IsCommand, bool IsLong = false);

    readonly Store store;
    readonly Accounts accounts;
    readonly Settlement settlement;
    readonly DataCleanup cleanup;
    readonly ServiceSettings settings;
    readonly RateLimit stored;
    readonly Dictionary<string, Operation> operations = [];
    bool hasMaintenance;
    int steps;

    public Service(Store store, ICharacterRules rules, ServiceSettings settings)
    {
        settings = settings with { ReadContent = settings.ReadCheckedContent };
        (this.store, this.settings) = (store, settings);
        var limits = settings.Limits;
        stored = new(((long)limits.MegabytesPerHour << 20) / 10, TimeSpan.FromHours(.1));          // limits bursts
        var names = new NameFilter(settings.ReadContent);
        var characters = new CharacterValidator(rules, names);
        var town = new Town(settings, rules);
        var themes = new Themes(settings.ReadContent);
        var news = new NewsCalendar(settings, themes, rules);
        var boards = new Boards(town);
        var scores = new Scores(boards, new(settings));
        var players = new Players(boards, town);
        var replies = new ResidentReplies(town);
        var friendships = new Friendships(town, names, replies, limits);
        var avatars = new Avatars(town, boards, rules, characters, settings);
        var announcements = new Announcements(boards, town, replies, news, settings.NewsPictures);
        var clientOfTheDay = new ClientOfTheDay(boards, characters, settings);
        var festival = new FestivalInfo(news, settings);
        var yayOrNay = new YayOrNay(boards, town, rules, characters, themes, settings);
        var shop = new Shop(settings);
        accounts = new(store, settings, names, town);
        cleanup = new(store);
        settlement = new(store, boards, town, yayOrNay, cleanup);

        Command("GLOBAL_SCORE", scores.Global);
        Command("FRIEND_SCORE", scores.Friend);
        Command("COTD_SCORE", scores.ClientOfTheDay);
        Command("FESTIVAL_SCORE", scores.Festival);
        Query("boardAroundPlayer", scores.AroundPlayer);
        Query("boardTop", scores.Top);

        Command("CHECK_ANNOUNCEMENTS", announcements.Check);
        Query("GET_REWARD_INFO", Announcements.Rewards);
        Query("CHECK_SHOP_SALE", shop.Sales);
        Command("CHECK_DAILY_BONUS", Shop.DailyBonus);
        Command("UPDATE_PLAYER_LEVEL", UpdateLevel);

        Query("GET_PLAYER_FRIENDS", friendships.List);
        Query("inbox", friendships.Inbox);
        Command("FRIEND_REQUEST", friendships.Ask);
        Command("ACCEPT_FRIEND_REQUEST", friendships.Accept);
        Command("DECLINE_FRIEND_REQUEST", friendships.Decline);
        Command("REMOVE_FRIEND", friendships.Remove);
        Query("FIND_PLAYERS", players.Find);
        Query("GET_PLAYER_INFO", players.Info);
        Query("GET_PLAYER_AWARDS", players.Awards);

        ParsedCommand("UPLOAD_AVATAR", avatars.Upload);
        Query("GET_CHARACTER", avatars.Get);
        ParsedCommand("UPLOAD_BEST_PARTNER", avatars.UploadBestPartner);
        Query("GET_BEST_PARTNER", avatars.BestPartner);

        Query("GET_COTD", clientOfTheDay.Get);
        Command("REPLAY_COTD", clientOfTheDay.Replay);
        Command("UPLOAD_COTD", clientOfTheDay.Publish);
        ParsedCommand("UPLOAD_COTD_LETTER", clientOfTheDay.KeepLetter);
        Query("GET_CURRENT_FESTIVAL", festival.Current);

        Query("GET_BASIC_YON_INFO", yayOrNay.Info);
        Query("GET_CHARACTER_FOR_YON_THEME", yayOrNay.OwnEntry);
        ParsedCommand("UPLOAD_CHARACTER_FOR_NEXT_YON", yayOrNay.Enter);
        Query("GET_CHARACTERS_TO_JUDGE_FOR_YON", yayOrNay.Entries);
        Command("SEND_YON_JUDGING_RESULTS", yayOrNay.Judge);
        Query("GET_YON_RESULTS", yayOrNay.Results);

        ParsedCommand("UPLOAD_CLOUD_SAVE", new CloudSaves(settings).Upload);
        Query("DOWNLOAD_CLOUD_SAVE", CloudSaves.Download);

        ParsedCommand("changeUserDetails", accounts.ChangeUserDetails);

        void Query(string kind, Func<Call, JsonObject> handle) => operations[kind] = new(_ => handle, IsCommand: false);
        void Command(string kind, Func<Call, JsonObject> handle) => operations[kind] = new(_ => handle, IsCommand: true);
        void ParsedCommand(string kind, Func<Attributes, Func<Call, JsonObject>> unpack) =>
            operations[kind] = new(unpack, IsCommand: true, IsLong: true);
    }

    /// <summary>Synchronous and thread-safe. An invalid request returns errors.</summary>
    /// <param name="token">The "token" of the last sign-in, null when signed out.</param>
    /// <param name="now">UTC.</param>
    public Answer Handle(string? token, Request request, DateTime now) => Handle(token, request, now, "");

    /// <param name="origin">Address of the sender. Requests from the same one share some <see cref="Limits"/>.</param>
    public Answer Handle(string? token, Request request, DateTime now, string origin)
    {
        var attributes = new Attributes(request.Attributes);
        try
        {
            if (request.Id.Length > longestRequestId || !Attributes.IsStorable(request.Id)) throw new RequestException("bad-id");
            return request.Kind switch
            {
                "connect" => accounts.Connect(token, attributes, now),
                "disconnect" => accounts.Disconnect(token),
                "authenticateDevice" => accounts.AuthenticateDevice(attributes, request.Id, now),
                "register" => accounts.Register(attributes, request.Id, now),
                "authenticate" => accounts.Authenticate(attributes, request.Id, now, origin),
                _ when operations.TryGetValue(request.Kind, out var operation) => Execute(token, request, attributes, now, origin, operation),
                _ => throw new RequestException("unknown-request"),
            };
        }
        catch (RequestException rejection) { return rejection.Answer; }
    }

    /// <summary>
    /// Does one step of maintenance: pays the prizes of closed boards, then deletes expired rows. Until the first call, requests do
    /// this work themselves.
    /// </summary>
    /// <returns>False when nothing is left to do, or while another server does it.</returns>
    public bool RunMaintenance(DateTime now)
    {
        hasMaintenance = true;
        for (int i = 0; store.HasWaiters && i < mostPatience; i++) Thread.Sleep(1);
        long begun = Stopwatch.GetTimestamp();
        bool isMore = settlement.Step(now);
        var rest = store.PauseAfter(Stopwatch.GetElapsedTime(begun));
        if (!isMore || ++steps % stepsBetweenCheckpoints == 0) store.Checkpoint();
        if (isMore) Thread.Sleep(rest);
        return isMore;
    }

    /// <summary>Call it first when the service runs inside a game, by the clock of the player's machine.</summary>
    public void PrepareLocal(DateTime now) => cleanup.PrepareLocal(now);

    Answer Execute(string? token, Request request, Attributes attributes, DateTime now, string origin, Operation operation)
    {
        bool isQuiet = settlement.IsQuiet(now);
        if (!isQuiet && !hasMaintenance) settlement.Step(now);
        if (operation.IsLong && store.Transact(db => Accounts.Find(db, token, now)) is null) throw Accounts.SignedOut;
        var handle = operation.Unpack(attributes);
        long bytes = operation.IsCommand ? request.Bytes + bytesToRemember : 0;
        if (bytes > 0 && !stored.Add(origin, now, settings.IsNearlyFull() ? bytes * costWhenNearlyFull : bytes))
            throw new RequestException("too-much");

        string? unpaid = null;
        if (Try(mayBeUnpaid: !isQuiet) is { } answer) return answer;
        settlement.SettleOwn(unpaid!, now);
        bytes = 0;
        return Try(mayBeUnpaid: false)!;

        // Null if the player's closed boards are unpaid.
        Answer? Try(bool mayBeUnpaid) => store.Transact(db =>
        {
            var player = operation.IsCommand ? Accounts.FindAndLock(db, token, now, bytes) : Accounts.Find(db, token, now);
            if (player is null) throw Accounts.SignedOut;
            if (player.Stored > (long)settings.Limits.MegabytesPerHourOfAccount << 20) throw new RequestException("too-much");
            unpaid = mayBeUnpaid && Settlement.IsDue(db, player.Id, now) ? player.Id : null;
            if (unpaid is not null) return null;
            var call = new Call(db, player, attributes, now, origin);
            return operation.IsCommand && request.Id != "" ? ExecuteOnce(call, request, handle) : new(handle(call));
        });
    }

    static Answer ExecuteOnce(Call call, Request request, Func<Call, JsonObject> handle)
    {
        var earlier = call.Db.One<(string Kind, string Answer)>(
            "SELECT kind, answer FROM answers WHERE player = @player AND request = @Id", new { player = call.Player.Id, request.Id });
        if (earlier.Answer is not null)
            return earlier.Kind == request.Kind ? new(Json.Object(earlier.Answer)) : throw new RequestException("used-id");
        var answer = new Answer(handle(call));
        call.Db.Run("INSERT INTO answers (player, request, kind, answer, at) VALUES (@player, @Id, @Kind, @answer, @Time)",
            new { player = call.Player.Id, request.Id, request.Kind, answer = Json.Write(answer.Data), call.Time });
        return answer;
    }

    static JsonObject UpdateLevel(Call call)
    {
        call.Db.Run("UPDATE players SET level = @level WHERE id = @Id", new { call.Player.Id, level = call.Attributes.Number("level", 0, 1_000_000) });
        return [];
    }
}
