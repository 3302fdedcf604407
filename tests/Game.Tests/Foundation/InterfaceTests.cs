using System.Numerics;

namespace Zelva.Game.Tests;

public sealed class InterfaceTests : StagedTests
{
    GameObject Put(Rect bounds, GameObject? on = null) => new("it", on ?? stage.Persistent) { Bounds = bounds };

    [Fact]
    public void Loading_lamps_do_not_flash_when_an_answer_takes_300_ms()
    {
        stage.Root.Place(new(0, 0, 100, 100), new LoadingIndicator());
        int Light()
        {
            using var image = stage.Photograph();
            using var picture = SKBitmap.FromImage(image);
            return picture.Pixels.Max(pixel => pixel.Red);
        }
        stage.Run(.3f);
        Assert.InRange(Light(), 0, 60);
        stage.Run(.3f);
        Assert.InRange(Light(), 200, 255);
    }

    [Fact]
    public void A_style_falls_back_to_nearer_states_and_to_its_parent()
    {
        var parent = Put(default).Add(new UIButtonStateStyle
        {
            spriteStates =
            [
                new(UIButtonBaseState.Normal, UIButtonInputState.None, "parent"),
                new(UIButtonBaseState.Disabled, UIButtonInputState.None, "grey"),
            ],
            scaleStates =
            [
                new(UIButtonBaseState.Normal, UIButtonInputState.Pressed, new(.9f)),
                new(UIButtonBaseState.Normal, UIButtonInputState.None, Vector2.One),
            ],
        });
        var style = Put(default).Add(new UIButtonStateStyle
        {
            parentStyle = parent,
            // A null sprite asks the parent, and hides the later entries.
            spriteStates =
            [
                new(UIButtonBaseState.Normal, UIButtonInputState.None, null),
                new(UIButtonBaseState.Normal, UIButtonInputState.None, "own"),
                new(UIButtonBaseState.Highlighted, UIButtonInputState.None, "dpad") { platformCondition = UIButtonPlatformCondition.DpadOnly },
            ],
        });
        Assert.Equal("parent", style.FindBestSpriteState(UIButtonBaseState.Highlighted, UIButtonInputState.Hovered)?.sprite);
        Assert.Equal("grey", style.FindBestSpriteState(UIButtonBaseState.Disabled, UIButtonInputState.Pressed)?.sprite);
        Assert.Equal(.9f, style.FindBestScaleState(UIButtonBaseState.Highlighted, UIButtonInputState.Pressed)?.scale.X);
        Assert.Null(style.FindBestColorState(UIButtonBaseState.Normal, UIButtonInputState.None));
        Assert.Equal("Normal/Pressed/TouchAndPointer", parent.scaleStates[0].name);
    }

    [Theory]
    [InlineData(UIButtonHighlightBehaviour.OnClick, true, false)]
    [InlineData(UIButtonHighlightBehaviour.Explicit, false, true)]
    public void A_button_is_highlighted_as_its_style_says(UIButtonHighlightBehaviour behaviour, bool byClick, bool afterCall)
    {
        Put(default).Add<Button>();
        var ticket = Put(new(0, 0, 100, 50)).Add(new TicketButton("Tab"));
        ticket.Owner.Add(new UIButtonStateStyle { highlightBehaviour = behaviour });
        var controller = ticket.Owner.Add<UIButtonStateController>();
        stage.Click("Tab");
        Assert.Equal((byClick, UIButtonInputState.Hovered), (ticket.IsSelected, controller.inputState));
        stage.ClickAt(300, 300);
        Assert.Equal((false, UIButtonInputState.None), (ticket.IsSelected, controller.inputState));
        controller.Highlight();
        Assert.Equal(afterCall, ticket.IsSelected);

        stage.Click("Tab");
        ticket.Interactable = false;
        stage.ClickAt(300, 300);
        Assert.Equal(UIButtonBaseState.Disabled, controller.state);
    }

    [Fact]
    public void A_button_gives_way_to_a_press_and_to_nothing_else()
    {
        var button = Put(new(0, 0, 100, 50)).Add(new TicketButton("Play")).Owner;
        stage.Pointer.Move(button.StageCentre);
        stage.Pointer.Press();
        stage.Pointer.Release();            // press and release in one frame
        stage.Run(.5f);
        Assert.Equal(Vector2.One, button.Scale);

        TweenHelper.PulseObject(button, 1.5f);
        stage.Pointer.Move(new(300, 300));
        stage.Pointer.Move(button.StageCentre);
        stage.Run(.3f);
        Assert.InRange(button.Scale.X, 1.3f, 1.5f);
    }

    [Fact]
    public void Things_find_their_place_and_size()
    {
        var popup = Put(new(-30, 0, 100, 50)).Add(new UIKeepOnscreen { padding = 10 });
        popup.AdjustPosition();
        popup.AdjustPosition();
        Assert.Equal(10, popup.Owner.Bounds.X);

        var group = Put(default);
        int[] orders = [3, 5, 9];
        foreach (int order in orders) new GameObject("picture", group) { Depth = order }.Add<Picture>();
        group.Add(new OrderInLayerAdjust { orderInLayerAdjustment = 10 });
        stage.Run(.1f);
        Assert.Equal([10, 12, 16], group.Children.Select(child => child.Depth));

        var label = Put(new(0, 0, 10, 20)).Add(new Label("Hi", TextStyles.Body));
        label.Owner.Add(new UITextMaxWidth { maxWidth = 90 });
        stage.Run(.1f);
        Assert.InRange(label.Owner.Size.X, 5, 30);
        label.Text = "Hi there, this will not fit on a single line";
        stage.Run(.1f);
        Assert.InRange(label.Owner.Size.X, 60, 90);
        Assert.True(label.Layout.LineCount > 1);

        Assert.Equal(new Rect(.125f, 0, .75f, 1), SetCameraToPortrait.AdjustViewportForPortrait(new(800, 800)));
        Assert.Equal(new Rect(0, 0, 1, 1), SetCameraToPortrait.AdjustViewportForPortrait(new(432, 768)));
    }
}
