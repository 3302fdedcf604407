/*
 * Shows one friend request in one of three states: buttons, loading indicator or stamped result.
 * Populate builds the card when first called and refills it afterwards. A press goes through
 * Answer to the page, which asks the backend and brings the outcome back to ShowResult.
 */
namespace Zelva.Game;

/// <summary>Friend request with yes and no; then the answer, stamped over both.</summary>
public sealed class MainMenuFriendRequestItem(MainMenuFriendRequests page) : Component
{
    static readonly string[] faces = ["pleased", "knowing", "delighted"];

    Label nameText = null!, messageText = null!, result = null!;
    GameObject buttons = null!, loading = null!, stamp = null!;
    OnlineFriendRequest onlineRequest = null!;

    public void Populate(OnlineFriendRequest request, int number)
    {
        // The face is chosen when the card is built and stays with it when the card is reused.
        // Number 4 gives 4 % 3 = 1, so "knowing"; the number must not be negative.
        if (buttons is null) Build(faces[number % faces.Length]);
        onlineRequest = request;
        (nameText.Text, messageText.Text) = (ToolBox.EscapeTags(request.name), ToolBox.EscapeTags(request.message));
        buttons!.SetActive(true);
        loading.SetActive(false);
        stamp.SetActive(false);
    }

    void Build(string face)
    {
        Owner.Add(new Postcard(face));
        Owner.Paint(new(270, 122, 108, 36), static (pen, size) =>
        {
            // Draws address lines at 0, 18 and 36; the last one lies on the lower edge of the
            // area.
            for (float y = 0; y <= size.Height; y += 18) pen.Line($"M0 {y}H{size.Width}", Palette.PaperDeep, 2);
        }, "Address");
        nameText = Owner.Write(new(18, 14, 226, 30), "", (TextStyles.Display(22) with { Color = Palette.RoseDeep }).Label(.5f));
        messageText = Owner.Write(new(18, 46, 226, 66), "", TextStyles.Body with { MaxLines = 4, Fit = .7f });
        messageText.Upright = 0;
        buttons = Owner.Group(Owner.Area, "Buttons");
        buttons.Place(new(16, 116, 114, 50), new TicketButton(GameText.GetString("#yes"), Accept) { Tone = Tone.Rose, Icon = "heart", TextSize = 19 });
        buttons.Place(new(138, 116, 104, 50), new TicketButton(GameText.GetString("#no"), Reject) { Tone = Tone.Teal, TextSize = 19 });
        loading = Owner.Place(Rect.Around(new(130, 140), 46, 46), new LoadingIndicator()).Owner;
        stamp = Owner.Group(new(18, 54, 222, 118), "Result");
        stamp.Place(stamp.Area, new Picture("Parts/stamp_yes"), "Yes");
        stamp.Place(stamp.Area, new Picture("Parts/stamp_no"), "No");
        result = stamp.Write(new(34, 32, 154, 54), "", (TextStyles.Display(19) with { Fit = .5f }).Centred());
        result.Owner.Rotation = -4;
    }

    public void Accept() => Answer(true);
    public void Reject() => Answer(false);

    void Answer(bool accept)
    {
        // Hidden before the backend is asked, so that a second press can't answer the same request
        // again.
        buttons.SetActive(false);
        loading.SetActive(true);
        page.AcceptOrRejectFriendRequest(this, onlineRequest, accept);
    }

    /// <summary>The card may show another request by now.</summary>
    public void ShowResult(OnlineFriendRequest request, FriendRequestResult answer)
    {
        // A reload of the list can hand this card to another request before the answer is back.
        // The buttons and indicator then belong to that request and must stay as they are.
        if (request != onlineRequest) return;
        loading.SetActive(false);
        bool isGood = answer == FriendRequestResult.Accepted;
        // The stamp covers most of the message's place, so the message gives way.
        messageText.Text = "";
        result.Text = GameText.GetString(answer switch
        {
            FriendRequestResult.Accepted => "#friendRequestAccepted",
            FriendRequestResult.Declined => "#friendRequestRejected",
            FriendRequestResult.PlayerDeleted => "#friendRequestDeletedPlayer",
            _ => "#friendRequestUnknownError",
        });
        result.Color = isGood ? new(0xff3c7a44) : Palette.BadInk;
        stamp.Find("Yes")!.SetActive(isGood);
        stamp.Find("No")!.SetActive(!isGood);
        stamp.SetActive(true);
        stamp.Scale = new(1.6f, 1.6f);
        // The stamp shrinks onto the card in .18 seconds; the sound is delayed by .16 to come with
        // the landing.
        stamp.ScaleTo(1, .18f, Ease.InCubic);
        Stage.Audio.Play("ticket_stamp", delay: .16);
        page.Duck();
    }
}
