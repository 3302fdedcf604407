namespace Zelva.Game;

/// <summary>
/// The lobby: the player selects one of up to three clients for a date. A selected client introduces themself and can be sent away.
/// New clients arrive with time, for a pearl or for an advert.
/// </summary>
public sealed partial class LobbyMenu(Scene scene) : Component
{
    const uint newClientPearlCost = 1, kickClientCoinCost = 100;
    const int noSelection = -1, needsReset = -2;

    readonly LobbyAdOffer lobbyAdOffer = new();
    int currentClientIndex = needsReset;
    bool isWatchingAd;
    RunningRoutine? countdown;

    /// <summary>Each client's introduction, kept so that it stays the same while the lobby is open.</summary>
    readonly Dictionary<Character, string> introductions = [];

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static BetterList<Character> Queue => State.mainLobbyQueue;
    static string Text(string key) => GameText.GetString(key);
    static bool HasSpace => Queue.Count < places;

    public void Populate()
    {
        State.CheckForNewQueueClients();
        Top.menuHeader.Owner.SetActive(true);
        countdown?.Stop();
        fullScreenImage.SetActive(false);
        for (int i = 0; i < places; i++)
        {
            if (i < Queue.Count) SetupNewClient(Queue[i], i);
            else EmptyPlace(i);
        }
        Arrange(0);
        WeddingPhotograph.ShowLatest(photographs);
        ShowAtOnce(kickClientButton, false);
        foreach (var button in new[] { newClientButton, newClientWatchAdButton }) ShowAtOnce(button, HasSpace);
        nextClientRT.SetActive(HasSpace);
        if (HasSpace) countdown = Run(CountDown());
        Top.menuHeader.Populate(BackButtonClicked);
        DeselectClient(false, true);
        if (Top.ShowTutorial(Queue.Count > 0 ? "#tutLobby01" : "#tutLobby02", ShowZelvaChooseClientsMessage, false)) hostSign.Hide();
    }

    #region Selection

    public void ClientSelected(int index)
    {
        if (index == currentClientIndex || index >= Queue.Count) return;
        DeselectClient(false, false);
        hostSign.Hide();
        currentClientIndex = index;
        ShowKickButton();
        MarkPicked(index);
        LookAt(index).Then(SelectedCharacterSpeech);
        ButtonSounds.Play(Stage, "gui_item_select");
    }

    public void SelectedCharacterSpeech()
    {
        if (currentClientIndex < 0) return;
        var client = Queue[currentClientIndex];
        string likes = client.GetLikesGender() switch { LikesGender.Men => "#likesMen", LikesGender.Women => "#likesWomen", _ => "#likesBoth" };
        if (!introductions.TryGetValue(client, out string? line)) introductions[client] = line = GameText.GetVariantString("#dateIntro01");
        string words = line.Replace("@clientName", RichText.Escape(client.GetDisplayName())).Replace("@lookingFor", Text(likes));
        ShowSpeechBubble(TranslationText.ReplaceGenderText(words, client.GetGender())!);
        figures[currentClientIndex].Owner.Get<ClipAnimation>()!.Play("characterAnim_happyPlayer01_speech");
        Top.vocalTools.PlayCharacterVoice(client, "happy01_speech");
        Grow(continueButton);
    }

    /// <param name="updateButtonsForClient">Show the buttons for new clients.</param>
    /// <param name="updateZelva">Have the host ask again.</param>
    public void DeselectClient(bool updateButtonsForClient, bool updateZelva)
    {
        if (currentClientIndex == noSelection) return;
        if (currentClientIndex >= 0) CalmDown(figures[currentClientIndex]);
        currentClientIndex = noSelection;
        MarkPicked(noSelection);
        speechBubbleRT.SetActive(false);
        ShowAtOnce(continueButton, false);
        if (updateButtonsForClient)
        {
            if (HasSpace) ShowNewClientButton();
            else ShowAtOnce(kickClientButton, false);
        }
        if (updateZelva) ShowZelvaChooseClientsMessage();
    }

    public void DeselectClient()
    {
        if (currentClientIndex < 0) return;
        LookAt(noSelection);
        DeselectClient(true, true);
    }

    public void ShowZelvaChooseClientsMessage()
    {
        if (currentClientIndex >= 0) return;
        string key = Queue.Count > 0 ? "#zelvaChooseClient" : "#zelvaNobodyWaits";
        hostSign.Say(GameText.GetVariantString(key));
        Top.vocalTools.PlayZelvaVoice(key);
    }

    public void ContinueButtonClicked()
    {
        if (currentClientIndex < 0) return;
        Top.SetCurrentClient(Queue[currentClientIndex]);
        Top.vocalTools.StopAll();
        MainMenu.GoOnWithClient();
    }

    public void BackButtonClicked()
    {
        Top.SetCurrentClient(null);
        Top.ChangeScene("MainMenu", false);
    }

    #endregion

    #region New clients

    public void NewClientButtonClicked()
    {
        if (!HasSpace) return;
        void AskAgainAfterShop() => Top.menuHeader.onShopClosed = OnShopClosed;
        if (!Top.TryToMakePearlsPurchase("New Lobby Client", newClientPearlCost, true, ShowZelvaChooseClientsMessage, AskAgainAfterShop))
        {
            hostSign.Hide();
            return;
        }
        Top.menuHeader.UpdateTotals();
        BringInNewClient(true);
    }

    /// <summary>The host asks again after a visit to the pearl shop.</summary>
    void OnShopClosed()
    {
        Top.menuHeader.onShopClosed = null;
        ShowZelvaChooseClientsMessage();
    }

    public void NewClientWatchAdButtonClicked()
    {
        isWatchingAd = true;
        lobbyAdOffer.onRewardClaimed = OnNewClientAdClaimed;
        lobbyAdOffer.ClaimNewClientAd();
    }

    public void OnNewClientAdClaimed(bool success)
    {
        isWatchingAd = false;
        lobbyAdOffer.onRewardClaimed = null;
        if (success) BringInNewClient(true);
    }

    /// <summary>Adds a client, who walks in from the left.</summary>
    public void BringInNewClient(bool select)
    {
        int place = Queue.Count;
        if (State.AddMainQueueClient() is not { } client) return;
        Top.SaveGame(isPlayed: select);
        Arrange(moveUpTime);
        SetupNewClient(client, place);
        if (select)
        {
            ShowAtOnce(newClientButton, false);
            ShowAtOnce(newClientWatchAdButton, false);
        }
        if (HasSpace) UpdateNextClientCountdownText();
        else
        {
            nextClientRT.SetActive(false);
            countdown?.Stop();
            if (!select && currentClientIndex < 0) DismissNewClientButtons();
        }
        if (!select)
        {
            MarkPicked(currentClientIndex);
            if (speechBubbleRT.ActiveSelf) LookAt(currentClientIndex);
        }
        WalkIn(place).Then(() =>
        {
            if (select) ClientSelected(place);
            else if (currentClientIndex < 0) ShowZelvaChooseClientsMessage();
        });
    }

    /// <summary>Adds a client when the time is up. Waits for an advert, which may add one too.</summary>
    IEnumerator<Wait?> CountDown()
    {
        while (true)
        {
            UpdateNextClientCountdownText();
            yield return Wait.GameSeconds(1);
            if (!isWatchingAd && HasSpace && GameContext.Current.UtcNow() >= State.nextMainLobbyClientDateTime) BringInNewClient(false);
        }
    }

    public void UpdateNextClientCountdownText()
    {
        var left = State.nextMainLobbyClientDateTime - GameContext.Current.UtcNow();
        if (left < TimeSpan.Zero) left = TimeSpan.Zero;
        string key = left.Hours >= 1 ? "#newClientHMS" : left.Minutes >= 1 ? "#newClientMS" : "#newClientS";
        nextClientCountdownText.Text = GameText.Fill(key, ("hours", left.Hours), ("minutes", left.Minutes), ("seconds", left.Seconds));
    }

    #endregion

    #region Sending a client away

    public void KickClientButtonClicked()
    {
        if (currentClientIndex < 0) return;
        if (!Top.TryToMakePurchase("Kick Client", kickClientCoinCost, true, ShowZelvaChooseClientsMessage))
        {
            LookAt(noSelection);
            DeselectClient(true, false);        // the host first explains the missing coins
            return;
        }
        ButtonSounds.Play(Stage, "kick_client");
        State.RemoveMainQueueClient(Queue[currentClientIndex]);
        currentClientIndex = needsReset;         // stops an introduction about to begin
        Top.SaveGame();
        Top.menuHeader.UpdateTotals();
        Run(ShowTheOthers());
    }

    /// <summary>Fades to black while the remaining clients move up.</summary>
    IEnumerator<Wait?> ShowTheOthers()
    {
        fullScreenImage.SetActive(true);
        fullScreenImage.Alpha = 0;
        yield return fullScreenImage.FadeTo(1, .25f);
        LookAt(noSelection, atOnce: true);
        Populate();
        fullScreenImage.SetActive(true);
        yield return fullScreenImage.FadeTo(0, .25f).After(.25f);
        fullScreenImage.SetActive(false);
    }

    #endregion
}
