namespace Zelva.Game.Tests;

public sealed class WheelDefinitionTests : OpenGame
{
    static readonly AppearanceCategory[] worn =
    [
        AppearanceCategory.Hairstyle, AppearanceCategory.InnerClothes, AppearanceCategory.OuterClothes, AppearanceCategory.Earrings,
        AppearanceCategory.Glasses, AppearanceCategory.BodyAccessory, AppearanceCategory.HairAccessory,
    ];

    static string Tiers(WheelOfFortuneSetupDefinition wheel) =>
        string.Join(" ", wheel.definitionList.CountBy(prize => prize.segmentType).OrderBy(tier => tier.Key).Select(tier => $"{tier.Key}:{tier.Value}"));

    static void OwnEverything()
    {
        var unlocks = State.progression.appearanceUnlocks;
        foreach (var category in worn)
            foreach (int gender in (int[])[0, 1])
                for (int row = 1; row < CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, gender).Length; row++)
                    if (unlocks.GetUnlockList(category, gender == 0) is { } rows) rows.Add(row);
                    else
                    {
                        var colours = new BetterList<string>();
                        for (int i = 0; i < 60; i++) colours.Add("colour" + i);
                        unlocks.GetUnlockDict(category, gender == 0)![row] = colours;
                    }
    }

    [Fact]
    public void The_everyday_wheel_offers_what_is_new_and_leaves_the_dice_alone()
    {
        State.UpdateXP(3000);
        var dice = GameContext.Current.Random;
        ulong before = dice.State;
        var creator = new RegularPrizeWheelDefinitionCreator();
        for (int seed = 0; seed < 300; seed++)
        {
            var wheel = creator.CreateDefinition(State, seed);
            Assert.Equal("Good:9 Fabulous:2 Jackpot:1", Tiers(wheel));
            var items = wheel.definitionList.Where(prize => prize.Item is not null).Select(prize => prize.Item!.unlockableAppearanceItem).ToList();
            Assert.Equal(items.Count, items.DistinctBy(item => item.category).Count());
            foreach (var item in items)
            {
                var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(item.category, item.genderNumber);
                Assert.True(item.appearanceNumber >= (item.category == AppearanceCategory.InnerClothes ? 1 : 2));
                Assert.Equal("", table.GetCell(item.appearanceNumber, table.GetColumnIndexByName("locked")));
                var owned = State.progression.appearanceUnlocks.GetUnlockList(item.category, item.genderNumber == 0);
                Assert.NotEqual(true, owned?.Contains(item.appearanceNumber));
            }
        }
        Assert.Equal(before, dice.State);
    }

    [Fact]
    public void Who_has_everything_wins_money()
    {
        State.UpdateXP(3000);
        State.player.starBarStars = 10;
        OwnEverything();
        var wheel = new RegularPrizeWheelDefinitionCreator().CreateDefinition(State, 4);
        Assert.Equal("Good:9 Fabulous:2 Jackpot:1", Tiers(wheel));
        Assert.DoesNotContain(wheel.definitionList, prize => prize.contentKey is "stars" or "appearance");
        Assert.Contains(wheel.definitionList, prize => prize.Amount == 550);

        wheel = new PremiumPrizeWheelDefinitionCreator().CreateDefinition(State, 4, "spooky");
        Assert.Equal("Good:2 Fabulous:8 Jackpot:2", Tiers(wheel));
        var jackpots = wheel.definitionList.Where(prize => prize.segmentType == WheelOfFortuneSegmentType.Jackpot);
        Assert.Equal([10, 3000], jackpots.Select(prize => prize.Amount).Order());
    }

    [Fact]
    public void What_this_version_does_not_know_is_kept_and_passed_over()
    {
        State.UpdateXP(3000);
        State.progression.unlockedBoosters.Add("#booster99");
        State.progression.appearanceUnlocks.glasses[9999] = ["ultraviolet"];
        State.progression.appearanceUnlocks.notifications.Add(new() { category = (AppearanceCategory)77, appearanceNumber = 3 });
        for (int seed = 0; seed < 50; seed++)
            Assert.DoesNotContain(new RegularPrizeWheelDefinitionCreator().CreateDefinition(State, seed).definitionList, prize => prize.data is "#booster99");
        Top.SaveGame();
        Assert.True(SaveHelper.LoadGame("Temp", out var save));
        Assert.Contains("#booster99", save!.gameState.progression.unlockedBoosters);
        Assert.Equal(["ultraviolet"], save.gameState.progression.appearanceUnlocks.glasses[9999]);

        var wheel = new GameObject("Wheel", stage.Persistent) { Bounds = new(0, 0, 392, 392) }.Add<WheelOfFortune>();
        var strange = new WheelOfFortuneSetupDefinition();
        for (int i = 0; i < 12; i++) strange.definitionList.Add(new(WheelOfFortuneSegmentType.Good, "hotAirBalloon", 1));
        wheel.Populate(strange);
        wheel.SpinWheel(500);
        stage.Run(8);
        Assert.Equal("hotAirBalloon", wheel.currentSegmentData!.contentKey);
    }
}
