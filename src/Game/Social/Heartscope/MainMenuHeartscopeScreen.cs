namespace Zelva.Game;

/// <summary>
/// The heartscope's two windows, and a list of characters to put behind them: the player, their friends, and created ones.
/// </summary>
public sealed partial class MainMenuHeartscopeScreen : MainMenuScreenBase
{
    /// <summary>Entry of the list. Without a character, it creates a new one.</summary>
    public sealed class CharacterInfo
    {
        public Character? character;
        public string displayName => character?.GetDisplayName() ?? GameText.GetString("#createCharacter");

        /// <summary>Identifies a friend, as two may have the same name.</summary>
        public string? onlineId;
    }

    readonly BetterList<CharacterInfo> charactersList = [];
    CharacterInfo? leftCharacter, rightCharacter;
    Character playerCharacter = new();
    bool pickingRightCharacter;
    int editCreatedCharacterIndex = -1;
    MainMenuHeartscopeComparison? comparison;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    CustomiseCharacterFlow Flow => Menu.customiseCharacterFlow;

    public override void Populate()
    {
        Loaded = true;
        var player = State.player;
        // The avatar may have changed since the last visit.
        if (player.avatar is not null) Cloner.DeepCopy(player.avatar, ref playerCharacter!);
        (playerCharacter.firstName, playerCharacter.lastName) = (player.customFirstName ?? "", player.customLastName ?? "");
        if (charactersList.size == 0)
        {
            charactersList.Add(new() { character = playerCharacter });
            foreach (var created in State.createdCharacters) charactersList.Add(new() { character = created });
            charactersList.Add(new());
            SortCharactersList();
        }
        Top.onlineManager.GetFriendsList(UpdateFriends, useCached: true);
        ShowSlots();
    }

    public override void Show() => Top.menuHeader.Populate(Back);

    void UpdateFriends(bool ok, BetterList<OnlineFriend>? friends)
    {
        if (!ok || friends is null) return;
        bool IsGone(CharacterInfo? entry) => entry?.onlineId is { } id && ToolBox.Find(friends, friend => friend.id == id) is null;
        foreach (var entry in charactersList.ToArray().Where(IsGone)) charactersList.Remove(entry);
        if (IsGone(leftCharacter)) leftCharacter = null;
        if (IsGone(rightCharacter)) rightCharacter = null;
        foreach (var friend in friends)
        {
            if (friend.character is null) continue;
            bool IsFriend(CharacterInfo? entry) => entry?.onlineId == friend.id;
            var known = ToolBox.Find(charactersList, IsFriend) ?? Array.Find([leftCharacter, rightCharacter], IsFriend);
            if (known is null) charactersList.Add(new() { character = friend.character, onlineId = friend.id });
            else known.character = friend.character;
        }
        SortCharactersList();
        FillList();
    }

    #region Sorting

    public void SortCharactersList() => charactersList.Sort(SortCharacters);

    /// <summary>Orders the player, friends by name, created characters by name, then the entry for a new one.</summary>
    public static int SortCharacters(CharacterInfo a, CharacterInfo b)
    {
        int order = Rank(a).CompareTo(Rank(b));
        return order != 0 || a.character is null ? order : ToolBox.CompareNames(a.character.firstName, b.character!.firstName);

        static int Rank(CharacterInfo entry) => entry.character?.characterType switch
        {
            CharacterType.Player => 0,
            CharacterType.OnlineFriend => 1,
            null => 3,
            _ => 2,
        };
    }

    #endregion

    #region Selection

    public void LeftCharacterButtonClicked() => Pick(right: false);
    public void RightCharacterButtonClicked() => Pick(right: true);

    /// <summary>Opens the list, without the character of the other window.</summary>
    void Pick(bool right)
    {
        pickingRightCharacter = right;
        var (own, other) = right ? (rightCharacter, leftCharacter) : (leftCharacter, rightCharacter);
        if (other is not null) charactersList.Remove(other);
        PutBack(own);
        ShowCharacterList();
    }

    void PutBack(CharacterInfo? entry)
    {
        if (entry is null || charactersList.Contains(entry)) return;
        charactersList.Add(entry);
        SortCharactersList();
    }

    /// <summary>Puts a character behind the window. Null empties it.</summary>
    public void CharacterChosen(CharacterInfo? characterInfo)
    {
        if (characterInfo is { character: null })
        {
            CreateCharacter();
            return;
        }
        if (pickingRightCharacter) rightCharacter = characterInfo;
        else leftCharacter = characterInfo;
        ShowSlots();
        if (characterInfo is not null) (pickingRightCharacter ? machine.Right : machine.Left).Enter();
    }

    /// <summary>Puts a friend or the player's avatar behind the left window.</summary>
    public void SelectCharacter(Character character)
    {
        PutBack(leftCharacter);
        PutBack(rightCharacter);
        string? id = Top.onlineManager.GetOnlineFriendForCharacter(character)?.id;
        var wanted = character == State.player.avatar
            ? ToolBox.Find(charactersList, entry => entry.character == playerCharacter)
            : ToolBox.Find(charactersList, entry => entry.character == character || id is not null && entry.onlineId == id);
        if (wanted is null)
        {
            wanted = new() { character = character, onlineId = id };
            PutBack(wanted);
        }
        leftCharacter = null;
        if (rightCharacter == wanted) rightCharacter = null;
        pickingRightCharacter = false;
        CharacterChosen(wanted);
    }

    #endregion

    #region Created characters

    void CreateCharacter()
    {
        var created = Character.Create();
        created.NewRandomCharacter();
        created.characterType = CharacterType.Created;
        CreateCharacters.SetupDefaultAppearanceForCharacter(created);
        OpenFlow(OnCreateNewCharacterFinished).StartFromBeginning(true, created);
    }

    CustomiseCharacterFlow OpenFlow(Action<Character?> finished)
    {
        Menu.Owner.TurnPage();
        Menu.Hide(true);
        Top.menuHeader.Owner.SetActive(true);
        Top.menuHeader.Populate(null);
        Flow.Owner.SetActive(true);
        Flow.onFinished += finished;
        return Flow;
    }

    void CloseFlow(Action<Character?> finished)
    {
        Flow.onFinished -= finished;
        Menu.profile.Owner.SetActive(true);
        Show();
    }

    void OnCreateNewCharacterFinished(Character? character)
    {
        CloseFlow(OnCreateNewCharacterFinished);
        if (character is not null)
        {
            State.createdCharacters.Add(character);
            State.createdCharactersCount++;
            var entry = new CharacterInfo { character = character };
            charactersList.Add(entry);
            CharacterChosen(entry);
            SortCharactersList();
            SendCreatedCharactersAnalytics();
            Top.SaveGame();
        }
        ShowSlots();
    }

    static void SendCreatedCharactersAnalytics() => Analytics.Send("Character Created", ("amount", State.createdCharactersCount));

    public void LeftEditButtonClicked() => Edit(right: false);
    public void RightEditButtonClicked() => Edit(right: true);

    void Edit(bool right)
    {
        pickingRightCharacter = right;
        if ((right ? rightCharacter : leftCharacter)?.character is { } character) EditCreatedCharacter(character);
    }

    public void EditCreatedCharacter(Character character)
    {
        editCreatedCharacterIndex = State.createdCharacters.IndexOf(character);
        OpenFlow(OnEditCharacterFinished).StartInEditMode(Cloner.DeepCopy(character));
    }

    void OnEditCharacterFinished(Character? character)
    {
        CloseFlow(OnEditCharacterFinished);
        if (character is not null && editCreatedCharacterIndex >= 0)
        {
            // Keeps the object that list and save share.
            var stored = State.createdCharacters[editCreatedCharacterIndex];
            Cloner.DeepCopy(character, ref stored!);
            SortCharactersList();
            Top.SaveGame();
        }
        editCreatedCharacterIndex = -1;
        ShowSlots();
    }

    #endregion

    public void CalculateButtonClicked()
    {
        if (leftCharacter is not { character: { } left } || rightCharacter is not { character: { } right }) return;
        Menu.Hide(true);
        comparison ??= Menu.Owner.Place(Menu.Owner.Area, new MainMenuHeartscopeComparison());
        comparison.Populate(left, leftCharacter.displayName, right, rightCharacter.displayName);
        comparison.onContinue = () =>
        {
            Owner.SetActive(true);
            Menu.profile.Owner.SetActive(true);
            Top.menuHeader.Owner.SetActive(true);
            Show();
        };
        Owner.SetActive(false);
        comparison.StartAnimation();
    }
}
