namespace Zelva.Rules;

/// <summary>
/// Creates clients, and candidates in the other files. The order of the random draws must never change: a seed must always give the
/// same people.
/// </summary>
public static partial class CreateCharacters
{
    static GameRandom Dice => GameContext.Current.Random;

    /// <param name="sexuality">-1: random.</param>
    /// <param name="variety">Makes the client unlike those met before.</param>
    public static Character CreateClient(int sexuality, PeopleVariety? variety = null)
    {
        int outerType = Dice.Range(0, 10);
        if (sexuality == -1) sexuality = (int)GetClientSexuality();
        int gender = Dice.Range(0, 2);
        return MakeClient(gender, outerType, sexuality, variety);
    }

    static Character MakeClient(int gender, int outerType, int sexuality, PeopleVariety? variety)
    {
        var client = Character.Create();
        int starRating = GetAffluenceLevel(true);
        client.NewSpecificCharacter(gender, outerType, sexuality, starRating);
        variety?.MakeDistinct(client, judge: client);          // keeps to the client's own taste
        UnlockedAppearanceHelper.UpdateClientWithUnlockedItems(client);
        return client;
    }

    public static Sexuality GetClientSexuality() => RollToSexuality(Dice.Range(0, 100));

    static Sexuality RollToSexuality(int roll) => roll < 10 ? Sexuality.Bisexual : roll < 40 ? Sexuality.Gay : Sexuality.Straight;

    /// <summary>Star rating of the job, 1 to 4.</summary>
    public static int GetAffluenceLevel(bool forClient)
    {
        var chances = SpreadsheetDatabase.Instance.GetTable("affluence");
        int Chance(int cell) => ToolBox.StringToInt(chances.GetCell(forClient ? 1 : 2, cell), 0);
        int two = Chance(1), three = Chance(2), four = Chance(3), roll = Dice.Range(0, 100);
        return roll < four ? 4 : roll < four + three ? 3 : roll < four + three + two ? 2 : 1;
    }

    /// <summary>The next client for a game's lobby. Default: the current game.</summary>
    public static Character CreateLobbyCharacter(GameState? game = null) => (game ?? GameState.Current) is { } state
        ? CreateLobbyCharacter(state.mainLobbyQueue, state.recentMainQueueList, GetStereotypeForMission(state), new(state))
        : CreateClient(-1);

    /// <summary>The next client for the lobby, unlike those who wait there or left last.</summary>
    /// <param name="missionType">The outer type that a mission asks for, or -1. It comes more often.</param>
    public static Character CreateLobbyCharacter(
        BetterList<Character> waiting, BetterList<LobbyCharacterInfo> recent, int missionType, PeopleVariety? variety = null)
    {
        int roll = Dice.Range(0, 100);
        var (someStraight, someNot) = (waiting.Any(client => client.sexualityNumber == 0), waiting.Any(client => client.sexualityNumber != 0));
        var sexuality = (someStraight, someNot) switch
        {
            (true, true) => RollToSexuality(roll),
            (false, true) => Sexuality.Straight,
            (true, false) => roll < 10 ? Sexuality.Bisexual : Sexuality.Gay,
            _ => roll < 40 ? Sexuality.Straight : Sexuality.Gay,
        };

        var types = new BetterList<int>();
        for (int type = 0; type < 10; type++)
            if (recent.All(client => client.outerTypeNumber != type) && waiting.All(client => client.outerTypeNumber != type)) types.Add(type);
        if (missionType >= 0 && waiting.All(client => client.outerTypeNumber != missionType) &&
            (recent.size == 0 || recent[recent.size - 1].outerTypeNumber != missionType))
        {
            types.Add(missionType);
            types.Add(missionType);
        }
        ToolBox.Shuffle(types);

        var (someMen, someWomen) = (waiting.Any(client => client.genderNumber == 0), waiting.Any(client => client.genderNumber != 0));
        var gender = someMen != someWomen ? (someMen ? Gender.Female : Gender.Male) : ToolBox.RandomBool() ? Gender.Male : Gender.Female;
        return MakeClient((int)gender, types.size > 0 ? types[0] : Dice.Range(0, 10), (int)sexuality, variety);
    }

    /// <summary>The outer type that a mission of today asks for, or -1.</summary>
    public static int GetStereotypeForMission(GameState? game = null) =>
        (game ?? GameState.Current) is { } state ? GetStereotypeForMission(state.missions.missionList.Select(mission => mission.key)) : -1;

    /// <summary>The first outer type that one of the missions asks for, or -1.</summary>
    public static int GetStereotypeForMission(IEnumerable<string> missionKeys)
    {
        var table = SpreadsheetDatabase.Instance.GetTable("missions");
        foreach (string key in missionKeys)
        {
            if (table.GetValue(key, "group") != "types") continue;
            string stat = table.GetValue(key, "stat name");
            for (var type = StereoType.Edgy; type <= StereoType.Hipster; type++)
                if (stat.Contains(type.ToString().ToLowerInvariant(), StringComparison.Ordinal)) return (int)type;
        }
        return -1;
    }

    /// <summary>Creates a plain character with empty answers for the player to edit.</summary>
    public static Character CreateDefaultCharacter(int gender, int sexuality)
    {
        var character = Character.Create();
        character.NewSpecificCharacter(gender, (int)StereoType.Practical, sexuality, 1);
        return CreateDefaultCharacter(character);
    }

    public static Character CreateDefaultCharacter(Character character)
    {
        var personality = character.Personality;
        personality.hobbies[0] = personality.hobbies[1] = personality.guiltyPleasures[0] = "";
        personality.goodHabit = personality.badHabit = character.Occupation.occupationKey = "";
        return SetupDefaultAppearanceForCharacter(character);
    }

    /// <summary>Sets the plain default look, and keeps the skin colour.</summary>
    public static Character SetupDefaultAppearanceForCharacter(Character character)
    {
        var look = character.Appearance;
        look.accessories_body = look.accessories_clothing = look.accessories_hair = look.earring = look.glasses = 1;
        look.clothing_inner = look.clothing_outer = look.facial_hair = look.make_up = look.nose = 1;
        look.colour_body_accessory = look.colour_clothes_accessory = look.colour_clothes_outer = 1;
        look.colour_earring = look.colour_glasses = look.colour_eyes = 1;
        look.colour_clothes_inner = 3;
        look.colour_hair = 2;
        (look.body, look.face, look.mouth, look.eyes, look.eyebrows, look.hairstyle) =
            character.genderNumber == 0 ? (1, 1, 1, 1, 2, 2) : (2, 5, 3, 9, 1, 1);
        return character;
    }
}
