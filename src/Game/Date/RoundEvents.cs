namespace Zelva.Game;

/// <summary>
/// Event queue of the round: bonus time, difficulty, expired boosters, insights. Events are shown in batches between two
/// candidates, while the clock stops and the music waits.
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

    /// <summary>Lets a click speed up the events.</summary>
    public required FastForward FastForward { get; init; }

    /// <summary>Called for an explanation by the host. Call <see cref="GoOn"/> after it.</summary>
    public Action<string>? onExplain;

    /// <summary>Called for bonus time, even after the clock has run out.</summary>
    public Action? onTimeAdded;

    /// <summary>The queue is empty.</summary>
    public Action? onEmpty;

    readonly BetterList<RondivoActionData> pendingActionList = [];
    bool syncDisplayTime = true;

    /// <summary>Time on the clock. It lags behind the round's time while bonus time is counted up.</summary>
    public float DisplayTime { get; private set; }

    /// <summary>Whether the round's clock stops, while the game goes on.</summary>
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

    /// <summary>Shows the next events; with none left, the date goes on.</summary>
    public void GoOn()
    {
        switch (pendingActionList.FirstOrDefault())
        {
            case null: onEmpty?.Invoke(); break;
            case TutorialActionData tutorial:
                pendingActionList.Remove(tutorial);
                onExplain?.Invoke(tutorial.tutorialName);
                break;
            default: Run(ShowBatch()); break;
        }
    }

    /// <summary>Shows all events that stop the clock. A click speeds them up, but wins no time.</summary>
    IEnumerator<Wait?> ShowBatch()
    {
        StopsClock = true;
        FastForward.Owner.SetActive(true);
        BetterList<RondivoActionData> pausingActionDataList = [.. pendingActionList.Where(action => action.PauseGameClock)];
        foreach (var action in pausingActionDataList) pendingActionList.Remove(action);

        float planned = pausingActionDataList.Sum(LengthOf);
        float granted = Music.isPlaying ? Music.PauseForSeconds(Rondivo.timeLeft, planned) : planned;
        foreach (var action in pausingActionDataList)
        {
            Show(action);
            yield return Wait.GameSeconds(LengthOf(action));
        }
        // Waits until the bar of music ends, unless skipped.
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

    void Show(RondivoActionData action)
    {
        switch (action)
        {
            case AddBonusTimeActionData bonus: AddBonusTime(bonus.bonusTime); break;
            case DifficultyUpActionData: IncreaseDifficulty(); break;
            case PerkExpiredActionData { perkType: var type }:
                Stage.Audio.Play("perk_expired");
                string expired = GameText.GetString("#gameBoosterExpired"), booster = PerkManager.GetPerkName(type);
                Messages.ShowDramaticMessage(expired, "", booster, PerkManager.GetSpriteNameForPerk(type), MessageDuration, true);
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
