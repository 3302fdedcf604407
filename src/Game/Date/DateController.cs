namespace Zelva.Game;

/// <summary>
/// Plays the round on screen: hands the player's decisions to the rules (<see cref="Rondivo"/>) and shows what they answer.
/// Its other halves hold the candidates, the decisions, the conversation, and what happens between two candidates.
/// </summary>
public sealed partial class DateController : Component
{
    // What stands on the screen; put there by the scene's layout.
    public DateIntroController introController = null!;
    public DateTutorialController tutorialController = null!;
    public OnBeatMusicController musicController = null!;
    public CharacterVisuals clientVisuals = null!, candidateVisuals = null!;
    public AnimationCollection? animationCollection;
    public ConversationTools convTools = null!;
    public UIDateHeader dateHeader = null!;
    public UIFlyingScoreManager flyingScoreManager = null!;
    public FlyByCoin flyByCoin = null!;
    public FlyByPearl flyByPearl = null!;
    public PopUpCat popUpCat = null!;
    public UIBioList candidateBio = null!;
    public UICandidateBioItemReveal candidateBioItemReveal = null!;

    /// <summary>The client's type, told in the client view. The intro fills it.</summary>
    public GameObject clientTypeRT = null!;
    public Label clientTypeText = null!;
    public Picture clientTypeImage = null!;

    public ChoiceFeedback choiceFeedback = null!;
    public UIDateMatchBanners matchBanners = null!;
    public UIDatePopupMessages popupMessages = null!;
    public UIDateMatchButtons matchButtons = null!;
    public UITopicPicker topicPicker = null!;
    public UISaveStreak saveStreakPopup = null!;
    public BonusTimeController bonusTimeController = null!;
    public BestMatchesController bestMatchesController = null!;
    public UIDateScore dateScoreUI = null!;
    public Camera sceneCamera = null!;

    public readonly Rondivo rondivo = new();

    public bool IsPerkActive(PerkType type) => rondivo.IsPerkActive(type);

    public void StartDating(Character client) { }
    public void SayText(string text, CharacterVisualsBase figure, string animation) =>
        convTools.SayLine(figure, TranslationText.ReplaceGenderText(text, figure.character!.GetGender())!, animation);
    public void RestorePreviousStreak() { }
    public void Pause() { }
    public void ResumeFromPause() { }
}
