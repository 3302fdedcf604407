namespace Zelva.Game;

/// <summary>A menu screen about one friend.</summary>
public interface IShowsFriend
{
    void Populate(OnlineFriend friend, bool setFriendsTabActiveWhenClosed);
}

/// <summary>A menu screen about any online player.</summary>
public interface IShowsOnlinePlayer
{
    void Populate(string id, string name);
}
