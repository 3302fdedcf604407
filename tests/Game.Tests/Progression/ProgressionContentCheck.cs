using System.Text.RegularExpressions;

namespace Zelva.Game.Tests;

/// <summary>Levels, boosters, venues, missions and fixed rewards.</summary>
sealed partial class ProgressionContentCheck : IContentCheck
{
    /// <summary>Boosters for sale; all others are venue effects.</summary>
    static string[] MenuBoosters => [.. PerkManager.OnShelves.Select(PerkManager.GetKeyForPerkType)];

    /// <summary>Mission statistics besides those of boosters.</summary>
    static readonly HashSet<string> missionStats =
    [
        "friendDates", "scorePoints", "candidatesCorrect", "questionsAsked", "bonusTime", "bonusTimeAtStart", "bonusTimeAtEnd",
        "maxMultiplierReached", "maxMultiplierStreak", "maxDifficulty", "masterDateMode", "coinsCaught", "catsCaught",
        "bestMatches", "manyInsights", "goodLetters", "starsEarnt", "goodCOTD", "locationEffects", "yayOrNayRounds",
        "edgyClients", "vintageClients", "hippyClients", "chicClients", "artyClients",
        "practicalClients", "sportyClients", "glamClients", "geekyClients", "hipsterClients",
        "britishVenue", "usaVenue", "chineseVenue", "spanishVenue", "frenchVenue",
        "cafeVenue", "barVenue", "villageHallVenue", "nightclubVenue", "galleryVenue",
    ];

    static string Booster(int number) => $"#booster{number:00}";

    public void Check(ContentReport content)
    {
        CheckLevels(content, "level_progression");
        CheckLevels(content, "old_level_progression");
        CheckUnlocks(content);
        CheckBoosters(content);
        CheckVenues(content);
        CheckMissions(content);
        foreach (var reward in content.Rows("coin_rewards", "Value")) reward.Integer("Value", 0);
    }

    static void CheckLevels(ContentReport content, string table)
    {
        int before = -1, level = 0;
        foreach (var row in content.Rows(table))
        {
            if (row.Key != $"{++level}") row.Add($"stands where level {level} belongs");
            int xp = row.Integer(1, level == 1 ? 0 : before + 1);
            if (level == 1 && xp != 0) row.Add("the first level begins at 0");
            before = xp;
        }
        if (level != 100) content.Add($"{table}: {level} levels in place of 100");
    }

    static void CheckUnlocks(ContentReport content)
    {
        var unlocks = new List<string>();
        foreach (var row in content.Rows("level_progression", "Unlocks"))
        {
            string unlock = row["Unlocks"];
            int payments = new[] { 2, 3, 4 }.Count(column => row[column] != "");
            if (payments + (unlock == "" ? 0 : 1) != (row.Index == 1 ? 0 : 1)) row.Add("every level but the first gives exactly one thing");
            if (unlock != "" && !Unlock().IsMatch(unlock) && !MenuBoosters.Contains(unlock)) row.Add($"nothing is called '{unlock}'");
            if ((unlock == "prestige") != (row.Index == 100)) row.Add("prestige is the reward of level 100");
            if (row[4] != "" && !unlocks.Exists(earlier => earlier.StartsWith("#booster"))) row.Add("spin tokens before the first booster");
            unlocks.Add(unlock);
        }
        int plots = unlocks.Count(unlock => unlock == "location");
        if (plots != Venue.All.Length - 1)
            content.Add($"level_progression: each venue but the first needs a level that unlocks 'location', and {plots} levels do");
        var alone = MenuBoosters.Where(key => PerkManager.GetPerkTypeForKey(key) is < PerkType.RevealActivity or > PerkType.RevealRomance);
        foreach (string needed in alone.Append("personality boosters"))
            if (unlocks.Count(unlock => unlock == needed) != 1) content.Add($"level_progression: '{needed}' belongs on exactly one level");
        foreach (var twice in unlocks.Where(unlock => unlock.StartsWith("clothing")).GroupBy(unlock => unlock).Where(group => group.Count() > 1))
            content.Add($"level_progression: '{twice.Key}' stands on two levels");
    }

    static void CheckBoosters(ContentReport content)
    {
        int row = 0;
        using var art = new SpriteCache(content.Content);
        foreach (var booster in content.Rows("boosters", "name", "description", "cost", "amount per gem", "type", "place", "icon", "statistic", "candidates"))
        {
            if (booster.Key != Booster(++row)) booster.Add($"stands where {Booster(row)} belongs");
            booster.HasText();
            booster.HasText("a");
            if (PerkManager.GetPerkTypeForKey(booster.Key) == PerkType.None) booster.Add($"there is no PerkType '{booster["type"]}' of its own");
            if (booster["candidates"] != "") booster.Integer("candidates", 1);
            if (booster["place"] == "")
            {
                if (booster["amount per gem"] != "") booster.Add("can be won, but stands on no shelf");
                continue;
            }
            booster.Integer("place", 1, PerkSelector.Capacity);
            booster.Integer("cost", 1);
            booster.Integer("amount per gem", 1, 3);
            if (!art.Has(SpriteCache.IconPath(booster["icon"]))) booster.Add($"there is no picture 'Icons/{booster["icon"]}'");
        }
    }

    static void CheckVenues(ContentReport content)
    {
        int row = 0;
        foreach (var venue in content.Rows("locations", "cost", "booster", "cooldown 1"))
        {
            if (venue.Key != $"#location{++row:00}") venue.Add($"stands where #location{row:00} belongs");
            venue.HasText();
            if (Venue.Of(venue.Key) is null) venue.Add("is missing in Venue.All");
            if (venue.Integer(2, 0) == 0 != (row == 1)) venue.Add("the first venue, and no other, is free");
            var sold = Enum.GetValues<PerkType>().Except([PerkType.None, PerkType.SaveMultiplier, PerkType.AutoAnswer]);
            venue.OneOf("booster", sold.Select(PerkManager.GetKeyForPerkType));
            int column = content.Database.GetTable("locations").GetColumnIndexByName("cooldown 1"), longer = 1440;
            for (int level = 0; level < 5; level++) longer = venue.Integer(column + level, 1, longer - 1);
        }
        if (row < Venue.All.Length) content.Add($"locations: needs a row for each of the {Venue.All.Length} in Venue.All");
        if (row > TownPlan.Places)
            content.Add($"locations: the town map has room for {TownPlan.Places}. Raise TownPlan.Places, and draw a side road in tools/Art/Map");
    }

    static void CheckMissions(ContentReport content)
    {
        var always = new HashSet<string>();
        int[] ofDifficulty = new int[4];
        foreach (var mission in content.Rows("missions", "count", "coin bonus", "pearl bonus", "xp bonus", "stat name", "group"))
        {
            mission.HasText();
            mission.HasText("a");
            mission.Integer("count", 1);
            foreach (string bonus in new[] { "coin bonus", "pearl bonus", "xp bonus" }) mission.Integer(bonus, 0);
            ofDifficulty[Math.Clamp(mission.Integer(4, 1, 3), 0, 3)]++;
            if (mission[8] != mission["stat name"] || mission[9] != mission["group"]) mission.Add("statistic and group belong in columns 8 and 9");
            bool isCounted = missionStats.Contains(mission[8])
                || Enum.GetValues<PerkType>().Any(type => PerkManager.GetStatNameForPerkType(type) == mission[8]);
            if (!isCounted) mission.Add($"nothing counts '{mission[8]}' for missions");
            if (mission[8].EndsWith("Clients") != (mission[9] == "types")) mission.Add("missions about types, and no others, form the group 'types'");
            if (mission[8].EndsWith("Venue") && mission[10] != "location") mission.Add("a venue mission needs its venue as condition");
            if (!IsCondition(content, mission[10], mission[11])) mission.Add($"unknown condition '{mission[10]} {mission[11]}'");
            if (mission[4] == "1" && mission[9] == "" && mission[10] == "") always.Add(mission[8]);
        }
        if (always.Count < 4) content.Add("missions: at least four easy ones must always be possible");
        if (ofDifficulty[1..].Any(count => count < 12)) content.Add("missions: write at least 12 of each difficulty");
    }

    static bool IsCondition(ContentReport content, string condition, string parameter) => condition switch
    {
        "" or "revealBoosters" => parameter == "",
        "minLevel" or "minFriends" => int.TryParse(parameter, out _),
        "location" => content.Database.GetTable("locations").GetRowIndexByKey(parameter) > 0,
        "booster" => MenuBoosters.Contains(parameter),
        _ => false,
    };

    [GeneratedRegex("^(personality boosters|booster pack|clothing [1-9][0-9]?|location|prestige)$")]
    private static partial Regex Unlock();
}
