using System.Numerics;

namespace Zelva.Engine.Tests;

public class PointerTests
{
    [Fact]
    public void A_click_needs_press_and_release_on_the_same_button()
    {
        using var stage = EmptyStage.Stage();
        int clicks = 0;
        var button = stage.Put("button", new(100, 100, 100, 50)).Add(new Button(() => clicks++));
        stage.ClickAt(150, 120);
        Assert.Equal(1, clicks);

        stage.Pointer.Move(new(150, 120));
        stage.Pointer.Press();
        Assert.True(button.IsPressed);
        stage.Pointer.Move(new(10, 10));
        stage.Pointer.Release();
        Assert.Equal((1, false, false), (clicks, button.IsPressed, button.IsHovered));
    }

    [Fact]
    public void A_button_that_shrinks_under_the_finger_is_clicked_up_to_its_edge()
    {
        using var stage = EmptyStage.Stage();
        int clicks = 0, behind = 0;
        stage.Put("page", new(0, 0, 400, 400)).Add(new Button(() => behind++));
        var button = stage.Put("button", new(20, 100, 360, 50)).Add(new Button(() => clicks++));
        button.Changed += () => button.Owner.Scale = new(button.IsPressed ? .9f : 1);
        foreach (float x in new[] { 21, 200, 379 }) stage.ClickAt(x, 101);
        Assert.Equal((3, 0), (clicks, behind));

        stage.ClickAt(19, 101);
        Assert.Equal((3, 1), (clicks, behind));
    }

    [Fact]
    public void A_click_on_what_has_only_just_come_does_nothing()
    {
        using var stage = EmptyStage.Stage();
        int more = 0, paid = 0;
        stage.Put("more", new(0, 0, 50, 50)).Add(new Button(() => more++));
        var shop = stage.Put("shop", new(100, 0, 50, 50));
        var pay = stage.Put("pay", new(100, 0, 50, 50)).Add(new Button(() => paid++)).Owner;
        pay.SetActive(false);
        shop.Add(new Button(() => pay.SetActive(true)));

        for (int i = 0; i < 5; i++) stage.ClickAt(20, 20);
        Assert.Equal(5, more);

        for (int i = 0; i < 3; i++) stage.ClickAt(120, 20);
        Assert.Equal(0, paid);
        stage.Run(.3f);
        stage.ClickAt(120, 20);
        Assert.Equal(1, paid);

        // The button has changed, or uncovers the one behind it.
        pay.GuardClicks();
        stage.ClickAt(120, 20);
        stage.Run(.3f);
        stage.ClickAt(120, 20);
        pay.SetActive(false);
        stage.ClickAt(120, 20);
        Assert.Equal((2, false), (paid, pay.ActiveSelf));

        // Moving the pointer there shows that it was seen.
        stage.ClickAt(20, 20);
        stage.ClickAt(120, 20);
        stage.Pointer.Move(new(20, 20));
        stage.ClickAt(120, 20);
        Assert.Equal(3, paid);
    }

    [Fact]
    public void Hover_follows_what_moves_under_a_resting_pointer()
    {
        using var stage = EmptyStage.Stage();
        var button = stage.Put("button", new(0, 0, 50, 50)).Add<Button>();
        stage.Pointer.Move(new(200, 200));
        Assert.False(button.IsHovered);
        button.Owner.Position = new(200, 200);
        stage.Advance(.01f);
        Assert.True(button.IsHovered);
        button.Owner.SetActive(false);
        button.Owner.SetActive(true);
        Assert.True(button.IsHovered);
    }

    [Fact]
    public void Turned_and_scaled_things_are_touched_where_they_are_seen()
    {
        using var stage = EmptyStage.Stage();
        var it = stage.Put("it", new(100, 100, 100, 20));
        it.Add<Button>();
        it.Rotation = 90;
        stage.Pointer.Move(new(150, 150));
        Assert.Equal(it, stage.Pointer.Under);
        stage.Pointer.Move(new(110, 110));
        Assert.Null(stage.Pointer.Under);
        Assert.Equal(new Vector2(150, 110), it.StageCentre);
    }

    [Fact]
    public void A_drag_on_a_button_in_a_list_scrolls_the_list_and_clicks_nothing()
    {
        using var stage = EmptyStage.Stage();
        int clicks = 0;
        var made = new List<GameObject>();
        var list = stage.Put("list", new(0, 0, 200, 200)).Add(new ScrollList
        {
            RowHeight = 50,
            MakeRow = on => { var row = new GameObject("row", on); made.Add(row); row.Add(new Button(() => clicks++)); return row; },
            FillRow = (row, number) => row.Name = $"row {number}",
        });
        list.Count = 1000;
        stage.Drag(new(100, 180), new(100, 60));
        Assert.Equal(0, clicks);
        Assert.True(list.Offset.Y > 100);
        stage.Run(3);

        list.ScrollTo(999);
        stage.Advance(.01f);
        Assert.Equal(list.Room.Y, list.Offset.Y);
        Assert.Contains(made, row => row.Name == "row 999" && row.IsActive);
        Assert.InRange(made.Count, 4, 6);                               // only visible rows exist
        stage.ClickAt(100, 190);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_touch_stops_a_list_that_coasts_and_clicks_nothing_on_it()
    {
        using var stage = EmptyStage.Stage();
        int clicks = 0;
        var list = stage.Put("list", new(0, 0, 200, 200)).Add(new ScrollArea());
        list.Content.Size = new(200, 3000);
        list.Content.Place(new(0, 0, 200, 3000), new Button(() => clicks++));
        stage.Drag(new(100, 180), new(100, 40), seconds: .1f);
        stage.ClickAt(100, 40);
        float stopped = list.Offset.Y;
        stage.Run(.5f);
        Assert.Equal((stopped, 0), (list.Offset.Y, clicks));
        stage.ClickAt(100, 40);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void What_is_covered_or_masked_cannot_be_clicked()
    {
        using var stage = EmptyStage.Stage();
        var frame = stage.Put("frame", new(0, 0, 100, 100));
        frame.Clip = 0;
        stage.Put("under", new(50, 50, 200, 200), frame).Add<Button>();
        stage.Pointer.Move(new(150, 150));
        Assert.Null(stage.Pointer.Under);
        stage.Put("curtain", new(0, 0, 300, 300)).BlocksPointer = true;
        stage.Pointer.Move(new(75, 75));
        Assert.Equal("curtain", stage.Pointer.Under?.Name);
        Assert.Null(stage.Pointer.Hovered);
    }

    [Fact]
    public void A_press_ends_when_its_object_or_the_window_goes()
    {
        using var stage = EmptyStage.Stage();
        var knob = stage.Put("knob", new(0, 0, 100, 20)).Add<Knob>();
        foreach (Action goes in (Action[])[() => knob.Owner.SetActive(false), () => stage.HandleInput(new(InputKind.FocusLost), new(432, 768))])
        {
            knob.Owner.SetActive(true);
            stage.Pointer.Move(new(50, 10));
            stage.Pointer.Press();
            Assert.True(knob.IsPressed);
            goes();
            stage.Advance(.01f);
            Assert.False(knob.IsPressed);
            stage.Pointer.Release();
        }
    }

    sealed class Knob : PointerTarget
    {
        public bool IsPressed { get; private set; }
        protected override void OnPress() => IsPressed = true;
        protected override void OnRelease(bool inside) => IsPressed = false;
    }

    [Fact]
    public void A_held_key_presses_once_the_button_that_keys_have_led_to_and_none_that_was_clicked()
    {
        using var stage = EmptyStage.Stage();
        int clicks = 0;
        var button = stage.Put("button", new(0, 0, 100, 20)).Add(new Button(() => clicks++));
        Hold();
        Assert.Equal(0, clicks);
        stage.Pointer.Select(button);
        Hold();
        Assert.Equal(1, clicks);
        stage.Click(button.Owner);
        Hold();
        Assert.Equal(2, clicks);

        void Hold()
        {
            foreach (bool repeat in (bool[])[false, true, true]) stage.HandleInput(new(InputKind.KeyDown, Key: Key.Enter, Repeat: repeat), new(432, 768));
        }
    }

    [Fact]
    public void Fingers_that_go_sideways_on_a_touchpad_move_a_row_and_no_column()
    {
        using var stage = EmptyStage.Stage();
        var column = stage.Put("column", new(0, 0, 100, 100)).Add(new ScrollArea());
        var row = column.Content.Place(new(0, 0, 100, 40), new ScrollArea { Horizontal = true, Vertical = false });
        column.Content.Size = row.Content.Size = new(400, 400);
        foreach (float height in (float[])[20, 80])
        {
            stage.Pointer.Move(new(50, height));
            stage.HandleInput(new(InputKind.Wheel, Wheel: new(1, .2f)), new(432, 768));
            stage.Run(1);
        }
        Assert.Equal((60, 0), (row.Offset.X, column.Offset.Y));
    }
}
