/*
 * Builds the row at the first Populate and refills it for later friends. A press hands the row and
 * its friend to the page, which sets IsWaiting once the player has confirmed.
 */
namespace Zelva.Game;

/// <summary>A friend's name, with a button to remove them.</summary>
public sealed class MainMenuFriendManageItem(MainMenuFriendRequests page) : Component
{
    Label nameText = null!;
    GameObject removeButton = null!, loading = null!;
    OnlineFriend friend = null!;

    /// <summary>Whether the friend's removal is on its way.</summary>
    public bool IsWaiting
    {
        // Swaps the button for the indicator, so that a removal under way can't be started again
        // from this row.
        set
        {
            removeButton.SetActive(!value);
            loading.SetActive(value);
        }
    }

    public void Populate(OnlineFriend friend)
    {
        if (nameText is null)
        {
            Owner.Add(new Panel { Keyline = false });
            nameText = Owner.Write(new(22, 0, 300, 50), "", TextStyles.Display(20).Label());
            removeButton = Owner.Place(new(344, 7, 36, 36), new RoundButton("bin", RemoveButtonClicked) { Tone = Tone.Rose }, "Remove").Owner;
            loading = Owner.Place(new(342, 5, 40, 40), new LoadingIndicator()).Owner;
        }
        // A reused row may still show the indicator of an earlier removal.
        IsWaiting = false;
        this.friend = friend;
        nameText.Text = ToolBox.EscapeTags(friend.name);
    }

    void RemoveButtonClicked() => page.RemoveFriend(this, friend);
}
