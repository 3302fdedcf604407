using System.Data.Common;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Health check: "well", or the problem. Public, so it runs once a second at most.</summary>
sealed class Health(Store store, DiskSpace space)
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
            string problem = ErrorText.IsDiskFull(error) ? "the disk is full" : "the database does not answer";
            return (StatusCodes.Status503ServiceUnavailable, problem);
        }
        if (space.WasFull) return (StatusCodes.Status503ServiceUnavailable, "the database's disk was full a moment ago");
        return (StatusCodes.Status200OK, space.IsLow ? $"the disk is nearly full: {space.MegabytesFree} MB are left" : "well");
    }
}
