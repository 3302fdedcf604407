namespace Zelva.Backend.Tests;

/// <summary>The next release, as this one meets it: its servers and games may have changed the database before.</summary>
static class NextRelease
{
    /// <summary>Adds a column and a table.</summary>
    public static void Migrate(Store store) => store.Transact(db =>
    {
        db.Run("ALTER TABLE players ADD COLUMN hats BIGINT NOT NULL DEFAULT 1");
        db.Run("CREATE TABLE gifts (player TEXT PRIMARY KEY, gift TEXT NOT NULL)");
        db.Run("INSERT INTO steps_taken SELECT COUNT(*) FROM steps_taken");
    });
}
