namespace Zelva.Backend;

/// <summary>
/// Registration and sign-in. An account belongs to a device until a user name and a password make it a full one. Passwords are
/// hashed outside transactions, as that is slow.
/// </summary>
sealed class Accounts(Store store, ServiceSettings settings, NameFilter names, Town town)
{
    public static readonly TimeSpan SessionLife = TimeSpan.FromDays(180);
    static readonly TimeSpan codeLife = TimeSpan.FromMinutes(30), triesLife = TimeSpan.FromMinutes(15), mailLife = TimeSpan.FromHours(1);
    const int shortestPassword = 8, shortestDevice = 16;

    readonly RateLimit passwordAttempts = new(settings.Limits.WrongPasswords, triesLife);
    readonly RateLimit mails = new(settings.Limits.LettersPerHour, mailLife);

    /// <summary>Sessions and devices that were last used before have expired.</summary>
    static long OldestUse(DateTime now) => Calendar.ToEpoch(now - SessionLife);

    public Answer Connect(string? token, Attributes attributes, DateTime now) => store.Transact(db =>
    {
        if (attributes.TextOrNothing("userId") is { } id && Load(db, id) is not { HasFullAccount: true })
        {
            bool isDeleted = db.One<string>("SELECT player FROM deleted WHERE player = @id", new { id }) is not null;
            throw new RequestException("userId", isDeleted ? "deleted" : "unknown");
        }
        var player = Find(db, token, now) ?? throw SignedOut;
        db.Run("UPDATE sessions SET used = @now WHERE token = @token AND used < @yesterday",
            new { now = Calendar.ToEpoch(now), yesterday = Calendar.ToEpoch(now.AddDays(-1)), token = Secrets.Hash(token!) });
        return SignedIn(player);
    });

    public static RequestException SignedOut => new("authentication", "signed-out");

    public static Player? Find(Db db, string? token, DateTime now) => string.IsNullOrEmpty(token) ? null : db.One<Player>(
        $"SELECT {Player.Columns} FROM sessions JOIN players ON players.id = sessions.player WHERE token = @token AND used > @oldest",
        new { token = Secrets.Hash(token), oldest = OldestUse(now) });

    /// <summary>Finds the player for a write, and locks the row: other writes of this player wait.</summary>
    /// <param name="bytes">Bytes to be written.</param>
    public static Player? FindAndLock(Db db, string? token, DateTime now, long bytes)
    {
        if (string.IsNullOrEmpty(token)) return null;
        long hour = Calendar.ToEpoch(now) / 3_600_000;
        return db.One<Player>($"""
            UPDATE players SET stored = @bytes + CASE WHEN stored_hour = @hour THEN stored ELSE 0 END, stored_hour = @hour
            WHERE id = (SELECT player FROM sessions WHERE token = @token AND used > @oldest)
            RETURNING {Player.Columns}
            """, new { token = Secrets.Hash(token), oldest = OldestUse(now), bytes, hour });
    }

    /// <summary>Locks the player's row until the commit, as <see cref="FindAndLock"/> does. Call it before any other write.</summary>
    public static void Lock(Db db, string player) => db.Run("UPDATE players SET level = level WHERE id = @player", new { player });

    static Player? Load(Db db, string id) => db.One<Player>($"SELECT {Player.Columns} FROM players WHERE id = @id", new { id });

    public Answer Disconnect(string? token)
    {
        if (token is not null) store.Transact(db => db.Run("DELETE FROM sessions WHERE token = @token", new { token = Secrets.Hash(token) }));
        return new([]);
    }

    public Answer AuthenticateDevice(Attributes attributes, string request, DateTime now)
    {
        string device = attributes.Text("deviceId");
        if (device.Length < shortestDevice) throw new RequestException("bad-deviceId");
        string name = names.Displayable(attributes.Text("displayName"));
        return store.Transact(db =>
        {
            string hash = Secrets.Hash(device);
            var known = db.One<(string Id, string MadeBy)>("SELECT id, made_by FROM players WHERE device = @hash", new { hash });
            string id = known.Id ?? Make(db, name, request, now, device: hash);
            return SignIn(db, id, now, isNew: known.Id is null || known.MadeBy == MadeBy(request));
        });
    }

    public Answer Register(Attributes attributes, string request, DateTime now)
    {
        var details = Read(attributes);
        var taken = store.Transact(db => db.One<(string Id, string MadeBy, string Password)>(
            "SELECT id, made_by, password FROM players WHERE user_key = @Key", new { details.Key }));
        bool repeated = taken.Id is not null && request != "" && taken.MadeBy == MadeBy(request)
            && Secrets.IsPassword(details.Password, taken.Password);
        string password = repeated ? "" : Secrets.HashPassword(details.Password);
        return store.Transact(db =>
        {
            if (repeated) return SignIn(db, taken.Id!, now, isNew: true);
            CheckFree(db, details);
            string? device = HashOfDevice(attributes);
            // A restored backup may have the account from before it got its name.
            string? restored = db.One<string>("""
                UPDATE players SET made_by = @by
                WHERE id = @known AND device = @device AND user_key IS NULL
                RETURNING id
                """, new { by = MadeBy(request), known = attributes.TextOrNothing("userId"), device });
            string id = restored ?? Make(db, details.Name, request, now);
            SetDetails(db, id, details, password);
            Remember(db, id, device, now);
            return SignIn(db, id, now, isNew: true);
        });
    }

    /// <summary>Turns a device account into a full one.</summary>
    public Func<Call, JsonObject> ChangeUserDetails(Attributes attributes)
    {
        var details = Read(attributes);
        string password = Secrets.HashPassword(details.Password);
        return call =>
        {
            if (call.Player.HasFullAccount) throw new RequestException("full-account");
            CheckFree(call.Db, details);
            SetDetails(call.Db, call.Player.Id, details, password);
            return SignedIn(Load(call.Db, call.Player.Id)!).Data;
        };
    }

    static void SetDetails(Db db, string id, Details details, string password) => db.Run("""
        UPDATE players SET name = @Name, user_key = @Key, password = @password, email = @Email
        WHERE id = @id
        """, new { details.Name, details.Key, password, details.Email, id });

    public Answer Authenticate(Attributes attributes, string request, DateTime now, string origin) => attributes.TextOrNothing("action") switch
    {
        "requestPasswordRecovery" => SendCode(attributes.Text("email"), HashOfDevice(attributes), now, origin),
        "resetPassword" => ResetPassword(attributes.Text("token"), attributes.Text("newPassword"), request, now, origin),
        null or "" => AuthenticateByName(attributes.Text("userName"), attributes.Text("password"), HashOfDevice(attributes), now, origin),
        _ => throw new RequestException("bad-action"),
    };

    static string? HashOfDevice(Attributes attributes) =>
        attributes.TextOrNothing("deviceId") is { Length: >= shortestDevice } device ? Secrets.Hash(device) : null;

    /// <summary>SQL condition: 1 if an account has been used on this device.</summary>
    const string isKnownDevice = """
        CASE WHEN device = @device OR EXISTS (SELECT 1 FROM devices WHERE player = players.id AND device = @device)
            THEN 1 ELSE 0 END
        """;

    Answer AuthenticateByName(string name, string password, string? device, DateTime now, string origin)
    {
        string key = name.Trim().ToLowerInvariant();
        bool isStaff = settings.Staff.TryGetValue(key, out string? staffPassword);
        string account = isStaff ? ServiceSettings.StaffMark + key : key;
        var known = store.Transact(db => db.One<(string Id, string Password, long IsDevice)>(
            $"SELECT id, password, {isKnownDevice} FROM players WHERE user_key = @account", new { account, device }));

        // Attempts count by device or address, so that strangers cannot lock the owner out.
        string guesser = $"{key} {(known.IsDevice == 1 ? device : origin)}";
        if (!passwordAttempts.Add(guesser, now)) throw TooManyTries;
        if (known.IsDevice == 0) LimitAttempts(TriesOf(key), settings.Limits.WrongPasswordsOfStrangers, triesLife, now);

        bool isRight = Secrets.IsPassword(password, known.Password);            // as slow for staff and unknown names
        if (isStaff) isRight = Secrets.AreSame(password, staffPassword!);
        if (!isRight) throw new RequestException("DETAILS", "UNRECOGNISED");
        passwordAttempts.Reset(guesser);
        return store.Transact(db =>
        {
            string id = known.Id ?? Make(db, name, "", now, user: account);
            Remember(db, id, device, now);
            return SignIn(db, id, now, isNew: false);
        });
    }

    /// <summary>Remembers a device, which may then sign in even if strangers use up all attempts.</summary>
    static void Remember(Db db, string player, string? device, DateTime now)
    {
        db.Run("DELETE FROM devices WHERE player = @player AND used < @oldest", new { player, oldest = OldestUse(now) });
        if (device is null) return;
        db.Run("""
            INSERT INTO devices (player, device, used) VALUES (@player, @device, @now)
            ON CONFLICT (player, device) DO UPDATE SET used = excluded.used
            """, new { player, device, now = Calendar.ToEpoch(now) });
    }

    /// <summary>Answers the same for an unknown address.</summary>
    Answer SendCode(string address, string? device, DateTime now, string origin)
    {
        // Mails the address as it was hashed, not as typed: lower-casing turns some foreign letters into ASCII ones.
        address = NormalizeEmail(address);
        string email = Secrets.Hash(address);
        var known = store.Transact(db => db.One<(string? Id, long IsDevice)>(
            $"SELECT id, {isKnownDevice} FROM players WHERE email = @email", new { email, device }));

        // Known devices have counts of their own, so that strangers cannot use up the owner's mails. They share them, as each sign-in
        // can bring a new device, and nobody checks that a mailbox belongs to the account's owner.
        string asker = known.IsDevice == 1 ? "known" : "";
        if (!mails.Add($"{origin} {asker}", now)) throw TooManyTries;
        LimitAttempts($"mail {email} {asker}", settings.Limits.LettersPerHourToAccount, mailLife, now);
        if (known.Id is null) return Answer.Error("status", "recovery");

        string code = Secrets.NewCode();
        store.Transact(db => db.Run("""
            INSERT INTO codes (player, code, until) VALUES (@Id, @code, @until)
            ON CONFLICT (player) DO UPDATE SET code = excluded.code, until = excluded.until, used_by = NULL
            """, new { known.Id, code = Secrets.HashCode(code), until = Calendar.ToEpoch(now + codeLife) }));
        settings.Mail?.Send(address, "Zelva: a new password / una contraseña nueva",
            $"""
            Your code is {code}. It opens the door once, within half an hour.
            If you did not ask for it, do nothing: the door stays shut.

            Tu código es {code}. Sirve una sola vez, durante media hora.
            Si no lo has pedido tú, no hagas nada: la puerta sigue cerrada.
            """);
        return Answer.Error("status", "recovery");
    }

    Answer ResetPassword(string code, string password, string request, DateTime now, string origin)
    {
        if (password.Length < shortestPassword) throw new RequestException("bad-newPassword");
        string hash = Secrets.HashCode(code);
        Code Check(Db db)
        {
            var found = db.One<Code>("SELECT player, used_by FROM codes WHERE code = @hash AND until > @now",
                new { hash, now = Calendar.ToEpoch(now) }) ?? throw new RequestException("bad-code");
            bool isRetry = request != "" && found.UsedBy == MadeBy(request);
            return found.UsedBy is null || isRetry ? found : throw new RequestException("bad-code");
        }

        var done = Answer.Error("status", "reset");
        if (store.Transact(Check).UsedBy is not null) return done;
        string hashed = Secrets.HashPassword(password);
        return store.Transact(db =>
        {
            var found = Check(db);
            int unused = db.Run("UPDATE codes SET used_by = @by WHERE code = @hash AND used_by IS NULL", new { by = MadeBy(request), hash });
            if (unused == 0) return done;
            // Signs out all devices.
            db.Run("UPDATE players SET password = @hashed, device = NULL WHERE id = @Player", new { hashed, found.Player });
            foreach (string table in new[] { "sessions", "devices" })
                db.Run($"DELETE FROM {table} WHERE player = @Player", new { found.Player });
            // Clears the failed attempts that mostly come before a password reset.
            string key = db.One<string>("SELECT user_key FROM players WHERE id = @Player", new { found.Player })!;
            db.Run("DELETE FROM tries WHERE who = @who", new { who = TriesOf(key) });
            passwordAttempts.Reset($"{key} {origin}");
            return done;
        });
    }

    sealed record Code
    {
        public string Player { get; init; } = "";
        public string? UsedBy { get; init; }
    }

    /// <summary>Hashed, as some type their e-mail address for their name.</summary>
    public static string TriesOf(string userKey) => "name " + Secrets.Hash(userKey);

    /// <summary>Rate limit in the store; parallel attempts count, too.</summary>
    void LimitAttempts(string who, int most, TimeSpan life, DateTime now)
    {
        // The last attempt may be in the future, if the clock has been set back.
        var (start, end) = (Calendar.ToEpoch(now - life), Calendar.ToEpoch(now + life));
        long count = store.Transact(db => db.One<long>("""
            INSERT INTO tries (who, count, since) VALUES (@who, 1, @now)
            ON CONFLICT (who) DO UPDATE SET
                count = CASE WHEN tries.since BETWEEN @start AND @end THEN tries.count + 1 ELSE 1 END,
                since = CASE WHEN tries.since BETWEEN @start AND @end THEN tries.since ELSE @now END
            RETURNING count
            """, new { who, now = Calendar.ToEpoch(now), start, end }));
        if (count > most) throw TooManyTries;
    }

    static RequestException TooManyTries => new("too-many-tries");

    string Make(Db db, string name, string request, DateTime now, string? device = null, string? user = null)
    {
        settings.CheckSpace();
        string id = settings.NewId();
        db.Run("""
            INSERT INTO players (id, name, user_key, device, made_by, born, news_until, dates_until, boards_checked)
            VALUES (@id, @name, @user, @device, @made_by, @born, @today, @today, @born)
            """, new { id, name, user, device, made_by = MadeBy(request), born = Calendar.ToEpoch(now), today = Calendar.ToEpoch(now.Date) });
        return id;
    }

    static string MadeBy(string request) => request == "" ? "" : Secrets.Hash(request);
    public static string NormalizeEmail(string address) => address.Trim().ToLowerInvariant();

    static Answer SignIn(Db db, string id, DateTime now, bool isNew)
    {
        string token = Secrets.NewToken();
        db.Run("DELETE FROM sessions WHERE player = @id AND used < @oldest", new { id, oldest = OldestUse(now) });
        db.Run("INSERT INTO sessions (token, player, used) VALUES (@token, @id, @now)",
            new { token = Secrets.Hash(token), id, now = Calendar.ToEpoch(now) });
        var answer = SignedIn(Load(db, id)!);
        answer.Data["newPlayer"] = isNew;
        answer.Data["token"] = token;
        return answer;
    }

    static Answer SignedIn(Player player) => new(new JsonObject
    {
        ["userId"] = player.Id, ["displayName"] = player.Name, ["hasFullAccount"] = player.HasFullAccount,
    });

    /// <summary>Data of a full account.</summary>
    sealed record Details(string Name, string Key, string Password, string? Email);

    Details Read(Attributes attributes)
    {
        string name = attributes.Text("userName").Trim(), password = attributes.Text("password");
        string email = attributes.TextOrNothing("email")?.Trim() ?? "";
        if (!names.IsUserName(name)) throw new RequestException("USERNAME", "INVALID");
        // Older games do not check this. Told "INVALID", they would suggest to try again later, not to choose another name.
        if (UserName.MixesAlphabets(name)) throw new RequestException("USERNAME", "TAKEN");
        if (email != "" && (!EmailAddress.IsOne(email) || email.Any(char.IsWhiteSpace))) throw new RequestException("EMAIL", "INVALID");
        if (password.Length < shortestPassword) throw new RequestException("PASSWORD", "SHORT");
        return new(name, name.ToLowerInvariant(), password, email == "" ? null : Secrets.Hash(NormalizeEmail(email)));
    }

    void CheckFree(Db db, Details details)
    {
        bool isReserved = town.FindByName(details.Key) is not null || settings.Staff.ContainsKey(details.Key);
        if (isReserved || db.One<string>("SELECT id FROM players WHERE user_key = @Key", details) is not null)
            throw new RequestException("USERNAME", "TAKEN");
        if (details.Email is not null && db.One<string>("SELECT id FROM players WHERE email = @Email", details) is not null)
            throw new RequestException("EMAIL", "USED");
    }
}
