namespace Zelva.Game;

/// <summary>A friend's name, with a button to remove them.</summary>
public sealed class MainMenuFriendManageItem(MainMenuFriendRequests page) : Component
{
    Label nameText = null!;
    OnlineFriend friend = null!;

    public void Populate(OnlineFriend friend)
    {
        if (nameText is null)
        {
            Owner.Add(new Panel { Keyline = false });
            nameText = Owner.Write(new(22, 0, 300, 50), "", TextStyles.Display(20).Label());
            Owner.Place(new(344, 7, 36, 36), new RoundButton("bin", RemoveButtonClicked) { Tone = Tone.Rose }, "Remove");
        }
        this.friend = friend;
        nameText.Text = ToolBox.EscapeTags(friend.name);
    }

    void RemoveButtonClicked() => page.RemoveFriend(friend.id, friend.name);
}
