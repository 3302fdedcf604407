using System.Data.Common;
using Microsoft.Data.Sqlite;
using Npgsql;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Health check: "well", or the problem. Public, so it runs once a second at most.</summary>
sealed class Health(Store store, ServerSettings settings)
{
    readonly Lock gate = new();
    (int Status, string Text) last;
    long looked = -1000;

    public IResult Describe()
    {
        lock (gate)
        {
            if (Environment.TickCount64 - looked >= 1000) (last, looked) = (Look(), Environment.TickCount64);
            return Results.Text(last.Text, statusCode: last.Status);
        }
    }

    /// <summary>Answers 200 when the disk is nearly full: the server still works, and a load balancer should keep it.</summary>
    (int, string) Look()
    {
        try { store.CheckWritable(); }
        catch (DbException error)
        {
            bool isFull = error is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL } or PostgresException { SqlState: PostgresErrorCodes.DiskFull };
            return (StatusCodes.Status503ServiceUnavailable, isFull ? "the disk is full" : "the database does not answer");
        }
        long free = new DriveInfo(Path.GetFullPath(settings.Folder)).AvailableFreeSpace >> 20;
        return (StatusCodes.Status200OK, free < settings.Limits.MegabytesFree ? $"the disk is nearly full: {free} MB are left" : "well");
    }
}
