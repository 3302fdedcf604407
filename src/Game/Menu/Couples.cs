using System.Text;

namespace Zelva.Game;

/// <summary>
/// The couples who hang on the walls: those whom the player has brought together, newest first, and until there are enough
/// of them the house's own. They are decoration, so they live beside the saved games.
/// </summary>
public static class Couples
{
    const string file = "couples.json";
    const int most = 4;

    public sealed record Couple
    {
        public Character? client, candidate;
    }

    static Storage Storage => GameContext.Current.Storage;

    public static void Remember(Character client, Character candidate)
    {
        try
        {
            var all = new BetterList<Couple> { new() { client = client, candidate = candidate } };
            all.AddRange(Load().Take(most - 1));
            if (new DataSerializer().TrySerialize(all, out var tree).Succeeded) Storage.WriteFile(file, Encoding.UTF8.GetBytes(tree.ToJson()));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"the new couple is not hung up: {error.Message}"); }
    }

    /// <summary>For whoever starts again from nothing.</summary>
    public static void Forget()
    {
        try { Storage.DeleteFile(file); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"the old couples stay on the walls: {error.Message}"); }
    }

    /// <summary>Changes whenever somebody new is on the wall.</summary>
    public static string Record => Storage.ReadFile(file) is { } content ? Encoding.UTF8.GetString(content) : "";

    public static IEnumerable<(Character Left, Character Right)> Latest(int count) =>
        Load().Select(couple => (couple.client!, couple.candidate!)).Concat(Enumerable.Range(0, most).Select(OfTheHouse)).Take(count);

    static IEnumerable<Couple> Load()
    {
        BetterList<Couple>? all = null;
        if (Record is { Length: > 0 } record) new DataSerializer { IgnoreNulls = true }.TryDeserialize(DataTree.ParseJson(record), ref all);
        return (all ?? []).Where(couple => couple is { client.appearances: not null, candidate.appearances: not null });
    }

    /// <summary>They met here long ago, and are always the same.</summary>
    static (Character, Character) OfTheHouse(int number)
    {
        using (SeededCharacters.Begin(1862 + number))
        {
            var types = new[] { StereoType.Vintage, StereoType.Hippy, StereoType.Glam, StereoType.Practical };
            return (Somebody(number % 2, types[number]), Somebody(number / 2 % 2, types[(number + 1) % types.Length]));
        }

        static Character Somebody(int gender, StereoType type)
        {
            var person = Character.Create();
            person.NewSpecificCharacter(gender, (int)type, 0, 2, createSimpleCharacter: true);
            return person;
        }
    }
}
