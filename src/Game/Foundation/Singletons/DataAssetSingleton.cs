namespace Zelva.Game;

/// <summary>Singleton, read on first use from the JSON file with its type's name.</summary>
public abstract class DataAssetSingleton<T> where T : DataAssetSingleton<T>, new()
{
    public static T? instance
    {
        get
        {
            var game = GameContext.Current;
            if (game.Find<T>() is { } known) return known;
            string name = typeof(T).Name;
            T? read = null;
            if (DataTree.ParseJson(game.Content.ReadText($"Data/{name}.json")) is { } tree) new DataSerializer().TryDeserialize(tree, ref read);
            if (read is null) DebugUtils.LogError("Error getting the ", name, " resource");
            else game.Set(read);
            return game.Find<T>();
        }
    }
}
