namespace Zelva.Game;

/// <summary>
/// What the round reports while a decision is judged: bonus time, difficulty, boosters, insights. It is told between two
/// candidates, a batch at a time, while the round's clock stands still and the music marks time.
/// </summary>
public sealed class RoundEvents : Component
{
    public const float MessageDuration = 3;
    const float breath = .05f;

    public required Rondivo Rondivo { get; init; }
    public required UIDatePopupMessages Messages { get; init; }
    public required UIDateHeader Header { get; init; }
    public required BonusTimeController BonusTime { get; init; }
    public required BestMatchesController BestMatches { get; init; }
    public required OnBeatMusicController Music { get; init; }

    /// <summary>Catches clicks while something is told.</summary>
    public required FastForward FastForward { get; init; }

    /// <summary>The host explains something; the game stands still, and <see cref="GoOn"/> must follow.</summary>
    public Action<string>? onExplain;

    /// <summary>More time has come for a clock that may have stopped already.</summary>
    public Action? onTimeAdded;

    /// <summary>Nothing is left to tell.</summary>
    public Action? onAllTold;

    readonly BetterList<RondivoActionData> pendingActionList = [];
    bool syncDisplayTime = true;

    /// <summary>What the clock shows. It lags behind the round's own while bonus time is being counted up.</summary>
    public float DisplayTime { get; private set; }

    /// <summary>The round's clock stands still. The game itself goes on.</summary>
    public bool StopsClock { get; private set; }

    public bool IsWaiting => pendingActionList.Count > 0;

    public void Populate()
    {
        Rondivo.onBonusTimeAdded = seconds =>
        {
            syncDisplayTime = false;
            pendingActionList.Add(new AddBonusTimeActionData(seconds));
        };
        Rondivo.onDifficultyLevelIncreased = _ => pendingActionList.Add(new DifficultyUpActionData());
        Rondivo.onPerkExpired = type => pendingActionList.Add(new PerkExpiredActionData(type));
        Rondivo.onEnterInsightsMode = () => pendingActionList.Add(new EnterInsightModeActionData());
        BonusTime.onAnimationComplete = () =>
        {
            DisplayTime = Rondivo.timeLeft;
            syncDisplayTime = true;
            BonusTime.UpdateLamps(0);
        };
        BestMatches.onEnterInsightsModeComplete = () =>
        {
            BestMatches.UpdateUI(Rondivo);
            QueueTutorial("#tutMasterDateMode01");
        };
    }

    public void QueueTutorial(string key)
    {
        if (!GameState.Current!.tutorial.HasSeenMessage(key)) pendingActionList.Add(new TutorialActionData(key));
    }

    public void UpdateDisplayTime(float passed) => DisplayTime = syncDisplayTime ? Rondivo.timeLeft : Math.Max(0, DisplayTime - passed);
    public void ShowTimeUp() => DisplayTime = 0;

    /// <summary>The stage is empty: first what has happened is told, then the date may go on.</summary>
    public void GoOn()
    {
        switch (pendingActionList.FirstOrDefault())
        {
            case null: onAllTold?.Invoke(); break;
            case TutorialActionData tutorial:
                pendingActionList.Remove(tutorial);
                onExplain?.Invoke(tutorial.tutorialName);
                break;
            default: Run(TellBatch()); break;
        }
    }

    /// <summary>All that stops the clock, one after the other. A click hurries it: nobody gains time by that.</summary>
    IEnumerator<Wait?> TellBatch()
    {
        StopsClock = true;
        FastForward.Owner.SetActive(true);
        BetterList<RondivoActionData> pausingActionDataList = [.. pendingActionList.Where(action => action.PauseGameClock)];
        foreach (var action in pausingActionDataList) pendingActionList.Remove(action);

        float planned = pausingActionDataList.Sum(LengthOf);
        float granted = Music.isPlaying ? Music.PauseForSeconds(Rondivo.timeLeft, planned) : planned;
        foreach (var action in pausingActionDataList)
        {
            Tell(action);
            yield return Wait.GameSeconds(LengthOf(action));
        }
        // The rest of the bar; whoever is in a hurry does without it.
        if (!FastForward.IsOn) yield return Wait.GameSeconds(granted - planned);
        if (FastForward.IsOn) Music.EndPause();
        FastForward.Owner.SetActive(false);
        StopsClock = false;
        GoOn();
    }

    float LengthOf(RondivoActionData action) => breath + action switch
    {
        AddBonusTimeActionData => BonusTime.GetBannerAnimationDuration(),
        EnterInsightModeActionData => BestMatches.GetInsightsModeAnimationDuration(),
        _ => MessageDuration,
    };

    void Tell(RondivoActionData action)
    {
        switch (action)
        {
            case AddBonusTimeActionData bonus: AddBonusTime(bonus.bonusTime); break;
            case DifficultyUpActionData: IncreaseDifficulty(); break;
            case PerkExpiredActionData { perkType: var type }:
                Stage.Audio.Play("perk_expired");
                Messages.ShowDramaticMessage(GameText.GetString("#gameBoosterExpired"), "", PerkManager.GetPerkName(type), PerkManager.GetSpriteNameForPerk(type), MessageDuration, true);
                break;
            case EnterInsightModeActionData: BestMatches.EnterInsightsMode(Messages); break;
        }
    }

    void AddBonusTime(float seconds)
    {
        BonusTime.ShowBanner(Messages, seconds);
        Stage.Audio.Play("time_added", delay: .25);
        Header.TimeAdded(DisplayTime, Rondivo.timeLeft, 1, .5f);
        onTimeAdded?.Invoke();
    }

    void IncreaseDifficulty()
    {
        Stage.Audio.Play("difficulty_up");
        Messages.ShowDramaticMessage(GameText.GetString("#gameDifficultyUp"), "arrow_up_chart", MessageDuration);
        Run(CoroutineUtils.AfterSeconds(.99f, () =>
        {
            BonusTime.UpdateNumberOfLamps(true, Rondivo.bonusTimeTarget);
            BonusTime.UpdateLamps(0);
        }));
    }
}
