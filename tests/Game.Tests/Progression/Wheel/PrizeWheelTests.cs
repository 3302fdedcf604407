namespace Zelva.Game.Tests;

public sealed class PrizeWheelTests : OpenGame
{
    WheelOfFortune Wheel => stage.Root.GetInChildren<WheelOfFortune>()!;

    string Prizes => string.Join(" ", Wheel.definition!.definitionList.Select(prize => $"{prize.contentKey}:{prize.data}"));

    /// <summary>All that a wheel can take or give.</summary>
    static string Belongings(GameState state)
    {
        var (player, unlocks) = (state.player, state.progression.appearanceUnlocks);
        string boosters = string.Join(",", Enum.GetValues<PerkType>().Select(state.perks.GetOwnedPerkAmount));
        return $"{player.coins} {player.pearls} {player.spinTokens} {player.premiumTokens} {player.starBarStars} "
            + $"{boosters} {unlocks.ToTree().ToJson()}";
    }

    static string Saved()
    {
        Assert.True(SaveHelper.LoadGame("Temp", out var save));
        return Belongings(save!.gameState);
    }

    void Open(uint tokens = 1, uint premium = 0)
    {
        State.UpdateXP(3000);
        State.player.starBarResetDate = now;
        (State.player.spinTokens, State.player.premiumTokens) = (tokens, premium);
        State.tutorial.SetAllTutorialsAsSeen();
        Go("MainMenu");
        Menu.ViewPrizeWheelScreen();
        stage.Run(2);
    }

    void Spin()
    {
        now = now.AddMinutes(1);
        Click("#spin");
    }

    void SpinToTheNextRound()
    {
        Spin();
        do GoOn();
        while (!stage.Shows(Text("#spin")));
        stage.Run(1);
    }

    void GoOn()
    {
        stage.Run(.5f);
        if (stage.Shows(Text("#clickToContinue"))) stage.ClickAt(216, 600);
    }

    [Theory]
    [InlineData("Ada"), InlineData("Bo"), InlineData("Cleo"), InlineData("Dan"), InlineData("Eve"), InlineData("Fay"), InlineData("Gus"), InlineData("Hal")]
    public void Whenever_the_game_ends_the_spin_is_paid_once_and_the_prize_given_once(string name)
    {
        State.player.avatar!.firstName = name;
        State.player.starBarStars = 8;
        Open();
        Top.SaveGame();
        string before = Belongings(State);
        Assert.Equal(before, Saved());

        Spin();
        Assert.Equal("0", stage.Root.Find("Tokens")!.GetInChildren<Label>()!.Text);      // not yet the prize's
        string after = Saved();
        Assert.NotEqual(before, after);
        Assert.Equal(State.player.starBarStars == 10 ? 2u : 0, State.player.spinTokens);       // a full star bar brings two
        WheelOfFortuneSegmentData? won = null;
        var told = Wheel.onGameComplete;
        Wheel.onGameComplete = prize => told!(won = prize);
        while (!stage.Shows(Text("#clickToContinue")))
        {
            stage.Run(.5f);
            Assert.Equal(after, Saved());
            Assert.Equal(after, Belongings(State));
        }
        Assert.NotNull(won);
        if (won.contentKey is "coins") Assert.Contains(ToolBox.GetNumberInGroups(State.player.coins), stage.Texts());
        while (Wheel.Owner.IsActive && !stage.Shows(Text("#spin"))) GoOn();
        Assert.Equal(after, Belongings(State));
    }

    [Fact]
    public void The_reward_of_a_full_star_bar_follows_on_the_same_stage()
    {
        (State.player.avatar!.firstName, State.player.starBarStars) = ("Gus", 8);
        Open();
        Spin();
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#clickToContinue")), 30));
        stage.Run(.5f);
        stage.ClickAt(216, 600);
        Assert.True(stage.Shows(Text("#yourSpinTokens")));
        Assert.Equal(1, stage.Root.GetInChildren<MainMenuPrizeWheelUnlockDetail>()!.Owner.Alpha);
    }

    [Fact]
    public void Only_a_spent_token_brings_another_wheel()
    {
        Open(tokens: 3);
        string first = Prizes;
        stage.Click(stage.Root.GetInChildren<MainMenuPrizeWheelScreen>()!.Owner.GetAllInChildren<RoundButton>().Last(button => button.Owner.IsActive).Owner);
        Assert.True(stage.Shows(Text("#modeRegular")));
        Menu.ViewPrizeWheelScreen();
        stage.Run(2);
        Assert.Equal(first, Prizes);
        SpinToTheNextRound();
        Assert.NotEqual(first, Prizes);
    }

    [Fact]
    public void The_grand_wheel_turns_during_a_festival_and_an_ended_one_leaves_the_other()
    {
        Open(tokens: 1, premium: 2);
        Assert.False(stage.Shows(Text("#zelvaPremiumWheel02")));
        Online.festivalInfo = new() { festivalIndex = 9 };
        Menu.ViewPrizeWheelScreen();
        stage.Run(2);
        Assert.True(stage.Shows(Text("#zelvaPremiumWheel02")));
        Assert.Equal(2, Wheel.definition!.definitionList.Count(prize => prize.contentKey == "appearanceUnlock"));
        Wheel.onWheelStateChanged += _ => Online.festivalInfo = null;
        SpinToTheNextRound();
        Assert.Equal((1u, 1u), (State.player.spinTokens, State.player.premiumTokens));
        Assert.True(stage.Shows(Text("#zelvaPrizeWheel02")));
    }

    [Fact]
    public void Without_tokens_there_is_nothing_to_push()
    {
        Open(tokens: 0);
        Assert.True(stage.Says("#zelvaNoSpinTokens"));
        Assert.False(stage.Shows(Text("#spin")));
    }

    [Theory]
    [InlineData(5, false, WheelOfFortuneSegmentType.Jackpot)]
    [InlineData(6, false, WheelOfFortuneSegmentType.Fabulous)]
    [InlineData(20, false, WheelOfFortuneSegmentType.Good)]
    [InlineData(19, true, WheelOfFortuneSegmentType.Jackpot)]
    [InlineData(89, true, WheelOfFortuneSegmentType.Fabulous)]
    [InlineData(90, true, WheelOfFortuneSegmentType.Good)]
    public void The_grand_wheel_is_the_kinder_one(int roll, bool premium, WheelOfFortuneSegmentType tier) =>
        Assert.Equal(tier, WheelOutcome.TierOf(roll, premium));
}
