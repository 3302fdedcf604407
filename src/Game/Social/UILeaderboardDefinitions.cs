namespace Zelva.Game;

/// <summary>Colours that highlight the player and friends on any leaderboard.</summary>
public static class UILeaderboardDefinitions
{
    public static readonly SKColor friendHighscoreInnerColor = new(0xffcfe9e2);
    public static readonly SKColor playerHighscoreColor = Palette.GoldDeep, playerHighscoreInnerColor = Palette.Gold;

    /// <summary>The player, a friend, or another.</summary>
    public static RowKind KindOf(string id) =>
        ToolBox.StringCompare(id, GameState.Current!.online.id) ? RowKind.Player
        : ToolBox.Find(Top.Instance.onlineManager.onlineFriendList, friend => friend.id == id) is not null ? RowKind.Friend
        : RowKind.Regular;
}

public enum RowKind { Regular, Friend, Player }
