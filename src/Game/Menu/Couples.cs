using System.Text;

namespace Zelva.Game;

/// <summary>
/// The couples in the photographs on the walls: the player's latest matches, filled up with invented ones. They are decoration, so
/// they have a file of their own beside the saved games.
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
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"the new couple cannot be saved: {error}"); }
    }

    /// <summary>Used by a profile reset.</summary>
    public static void Forget()
    {
        try { Storage.DeleteFile(file); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"the old couples cannot be deleted: {error}"); }
    }

    /// <summary>The file's text: it tells when a couple is new.</summary>
    public static string Record => Storage.ReadFile(file) is { } content ? Encoding.UTF8.GetString(content) : "";

    public static IEnumerable<(Character Left, Character Right)> Latest(int count) =>
        Load().Select(couple => (couple.client!, couple.candidate!)).Concat(Enumerable.Range(0, most).Select(OfTheHouse)).Take(count);

    static IEnumerable<Couple> Load()
    {
        BetterList<Couple>? all = null;
        if (Record is { Length: > 0 } record) new DataSerializer { IgnoreNulls = true }.TryDeserialize(DataTree.ParseJson(record), ref all);
        return (all ?? []).Where(couple => couple is { client.appearances: not null, candidate.appearances: not null });
    }

    /// <summary>An invented couple, always the same for a number.</summary>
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
