namespace Zelva.Rules;

/// <summary>
/// Save repair: a damaged file may still load, but with impossible values. They are clamped to ranges that the rules can handle; an
/// intact save stays unchanged.
/// </summary>
static class SaveRepair
{
    const int manyPrestiges = 10_000;

    public static void Sanitize(GameState state)
    {
        RepairPlayer(state.player);

        // Venues unknown to this version are kept, for newer builds.
        foreach (var info in state.locations.locationInfoList)
        {
            info.level = Math.Max(info.level, 1);
            info.xpForLevel = Math.Clamp(info.xpForLevel, 0, Locations.GetXPForLevel(info.level + 1));
            info.cooldownLevel = Math.Clamp(info.cooldownLevel, 1, Locations.CooldownLevels);
        }
        state.progression.mapPlotsUnlocked = Math.Max(state.progression.mapPlotsUnlocked, 1);

        while (state.missions.missionList.Count > Missions.numberOfMissions) state.missions.missionList.Pop();
        while (state.mainLobbyQueue.Count > GameState.LobbySize) state.mainLobbyQueue.Pop();
        for (int i = state.mainLobbyQueue.Count - 1; i >= 0; i--)
            if (!IsWholePerson(state.mainLobbyQueue[i])) state.mainLobbyQueue.RemoveAt(i);

        foreach (var character in state.mainLobbyQueue) RepairCharacter(character);
        foreach (var character in state.createdCharacters) RepairCharacter(character);
        if (state.online.unsentEntry?.character is { } entry) RepairCharacter(entry);
        foreach (var score in state.online.dateScores)
            foreach (var character in new[] { score.client, score.partner })
                if (character is not null) RepairCharacter(character);
        state.recentPeople = [.. state.recentPeople.Where(person => person is not null)];
        foreach (var info in state.recentMainQueueList) info.outerTypeNumber = Within<StereoType>(info.outerTypeNumber);
    }

    static void RepairPlayer(Player player)
    {
        double level = player.levelAndProgress;
        player.levelAndProgress = double.IsNaN(level) ? 1 : Math.Clamp(level, 1, Player.MAX_LEVEL);
        player.prestigeCount = Math.Clamp(player.prestigeCount, 0, manyPrestiges);
        player.stars = Math.Min(player.stars, Player.MAX_STARS);
        player.starBarStars = Math.Min(player.starBarStars, Player.MAX_STAR_BAR_STARS);
        if (player.avatar is { } avatar)
        {
            avatar.AddPersonalityData();
            avatar.AddOccupationData();
            RepairCharacter(avatar);
        }
    }

    public static bool IsWholePerson(Character character) =>
        character is { appearances: not null, personality: not null, occupation.occupationKey: not null, firstName: not null, lastName: not null };

    public static void RepairCharacter(Character character)
    {
        character.AddAppearanceData();
        character.firstName ??= "";
        character.lastName ??= "";
        character.genderNumber = Within<Gender>(character.genderNumber);
        character.sexualityNumber = Within<Sexuality>(character.sexualityNumber);
        character.outerTypeNumber = Within<StereoType>(character.outerTypeNumber);
        character.speechVoice = Within<SpeechVoice>(character.speechVoice);
        character.horoscopeNumber = Within<Horoscope>(character.horoscopeNumber);
        character.birthdayDay = Math.Clamp(character.birthdayDay, 0, 31);
        character.birthdayMonth = Math.Clamp(character.birthdayMonth, 0, 12);
        if (!float.IsFinite(character.speechPitch)) character.speechPitch = 1;
        if (character.personality is { } personality)
        {
            Array.Resize(ref personality.hobbies, 3);
            Array.Resize(ref personality.guiltyPleasures, 3);
        }
    }

    /// <summary>The number if it is a value of the enum, else 0.</summary>
    static int Within<T>(int number) where T : struct, Enum => number >= 0 && number < Enum.GetValues<T>().Length ? number : 0;
}
