using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// The player gives an extra point to one of the entries that got a yay. They hang as photographs on a line; a click enlarges one,
/// to look at it and choose it. This step can't be skipped.
/// </summary>
public sealed class YayOrNayCandidatePicker : Component
{
    const int cards = 5;
    const float lineSag = 17;

    static readonly Rect large = Rect.Around(new(216, 336), 300, 300 * UIYayOrNayCandidateItem.Height);

    /// <summary>Photographs on each line, by their total number.</summary>
    static readonly int[][] lines = [[], [1], [2], [2, 1], [2, 2], [3, 2]];

    readonly List<UIYayOrNayCandidateItem> itemArray = [];
    BetterList<OnlineYayOrNayCharacterInfo> characterInfoList = [];
    GameObject sheet = null!, popupRT = null!, popupButtons = null!, mirror = null!;
    HostFigure host = null!;
    GameObject? speech;
    UIYayOrNayCandidateItem? popup;
    RoundButton scrollLeftButton = null!, scrollRightButton = null!;
    TicketButton confirmButton = null!;
    int selectedIndex;

    public Action? onComplete;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/salon");
        sheet = Owner.Group(Owner.Area, "Photographs");
        mirror = sheet.Group(new(0, 62, 132, 140), "Host");
        mirror.Place(new(8, 14, 116, 116), new Mirror());
        var glass = new GameObject("Glass", mirror) { Bounds = new(8, -26, 116, 156), Clip = 58 };
        host = glass.Place(new(-48, 16, 214, 0), new HostFigure { Expression = HostExpression.Knowing });
        Owner.Place(new(0, 0, Owner.Size.X, UIMenuHeader.Height), new Pelmet());

        popupRT = Owner.Group(Owner.Area, "Popup");
        popupRT.Place(popupRT.Area, new Dimmer());
        popupButtons = popupRT.Group(popupRT.Area, "Buttons");
        scrollLeftButton = popupButtons.Place(new(6, 312, 50, 50), new RoundButton("back", ScrollLeft) { Tone = Tone.Paper }, "Previous");
        scrollRightButton = popupButtons.Place(new(376, 312, 50, 50), new RoundButton("next", ScrollRight) { Tone = Tone.Paper }, "Next");
        var cancel = new TicketButton(GameText.GetString("#cancel"), CancelBonusPointButtonClicked)
        {
            Tone = Tone.Paper, TextSize = 20, Sound = ButtonSounds.Back,
        };
        popupButtons.Place(new(24, 598, 132, 58), cancel);
        confirmButton = new(GameText.GetString("#yonThisOne"), ConfirmBonusPointButtonClicked) { Icon = "ribbon", TextSize = 25, Sound = null };
        popupButtons.Place(new(168, 590, 240, 72), confirmButton);
        popupRT.SetActive(false);
    }

    #region The photographs

    public void Populate(BetterList<OnlineYayOrNayCharacterInfo> yayCharacterInfoList)
    {
        characterInfoList = yayCharacterInfoList;
        sheet.Touchable = false;
        var rows = lines[Math.Min(characterInfoList.Count, cards)];
        float top = 212, height = (748 - top) / rows.Length;
        foreach (int count in rows)
        {
            float width = Math.Min(count switch { 1 => 230, 2 => 194, _ => 124 }, (height - 34) / UIYayOrNayCandidateItem.Height);
            float line = rows.Length == 1 ? top + 80 : top;
            sheet.Set(pen => DrawLine(pen, line), "Line");
            for (int i = 0; i < count; i++) Hang(count, i, line, width);
            top += height;
        }
    }

    /// <summary>Hangs on two nails, which only wide windows show.</summary>
    static void DrawLine(Pen pen, float y)
    {
        const float left = -10, right = 442;
        pen.Line($"M{left} {y}Q216 {y + 2 * lineSag} {right} {y}", Palette.Ink, 4);
        pen.Disc(left, y, 5, Palette.Gold, 2);
        pen.Disc(right, y, 5, Palette.Gold, 2);
    }

    void Hang(int count, int i, float line, float width)
    {
        float x = Owner.Size.X * (i + .5f) / count;
        if (count == 2) x += i == 0 ? 4 : -4;
        float sag = lineSag * (1 - MathF.Pow((x - 216) / 226, 2));
        // Pivot for swinging the card.
        var peg = new GameObject("Peg", sheet) { Position = new(x, line + sag) };
        var place = new Rect(-width / 2, 6, width, width * UIYayOrNayCandidateItem.Height);
        var card = peg.Place(place, new UIYayOrNayCandidateItem(SelectItem), $"Photograph {itemArray.Count + 1}");
        peg.Paint(new(-7, -8, 14, 34), static (pen, size) =>
        {
            pen.Box(0, 0, size.Width, size.Height, 4, Palette.Gold);
            pen.Line($"M{size.Width / 2} 4V{size.Height - 4}", Palette.GoldDeep, 2);
        });
        card.Populate(characterInfoList[itemArray.Count], itemArray.Count + 1);
        itemArray.Add(card);
        float lean = i % 2 == 0 ? -2 : 1.6f;
        peg.Rotation = lean - 1;
        peg.TurnTo(lean + 1, 1.7f + .2f * itemArray.Count, Ease.InOutSine).Swing();
    }

    public Tween SlideIn(float seconds)
    {
        sheet.Position = Owner.Area.Centre + new Vector2(Stage.Visible.Width, 0);
        return sheet.MoveTo(Owner.Area.Centre, seconds, Ease.OutCubic);
    }

    /// <summary>Fades out, as the results follow.</summary>
    public Tween SlideOut(float seconds)
    {
        sheet.MoveBy(new(-Stage.Visible.Width, 0), seconds, Ease.InCubic);
        return Owner.FadeTo(0, seconds, Ease.InCubic);
    }

    public void OnAnimatedIn()
    {
        const string key = "#zelvaYONBonusPoint01";
        speech = sheet.Say(140, 76, 280, GameText.GetVariantString(key), new Vector2(118, 132)).PivotAt(0, .5f);
        speech.Scale = Vector2.Zero;
        speech.PopUp(.4f);
        host.Hop();
        Top.Instance.vocalTools.PlayZelvaVoice(key);
        sheet.Touchable = true;
    }

    #endregion

    #region Enlarged photograph

    public void SelectItem(OnlineYayOrNayCharacterInfo info)
    {
        selectedIndex = characterInfoList.IndexOf(info);
        popupRT.SetActive(true);
        popupButtons.SetActive(false);
        UpdatePopupForSelectedInfo();
        var it = popup!.Owner;
        it.Scale = new(.4f);
        it.ScaleTo(1, .35f, Ease.OutBack).Then(() =>
        {
            popupButtons.SetActive(true);
            TweenHelper.PulseObject(confirmButton.Owner, 1.04f);
        });
    }

    void UpdatePopupForSelectedInfo()
    {
        if (popup is null)
        {
            popup = popupRT.Place(large, new UIYayOrNayCandidateItem(), "Large photograph");
            popup.Owner.Touchable = false;
            popupButtons.ToFront();
        }
        popup.Populate(characterInfoList[selectedIndex], selectedIndex + 1);
        popup.ShowExpression();
        scrollLeftButton.Owner.SetActive(selectedIndex > 0);
        scrollRightButton.Owner.SetActive(selectedIndex < characterInfoList.Count - 1);
    }

    public void ScrollLeft() => Scroll(-1);
    public void ScrollRight() => Scroll(1);

    void Scroll(int change)
    {
        selectedIndex = Math.Clamp(selectedIndex + change, 0, characterInfoList.Count - 1);
        UpdatePopupForSelectedInfo();
    }

    public void CancelBonusPointButtonClicked() => popupRT.SetActive(false);

    public void ConfirmBonusPointButtonClicked()
    {
        popupRT.SetActive(false);
        sheet.Touchable = false;
        characterInfoList[selectedIndex].pointsToAward = 2;
        Run(ShowMark());
    }

    /// <summary>Drops the rosette on the photograph. An entry without one gets the point all the same.</summary>
    IEnumerator<Wait?> ShowMark()
    {
        yield return Wait.GameSeconds(.1f);
        Stage.Audio.Play("choose_yay");
        if (itemArray.ElementAtOrDefault(selectedIndex)?.selectedImage is { } mark)
        {
            mark.SetActive(true);
            mark.Scale = new(2.4f);
            mark.ScaleTo(1, .5f, static t => Ease.Overshoot(t, 2));
        }
        host.Expression = HostExpression.Delighted;
        yield return Wait.GameSeconds(1.25f);
        onComplete?.Invoke();
    }

    #endregion
}
