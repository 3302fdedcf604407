namespace Zelva.Game;

/// <summary>
/// Profile of another player, or the player's own: portrait, bio, level and ranks. The card turns over to show their awards.
/// </summary>
public sealed partial class MainMenuOnlinePlayerDetailScreen : MainMenuScreenBase
{
    LatestOnly questions = null!;
    OnlineFriend? currentOnlinePlayer;
    string currentName = "";

    /// <summary>The page's button, if it has one.</summary>
    Button? currentButton;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static string Text(string key) => GameText.GetString(key);

    /// <summary>Clears the page. The caller then names a player.</summary>
    public override void Populate()
    {
        questions.CancelAll();
        currentOnlinePlayer = null;
        Loaded = true;
    }

    /// <summary>Reloads, as the screen that was open may have changed much.</summary>
    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        if (currentOnlinePlayer is not null) Populate(currentOnlinePlayer.id, currentName);
    }

    public override void OnBack() => questions.CancelAll();
    public override void OnHide() => questions.CancelAll();

    public void Populate(string playerId, string playerName)
    {
        currentName = playerName;
        ShowLoading();
        var isWanted = questions.Ask();
        bool isPlayer = playerId == GameState.Current!.online.id;
        var player = isPlayer ? Online.PlayersOnlinePlayer : ToolBox.Find(Online.onlineFriendList, friend => friend.id == playerId);
        if (player?.character is null && !isPlayer) player = new() { id = playerId, name = playerName };
        currentOnlinePlayer = player;

        // Both at once: on a slow line the player waits for one answer, not for two.
        int awaited = 2;
        OnlinePlayerInfo? stats = null;
        Online.GetOnlinePlayerInfo(playerId, (_, info) =>
        {
            stats = info;
            Receive();
        });
        const OnlineCharacterDataFlags all = OnlineCharacterDataFlags.Character | OnlineCharacterDataFlags.Personality;
        if (isPlayer || player!.character is { personality: not null }) Receive();
        else Online.GetCharacterForOnlineFriend(player, all, _ => Receive());

        void Receive()
        {
            if (--awaited == 0 && isWanted()) Setup(player!.character, stats);
        }
    }

    #region Buttons

    /// <summary>Shows a button once both the character and the friendship are known.</summary>
    void SetupButtons(Character? character, OnlinePlayerInfo? playerInfo)
    {
        var friendship = playerInfo?.friendRequestResult;
        var wanted = character is null || playerInfo is null ? null
            : character.characterType == CharacterType.Player || friendship == FriendRequestResult.Accepted ? viewFriendButton
            : friendship == FriendRequestResult.NotSent && GameState.Current!.online.hasFullAccount ? friendRequestButton
            : null;
        friendRequestButton.Owner.SetActive(wanted == friendRequestButton);
        viewFriendButton.Owner.SetActive(wanted == viewFriendButton);
        viewFriendButton.Text = Text(character?.characterType == CharacterType.Player ? "#seeOwnDates" : "#seeTheirDates");
        currentButton = wanted;
    }

    /// <summary>Hides the button, unless the request fails.</summary>
    public void SendFriendRequest()
    {
        FoldAway(friendRequestButton);
        currentButton = null;
        var isWanted = questions.Ask();
        Online.SendFriendRequest(currentOnlinePlayer!.id, Text("#friendRequestMessage01"), result =>
        {
            if (result == OnlineFriendRequestResult.Success || !isWanted()) return;
            currentButton = friendRequestButton;
            if (!awardScreen.IsOpen) Unfold(friendRequestButton);
        });
    }

    public void ViewFriendDetails()
    {
        if (currentOnlinePlayer is null) Log.Error("Trying to view a friend in detail when it hasn't been assigned");
        else Menu.ViewFriendInDetail(currentOnlinePlayer);
    }

    #endregion

    #region Awards

    public void ViewOnlineAwards() => TurnOver(() =>
    {
        ShowMainScreenItems(false);
        awardScreen.Populate(currentOnlinePlayer!);
    });

    public void ReturnToBio() => TurnOver(() =>
    {
        awardScreen.HideAll();
        ShowMainScreenItems(true);
    });

    #endregion
}
