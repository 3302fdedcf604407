namespace Zelva.Rules;

/// <summary>Serialization of characters sent to other players.</summary>
public static class CharacterData
{
    static readonly string[] notOnAnEntry =
    [
        "personality", "occupation", "sexualityNumber", "outerTypeNumber", "outerTypeRevealed",
        "speechVoice", "speechPitch", "birthdayDay", "birthdayMonth", "horoscopeNumber",
    ];

    /// <summary>Null if the character cannot be saved.</summary>
    public static DataTree? Write(Character? character) =>
        character is not null && new DataSerializer().TrySerialize(character, out var tree).Succeeded && tree.Kind == DataKind.Object ? tree : null;

    /// <summary>An entry for a theme: little more than name and looks.</summary>
    public static DataTree? WriteEntry(Character character)
    {
        if (Write(character) is not { } tree) return null;
        foreach (string name in notOnAnEntry) tree.Members.Remove(name);
        return tree;
    }

    /// <summary>Reads an untrusted character, with the same repair as for a damaged save. Null if it is unreadable.</summary>
    /// <param name="keepsNewer">For a server: keeps interests, habits and jobs that only newer games know.</param>
    public static Character? Read(DataTree? tree, bool keepsNewer = false)
    {
        Character? character = null;
        return Fill(ref character, tree, keepsNewer) ? character : null;
    }

    public static Character? Read(string? json) => Read(DataTree.ParseJson(json));

    /// <summary>Overwrites the members present in the data.</summary>
    public static bool Fill(ref Character? character, DataTree? tree, bool keepsNewer = false)
    {
        if (tree is not { Kind: DataKind.Object } || !new DataSerializer { IgnoreNulls = true }.TryDeserialize(tree, ref character).Succeeded) return false;
        SaveRepair.RepairCharacter(character!);
        ForgetUnknown(character!, keepsNewer);
        return true;
    }

    /// <summary>Removes unknown interests, habits and jobs: as text keys, they would show whatever a stranger has written.</summary>
    static void ForgetUnknown(Character character, bool keepsNewer)
    {
        var tables = CharacterTables.Instance;
        if (character.personality is { } mind)
        {
            mind.hobbies = [.. mind.hobbies.Select(key => Known(key, tables.Interests))];
            mind.guiltyPleasures = [.. mind.guiltyPleasures.Select(key => Known(key, tables.Interests))];
            (mind.goodHabit, mind.badHabit) = (Known(mind.goodHabit, tables.GoodHabits.Rows), Known(mind.badHabit, tables.BadHabits.Rows));
        }
        if (character.occupation is { } job) job.occupationKey = Known(job.occupationKey, tables.Occupations);

        string Known<T>(string? key, Dictionary<string, T> table) => key is not null && (table.ContainsKey(key) || keepsNewer && IsKey(key)) ? key : "";
    }

    /// <summary>Whether it can be a key such as "#interest001".</summary>
    static bool IsKey(string text) => text is ['#', .. { Length: > 0 and < 20 } name] && name.All(char.IsAsciiLetterOrDigit);
}
