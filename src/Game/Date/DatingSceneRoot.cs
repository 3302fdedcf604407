namespace Zelva.Game;

/// <summary>
/// The scene "Dating", in two halves: the date (flow 0) and the screens after it (flow 1). The first passes its results to the
/// second without a change of scene.
/// </summary>
public sealed partial class DatingSceneRoot : SceneRoot
{
    DateController dateController = null!;
    DatingSceneBackgroundLoader backgroundLoader = null!;
    GameObject dateSceneGO = null!, postDateSceneGO = null!;
    int flow;
    bool sceneHasBegun;
    readonly Dictionary<string, int> preDateMissionStatValues = [];

    public bool SceneStartedOnline { get; private set; }

    protected override void OnAwake() => Build();

    public override void SceneLoaded(int flow)
    {
        backgroundLoader.Load();
        Flow(flow);
        if (flow == 0) Run(PreparePictures());
        SceneStartedOnline = Top.Instance.onlineManager.IsOnline;
    }

    public override bool IsLoaded() => backgroundLoader.IsLoaded && (picturesAreReady || flow != 0);

    public override void SceneBegin()
    {
        var state = GameState.Current!;
        foreach (var mission in state.missions.missionList.Where(mission => !mission.complete))
            preDateMissionStatValues[mission.statName] = state.stats.GetIntStatValue(mission.statName, StatStrings.missionsGroupName);
        sceneHasBegun = true;
        BeginHalf();
    }

    /// <summary>A date is never idle.</summary>
    protected override void Update() => Stage.Wake();

    /// <summary>Selects a half, which starts with the scene or, later, at once.</summary>
    public void Flow(int flow, RondivoResults? results = null)
    {
        this.flow = flow;
        if (flow is not (0 or 1)) return;
        dateSceneGO.SetActive(flow == 0);
        postDateSceneGO.SetActive(flow == 1);
        if (flow == 0 || GameDebug.testPostDate) dateController.Populate();
        if (flow == 1) PopulatePostDate(results ?? CreateFakeDateResults());
        if (sceneHasBegun) BeginHalf();
    }

    void BeginHalf()
    {
        if (flow == 0) dateController.Begin();
        else if (flow == 1) BeginPostDate();
    }

    /// <summary>Test data for the screens after a date.</summary>
    public static RondivoResults CreateFakeDateResults(int matches = 13)
    {
        CharacterBioTopic[] revealed =
            [CharacterBioTopic.Activity, CharacterBioTopic.Tradition, CharacterBioTopic.Romance, CharacterBioTopic.Occupation];
        var results = new RondivoResults
        {
            client = CreateCharacters.CreateClient(-1), score = 1000, bonusScore = 1000, correctChoices = 13, xp = 60, coins = 100,
        };
        var scoring = new MatchScoring();
        for (int i = 0; i < matches; i++)
        {
            var match = new MatchedCharacterData { character = CreateCharacters.CreateGoodMatch(results.client, scoring) };
            scoring.MatchCharacters(results.client, match.character, out match.clientScore, out match.candidateScore);
            match.itemsRevealedList.AddRange(revealed);
            results.correctCandidatesList.Add(match);
        }
        results.CreateBestMatchesList();
        return results;
    }

    /// <summary>Progress of a mission before this date.</summary>
    public int GetPreDateStatValue(string statName) => preDateMissionStatValues.GetValueOrDefault(statName);

    public override void PreSceneChange()
    {
        if (Top.Instance.CurrentClient is not null) Top.Instance.SetCurrentClient(null);
        Top.Instance.Zelva.ClearCharacters();
        ReleaseSounds();
        Top.Instance.SaveGame();
        AdManager.CheckForNextAd();
    }
}
