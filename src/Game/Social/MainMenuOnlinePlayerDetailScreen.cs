namespace Zelva.Game;

/// <summary>
/// Another player, or the player as others see them: portrait, bio, level, places. The page can be turned over to their
/// awards. What it looks like stands in the other half.
/// </summary>
public sealed partial class MainMenuOnlinePlayerDetailScreen : MainMenuScreenBase
{
    LatestOnly questions = null!;
    OnlineFriend? currentOnlinePlayer;
    string currentName = "";

    /// <summary>The one thing to do here, if there is one.</summary>
    Button? currentButton;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static string Text(string key) => GameText.GetString(key);

    /// <summary>Forgets whoever was shown. The caller then names somebody.</summary>
    public override void Populate()
    {
        questions.Forget();
        currentOnlinePlayer = null;
        Loaded = true;
    }

    /// <summary>A screen that was opened over this one has closed: much may have changed.</summary>
    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        if (currentOnlinePlayer is not null) Populate(currentOnlinePlayer.id, currentName);
    }

    public override void OnBack() => questions.Forget();
    public override void OnHide() => questions.Forget();

    public void Populate(string playerId, string playerName)
    {
        currentName = playerName;
        ShowLoading();
        var isWanted = questions.Ask();
        if (playerId == GameState.Current!.online.id)
        {
            currentOnlinePlayer = Online.PlayersOnlinePlayer;
            GetOnlinePlayerStats(isWanted);
            return;
        }
        var friend = ToolBox.Find(Online.onlineFriendList, friend => friend.id == playerId);
        currentOnlinePlayer = friend?.character is null ? new() { id = playerId, name = playerName } : friend;
        if (currentOnlinePlayer.character is { personality: not null }) GetOnlinePlayerStats(isWanted);
        else Online.GetCharacterForOnlineFriend(currentOnlinePlayer, OnlineCharacterDataFlags.Character | OnlineCharacterDataFlags.Personality, _ => GetOnlinePlayerStats(isWanted));
    }

    void GetOnlinePlayerStats(Func<bool> isWanted)
    {
        if (isWanted()) Online.GetOnlinePlayerInfo(currentOnlinePlayer!.id, (_, info) =>
        {
            if (isWanted()) Setup(currentOnlinePlayer!.character, info);
        });
    }

    #region What one can do

    /// <summary>Nothing, unless both the person and how it stands with them are known.</summary>
    void SetupButtons(Character? character, OnlinePlayerInfo? playerInfo)
    {
        var wanted = character is null || playerInfo is null ? null
            : character.characterType == CharacterType.Player || playerInfo.friendRequestResult == FriendRequestResult.Accepted ? viewFriendButton
            : playerInfo.friendRequestResult == FriendRequestResult.NotSent && GameState.Current!.online.hasFullAccount ? friendRequestButton : null;
        friendRequestButton.Owner.SetActive(wanted == friendRequestButton);
        viewFriendButton.Owner.SetActive(wanted == viewFriendButton);
        viewFriendButton.Text = Text(character?.characterType == CharacterType.Player ? "#seeOwnDates" : "#seeTheirDates");
        currentButton = wanted;
    }

    /// <summary>It comes back when the request could not be sent.</summary>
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

    #region The other side of the page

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
