namespace Zelva.Backend;

/// <summary>
/// What waits for a player: rewards and news. A parcel goes along with every announcement until the game has confirmed one that
/// held it, so that nothing gets lost on the way.
/// </summary>
static class Parcels
{
    public const string Reward = "reward", OwnDate = "own", News = "news";

    /// <param name="what">No two parcels of a player have the same one.</param>
    public static void Add(Db db, string player, string what, string kind, DateTime at, JsonObject content) => db.Run("""
        INSERT INTO parcels (player, what, kind, content, at) VALUES (@player, @what, @kind, @content, @at) ON CONFLICT (player, what) DO NOTHING
        """, new { player, what, kind, content = Json.Write(content), at = Calendar.ToEpoch(at) });
}
