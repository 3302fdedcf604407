namespace Zelva.Game;

/// <summary>
/// Two steps in which the host uses the whole menu: on the first visit the player enters a name, and at level 5 creates an avatar
/// and gets some coins for clothes.
/// </summary>
public sealed class MainMenuProgression : Component
{
    /// <summary>From this level on the player can edit the avatar.</summary>
    public const int avatarLevel = 5;

    const int coinGift = 500;

    string progressionKey = "";
    AvatarInvitation? invitation;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;

    MainMenuSceneRoot Root => Owner.GetInParents<MainMenuSceneRoot>()!;

    /// <summary>Whether a step is due. It stays due until it has begun.</summary>
    public bool CheckProgression()
    {
        var player = State.player;
        if (State.progression.tutorialDatesDone == 0)
        {
            if (player.avatar is null) progressionKey = "#tutIntro01";
        }
        else if (player.GetLevel() >= avatarLevel && player.avatar is not null && !player.HasMadeAvatar())
            progressionKey = "#tutAvatarCreation01";
        return progressionKey != "";
    }

    public void Populate()
    {
        if (progressionKey == "") return;
        if (progressionKey == "#tutIntro01")
        {
            Scenery.Place(Owner, "Title/logo", 50, 84);
            ShowPhotographs();
            Run(Explain(AskForName));
            return;
        }
        invitation ??= Owner.Place(Owner.Area, new AvatarInvitation());
        Run(Explain(() => Run(GiveCoins())));
    }

    /// <summary>Photographs of couples, with a sleeping cat.</summary>
    void ShowPhotographs()
    {
        WeddingPhotograph.ShowLatest(
        [
            WeddingPhotograph.Hang(Owner, 18, 496, 122, -2),
            WeddingPhotograph.Hang(Owner, 152, 510, 128, 1),
            WeddingPhotograph.Hang(Owner, 292, 496, 122, 2),
        ]);
        Owner.Show("Date/cat_asleep", 216, 508, 42);
    }

    /// <summary>Waits for the loading screen to go, which would hide the host.</summary>
    IEnumerator<Wait?> Explain(Action next)
    {
        while (Top.loadingScreen.Owner.IsActive) yield return null;
        Top.Zelva.ShowTutorial(progressionKey, IfAlive(next), true);
    }

    /// <summary>The host's message outlives a reloaded menu, which then starts the step again.</summary>
    Action IfAlive(Action next) => () =>
    {
        if (IsAlive) next();
    };

    void AskForName()
    {
        EndProgression();
        ShowCustomiseCharacter(Root.mainMenu).FirstScreenOnly();
    }

    /// <summary>
    /// Saves the coins and the mark that they were given together, before showing them: they come exactly once, even if the game
    /// closes.
    /// </summary>
    IEnumerator<Wait?> GiveCoins()
    {
        const string present = "#tutAvatarCreation02";
        if (State.tutorial.HasSeenMessage(present))
        {
            StartCreation();
            yield break;
        }
        int coins = (int)State.player.coins;
        Rewards.Grant(State, new Reward(RewardKind.Coins, coinGift));
        State.tutorial.SetMessageSeen(present);
        Top.SaveGame();

        var fastForward = FastForward.Create(Owner);
        invitation!.ShowCoins(coins);
        yield return Wait.GameSeconds(1);
        invitation.CountCoins(coins, coins + coinGift, .25f);
        ButtonSounds.Play(Stage, "add_coins");
        yield return Wait.GameSeconds(1.25f);
        fastForward.Owner.Destroy();
        Top.Zelva.ShowMessage(present, GameText.GetString(present), ZelvaMessageUI.MakeDefault(), IfAlive(StartCreation));
        Top.Zelva.SetCompleteCallbackToFireWhenHidden();
    }

    void StartCreation()
    {
        EndProgression();
        ShowCustomiseCharacter(Root.mainMenu).StartFromBeginning(false, null);
        Top.menuHeader.Owner.SetActive(true);
        Top.menuHeader.Populate(null);
    }

    public void EndProgression()
    {
        progressionKey = "";
        Owner.SetActive(false);
        Root.mainMenu.Populate();
    }

    public CustomiseCharacterFlow ShowCustomiseCharacter(MainMenu mainMenu)
    {
        var flow = mainMenu.customiseCharacterFlow;
        mainMenu.Hide(true);
        flow.Owner.SetActive(true);
        flow.onFinished += OnCustomiseCharacterFinished;
        return flow;
    }

    void OnCustomiseCharacterFinished(Character? character)
    {
        Root.mainMenu.customiseCharacterFlow.onFinished -= OnCustomiseCharacterFinished;
        Root.ProgressionScreenFinished();
    }
}
