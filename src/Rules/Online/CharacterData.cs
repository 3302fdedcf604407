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
    public static Character? Read(DataTree? tree)
    {
        Character? character = null;
        return Fill(ref character, tree) ? character : null;
    }

    public static Character? Read(string? json) => Read(DataTree.ParseJson(json));

    /// <summary>Overwrites the members present in the data.</summary>
    public static bool Fill(ref Character? character, DataTree? tree)
    {
        if (tree is not { Kind: DataKind.Object } || !new DataSerializer { IgnoreNulls = true }.TryDeserialize(tree, ref character).Succeeded) return false;
        SaveRepair.RepairCharacter(character!);
        RemoveFalseKeys(character!);
        return true;
    }

    /// <summary>
    /// Removes interests, habits and jobs that cannot be one: as a text key, they would show any text of the game. Those that only a
    /// newer version knows are kept, as its players get them back.
    /// </summary>
    static void RemoveFalseKeys(Character character)
    {
        if (character.personality is { } mind)
        {
            mind.hobbies = [.. mind.hobbies.Select(key => Checked(key, "#interest"))];
            mind.guiltyPleasures = [.. mind.guiltyPleasures.Select(key => Checked(key, "#interest"))];
            (mind.goodHabit, mind.badHabit) = (Checked(mind.goodHabit, "#goodHabit"), Checked(mind.badHabit, "#badHabit"));
        }
        if (character.occupation is { } job) job.occupationKey = Checked(job.occupationKey, "#occupation");
    }

    /// <summary>The key if it is the kind's name and a number, such as "#interest001", else an empty text.</summary>
    static string Checked(string? key, string kind) => key is not null && key.StartsWith(kind, StringComparison.Ordinal)
        && key[kind.Length..] is { Length: > 0 and < 5 } number && number.All(char.IsAsciiDigit) ? key : "";
}
