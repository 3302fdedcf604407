using System.Numerics;

namespace Zelva.Game;

// Layout: a film countdown, and the offered rewards on tickets at its lower edge.
partial class AdOfferRewardScreen
{
    static readonly Rect filmPlace = new(26, 86, 380, 286);
    static readonly Vector2 middle = new(190, 128);
    const float ticketWidth = 88, ticketApart = 96;

    readonly record struct Row(GameObject Owner, Label Text);

    GameObject film = null!, hand = null!, claimButton = null!, closeButton = null!;
    Row coinsReward, pearlsReward, xpReward, spinTokensReward, clientRefill;
    Label timerText = null!;
    HostFigure host = null!;
    ZelvaMessage zelvaText = null!;

    protected override void OnAwake()
    {
        Owner.BlocksPointer = true;
        Owner.Paint(Wings.Scenery, DrawCurtain, "Curtain");
        film = Owner.Paint(filmPlace, DrawLeader, "Film");
        var inside = new GameObject("Inside", film) { Bounds = film.Area.Inset(2), Clip = 7 };
        hand = new("Hand", inside) { Bounds = Rect.Around(middle - new Vector2(2), 700, 700) };
        hand.Add(new Sweep());
        timerText = film.Write(Rect.Around(middle - new Vector2(4, 4), 220, 190), "", TextStyles.Display(118).Centred().Label());

        host = Owner.Place(new(-12, 428, 290, 0), new HostFigure { Expression = HostExpression.Knowing });
        Owner.Paint(new(Wings.Scenery.X, 712, Wings.Scenery.Width, Wings.Scenery.Bottom - 712), (pen, size) =>
        {
            pen.Box(-8, 10, size.Width + 16, size.Height, 0, Palette.VelvetDeep);
            pen.Box(-8, 0, size.Width + 16, 12, 0, Palette.Gold);
        }, "Balustrade");
        zelvaText = ZelvaMessage.Create(Owner, new(316, 492), hasFace: false, width: 212);
        zelvaText.Mouth = new Vector2(186, 560) - zelvaText.Owner.Position;

        coinsReward = AddTicket("coins_few");
        pearlsReward = AddTicket("pearls_few");
        xpReward = AddTicket("xp");
        spinTokensReward = AddTicket("spin_token");
        clientRefill = AddTicket("friends", 208);
        clientRefill.Text.Text = GameText.GetString("#adRefill");
        var watch = new TicketButton(GameText.GetString("#watch"), ClaimRewardButtonClicked) { Icon = "video", TextSize = 31 };
        claimButton = Owner.Place(new(196, 600, 222, 84), watch).Owner;
        var close = new RoundButton("cancel", CloseButtonClicked) { Sound = ButtonSounds.Back };
        closeButton = Owner.Place(new(376, 70, 44, 44), close, "Close offer").Owner;
        Owner.Place(new(0, 0, Engine.Stage.Width, UIMenuHeader.Height), new Pelmet());
    }

    Row AddTicket(string icon, float width = ticketWidth)
    {
        var ticket = Owner.Paint(new(0, 322, width, 92), (pen, size) =>
        {
            pen.Shape(Pen.TicketWithLip(0, 0, size.Width, size.Height - 5, 13, 8, 5), Palette.GoldDeep);
            pen.Shape(Pen.Ticket(0, 0, size.Width, size.Height - 5, 13, 8), Palette.Paper);
        }, icon);
        ticket.Show(icon, width / 2, 34, 50);
        return new(ticket, ticket.Write(new(6, 57, width - 12, 28), "", TextStyles.Display(21).Centred().Label()));
    }

    void ShowRewards(AdRewardInfo offer)
    {
        film.Rotation = 0;
        film.Bounds = filmPlace;
        UpdateRewardUI(coinsReward, offer.coins);
        UpdateRewardUI(pearlsReward, offer.pearls);
        UpdateRewardUI(xpReward, offer.xp);
        UpdateRewardUI(spinTokensReward, offer.spinTokens);
        clientRefill.Owner.SetActive(offer.name == AdManager.refillQueue);

        Row[] rows = [coinsReward, pearlsReward, xpReward, spinTokensReward, clientRefill];
        GameObject[] shown = [.. rows.Select(row => row.Owner).Where(ticket => ticket.ActiveSelf)];
        for (int i = 0; i < shown.Length; i++)
        {
            shown[i].Position = new(Engine.Stage.Width / 2 + (i - (shown.Length - 1) / 2f) * ticketApart, 368);
            shown[i].Rotation = i % 2 == 0 ? -3 : 2.5f;
            shown[i].Alpha = 1;
        }
        zelvaText.Owner.SetActive(false);
    }

    static void UpdateRewardUI(Row row, int amount)
    {
        row.Owner.SetActive(amount > 0);
        row.Text.Text = "+" + ToolBox.GetNumberInGroups(amount);
    }

    void ShowButtons(bool visible)
    {
        if (visible == claimButton.ActiveSelf) return;
        foreach (var button in new[] { claimButton, closeButton })
        {
            button.SetActive(visible);
            if (!visible) continue;
            button.Scale = Vector2.Zero;
            button.ScaleTo(1, .28f, Ease.OutBack);
        }
    }

    /// <summary>The number wobbles, as in an old film.</summary>
    void ShowTime(int seconds)
    {
        timerText.Text = $"{seconds}<size=45%>{DateHelper.Unit("#seconds")}</size>";
        timerText.Owner.Rotation = seconds % 2 == 0 ? 1 : -1;
    }

    /// <summary>Turns it once.</summary>
    Wait TurnHand()
    {
        var sweep = hand.Get<Sweep>()!;
        hand.Animate("sweep", 1, Ease.Linear, t => sweep.Turn = t * 360);
        return Wait.GameSeconds(1);
    }

    void Speak()
    {
        if (zelvaKey == "") return;
        string text = GameText.GetVariantString(zelvaKey);
        zelvaText.Owner.SetActive(true);
        zelvaText.ResetText();
        zelvaText.ShowSpeechAndTitle(text, null);
        host.Hop();
        host.Talk(text.Length);
    }

    /// <summary>The film tears and falls: the offer is over.</summary>
    void TearFilm(Action done)
    {
        Stage.Audio.Play("ticket_tear");
        film.TurnTo(9, .3f, Ease.InQuad);
        film.MoveBy(new(460 + Wings.SideWidth(Stage), 40), .32f, Ease.InQuad);
        Owner.FadeTo(0, .2f).After(.2f).Then(() =>
        {
            Owner.Alpha = 1;
            done();
        });
    }

    static void DrawCurtain(Pen pen, SKSize size)
    {
        pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(Palette.VelvetDeep));
        for (float x = 20; x < size.Width; x += 46) pen.Canvas.DrawRect(x, 0, 22, size.Height, Pen.Fill(Palette.Velvet));
    }

    static void DrawLeader(Pen pen, SKSize size)
    {
        pen.Box(-6, 2, size.Width + 12, size.Height + 8, 12, Palette.Ink, 0);
        pen.Box(0, 0, size.Width, size.Height, 8, new(0xfffff0d0));
    }

    /// <summary>The countdown's rotating hand, the elapsed sector, and fixed marks.</summary>
    sealed class Sweep : Component
    {
        public float Turn { get; set; }

        readonly DrawingCache<bool> marks = new(static (pen, size, _) =>
        {
            float m = size.Width / 2;
            pen.Line($"M{m} 0V{size.Height}M0 {m}H{size.Width}", Palette.InkSoft.WithAlpha(120), 2);
            pen.Canvas.DrawCircle(m, m, 108, Pen.Stroke(Palette.Ink, 4));
            pen.Canvas.DrawCircle(m, m, 94, Pen.Stroke(Palette.Ink, 4));
            foreach (var (x, y, r) in new[] { (-150f, -68f, 3f), (140, -88, 4), (162, 72, 2.5f), (-120, 92, 2.5f), (110, 134, 3) })
                pen.Disc(m + x, m + y, r, Palette.InkSoft.WithAlpha(130), 0);
        });

        protected override void Draw(DrawContext context)
        {
            float m = Owner.Size.X / 2;
            using (var wiped = new SKPathBuilder())
            {
                wiped.MoveTo(m, m);
                wiped.ArcTo(SKRect.Create(m - 320, m - 320, 640, 640), -90, Math.Clamp(Turn, .1f, 359.9f), false);
                wiped.Close();
                using var slice = wiped.Detach();
                context.Canvas.DrawPath(slice, Pen.Fill(new(0xfff3d9a4)));
            }
            marks.Draw(context.Canvas, Owner.Area, true);
            float angle = Turn * MathF.PI / 180;
            context.Canvas.DrawLine(m, m, m + 320 * MathF.Sin(angle), m - 320 * MathF.Cos(angle), Pen.Stroke(Palette.Ink, 3));
        }
    }
}
