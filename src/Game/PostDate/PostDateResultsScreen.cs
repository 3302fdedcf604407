/*
 * Runs the results as a chain of stages, driven by currentStage. Populate stores the results,
 * picks the first stage and starts the score upload; Begin starts that stage, or waits while the
 * upload is in progress. StartCurrentStage opens a stage, and its tap, button or own end leads to
 * FinishCurrentStage, which plays the closing animation, advances currentStage and calls
 * StartCurrentStage again. The chain ends when Continue invokes onComplete. Populate needs the
 * controls that OnAwake builds, and must come before Begin.
 */
namespace Zelva.Game;

/// <summary>
/// Results screen: score, coins, XP, new levels, missions. All rewards are granted and saved before it opens, so closing the window
/// changes nothing.
/// </summary>
public sealed partial class PostDateResultsScreen : Component
{
    public enum ResultStage { NameEntry, Score, Coins, XP, LevelUpRewards, Missions, Continue }
    public enum OnlineScoreUploadStatus { None, Success, Failure, InProgress, NotOnline }

    public Action? onComplete;

    /// <summary>The scene behind the results.</summary>
    public required PostDateSet set { get; init; }

    /// <summary>Mission progress before the date.</summary>
    public Func<string, int> GetPreDateStatValue = _ => 0;

    /// <summary>Whether the servers could be reached when the date began.</summary>
    public Func<bool> SceneStartedOnline = () => false;

    PostDateResultsPanel mainUI = null!;
    UIPlayerLevelCircle playerLevel = null!;
    Label levelUpText = null!;
    TapToContinue tap = null!;
    ZelvaMessage zelvaMessage = null!, offstageMessage = null!;
    GameObject nameEntryRT = null!, uploading = null!;
    TextField input = null!;

    GameResults gameResults = new();
    OnlineScoreUploadStatus scoreUploadStatus;
    Settlement settlement = null!;
    /// <summary>
    /// The upload may end before or after Begin. This flag tells OnScoreSent whether the screen is
    /// already waiting for it.
    /// </summary>
    bool beginCalled;
    /// <summary>
    /// A value of -1 means no rank. It stays so if nothing is sent or the answer carries no result,
    /// and ShowFinalScore then leaves out the board.
    /// </summary>
    int newLeaderboardPosition = -1, oldLeaderboardPosition = -1;

    public ResultStage currentStage { get; private set; } = ResultStage.Score;

    static Storage Settings => GameContext.Current.Storage;

    protected override void OnAwake()
    {
        mainUI = Owner.Place(Owner.Area, new PostDateResultsPanel { Set = set }, "Results");
        // Placed inside the panel's front layer, so it belongs to the panel and not directly to
        // this screen.
        playerLevel = mainUI.Front.Place(Rect.Around(new(216, 664), 156, 150), new UIPlayerLevelCircle { IsFramed = true }, "Level");
        var levelUp = new Label(GameText.GetString("#levelUp"), Tone.Rose.Write(TextStyles.Display(42), 9).Centred().Label());
        levelUpText = Owner.Place(Rect.Around(new(216, 590), 400, 60), levelUp, "Level up");
        var missionRows = new Rect(26, 540, 380, 3 * 74).Rows(Missions.numberOfMissions, gap: 8);
        missionItemArray = [.. missionRows.Select(row => Owner.Place(row, new PostDateResultsMissionItem()))];
        BuildNameEntry();
        uploading = Owner.Place(Rect.Around(new(216, 640), 80, 80), new LoadingIndicator(), "Uploading").Owner;
        zelvaMessage = ZelvaMessage.Create(Owner, new(216, 668));
        offstageMessage = ZelvaMessage.Create(Owner, new(216, 252), hasFace: false);
        tap = TapToContinue.Create(Owner, ContinueButtonClicked, TapToContinue.BesideHost);
    }

    void BuildNameEntry()
    {
        nameEntryRT = Owner.Place(new(66, 130, 300, 170), new Panel(), "Name").Owner;
        // The inset leaves 122 of the 170 in height, enough for two rows of 48 and the gap of 16.
        // The rows are taken in order, first the field and then the button.
        var rows = nameEntryRT.Area.Inset(24).Rows(48f, gap: 16);
        var field = nameEntryRT.Place(rows.Next(), new TextFieldFace()).Owner;
        input = field.Add(new TextField(TextStyles.Body));
        nameEntryRT.Place(rows.Next(), new TicketButton(GameText.GetString("#ok"), NameEntryContinueButtonClicked));
    }

    public void Populate(GameResults results, Settlement settlement)
    {
        (gameResults, this.settlement) = (results, settlement);
        playerLevel.Populate(GameState.Current!.player);
        // The first rehearsals earn only XP.
        currentStage = gameResults.rondivoResults is { score: 0, coins: 0, xp: > 0 } ? ResultStage.XP : ResultStage.Score;
        // Name entry replaces either start chosen above.
        if (!GameSettings.skipLocalNameEntry) currentStage = ResultStage.NameEntry;
        HideAll();
        input.Text = Settings.GetString("player") is { Length: > 0 } name ? name : "Player1";
        // Comes after HideAll, which would otherwise hide the upload indicator again.
        UpdateOnlineData();
    }

    public void HideAll()
    {
        foreach (var it in (Component[])[mainUI, zelvaMessage, offstageMessage, playerLevel, levelUpText, tap, .. missionItemArray])
            it.Owner.SetActive(false);
        nameEntryRT.SetActive(false);
        uploading.SetActive(false);
    }

    public void Begin()
    {
        // Runs again from OnScoreSent when an upload ends. The first call during an upload only
        // shows the indicator; the later one starts the stage or reports the failure.
        beginCalled = true;
        uploading.SetActive(scoreUploadStatus == OnlineScoreUploadStatus.InProgress);
        if (scoreUploadStatus == OnlineScoreUploadStatus.Failure) ShowScoreUploadFailureMessage();
        else if (scoreUploadStatus != OnlineScoreUploadStatus.InProgress) StartCurrentStage();
    }

    // ---- upload of the score ----

    void UpdateOnlineData()
    {
        // With no score to send, the status stays None and Begin starts the first stage at once.
        if (settlement.Score is not { } won) return;
        // Set before sending, so that an answer arriving during the call is not overwritten.
        scoreUploadStatus = OnlineScoreUploadStatus.InProgress;
        uploading.SetActive(beginCalled);
        ScoreQueue.Send(GameState.Current!, won, OnScoreSent);
    }

    void OnScoreSent(bool success, OnlineSendHighscoreResult? result)
    {
        // The screen may have been destroyed while the request was under way.
        if (!IsAlive) return;
        // A failed upload is reported only if the date began online. Otherwise the status is
        // NotOnline and the stages start without a message.
        scoreUploadStatus = success ? OnlineScoreUploadStatus.Success
            : SceneStartedOnline() ? OnlineScoreUploadStatus.Failure : OnlineScoreUploadStatus.NotOnline;
        if (result is not null) (newLeaderboardPosition, oldLeaderboardPosition) = (result.newRank, result.oldRank);
        if (beginCalled) Begin();
    }

    void ShowScoreUploadFailureMessage()
    {
        var zelva = Top.Instance.Zelva;
        var ui = ZelvaMessageUI.MakeDefault();
        ui.position = ZelvaMessageScreenPosition.MiddleCenter;
        zelva.ShowMessage("#zelvaScoreUploadFail01", GameText.GetString("#zelvaScoreUploadFail01"), ui, () =>
        {
            // The second message must wait for one of the two buttons, so a tap may no longer
            // close it.
            ui.tapToContinue = false;
            zelva.ShowMessage("#zelvaScoreUploadFail02", GameText.GetString("#zelvaScoreUploadFail02"), ui);
            // Dismissing goes straight to the stage and not through Begin, which would see the
            // Failure status and show the message again.
            zelva.ShowButtons(GameText.GetString("#tryAgain"), SendAgain, GameText.GetString("#dismiss"), StartCurrentStage);
        });
    }

    void SendAgain()
    {
        // Shown here because UpdateOnlineData, which also turns it on, runs only once there is a
        // connection.
        uploading.SetActive(true);
        this.RetryWhenOnline(UpdateOnlineData);
    }

    // ---- sequence of stages ----

    void StartCurrentStage()
    {
        switch (currentStage)
        {
            case ResultStage.NameEntry: nameEntryRT.SetActive(true); break;
            case ResultStage.Score: Run(ShowFinalScore()); break;
            case ResultStage.Coins: Run(ShowCoins()); break;
            case ResultStage.XP: Run(ShowXP()); break;
            // The level-up screen opens when the tutorial calls back. AddXP has filled it and set
            // its onComplete by then.
            case ResultStage.LevelUpRewards: Top.Instance.Zelva.ShowTutorial("#tutLevelUp01", Top.Instance.levelUpScreen.Show, true); break;
            case ResultStage.Missions: Run(ShowMissions()); break;
            case ResultStage.Continue: onComplete?.Invoke(); break;
        }
    }

    void NameEntryContinueButtonClicked()
    {
        nameEntryRT.SetActive(false);
        Sign(input.Text);
        Run(FinishCurrentStage());
    }

    /// <summary>Name entered for the last score.</summary>
    public static string LastName => GameContext.Current.Storage.GetString("player");

    void Sign(string name)
    {
        // An empty name, or a date without a high score, changes nothing, and the stage still ends
        // normally.
        if (name == "" || settlement.Highscore is null) return;
        GameContext.Current.Storage.SetString("player", name);
        settlement.Highscore.name = name;
        Top.Instance.SaveGame();
    }

    void ContinueButtonClicked() => Run(FinishCurrentStage());

    IEnumerator<Wait?> FinishCurrentStage()
    {
        // Chosen before the closing animations, because AddXP needs to know whether a level-up
        // follows. Without XP, Coins leads straight to Continue, so the missions are left out too.
        // A level of 4 before and 5 now leads from XP to LevelUpRewards.
        var next = currentStage switch
        {
            ResultStage.NameEntry => ResultStage.Score,
            ResultStage.Score => ResultStage.Coins,
            ResultStage.Coins => gameResults.rondivoResults.xp > 0 ? ResultStage.XP : ResultStage.Continue,
            ResultStage.XP => settlement.LevelBefore < GameState.Current!.player.GetLevel() ? ResultStage.LevelUpRewards : ResultStage.Missions,
            ResultStage.LevelUpRewards => ResultStage.Missions,
            _ => ResultStage.Continue,
        };
        zelvaMessage.Owner.SetActive(false);
        offstageMessage.Owner.SetActive(false);
        if (currentStage == ResultStage.Score) yield return Wait.For(mainUI.Hide());
        if (currentStage == ResultStage.Coins) yield return Wait.For(PayCoins());
        if (currentStage == ResultStage.XP) yield return Wait.For(AddXP(rises: next == ResultStage.LevelUpRewards));
        // Changed only after the closing animations, which are picked by the old stage, and before
        // StartCurrentStage, which reads the new one.
        currentStage = next;
        StartCurrentStage();
    }
}
