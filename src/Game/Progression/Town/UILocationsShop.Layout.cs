namespace Zelva.Game;

// Layout: houses on a revolving stage, above a panel about the selected one.
partial class UILocationsShop
{
    /// <summary>Scale of the selected house.</summary>
    public const float HouseScale = 1.2f;

    Ribbon headerText = null!, locationNameText = null!;
    Label perkNameText = null!, perkDescriptionText = null!, cooldownLevelText = null!, cooldownTimeText = null!;
    GameObject bill = null!, clock = null!;
    RoundButton scrollLocationLeftButton = null!, scrollLocationRightButton = null!;
    RoundButton scrollCooldownLeftButton = null!, scrollCooldownRightButton = null!;
    TicketButton buildButton = null!;
    HouseCarousel houses = null!;

    protected override void OnAwake()
    {
        Owner.Add(new Dimmer { Strength = 0 });
        BuildSet();
        houses = Owner.Place(new(6, 344, 420, 140), new HouseCarousel());
        headerText = Owner.Place(new(76, 82, 280, 38), new Ribbon("") { Tone = Tone.Teal, TextSize = 22 });
        scrollLocationLeftButton = Owner.Place(new(16, 330, 50, 50), new RoundButton("back", ScrollLocationLeft) { Tone = Tone.Paper }, "Previous venue");
        scrollLocationRightButton = Owner.Place(new(366, 330, 50, 50), new RoundButton("next", ScrollLocationRight) { Tone = Tone.Paper }, "Next venue");
        Owner.Add(new GameInput { swipeWithMouse = true, onSwipe = Swiped });
        Owner.Add(new UIDontBlockGameInput());

        bill = Owner.Place(new(14, 476, 404, 222), new Panel()).Owner;
        locationNameText = Owner.Place(new(56, 456, 320, 44), new Ribbon("") { TextSize = 25 });
        perkNameText = bill.Write(new(24, 32, 356, 28), "", (TextStyles.Title with { Color = Palette.RoseDeep }).Centred().Label());
        perkDescriptionText = bill.Write(new(34, 60, 336, 46), "", (TextStyles.Speech with { Fit = .8f }).Centred());

        var rest = bill.Group(new(24, 114, 356, 52), "Rest");
        rest.Paint(static (pen, size) => pen.Box(0, 0, size.Width, size.Height, 14, Palette.Blush, 0));
        scrollCooldownLeftButton = rest.Place(new(8, 7, 36, 36), new RoundButton("back", ScrollCooldownLeft) { Tone = Tone.Paper }, "Lower level");
        scrollCooldownRightButton = rest.Place(new(312, 7, 36, 36), new RoundButton("next", ScrollCooldownRight) { Tone = Tone.Paper }, "Higher level");
        cooldownLevelText = rest.Write(new(48, 5, 260, 20), "", TextStyles.Hint.Centred().Label());
        cooldownTimeText = rest.Write(new(96, 22, 192, 28), "", TextStyles.Title.Centred().Label());
        clock = rest.Show("clock", 126, 36, 24).Owner;
        buildButton = new(Text("#build"), BuildLocation) { TextSize = 32, PriceIcon = "pearl", Sound = null };
        Owner.Place(new(76, 668, 280, 78), buildButton);
    }

    void BuildSet()
    {
        var (page, all) = (Owner, Rect.Around(Owner.Size / 2, Wings.Scenery.Width, Wings.Scenery.Height));
        page.Paint(all, static (pen, size) =>
        {
            pen.Fall(SKRect.Create(size.Width, size.Height), new(0xff3a1a5c), new(0xff3a1a5c), new(0xff8a3a8c), new(0xffe0708a));
            for (int i = 0; i < 90; i++) pen.Disc(i * 397 % size.Width, 130 + i * 61 % 260, 1.2f + i % 3 * .6f, new(0xc0fff4e6), 0);
            pen.Shape("M660 96L514 516H886L740 96Z", new(0x40ffb8e0), 0);
            // Open curtains, which continue beyond the page.
            for (int side = 0; side < 2; side++)
            {
                pen.Canvas.Save();
                if (side == 1) pen.Canvas.Scale(-1, 1, size.Width / 2, 0);
                pen.Shape("M-10 -10H546C530 210 508 300 512 360C512 450 522 490 530 540H-10Z", Palette.Velvet);
                for (int i = 0; i < 14; i++)
                {
                    float x = 34 + i * 36;
                    string left = Pen.Path($"M{x} -10C{x} 200 {x - 14} 300 {x - 14} 366C{x - 12} 450 {x} 500 {x} 538");
                    string right = Pen.Path($"H{x + 13}C{x + 4} 490 {x - 2} 440 {x - 2} 366C{x} 300 {x + 14} 200 {x + 16} -10Z");
                    pen.Shape(left + right, i % 2 == 0 ? Palette.VelvetLight : Palette.VelvetDeep, 0);
                }
                pen.Shape("M-10 352H518V366H-10Z", Palette.Gold);
                pen.Disc(514, 374, 7, Palette.Gold);
                pen.Canvas.Restore();
            }
            pen.Glow(size.Width / 2, 456, 190, new(0xb0ffd76a), SKBlendMode.SrcOver);
        }, "Set").CacheAsImage = true;
    }

    void ShowSet(string header, bool isForSale)
    {
        headerText.Text = header;
        bool hasChoice = isForSale && shopLocationInfoList.Count > 1;
        scrollLocationLeftButton.Owner.SetActive(hasChoice);
        scrollLocationRightButton.Owner.SetActive(hasChoice);
        buildButton.Owner.SetActive(isForSale);
        buildButton.Owner.Touchable = true;
        bill.Bounds = new(14, 476, 404, isForSale ? 222 : 196);
        houses.Show(isForSale ? [.. shopLocationInfoList.Select(info => Venue.Of(info.key)!.House)] : []);
    }

    void ShowTexts(string name, string perk, string description, string cost)
    {
        (locationNameText.Text, perkNameText.Text, perkDescriptionText.Text, buildButton.Price) = (name, perk, description, cost);
        houses.ShowOnly(buildButton.Owner.ActiveSelf ? null : Venue.Of(currentShopInfo.key)!.House);
    }

    void ShowCooldownButtons(bool visible)
    {
        scrollCooldownLeftButton.Owner.SetActive(visible);
        scrollCooldownRightButton.Owner.SetActive(visible);
    }

    void ShowCooldown(string level, string time, bool isLocked)
    {
        (cooldownLevelText.Text, cooldownTimeText.Text) = (level, time);
        clock.Get<Picture>()!.Name = isLocked ? "Icons/lock" : "Icons/clock";
        clock.Position = clock.Position with { X = 192 - Math.Min(cooldownTimeText.TextSize.X, 192) / 2 - 18 };
    }

    void Swiped(SwipeDirection way)
    {
        if (!scrollLocationLeftButton.Owner.ActiveSelf) return;
        if (way == SwipeDirection.Left) ScrollLocationRight();
        if (way == SwipeDirection.Right) ScrollLocationLeft();
    }

    void Turn(int change) => houses.Turn(change);

    /// <summary>Animates the sold house off the stage, then closes the shop.</summary>
    void Leave()
    {
        buildButton.Owner.Touchable = false;
        houses.HopOff(.32f).Then(Close);
    }

    /// <summary>Carousel of houses: the selected one in front, dimmed neighbours behind.</summary>
    sealed class HouseCarousel : Component
    {
        const float seconds = .35f, front = HouseScale, back = .62f;

        static readonly SKColor dusk = new(0xff9a78c0);

        string[] ring = [];
        string? only;
        float turn, hop;
        int shown;

        protected override void OnAwake() => Owner.Paint(Owner.Area.Inset(-20), static (pen, _) =>
        {
            pen.Canvas.Translate(20, 20);
            pen.Shape("M0 60V86C0 158 420 158 420 86V60Z", Palette.VelvetDeep);
            pen.Shape("M0 60C0 -12 420 -12 420 60C420 132 0 132 0 60Z", new(0xffd97a45));
            pen.Shape("M24 60C24 4 396 4 396 60C396 116 24 116 24 60Z", new(0xffe8925a), 2);
            for (int i = 1; i < 14; i++)
            {
                float at = MathF.PI * i / 14;
                pen.Bulb(210 - 206 * MathF.Cos(at), 74 + 54 * MathF.Sin(at), 4.6f, i % 2 == 0);
            }
        }).CacheAsImage = true;

        public void Show(string[] houses)
        {
            Owner.CancelTweens();       // stops a turn that was interrupted
            (ring, shown, turn, hop) = (houses, 0, 0, 0);
        }

        public void ShowOnly(string? house) => only = house;

        public void Turn(int change)
        {
            shown += change;
            Owner.Count("turn", turn, shown, seconds, to => turn = to, Ease.OutCubic);
            ButtonSounds.Play(Stage, "menu_move");
        }

        public Tween HopOff(float seconds) => Owner.Count("hop", 0, 1, seconds, to => hop = to, Ease.InBack);

        protected override void DrawOver(DrawContext context)
        {
            if (only is not null)
            {
                Draw(context, only, 0);
                return;
            }
            if (ring.Length == 0) return;
            // Drawn from back to front.
            int middle = (int)MathF.Round(turn), reach = ring.Length == 1 ? 0 : 2;
            for (int distance = reach; distance >= 0; distance--)
                foreach (int side in distance == 0 ? (int[])[0] : turn > middle ? [-1, 1] : [1, -1])
                {
                    int number = middle + distance * side;
                    Draw(context, ring[(number % ring.Length + ring.Length) % ring.Length], number - turn);
                }
        }

        void Draw(DrawContext context, string house, float away)
        {
            float far = Math.Min(Math.Abs(away), 1), size = front + (back - front) * far, beyond = Math.Max(0, Math.Abs(away) - 1);
            if (beyond >= 1) return;
            float x = 210 + Math.Sign(away) * (154 * MathF.Sin(far * MathF.PI / 2) + 130 * beyond), y = 54 - 32 * far - 12 * beyond;
            if (away == 0) (y, size) = (y - 300 * hop, size * (1 - .8f * Math.Max(0, hop)));
            var sprite = Stage.Sprites.Get(house, front * context.Scale);
            var place = SKRect.Create(x - 140 * size, y - 210 * size, 280 * size, 290 * size);
            sprite.Draw(context.Canvas, place, ToolBox.Blend(SKColors.White, dusk, far), context.Alpha * (1 - beyond));
        }
    }
}
