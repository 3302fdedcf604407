namespace Zelva.Game.Tests;

public sealed class PerksMenuTests : OpenGame
{
    static Perks Perks => State.perks;

    void Open(bool hasSecondSlot = true, params (PerkType Type, int Owned)[] boosters)
    {
        foreach (string key in new[] { "#tutBoostersUnlocked01", "#tut2ndBoosterUnlocked01" }) State.tutorial.SetMessageSeen(key);
        State.progression.unlockedSecondBoosterSlot = hasSecondSlot;
        State.progression.UnlockSystem(ProgressionSystem.Boosters);
        State.player.levelAndProgress = 50;
        foreach (var (type, owned) in boosters)
        {
            State.progression.unlockedBoosters.Add(PerkManager.GetKeyForPerkType(type));
            Perks.AddOwnedPerk(type, owned);
        }
        Top.SaveGame("ada");
        Go("Perks");
    }

    UIPerkItem Item(PerkType type) => stage.Root.GetAllInChildren<UIPerkItem>().First(item => item.perkType == type);

    void Press(PerkType type)
    {
        stage.Click(Item(type).Owner);
        stage.Run(.6f);
    }

    [Theory, InlineData(false, 1), InlineData(true, 2)]
    public void With_a_full_case_a_booster_can_only_be_put_back(bool hasSecondSlot, int room)
    {
        Open(hasSecondSlot, (PerkType.ExtraTime, 1), (PerkType.RevealSocial, 1), (PerkType.SaveMultiplier, 1));
        foreach (var type in new[] { PerkType.ExtraTime, PerkType.RevealSocial, PerkType.SaveMultiplier }) Press(type);
        Assert.Equal(room, stage.Root.GetAllInChildren<UIPerkItem>().Count(item => item.Interactable));
        Press(PerkType.ExtraTime);
        // The second one moves up.
        Assert.Equal((room == 2 ? PerkType.RevealSocial : PerkType.None, PerkType.None), (Perks.currentPerk1, Perks.currentPerk2));
        Assert.Equal(PerkManager.OnShelves.Length, stage.Root.GetAllInChildren<UIPerkItem>().Count(item => item.Interactable));
    }

    [Fact]
    public void A_purchase_is_paid_once_and_given_once_whenever_the_game_ends()
    {
        State.player.AddCoins(900);
        State.player.AddPearls(13);
        Open(true, (PerkType.ExtraTime, 0));
        Press(PerkType.ExtraTime);
        stage.Click("400");
        Assert.Null(stage.Root.Find("Hopping"));        // it would cross the bill
        Check(500, 13, 1);
        stage.Click("400");
        Check(100, 13, 2);
        Assert.Equal(PerkType.ExtraTime, Perks.currentPerk1);

        // Too few coins: the host says so, and nothing is taken.
        stage.Click("400");
        Assert.True(stage.RunUntil(() => stage.Says("#zelvaNotEnoughCoins01")));
        Check(100, 13, 2);
        stage.ClickAt(216, 740);
        stage.Run(1);
        for (int half = 0; half < 2; half++) stage.Click("3");     // a double click means one purchase
        Check(100, 10, 6);

        void Check(uint coins, uint pearls, int owned)
        {
            for (int step = 0; step < 8; step++, stage.Run(.1f))
            {
                var saved = SavedGame();
                int has = saved.perks.GetOwnedPerkAmount(PerkType.ExtraTime);
                Assert.Equal((coins, pearls, owned), (saved.player.coins, saved.player.pearls, has));
            }
        }
    }

    [Theory, InlineData(.05f), InlineData(.5f)]
    public void What_was_on_its_way_when_somebody_left_does_not_arrive_on_the_next_bill(float seconds)
    {
        State.player.AddCoins(500);
        Open(true, (PerkType.ExtraTime, 1), (PerkType.SaveMultiplier, 0));
        var menu = ((PerksMenuSceneRoot)Top.sceneRoot!).perksMenu;
        menu.ShowInfoShop(PerkType.ExtraTime);
        stage.Run(1);
        stage.Click("400");
        stage.Run(seconds);
        stage.Click(Top.menuHeader.backButton.Owner);
        stage.Run(1);
        menu.ShowInfoShop(PerkType.SaveMultiplier);
        stage.Run(.1f);
        Assert.Null(stage.Root.Find("Flying"));
        Assert.All(stage.Root.Find("Ownership")!.Children, part => Assert.Equal(1, part.Scale.X));
    }

    [Fact]
    public void Boosters_are_spent_once_when_the_date_begins()
    {
        (GameDebug.enableTutorials, GameDebug.skipPreDateIntro) = (false, true);
        Open(true, (PerkType.ExtraTime, 2), (PerkType.RevealSocial, 1));
        Top.SetCurrentClient(CreateCharacters.CreateClient(0));
        Press(PerkType.ExtraTime);
        Press(PerkType.RevealSocial);
        Top.menuHeader.BackButtonClicked();
        stage.Run(1);
        Assert.Equal(2, Perks.GetOwnedPerkAmount(PerkType.ExtraTime));
        Go("Perks");
        var menu = ((PerksMenuSceneRoot)Top.sceneRoot!).perksMenu;
        Click("#boostersPacked");
        menu.StartDatingButtonPressed();
        menu.BackButtonPressed();
        for (int step = 0; step < 10; step++, stage.Run(.5f))
        {
            var perks = SavedGame().perks;
            Assert.Equal((1, 0), (perks.GetOwnedPerkAmount(PerkType.ExtraTime), perks.GetOwnedPerkAmount(PerkType.RevealSocial)));
            Assert.Equal(PerkType.ExtraTime, perks.currentPerk1);
        }
        Assert.IsType<DatingSceneRoot>(Top.sceneRoot);
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#startDate")), 20));
        Go("Perks");
        Assert.Equal((PerkType.ExtraTime, PerkType.None), (Perks.currentPerk1, Perks.currentPerk2));
    }

    [Fact]
    public void A_booster_of_another_version_is_kept_and_passed_over()
    {
        const PerkType unknown = (PerkType)99;
        Perks.AddOwnedPerk(unknown, 4);
        (Perks.currentPerk1, Perks.currentPerk2) = (unknown, PerkType.ExtraTime);
        State.progression.unlockedBoosters.Add("#booster99");
        Open(true, (PerkType.ExtraTime, 1));
        Assert.Equal((PerkType.ExtraTime, PerkType.None), (Perks.currentPerk1, Perks.currentPerk2));
        Top.SaveGame();
        Assert.Equal(4, SavedGame().perks.GetOwnedPerkAmount(unknown));
        Assert.Contains("#booster99", SavedGame().progression.unlockedBoosters);
    }
}
