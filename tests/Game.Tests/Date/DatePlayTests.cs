namespace Zelva.Game.Tests;

public sealed class DatePlayTests : IDisposable
{
    readonly Stage stage = ZelvaGame.Open(new MemoryStorage(), seed: 3);

    public DatePlayTests()
    {
        stage.Strict = true;
        stage.Run(1);
        var state = GameState.Current!;
        state.location = RondivoLocation.British;
        state.player.avatar = CreateCharacters.CreateClient(0);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Whoever_presses_anything_gets_through_the_rehearsals_and_a_date()
    {
        var player = new RandomPlayer(stage, seed: 3);
        for (int date = 0; date < 4; date++)
        {
            Assert.Equal(date, GameState.Current!.progression.tutorialDatesDone);
            Assert.True(player.PlayDate().Candidates >= 5);
        }
        Assert.Equal(1, GameState.Current!.stats.GetIntStatValue(StatStrings.datesComplete));        // rehearsals do not count
        Assert.True(GameState.Current.tutorial.HasSeenMessage(DateTutorialController.LooksKey));
    }

    [Fact]
    public void A_rehearsal_left_half_way_begins_again_with_its_first_word()
    {
        var player = new RandomPlayer(stage, seed: 3);
        string first = GameText.GetString("#tutAppearanceDate01");
        for (int attempt = 0; attempt < 2; attempt++)
        {
            Top.Instance.ChangeScene("Dating", false);
            Assert.True(stage.RunUntil(() => stage.Shows(first)));
            while (!GameState.Current!.tutorial.HasSeenMessage("#tutAppearanceDate04"))
            {
                player.PressSomething();
                stage.Run(.5f);
            }
            Top.Instance.ChangeScene("MainMenu", false);
            stage.Run(2);
        }
    }

    [Theory, InlineData(0, "music_pregame_loop"), InlineData(1, "ambient_exterior")]
    public void The_sounds_of_a_date_stop_when_it_is_left(int half, string sound)
    {
        GameState.Current!.progression.tutorialDatesDone = 3;
        Top.Instance.ChangeScene("Dating", false);
        Assert.True(stage.RunUntil(() => Top.Instance.sceneRoot is DatingSceneRoot));
        stage.Run(.1f);
        if (half > 0) ((DatingSceneRoot)Top.Instance.sceneRoot!).Flow(half);
        Assert.True(stage.RunUntil(() => stage.Audio.IsPlaying(sound)));
        Top.Instance.ChangeScene("MainMenu", false);
        stage.Run(2);
        Assert.False(stage.Audio.IsPlaying(sound));
    }

    DateController StartRound()
    {
        GameState.Current!.progression.tutorialDatesDone = 3;
        GameDebug.enableTutorials = false;
        Top.Instance.ChangeScene("Dating", false);
        stage.Run(3);
        var date = Top.Instance.sceneRoot!.Scene.Root.GetInChildren<DateController>()!;
        date.StartDating(CreateCharacters.CreateClient(0));
        Assert.True(stage.RunUntil(() => date.matchButtons.Owner.IsActive));
        return date;
    }

    [Fact]
    public void A_swipe_decides_once()
    {
        var date = StartRound();
        for (int swipe = 0; swipe < 2; swipe++) stage.Drag(new(120, 300), new(330, 310), seconds: .1f);
        Assert.Equal(1, date.rondivo.correctChoices + date.rondivo.wrongChoices);
    }

    [Fact]
    public void The_points_that_have_flown_up_are_those_of_the_round()
    {
        var date = StartRound();
        for (int candidate = 0; candidate < 3; candidate++)
        {
            date.ChooseMatch(date.rondivo.IsCurrentCandidateAGoodMatch());
            Assert.True(stage.RunUntil(() => date.matchButtons.Owner.IsActive));
        }
        stage.Run(2);
        Assert.Equal(1200, date.rondivo.score);
        Assert.True(stage.Shows("1200"), string.Join(" | ", stage.Texts()));
    }

    [Fact]
    public void Four_candidates_in_a_row_greet_in_four_ways()
    {
        var date = StartRound();
        var greetings = new List<string>();
        for (int candidate = 0; candidate < 8; candidate++)
        {
            greetings.Add(date.candidateVisuals.Owner.Get<ClipAnimation>()!.Current!.Clip.Name);
            date.ChooseMatch(date.rondivo.IsCurrentCandidateAGoodMatch());
            Assert.True(stage.RunUntil(() => date.matchButtons.Owner.IsActive));
        }
        for (int first = 0; first <= 4; first++) Assert.Equal(4, greetings.Skip(first).Take(4).Distinct().Count());
    }

    [Fact]
    public void The_word_about_looks_costs_no_candidate()
    {
        var date = StartRound();
        GameDebug.enableTutorials = true;
        GameState.Current!.progression.tutorialDatesDone = 2;
        int met = 1;
        for (; !GameState.Current.tutorial.HasSeenMessage(DateTutorialController.LooksKey); met++)
        {
            date.ChooseMatch(date.rondivo.IsCurrentCandidateAGoodMatch());
            while (!date.matchButtons.Owner.IsActive)
            {
                stage.Run(.5f);
                if (Top.Instance.IsZelvaMessageOpen()) stage.ClickAt(216, 20);
            }
        }
        Assert.Equal(met, date.rondivo.totalCandidates);
    }

    [Fact]
    public void The_emblem_does_not_flash_around_bonus_time()
    {
        var date = StartRound();
        var emblem = stage.Root.GetInChildren<Emblem>()!.Owner;
        stage.Run(1);
        while (date.rondivo.timesAdded == 0)
        {
            date.ChooseMatch(date.rondivo.IsCurrentCandidateAGoodMatch());
            stage.RunUntil(() => date.matchButtons.Owner.IsActive || emblem.Alpha > 0);
            Assert.Equal(0, emblem.Alpha);
        }
    }

    [Fact]
    public void What_is_caught_in_passing_is_won()
    {
        var date = StartRound();
        uint pearls = GameState.Current!.player.pearls;
        date.flyByCoin.Begin(date.rondivo);
        date.flyByPearl.Begin();
        date.popUpCat.Begin(date.rondivo);
        stage.Run(.6f);
        date.flyByCoin.Clicked();
        date.flyByPearl.Clicked();
        date.popUpCat.Selected();
        Assert.Equal((30 + 40, 1, pearls + 1), (date.rondivo.coins, date.rondivo.pearls, GameState.Current.player.pearls));
        foreach (string caught in new[] { StatStrings.coinsCaught, StatStrings.catsCaught })
            Assert.Equal(1, GameState.Current.stats.GetIntStatValue(caught, StatStrings.festivalGroupName));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mistake_names_what_weighed_most_and_a_right_choice_nothing(bool isRight)
    {
        var date = StartRound();
        var round = date.rondivo;
        bool isGood = round.IsCurrentCandidateAGoodMatch();
        int[] opinions = [.. MatchScoring.Categories.Select(Judge).Order()];
        Assert.Equal(isGood ? opinions[^1] : opinions[0], round.GetReasons(isGood).First().Opinion);
        date.ChooseMatch(isGood == isRight);
        stage.Run(.5f);
        Assert.Equal(!isRight, date.verdictReasons.Owner.ActiveSelf);

        int Judge(CharacterInfoCategory category) =>
            round.scoring.ScoreInfoCategory(round.clientCharacter, round.candidateCharacter, category);
    }

    [Fact]
    public void A_broken_streak_is_sold_for_pearls_and_time_waits_for_who_has_none()
    {
        var date = StartRound();
        var (round, player) = (date.rondivo, GameState.Current!.player);
        player.RemovePearls(player.pearls);
        date.ChooseMatch(round.IsCurrentCandidateAGoodMatch());
        Assert.True(stage.RunUntil(() => date.matchButtons.Owner.IsActive));
        date.ChooseMatch(!round.IsCurrentCandidateAGoodMatch());
        stage.Run(.5f);

        stage.Click(GameText.GetString("#saveStreakBuy"));
        float left = round.timeLeft;
        stage.Run(2);
        Assert.Equal((1, left), (round.multiplier, round.timeLeft));
        stage.ClickAt(216, 20);                             // ends the explanation
        stage.Run(.5f);

        player.AddPearls(3);
        stage.Click(GameText.GetString("#saveStreakBuy"));
        Assert.Equal((2, 2, 1), (round.multiplier, (int)player.pearls, round.pearlsSpent));
        Assert.True(round.timeLeft < left);
    }
}
