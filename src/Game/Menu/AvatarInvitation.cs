using System.Numerics;

namespace Zelva.Game;

/// <summary>Scene that invites the player to make an avatar: a portrait with an unknown face on an easel. Coins fall onto its frame.</summary>
public sealed class AvatarInvitation : Component
{
    const int coinsInRow = 13, rows = 2;

    GameObject counter = null!, coins = null!, drape = null!;
    Label total = null!;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/results");
        Owner.Place(new(56, 30, 320, 640), new Picture("Backdrops/beam"));
        Owner.Paint(static (pen, _) =>
        {
            var (left, right) = (Wings.Foreground.X, Wings.Foreground.Right);
            pen.Strip(600, 300, new(0xffc8693f), 3);
            pen.Line($"M{left} 640H{right}M{left} 692H{right}M90 600V640M300 640V692M180 692V768", new(0xffa04e2f), 2.5f);
            pen.Canvas.DrawOval(216, 622, 170, 20, Pen.Fill(new(0x55ffd76a)));
            pen.Line("M150 470L96 630M282 470L336 630", Palette.Ink, 17);             // easel
            pen.Line("M150 470L96 630M282 470L336 630", new(0xffc8693f), 11);
        });
        var picture = Owner.Group(new(96, 138, 240, 330), "Picture");
        picture.Clip = 0;
        picture.Paint(static (pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(Palette.Blush));
            pen.Rays(120, 162, 400, 18, Palette.Paper);
        });
        var nobody = picture.Place(new(-20, 18, 280, 373), new UICharacterVisuals());
        if (GameState.Current!.player.avatar is { } avatar) nobody.GenerateCharacter(avatar);
        nobody.Silhouette = new(0xffc77f9b);
        picture.Write(new(30, 66, 180, 130), "?", (TextStyles.Display(110) with { Color = SKColors.White }).WithOutline(12, Palette.RoseDeep).Centred());
        Owner.Place(new(60, 102, 312, 386), new Picture("Dressing/frame") { KeepShape = false });
        coins = Owner.Group(Owner.Area, "Coins");
        drape = new("Drape", Owner) { Pivot = new(.5f, 0), Bounds = new(38, 92, 362, 268) };
        drape.Add(new Picture("Dressing/drape"));
        Owner.Place(Owner.Area.SplitTop(UIMenuHeader.Height).Top, new Pelmet());

        counter = Owner.Place(new(106, 76, 220, 74), new Marquee { Radius = 26, IsPrize = true }, "Counter").Owner;
        counter.Show("coin", 40, 37, 44);
        total = counter.Write(new(60, 16, 136, 42), "", TextStyles.Display(34).Centred().Label());
        counter.SetActive(false);
    }

    /// <summary>Lifts the cloth off the portrait.</summary>
    protected override void OnEnabled()
    {
        drape.Scale = new(1, 1.5f);
        drape.ScaleTo(Vector2.One, .7f, Ease.OutBack).After(.3f);
    }

    public void ShowCoins(int now)
    {
        total.Text = ToolBox.GetNumberInGroups(now);
        counter.SetActive(true);
        var home = counter.Position;
        counter.Position = home - new Vector2(0, 160);
        counter.MoveTo(home, .35f, Ease.OutBack);
    }

    public void CountCoins(int from, int to, float seconds)
    {
        counter.Count("coins", from, to, seconds, now => total.Text = ToolBox.GetNumberInGroups((int)now));
        TweenHelper.Swell(counter, 1.1f, .15f);
        var flair = GameContext.Current.Flair;
        for (int i = 0; i < coinsInRow * rows; i++)
        {
            var place = new Vector2(112 + i % coinsInRow * 17.5f, 446 - i / coinsInRow * 15 - flair.Range(0f, 6));
            var coin = coins.Show("coin", place.X + flair.Range(-30f, 30), -40, 30);
            float after = flair.Range(0f, .5f);
            coin.Owner.MoveTo(place, .5f, Ease.OutBounce).After(after);
            coin.Owner.TurnTo(flair.Range(-220f, 220), .5f).After(after);
        }
    }
}
