namespace Zelva.Game;

/// <summary>People as data, on their way to other players and back.</summary>
public static class CharacterData
{
    static readonly string[] notOnAnEntry =
        ["personality", "occupation", "sexualityNumber", "outerTypeNumber", "outerTypeRevealed", "speechVoice", "speechPitch", "birthdayDay", "birthdayMonth", "horoscopeNumber"];

    /// <summary>Null for somebody who cannot be written down.</summary>
    public static DataTree? Write(Character? character) =>
        character is not null && new DataSerializer().TrySerialize(character, out var tree).Succeeded && tree.Kind == DataKind.Object ? tree : null;

    /// <summary>Somebody dressed for a theme is hardly more than a name and a look.</summary>
    public static DataTree? WriteEntry(Character character)
    {
        if (Write(character) is not { } tree) return null;
        foreach (string name in notOnAnEntry) tree.Members.Remove(name);
        return tree;
    }

    /// <summary>Whoever comes from outside is mended like somebody from a damaged save. Null when nobody can be made out.</summary>
    public static Character? Read(DataTree? tree)
    {
        Character? character = null;
        return Fill(ref character, tree) ? character : null;
    }

    public static Character? Read(string? json) => Read(DataTree.ParseJson(json));

    /// <summary>What the data have replaces what was there.</summary>
    public static bool Fill(ref Character? character, DataTree? tree)
    {
        if (tree is not { Kind: DataKind.Object } || !new DataSerializer { IgnoreNulls = true }.TryDeserialize(tree, ref character).Succeeded) return false;
        SaveRepair.MendCharacter(character!);
        ForgetUnknown(character!);
        return true;
    }

    /// <summary>Interests, habits and jobs are shown by the texts that they name: an unknown one would show what a stranger has written there.</summary>
    static void ForgetUnknown(Character character)
    {
        var tables = CharacterTables.Instance;
        if (character.personality is { } mind)
        {
            mind.hobbies = [.. mind.hobbies.Select(key => Known(key, tables.Interests))];
            mind.guiltyPleasures = [.. mind.guiltyPleasures.Select(key => Known(key, tables.Interests))];
            (mind.goodHabit, mind.badHabit) = (Known(mind.goodHabit, tables.GoodHabits.Rows), Known(mind.badHabit, tables.BadHabits.Rows));
        }
        if (character.occupation is { } job) job.occupationKey = Known(job.occupationKey, tables.Occupations);
    }

    static string Known<T>(string? key, Dictionary<string, T> table) => key is not null && table.ContainsKey(key) ? key : "";
}
