namespace Zelva.Backend;

/// <summary>
/// The tables, in SQL that both databases understand. Times are milliseconds since 1970, booleans 1 and 0. A migration is a new
/// step at the end. Never change old ones: they have run somewhere. New ones only add tables, indexes and columns with defaults, as
/// the last release must still work with them: its servers may run beside the new ones, or come back.
/// </summary>
static class Schema
{
    internal static readonly string[] Steps =
    [
        """
        CREATE TABLE players (
            id TEXT PRIMARY KEY,
            name TEXT NOT NULL,
            user_key TEXT UNIQUE,                       -- lower-case user name, only of full accounts
            password TEXT,
            email TEXT UNIQUE,                          -- hashed, as are device, token and code
            device TEXT UNIQUE,
            made_by TEXT NOT NULL,                      -- the request that made the account
            born BIGINT NOT NULL,
            language TEXT NOT NULL DEFAULT 'en',
            level BIGINT NOT NULL DEFAULT 0,
            best_score BIGINT NOT NULL DEFAULT -1,
            love_rank BIGINT NOT NULL DEFAULT 0,
            replay_day BIGINT NOT NULL DEFAULT 0,       -- day of the client with an open replay
            bonus_day BIGINT NOT NULL DEFAULT 0,
            bonus_days BIGINT NOT NULL DEFAULT 0,
            last_answer BIGINT NOT NULL DEFAULT 0,      -- last announcement
            news_until BIGINT NOT NULL,
            dates_until BIGINT NOT NULL,                -- dates with this player are paid until this day
            shown_day BIGINT NOT NULL DEFAULT 0,        -- day of the last date announced
            boards_checked BIGINT NOT NULL
        );
        CREATE TABLE sessions (token TEXT PRIMARY KEY, player TEXT NOT NULL, used BIGINT NOT NULL);
        CREATE INDEX sessions_of ON sessions (player);
        CREATE TABLE codes (player TEXT PRIMARY KEY, code TEXT NOT NULL UNIQUE, until BIGINT NOT NULL, used_by TEXT);
        CREATE TABLE tries (who TEXT PRIMARY KEY, count BIGINT NOT NULL, since BIGINT NOT NULL);
        CREATE TABLE answers (
            player TEXT NOT NULL, request TEXT NOT NULL, kind TEXT NOT NULL, answer TEXT NOT NULL, at BIGINT NOT NULL,
            PRIMARY KEY (player, request)
        );
        CREATE INDEX answers_by_age ON answers (at);

        CREATE TABLE scores (
            board TEXT NOT NULL,
            player TEXT NOT NULL,
            place BIGINT NOT NULL,                      -- sort key: higher is better
            score BIGINT NOT NULL,
            compatibility BIGINT NOT NULL,
            closes BIGINT NOT NULL,
            settled BIGINT NOT NULL DEFAULT 0,
            PRIMARY KEY (board, player)
        );
        CREATE UNIQUE INDEX scores_by_place ON scores (board, place);
        CREATE INDEX scores_by_age ON scores (closes);
        CREATE INDEX scores_due ON scores (closes) WHERE settled = 0;
        CREATE INDEX scores_due_of ON scores (player, closes) WHERE settled = 0;
        CREATE INDEX scores_by_couple ON scores (board, compatibility) WHERE compatibility > 0;
        CREATE TABLE blocks (board TEXT NOT NULL, low BIGINT NOT NULL, entries BIGINT NOT NULL, PRIMARY KEY (board, low));
        CREATE TABLE moves (board TEXT NOT NULL, place BIGINT NOT NULL, change BIGINT NOT NULL);
        CREATE INDEX moves_by_place ON moves (board, place);

        CREATE TABLE awards (
            player TEXT NOT NULL, mode TEXT NOT NULL, tier BIGINT NOT NULL, count BIGINT NOT NULL, score BIGINT NOT NULL,
            PRIMARY KEY (player, mode, tier)
        );
        CREATE TABLE parcels (
            player TEXT NOT NULL, what TEXT NOT NULL, kind TEXT NOT NULL, content TEXT NOT NULL, at BIGINT NOT NULL, answer BIGINT,
            PRIMARY KEY (player, what)
        );
        CREATE TABLE known_ranks (player TEXT NOT NULL, board TEXT NOT NULL, rank BIGINT NOT NULL, PRIMARY KEY (player, board));

        CREATE TABLE friends (player TEXT NOT NULL, friend TEXT NOT NULL, since BIGINT NOT NULL, lost BIGINT, PRIMARY KEY (player, friend));
        CREATE TABLE requests (
            pair TEXT PRIMARY KEY, id TEXT NOT NULL UNIQUE, sender TEXT NOT NULL, receiver TEXT NOT NULL,
            message TEXT NOT NULL, at BIGINT NOT NULL, declined BIGINT, asked BIGINT NOT NULL
        );
        CREATE INDEX requests_to ON requests (receiver);
        CREATE INDEX requests_from ON requests (sender);
        CREATE TABLE avatars (player TEXT PRIMARY KEY, character TEXT, personality TEXT, names TEXT);
        CREATE TABLE couples (
            owner TEXT NOT NULL, day BIGINT NOT NULL, client TEXT NOT NULL, partner TEXT NOT NULL,
            PRIMARY KEY (owner, day)
        );

        CREATE TABLE clients (day BIGINT PRIMARY KEY, seed BIGINT NOT NULL, character TEXT, intro TEXT);
        CREATE TABLE letters (
            day BIGINT NOT NULL, player TEXT NOT NULL, client TEXT NOT NULL, partner TEXT NOT NULL, compatibility BIGINT NOT NULL,
            PRIMARY KEY (day, player)
        );
        CREATE TABLE entries (
            theme BIGINT NOT NULL, player TEXT NOT NULL, character TEXT NOT NULL, expression TEXT NOT NULL, votes BIGINT NOT NULL,
            PRIMARY KEY (theme, player)
        );
        CREATE INDEX entries_by_votes ON entries (theme, votes);
        CREATE TABLE opened_themes (theme BIGINT PRIMARY KEY);         -- residents entered
        CREATE TABLE ballots (
            theme BIGINT NOT NULL, voter TEXT NOT NULL, entry TEXT NOT NULL, votes_before BIGINT, at BIGINT NOT NULL,
            PRIMARY KEY (theme, voter, entry)
        );

        CREATE TABLE saves (
            player TEXT NOT NULL, number BIGINT NOT NULL, file_name TEXT NOT NULL, file_data TEXT NOT NULL,
            xp BIGINT NOT NULL, prestige BIGINT NOT NULL, saved BIGINT NOT NULL,
            PRIMARY KEY (player, number)
        );
        """,
        """
        ALTER TABLE ballots ADD COLUMN given BIGINT;        -- points not yet added to the entry
        CREATE INDEX ballots_given ON ballots (theme) WHERE given IS NOT NULL;
        """,
        """
        ALTER TABLE players ADD COLUMN stored BIGINT NOT NULL DEFAULT 0;            -- bytes written in this hour
        ALTER TABLE players ADD COLUMN stored_hour BIGINT NOT NULL DEFAULT 0;
        CREATE TABLE devices (                              -- known from a sign-in with password
            player TEXT NOT NULL,
            device TEXT NOT NULL,                           -- hashed
            used BIGINT NOT NULL,
            PRIMARY KEY (player, device)
        );
        """,
        """
        DROP INDEX scores_due;                              -- payouts start at the best place
        CREATE INDEX scores_due ON scores (closes, board, place) WHERE settled = 0;
        CREATE INDEX couples_by_age ON couples (day);
        CREATE INDEX tries_by_age ON tries (since);
        """,
        """
        -- Deleted accounts, so that their games stop asking for a password.
        CREATE TABLE deleted (player TEXT PRIMARY KEY);
        """,
        """
        ALTER TABLE players ADD COLUMN busy_until BIGINT NOT NULL DEFAULT 0;        -- time used up by accepted dates
        """,
        """
        CREATE INDEX requests_waiting ON requests (receiver, at) WHERE declined IS NULL;       -- without old rows, which add up
        CREATE INDEX requests_open ON requests (sender) WHERE declined IS NULL;
        CREATE INDEX friends_now ON friends (player) WHERE lost IS NULL;
        CREATE INDEX parcels_sent ON parcels (player) WHERE answer IS NOT NULL;
        CREATE INDEX parcels_waiting ON parcels (player, at, what) WHERE answer IS NULL;
        """,
        """
        CREATE INDEX sessions_by_age ON sessions (used);
        CREATE INDEX devices_by_age ON devices (used);
        UPDATE requests SET message = '' WHERE declined IS NOT NULL;
        """,
    ];

    /// <summary>Whether this release has a table of that name.</summary>
    public static bool Has(string table) => Steps.Any(step => step.Contains($"CREATE TABLE {table} ("));

    static long StepsTaken(Db db) => db.One<long>("SELECT COUNT(*) FROM steps_taken");

    /// <summary>Whether a newer release has changed the database.</summary>
    public static bool IsNewer(Db db) => StepsTaken(db) > Steps.Length;

    public static void Update(Db db)
    {
        db.Run("CREATE TABLE IF NOT EXISTS steps_taken (step BIGINT PRIMARY KEY)");
        db.CreateSequence();
        long done = StepsTaken(db);
        if (done >= Steps.Length) return;              // a newer release was here
        for (; done < Steps.Length; done++)
        {
            db.Run(Steps[done]);
            db.Run("INSERT INTO steps_taken VALUES (@done)", new { done });
        }
        db.ResetStatistics("scores", "board", "TEXT");
        db.ResetStatistics("entries", "theme", "BIGINT");
    }
}
