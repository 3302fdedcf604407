/*
 * Holds the purchases and rewards to be interrupted, and a one-line account by which two games can
 * be compared as strings. A Step has three stages: Prepare changes the player's state, GoThere
 * brings the running game to the moment before, and Do presses the button or starts the flow that
 * pays or gives. The steps find their way by button text, object name and running time, so a
 * renamed object or a slower screen can break them.
 */
using System.Text.Json.Nodes;

namespace Zelva.Tools;

/// <summary>A purchase or reward to be interrupted, played through the real screens.</summary>
/// <param name="Prepare">Sets up the player's game.</param>
/// <param name="GoThere">Goes from the main menu to the moment before.</param>
/// <param name="Do">Begins the step; AutoPlayer does the rest.</param>
sealed record Step(string Name, Action<GameState> Prepare, Action<Stage> GoThere, Action<Stage> Do)
{
    /// <summary>
    /// Must stay above All: static fields are set in the order of the text, and All reads these
    /// names while it is built.
    /// </summary>
    static readonly string[] names = ["Ada", "Bo", "Cleo", "Dan", "Eve", "Fay", "Gus", "Hal"];

    static Top Top => Top.Instance;
    /// <summary>
    /// The cast holds only while the main menu is the scene, so a step must use it before going
    /// elsewhere.
    /// </summary>
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
    static string Text(string key) => GameText.GetString(key);

    /// <summary>The first name decides the wheel's prize. With nine stars in the bar, won stars bring its reward, too.</summary>
    public static readonly Step[] All =
    [
        .. names.Select(Spin),
        .. names.Take(4).Select(GrandSpin),
        new("booster for coins", NoBoosters, ToShop, stage => stage.Click($"{PerkManager.GetCost(PerkType.ExtraTime)}")),
        new("boosters for a pearl", NoBoosters, ToShop, stage => stage.Click("1")),
        new("boosters for three pearls", NoBoosters, ToShop, stage => stage.Click("3")),
        new("boosters taken along", _ => { }, stage =>
        {
            Top.SetCurrentClient(CreateCharacters.CreateClient(0));
            Go(stage, "Perks");
            stage.Click(stage.Root.GetAllInChildren<UIPerkItem>().First(item => item.perkType == PerkType.ExtraTime).Owner);
            stage.Run(.6f);
        }, Press("#boostersPacked")),
        new("mission and new levels", state =>
        {
            state.missions.lastMissionUpdateTime = GameContext.Current.UtcNow().Date;
            // Of these three missions only #mission105 is complete, so it is the one to claim.
            foreach (string key in new[] { "#mission001", "#mission105", "#mission201" })
                state.missions.missionList.Add(new() { key = key, statName = key, complete = key == "#mission105" });
            // Just below a level whose reward is a booster pack.
            state.UpdateXP(state.player.GetLevelXP(LevelBefore(UnlockType.BoosterPack) + 1) - state.player.GetXPTotal() - 5);
        }, stage =>
        {
            stage.Click(Text("#missions"));
            stage.Run(1);
        }, Press("#claim")),
        new("presents of the menu", _ => { }, _ => { }, _ => Menu.rewardsScreen.ShowRewards(120, 4, 60, 2)),
        new("venue", _ => { }, stage =>
        {
            Go(stage, "Locations");
            // Single throws unless exactly one such site can be selected, so the step cannot build
            // on one picked by chance.
            stage.Click(stage.Root.GetAllInChildren<MapSite>().Single(site => site is not MapBuilding && site.Selectable).Owner);
            stage.Run(.6f);
        }, Press("#build")),
        new("venue's level with tokens", state => LevelUp(state, 11), _ => { }, stage => Top.ChangeScene("Locations", false)),
        new("venue's level with less rest", state => LevelUp(state, 10), _ => { }, stage => Top.ChangeScene("Locations", false)),
        new("coins for the wardrobe", state =>
        {
            state.player.avatar!.Personality.hobbies[0] = "";
            foreach (string key in new[] { "#tutAvatarCreation01", "#tutAvatarCreation02" }) state.tutorial.ForgetMessage(key);
        }, _ => { }, _ => { }),
        new("coat from the wardrobe", state => state.progression.appearanceUnlocks.notifications.Clear(), ToCoats, stage =>
            stage.Click(stage.Root.Find("Buy")!)),
        new("date", state => state.player.starBarStars = 9, stage =>
        {
            Top.SetCurrentClient(CreateCharacters.CreateClient(0));
            GameDebug.skipPreDateIntro = true;
            Go(stage, "Dating");
        }, _ => ((DatingSceneRoot)Top.sceneRoot!).Flow(1, DatingSceneRoot.CreateFakeDateResults())),
    ];

    static Step Spin(string name) => new($"spin of {name}", state =>
    {
        (state.player.avatar!.firstName, state.player.starBarStars, state.player.spinTokens) = (name, 9, 1);
    }, ToWheel, Press("#spin"));

    static Step GrandSpin(string name) => new($"grand spin of {name}", state =>
    {
        (state.player.avatar!.firstName, state.player.premiumTokens) = (name, 1);
    }, stage =>
    {
        Top.onlineManager.festivalInfo = new() { festivalIndex = 9 };
        ToWheel(stage);
    }, Press("#spin"));
    /// <summary>
    /// The text is looked up at the click and not when All is built, so the game's texts need not
    /// be loaded by then.
    /// </summary>
    static Action<Stage> Press(string key) => stage => stage.Click(Text(key));

    static void Go(Stage stage, string scene)
    {
        Top.ChangeScene(scene, false);
        stage.Run(3);
    }

    static void ToWheel(Stage stage)
    {
        Menu.ViewPrizeWheelScreen();
        stage.Run(2);
    }

    static void NoBoosters(GameState state)
    {
        // RemoveOwnedPerk returns false once none is left, which ends the loop; the shop steps
        // thus start without boosters of this type.
        while (state.perks.RemoveOwnedPerk(PerkType.ExtraTime)) { }
    }

    static void ToShop(Stage stage)
    {
        Go(stage, "Perks");
        stage.Click(stage.Root.GetAllInChildren<UIPerkItem>().First(item => item.perkType == PerkType.ExtraTime).Owner);
        stage.Run(.6f);
    }

    /// <summary>Opens the colours and price of a coat.</summary>
    static void ToCoats(Stage stage)
    {
        stage.Click(stage.Root.Find("Edit avatar")!);
        stage.Run(1);
        // Names of the buttons to press, one after the other. The first comes from a class's name,
        // so renaming that class changes what is searched for.
        foreach (string way in new[] { nameof(CustomiseCharacterAppearanceHub), "OuterClothes", "Card 1", "Card 0" })
        {
            // Hidden pages may hold buttons of the same name, so only active ones count. First
            // throws if the page did not open.
            stage.Click(stage.Root.GetAllInChildren<GameButton>().First(button => button.Owner.IsActive && button.Owner.Name == way).Owner);
            stage.Run(1);
        }
    }

    static void LevelUp(GameState state, int level)
    {
        var venue = state.locations.GetLocationInfoByKey("#location02")!;
        (venue.level, venue.hasLevelledUp) = (level, true);
    }

    static int LevelBefore(UnlockType present)
    {
        // Searches levels 30 to 89 for the first whose next level unlocks just one thing, of the
        // given type. If level 35 brings it, the result is 34, and the mission step aims at 5 XP
        // below GetLevelXP(35). First throws if there is no such level.
        return Enumerable.Range(30, 60).First(level => UnlocksAfter(level) is [{ type: var type }] && type == present);

        static BetterList<UnlockInfo> UnlocksAfter(int level) => GameState.Current!.progression.GetUnlocksForLevel(level + 1);
    }
}

/// <summary>Lists everything that can be paid or given, as one line. Random items are only counted.</summary>
static class Ledger
{
    public static string Of(GameState state)
    {
        var (player, progression) = (state.player, state.progression);
        new DataSerializer().TrySerialize(progression.appearanceUnlocks, out var wardrobe);
        int boosters = Enum.GetValues<PerkType>().Sum(state.perks.GetOwnedPerkAmount);
        string venues = string.Join(" ", state.locations.locationInfoList.Select(venue =>
            $"{venue.key}:{venue.level}:{venue.xpForLevel}:{venue.cooldownLevel}:{venue.hasLevelledUp}"));
        // Folds the wardrobe's JSON into one number. An empty object gives 17 * 31 + 123 = 650 for
        // the opening brace, then 650 * 31 + 125 = 20275 for the closing one. Unlike
        // string.GetHashCode, which differs between .NET processes, this gives equal text the same
        // number in each run, so accounts from two processes can be compared.
        int clothes = Math.Abs(JsonNode.Parse(wardrobe.ToJson())!.ToJsonString().Aggregate(17, (hash, letter) => hash * 31 + letter));
        return string.Join(", ",
            $"coins {player.coins}", $"pearls {player.pearls}", $"tokens {player.spinTokens} {player.premiumTokens}",
            $"stars {player.stars} {player.starBarStars}", $"xp {player.GetXPTotal()} {player.prestigeCount}",
            $"boosters {boosters} of {progression.unlockedBoosters.Count}", $"plots {progression.mapPlotsUnlocked}", $"venues {venues}",
            $"claimed {state.missions.missionsClaimedList.Count}", $"dates {state.stats.GetIntStatValue(StatStrings.datesComplete)}",
            $"wardrobe {clothes}");
    }
}
