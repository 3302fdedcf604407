using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Intro of the date, from the client's arrival to the press on the date button: dialogue, the client's type and bio, and the
/// boosters. <see cref="ChooseClient"/> picks the client, <see cref="Play"/> is the sequence.
/// </summary>
public sealed partial class DateIntroController : Component
{
    const uint revealTypeCost = 100;

    /// <summary>Statistic for each type of client.</summary>
    static readonly string[] clientStats =
    [
        StatStrings.edgyClients, StatStrings.vintageClients, StatStrings.hippyClients, StatStrings.chicClients, StatStrings.artyClients,
        StatStrings.practicalClients, StatStrings.sportyClients, StatStrings.glamClients, StatStrings.geekyClients, StatStrings.hipsterClients,
    ];

    DateController dateController => Owner.GetInParents<DateController>()!;

    /// <summary>Holds the buttons that reveal or show the client's type.</summary>
    GameObject typeInfoRT = null!;
    UITypeInfoPopup typeInfoPopup = null!;
    UIBioList clientBio = null!;
    UIDateIntroBoosters boosters = null!;
    TicketButton dateButton = null!, revealTypeInfoButton = null!, showTypeInfoButton = null!;

    Character clientCharacter = null!;

    /// <summary>Whether the client is new and introduces themselves.</summary>
    bool doClientIntroductionLine = true;
    bool isSpeaking, hasStarted, isListening;

    static GameState State => GameState.Current!;
    static Progression Progress => State.progression;
    static TopZelvaMessage Zelva => Top.Instance.Zelva;
    ConversationTools Bubble => dateController.convTools;
    bool IsClientOfTheDay => clientCharacter.characterType == CharacterType.Online;

    public bool IsTableInUse => dateButton.Owner.IsActive || clientBio.Owner.IsActive;

    protected override void OnAwake()
    {
        clientBio = Owner.Place(DateLayout.Bio, new UIBioList(), "Client's bio");
        boosters = Owner.Place(DateLayout.IntroBoosters, new UIDateIntroBoosters());
        typeInfoRT = new("Type", Owner) { Bounds = DateLayout.TypeArea };
        revealTypeInfoButton = new(GameText.GetString("#revealType"), RevealTypeInfoClicked) { Tone = Tone.Purple, TextSize = 16 };
        showTypeInfoButton = new("", ShowTypeInfoButtonPressed) { Tone = Tone.Paper, TextSize = 18 };
        typeInfoRT.Place(typeInfoRT.Area.Inset(0, 4), revealTypeInfoButton, "Reveal");
        typeInfoRT.Place(typeInfoRT.Area.Inset(0, 4), showTypeInfoButton, "Show");
        var breathing = new GameObject("Waiting", Owner) { Bounds = DateLayout.DateButton };
        breathing.Add(new UIPulsate { time = .8f, scale = 1.04f });
        dateButton = new(GameText.GetString("#startDate"), StartDating) { TextSize = 25, Icon = "heart", Continues = true };
        breathing.Place(breathing.Area, dateButton, "Date");
        typeInfoPopup = Owner.Place(DateLayout.Page, new UITypeInfoPopup());
        typeInfoPopup.onClosed = OnTypeInfoClosed;
        ShowAll(false);
    }

    void ShowAll(bool show)
    {
        foreach (var part in (GameObject[])[dateButton.Owner, typeInfoRT, boosters.Owner, clientBio.Owner]) part.SetActive(show);
    }

    public void Begin()
    {
        ShowAll(false);
        Bubble.advanceMode = ConversationTools.AdvanceMode.Click;
        Bubble.typingTime = .75f;
        Listen(true);
        if (OnboardingStep() is { } step) Analytics.SendToBoth(step);
        ChooseClient();
        Run(Play());
    }

    protected override void OnDestroyed() => Listen(false);

    void Listen(bool listen)
    {
        if (isListening == listen) return;
        isListening = listen;
        if (listen)
        {
            Bubble.onDialogueFinished += OnDialogueFinished;
            Zelva.onMessageAction += OnTutorialAction;
        }
        else
        {
            Bubble.onDialogueFinished -= OnDialogueFinished;
            Zelva.onMessageAction -= OnTutorialAction;
        }
    }

    static string? OnboardingStep() => Progress.tutorialDatesDone switch
    {
        0 => "Start First Tutorial Date",
        1 => "Start Second Tutorial Date",
        2 => "Start Third Tutorial Date",
        _ => State.stats.GetIntStatValue(StatStrings.datesComplete) == 0 ? "Start First Real Date" : null,
    };

    /// <summary>Picks the client once, on the first call, so that their sprites can be preloaded.</summary>
    public Character ChooseClient() => clientCharacter ??= Choose();

    /// <summary>Fixed types in the rehearsals; later the client picked in the menu, or else the one at the desk there.</summary>
    Character Choose()
    {
        if (!Progress.IsThirdTutorialDateDone())
        {
            var type = Progress.tutorialDatesDone switch { 0 => StereoType.Edgy, 1 => StereoType.Vintage, _ => StereoType.Hippy };
            return CreateCharacters.CreatePerfectCharacterForType((int)type, State.player.avatar?.genderNumber ?? 0, (int)Sexuality.Straight);
        }
        var known = Top.Instance.CurrentOnlineClient?.character ?? Top.Instance.CurrentClient;
        doClientIntroductionLine = known is null;
        return known ?? Top.Instance.TakeClientAtDesk();
    }

    IEnumerator<Wait?> Play()
    {
        int rehearsal = Progress.tutorialDatesDone < 3 ? Progress.tutorialDatesDone + 1 : 0;
        Zelva.client = clientCharacter;
        if (rehearsal == 3) yield return Zelva.Explain("#tutGameplay01");

        WelcomeClient();
        yield return dateController.clientVisuals.Owner.MoveTo(Vector2.Zero, .5f, Ease.OutCubic);
        Top.Instance.ShowFloatingCoinsUI(false, true);

        if (rehearsal == 1) yield return Zelva.Explain("#tutAppearanceDate01");
        if (rehearsal == 2) yield return Zelva.Explain("#tutQuestionsDate01");
        if (rehearsal > 0 || !GameDebug.skipPreDateIntro) yield return Wait.For(IsClientOfTheDay ? PlayClientOfTheDay() : SayIntroduction());

        if (rehearsal == 1) yield return Zelva.Explain("#tutAppearanceDate02");       // and points at the date button
        if (rehearsal == 3) yield return Zelva.Explain("#tutGameplay02");
        if (hasStarted) yield break;
        dateButton.Owner.SetActive(true);
        bool canReveal = Progress.IsSecondTutorialDateDone() && Progress.IsSystemUnlocked(ProgressionSystem.TypeReveal);
        if (IsClientOfTheDay || canReveal && !ExplainsReveal()) ShowPreparations();
    }

    /// <summary>Shown once per game, for the first client whose type is hidden.</summary>
    bool ExplainsReveal() => !clientCharacter.outerTypeRevealed && Top.Instance.ShowTutorial("#tutTypeReveal01");

    void WelcomeClient()
    {
        var client = clientCharacter;
        bool isPlayer = client.characterType is CharacterType.OnlineFriend or CharacterType.Player;
        if (isPlayer || dateController.IsPerkActive(PerkType.RevealClientType)) client.outerTypeRevealed = true;
        if (client.characterType == CharacterType.Generated && clientStats.ElementAtOrDefault(client.outerTypeNumber) is { } stat)
            StatHelper.UpdateMissionStat(State, stat);

        typeInfoPopup.Populate(client.outerTypeNumber);
        ShowTypeButton();
        clientBio.Populate(client, true);

        var figure = dateController.clientVisuals;
        figure.Owner.SetActive(true);
        figure.GenerateCharacter(client);
        DateSeats.Settle(figure);
        figure.BringToLife();
        DateController.RestHands(figure);
    }

    // ---- lines ----

    IEnumerator<Wait?> SayIntroduction()
    {
        var table = SpreadsheetDatabase.Instance.GetTable("intro_dialogue");
        if (doClientIntroductionLine)
        {
            string lookingFor = GameText.GetString(clientCharacter.GetLikesGender() switch
            {
                LikesGender.Men => "#likesMen",
                LikesGender.Women => "#likesWomen",
                _ => "#likesBoth",
            });
            string text = GameText.GetVariantString("#dateIntro01")
                .Replace("@clientName", clientCharacter.GetDisplayName())
                .Replace("@lookingFor", lookingFor);
            yield return Wait.For(Say(text, table.GetValue("#dateIntro01", "animation")));
        }
        string type = ((StereoType)clientCharacter.outerTypeNumber).ToString().ToLowerInvariant();
        for (int row = 1; row < table.Length; row++)
            if (table.GetCell(row, 1) is var tags && ToolBox.DelimitedStringContains(tags, ",", "ready") && ToolBox.DelimitedStringContains(tags, ",", type))
            {
                string key = table.GetCell(row, 0);
                yield return Wait.For(Say(GameText.GetVariantString(key), table.GetValue(key, "animation")));
                yield break;
            }
    }

    IEnumerator<Wait?> Say(string text, string animation)
    {
        isSpeaking = true;
        dateController.SayText(text, dateController.clientVisuals, animation);
        yield return Wait.Until(() => !isSpeaking);
        yield return Wait.GameSeconds(.05f);
    }

    void OnDialogueFinished() => isSpeaking = false;

    // ---- before the date ----

    void ShowTypeButton()
    {
        bool known = clientCharacter.outerTypeRevealed;
        showTypeInfoButton.Owner.SetActive(known);
        revealTypeInfoButton.Owner.SetActive(!known);
        (showTypeInfoButton.Text, showTypeInfoButton.Icon) = (UITypeInfoPopup.NameOf(clientCharacter), typeInfoPopup.buttonTypeSprite);

        // The client of the day keeps their type secret; the button only explains why.
        revealTypeInfoButton.Tone = IsClientOfTheDay ? Tone.Off : Tone.Purple;
        (revealTypeInfoButton.Price, revealTypeInfoButton.PriceIcon) = IsClientOfTheDay ? (null, null) : (revealTypeCost.ToString(), "coin");
    }

    void ShowPreparations()
    {
        typeInfoRT.SetActive(true);
        if (clientCharacter.outerTypeRevealed) clientBio.Owner.SetActive(true);
        else if (!IsClientOfTheDay) Top.Instance.ShowFloatingCoinsUI(true, true);
        boosters.Owner.SetActive(true);
        boosters.Populate();
    }

    public void RevealTypeInfoClicked()
    {
        if (IsClientOfTheDay)
        {
            var middle = ZelvaMessageUI.MakeDefault(about: revealTypeInfoButton.Owner);
            middle.position = ZelvaMessageScreenPosition.MiddleCenter;
            Zelva.ShowMessage("#zelvaRevealTypeCOTD", GameText.GetVariantString("#zelvaRevealTypeCOTD"), middle);
            return;
        }
        if (!Top.Instance.TryToMakePurchase("Reveal Type", revealTypeCost)) return;

        clientCharacter.outerTypeRevealed = true;
        revealTypeInfoButton.Owner.SetActive(false);
        if (Top.Instance.ShowTutorial("#tutTypeReveal02", alwaysFireCallback: false))
        {
            ShowRevealedType();
            return;
        }
        // The host covers the boosters.
        dateButton.Owner.SetActive(false);
        boosters.Owner.SetActive(false);
        string text = new ZelvaTypeDescriber().GetText(clientCharacter, out string voice);
        Zelva.ShowMessage(voice, text, ZelvaMessageUI.MakeDefault(), () =>
        {
            ShowRevealedType();
            dateButton.Owner.SetActive(true);
            boosters.Owner.SetActive(true);
            boosters.Populate();
        });
        Zelva.SetCompleteCallbackToFireWhenHidden();
    }

    void ShowRevealedType()
    {
        ShowTypeButton();
        showTypeInfoButton.Owner.Scale = new(.8f);
        showTypeInfoButton.Owner.ScaleTo(1, .28f, Ease.OutBack);
        clientBio.Owner.SetActive(true);
        Top.Instance.ShowFloatingCoinsUI(false, true);
    }

    public void ShowTypeInfoButtonPressed()
    {
        ShowAll(false);
        Zelva.Hide();           // the popup shows her, too
        typeInfoPopup.Owner.SetActive(true);
    }

    void OnTypeInfoClosed()
    {
        ShowAll(true);
        boosters.Populate();
    }

    void OnTutorialAction(string action)
    {
        var pointer = Top.Instance.tutorialController;
        switch (action)
        {
            case "dateButton":
                dateButton.Owner.SetActive(true);
                pointer.SetupButton(dateButton, false, true, null);
                break;
            case "showTypeReveal":
                typeInfoRT.SetActive(true);
                Top.Instance.ShowFloatingCoinsUI(true, true);
                break;
            case "typeRevealButton":
                int coins = (int)State.player.coins;
                Rewards.Grant(State, new Reward(RewardKind.Coins, (int)revealTypeCost));
                Top.Instance.UpdateFloatingCoinsUI(coins, coins + (int)revealTypeCost, .25f);
                pointer.SetupButton(revealTypeInfoButton, false, true, null);
                break;
            case "typeInfoButton":
                pointer.SetupButton(showTypeInfoButton, false, true, null);
                break;
        }
    }

    // ---- the date ----

    public void StartDating()
    {
        if (hasStarted) return;
        hasStarted = true;
        ShowAll(false);
        Top.Instance.ShowFloatingCoinsUI(false, true);
        Listen(false);
        dateController.clientTypeImage.Name = typeInfoPopup.buttonTypeSprite;
        dateController.clientTypeText.Text = UITypeInfoPopup.NameOf(clientCharacter);
        if (Progress.IsThirdTutorialDateDone()) Zelva.ShowTutorial("#tutFirstRealDate01", () => dateController.StartDating(clientCharacter), true);
        else dateController.StartDating(clientCharacter);
    }
}
