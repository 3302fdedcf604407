namespace Zelva.Game;

/// <summary>How rows of the player and of friends stand out on any list. The player's is a ticket with a lip.</summary>
public static class UILeaderboardDefinitions
{
    public static readonly SKColor friendHighscoreInnerColor = new(0xffcfe9e2), playerHighscoreColor = Palette.GoldDeep, playerHighscoreInnerColor = Palette.Gold;

    /// <summary>The player, a friend, or anybody.</summary>
    public static RowKind KindOf(string id, BetterList<OnlineFriend>? friends) =>
        ToolBox.StringCompare(id, GameState.Current!.online.id) ? RowKind.Player
        : friends is not null && ToolBox.Find(friends, friend => friend.id == id) is not null ? RowKind.Friend : RowKind.Regular;
}

public enum RowKind { Regular, Friend, Player }
