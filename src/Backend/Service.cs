using System.Diagnostics;

namespace Zelva.Backend;

/// <summary>Answers every request of the game. Keeps nothing that matters in memory, so several may work on one store.</summary>
public sealed class Service
{
    const int LongestRequestId = 64, StepsBetweenFiling = 20, MostPatience = 10;

    /// <summary>What is written down so that a request counts once, beside what it brings.</summary>
    const int BytesToRemember = 500;

    /// <param name="Unpack">Reads what takes long and needs no database, before anybody has to wait for it.</param>
    /// <param name="Counts">Changes something, and must not do so twice.</param>
    sealed record Operation(Func<Attributes, Func<Call, JsonObject>> Unpack, bool Counts, bool IsLong = false);

    readonly Store store;
    readonly Accounts accounts;
    readonly Settlement settlement;
    readonly Housekeeping housekeeping;
    readonly Limits limits;
    readonly Tally stored;
    readonly Dictionary<string, Operation> operations = [];
    bool isHelped;
    int steps;

    public Service(Store store, IPeople people, ServiceSettings settings)
    {
        (this.store, limits) = (store, settings.Limits);
        stored = new(((long)limits.MegabytesPerHour << 20) / 10, TimeSpan.FromHours(.1));          // not all of it at once
        var names = new Names(settings.ReadContent);
        var characters = new Characters(people, names);
        var town = new Town(settings);
        var themes = new Themes(settings.ReadContent);
        var news = new YearsNews(settings.ReadContent, themes, people);
        var boards = new Boards(town);
        var scores = new Scores(boards, town, new(settings));
        var players = new Players(boards, town);
        var letters = new Letters(town);
        var friendships = new Friendships(town, names, letters);
        var avatars = new Avatars(town, boards, people, characters, settings);
        var announcements = new Announcements(boards, town, letters, news, settings.NewsPictures);
        var clientOfTheDay = new ClientOfTheDay(boards, characters, settings);
        var festival = new FestivalDesk(news, settings);
        var yayOrNay = new YayOrNay(boards, town, people, characters, themes, settings);
        var shop = new Shop(settings.ReadContent);
        accounts = new(store, settings, names, town);
        housekeeping = new(store);
        settlement = new(store, boards, town, yayOrNay, housekeeping);

        Counts("GLOBAL_SCORE", scores.Global);
        Counts("FRIEND_SCORE", scores.Friend);
        Counts("COTD_SCORE", scores.ClientOfTheDay);
        Counts("FESTIVAL_SCORE", scores.Festival);
        Tells("boardAroundPlayer", scores.AroundPlayer);
        Tells("boardTop", scores.Top);

        Counts("CHECK_ANNOUNCEMENTS", announcements.Check);
        Tells("GET_REWARD_INFO", Announcements.Rewards);
        Tells("CHECK_SHOP_SALE", shop.Sales);
        Counts("CHECK_DAILY_BONUS", Shop.DailyBonus);
        Counts("UPDATE_PLAYER_LEVEL", UpdateLevel);

        Tells("GET_PLAYER_FRIENDS", friendships.List);
        Tells("inbox", friendships.Inbox);
        Counts("FRIEND_REQUEST", friendships.Ask);
        Counts("ACCEPT_FRIEND_REQUEST", friendships.Accept);
        Counts("DECLINE_FRIEND_REQUEST", friendships.Decline);
        Counts("REMOVE_FRIEND", friendships.Remove);
        Tells("FIND_PLAYERS", players.Find);
        Tells("GET_PLAYER_INFO", players.Info);
        Tells("GET_PLAYER_AWARDS", players.Awards);

        Unpacks("UPLOAD_AVATAR", avatars.Upload);
        Tells("GET_CHARACTER", avatars.Get);
        Unpacks("UPLOAD_BEST_PARTNER", avatars.UploadBestPartner);
        Tells("GET_BEST_PARTNER", avatars.BestPartner);

        Tells("GET_COTD", clientOfTheDay.Get);
        Counts("REPLAY_COTD", clientOfTheDay.Replay);
        Counts("UPLOAD_COTD", clientOfTheDay.Publish);
        Unpacks("UPLOAD_COTD_LETTER", clientOfTheDay.KeepLetter);
        Tells("GET_CURRENT_FESTIVAL", festival.Current);

        Tells("GET_BASIC_YON_INFO", yayOrNay.Info);
        Tells("GET_CHARACTER_FOR_YON_THEME", yayOrNay.OwnEntry);
        Unpacks("UPLOAD_CHARACTER_FOR_NEXT_YON", yayOrNay.Enter);
        Tells("GET_CHARACTERS_TO_JUDGE_FOR_YON", yayOrNay.Entries);
        Counts("SEND_YON_JUDGING_RESULTS", yayOrNay.Judge);
        Tells("GET_YON_RESULTS", yayOrNay.Results);

        Unpacks("UPLOAD_CLOUD_SAVE", new CloudSaves(limits).Upload);
        Tells("DOWNLOAD_CLOUD_SAVE", CloudSaves.Download);

        Unpacks("changeUserDetails", accounts.ChangeUserDetails);

        void Tells(string kind, Func<Call, JsonObject> carry) => operations[kind] = new(_ => carry, Counts: false);
        void Counts(string kind, Func<Call, JsonObject> carry) => operations[kind] = new(_ => carry, Counts: true);
        void Unpacks(string kind, Func<Attributes, Func<Call, JsonObject>> unpack) => operations[kind] = new(unpack, Counts: true, IsLong: true);
    }

    /// <summary>Works at once and on any thread. Never throws for what a request says.</summary>
    /// <param name="token">The "token" of the last sign-in, nothing when signed out.</param>
    /// <param name="now">UTC.</param>
    public Answer Handle(string? token, Request request, DateTime now) => Handle(token, request, now, "");

    /// <param name="home">Where the request comes from, as far as one can tell: whoever asks from there shares some <see cref="Limits"/>.</param>
    public Answer Handle(string? token, Request request, DateTime now, string home)
    {
        var attributes = new Attributes(request.Attributes);
        try
        {
            if (request.Id.Length > LongestRequestId || !Attributes.IsStorable(request.Id)) throw new Refusal("bad-id");
            return request.Kind switch
            {
                "connect" => accounts.Connect(token, attributes, now),
                "disconnect" => accounts.Disconnect(token),
                "authenticateDevice" => accounts.AuthenticateDevice(attributes, request.Id, now),
                "register" => accounts.Register(attributes, request.Id, now),
                "authenticate" => accounts.Authenticate(attributes, request.Id, now, home),
                _ when operations.TryGetValue(request.Kind, out var operation) => Carry(token, request, attributes, now, home, operation),
                _ => throw new Refusal("unknown-request"),
            };
        }
        catch (Refusal refusal) { return refusal.Answer; }
    }

    /// <summary>
    /// Does a little of what has to be done now and then: pays what closed boards have brought, and throws away what is old.
    /// Requests do so by the way, until somebody else calls this: then they leave it to them.
    /// </summary>
    /// <returns>False when nothing is left to do.</returns>
    public bool TidyUp(DateTime now)
    {
        isHelped = true;
        for (int i = 0; store.IsWanted && i < MostPatience; i++) Thread.Sleep(1);
        long begun = Stopwatch.GetTimestamp();
        bool isMore = settlement.Step(now);
        var rest = store.RestAfter(Stopwatch.GetElapsedTime(begun));
        if (!isMore || ++steps % StepsBetweenFiling == 0) store.PutInPlace();
        if (isMore) Thread.Sleep(rest);
        return isMore;
    }

    /// <summary>To be called first where the whole service is a player's own, on their machine and by their clock.</summary>
    public void OpenAtHome(DateTime now) => housekeeping.OpenAtHome(now);

    Answer Carry(string? token, Request request, Attributes attributes, DateTime now, string home, Operation operation)
    {
        bool isQuiet = settlement.IsQuiet(now);
        if (!isQuiet && !isHelped) settlement.Step(now);
        if (operation.IsLong && store.Work(db => Accounts.Find(db, token, now)) is null) throw Accounts.SignedOut;
        var carry = operation.Unpack(attributes);
        long bytes = operation.Counts ? request.Bytes + BytesToRemember : 0;
        if (bytes > 0 && !stored.Add(home, now, bytes)) throw new Refusal("too-much");

        string? unpaid = null;
        if (Try(mayBeUnpaid: !isQuiet) is { } answer) return answer;
        settlement.SettleOwn(unpaid!, now);
        bytes = 0;
        return Try(mayBeUnpaid: false)!;

        // Nothing for players who have to be paid before they ask.
        Answer? Try(bool mayBeUnpaid) => store.Work(db =>
        {
            var player = (operation.Counts ? Accounts.Hold(db, token, now, bytes) : Accounts.Find(db, token, now)) ?? throw Accounts.SignedOut;
            if (player.Stored > (long)limits.MegabytesPerHourOfAccount << 20) throw new Refusal("too-much");
            unpaid = mayBeUnpaid && Settlement.IsDue(db, player.Id, now) ? player.Id : null;
            return unpaid is not null ? null : operation.Counts && request.Id != "" ? CarryOnce(new(db, player, attributes, now), request, carry) : new(carry(new(db, player, attributes, now)));
        });
    }

    static Answer CarryOnce(Call call, Request request, Func<Call, JsonObject> carry)
    {
        var earlier = call.Db.One<(string Kind, string Answer)>("SELECT kind, answer FROM answers WHERE player = @player AND request = @Id", new { player = call.Player.Id, request.Id });
        if (earlier.Answer is not null) return earlier.Kind == request.Kind ? new(Json.Object(earlier.Answer)) : throw new Refusal("used-id");
        var answer = new Answer(carry(call));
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
