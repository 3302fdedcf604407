using System.Collections;
using System.Reflection;

namespace Zelva.AutoPlay;

/// <summary>
/// Save state with a random value in every saved field. It finds the fields by reflection, so that new ones are included. The same
/// seed gives the same state.
/// </summary>
public sealed class RandomGameState(int seed, int listLength)
{
    static readonly string[] texts = ["", "Ana", "Zoë Ñandú", "#location02", "#location07", "#hobby12", "black", "datesComplete", "bonusTime"];

    readonly GameRandom dice = new(seed);

    public GameState Make()
    {
        var state = (GameState)Value(typeof(GameState))!;
        state.player.levelAndProgress = 1 + dice.Range(0f, 98f);
        state.player.avatar!.personality!.hobbies = ["#hobby1", "#hobby2", "#hobby3"];
        state.mainLobbyQueue.Clear();
        for (int i = 0; i < 3; i++) state.mainLobbyQueue.Add(CreateCharacters.CreateClient(i));
        state.missions.missionList.Clear();
        for (int i = 0; i < 3; i++) state.missions.missionList.Add((MissionInfo)Value(typeof(MissionInfo))!);
        state.locations.locationInfoList.Clear();
        for (int i = 1; i <= 10; i++) state.locations.AddLocation($"#location{i:00}");
        state.stats = new();
        foreach (string group in new[] { "", "missions", "analytics" })
            for (int i = 0; i < 45; i++) state.stats.UpdateStat($"stat{i}", i, group);
        state.stats.UpdateStat("real", 2f);
        return state;
    }

    object? Value(Type type)
    {
        if (type == typeof(string)) return texts[dice.Range(0, texts.Length)] + dice.Range(0, 100);
        if (type == typeof(bool)) return dice.Range(0, 2) == 1;
        if (type == typeof(DateTime)) return new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc).AddSeconds(dice.Range(0, 10_000_000));
        if (type.IsEnum) return Enum.GetValues(type).GetValue(dice.Range(0, Enum.GetValues(type).Length));
        if (type == typeof(float) || type == typeof(double)) return Convert.ChangeType(dice.Range(0.5f, 2), type);
        if (type.IsPrimitive) return Convert.ChangeType(dice.Range(1, 3), type);
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 3);
            for (int i = 0; i < array.Length; i++) array.SetValue(Value(type.GetElementType()!), i);
            return array;
        }

        object instance = Activator.CreateInstance(type, nonPublic: true)!;
        if (instance is IBetterList list)
        {
            list.Clear();
            for (int i = 0; i < listLength; i++) list.AddObject(Value(type.GetGenericArguments()[0]));
        }
        else if (instance is IDictionary dictionary)
        {
            var arguments = type.GetGenericArguments();
            for (int i = 0; i < listLength && arguments[1] != typeof(object); i++) dictionary[Value(arguments[0])!] = Value(arguments[1]);
        }
        else if (instance is CharacterAppearances looks)
        {
            looks.AddAppearance("main", (CharacterAppearance)Value(typeof(CharacterAppearance))!);
        }
        else
        {
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                if ((field.IsPublic || field.IsDefined(typeof(SavedAttribute))) && !field.IsDefined(typeof(NotSavedAttribute)))
                    field.SetValue(instance, Value(field.FieldType));
            if (instance is Character character) character.genderNumber = 1;
        }
        return instance;
    }
}
