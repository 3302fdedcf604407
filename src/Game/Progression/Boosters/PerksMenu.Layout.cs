using System.Numerics;

namespace Zelva.Game;

// Layout of the prop store: three shelves and an open case for the chosen boosters.
partial class PerksMenu
{
    static readonly Rect casePlace = new(14, 470, 404, 186);
    const float singleWidth = 210;

    PerkSelector perkSelector = null!;
    PerksInfoShop infoShop = null!;
    Ribbon actionText = null!;
    GameObject largeCase = null!, smallCase = null!;
    readonly BoosterSlot[] compartments = new BoosterSlot[2];

    protected override void OnAwake()
    {
        var room = Owner.Paint(Wings.Scenery, DrawRoom, "Room");
        foreach (var (y, _, _) in PerkSelector.Shelves) room.Paint(new(0, y - Wings.Scenery.Y, Wings.Scenery.Width, 28), DrawShelf, "Shelf");
        Scenery.PlaceSides(room, "Boosters/props");
        room.CacheAsImage = true;
        var cat = Owner.Show("Boosters/cat_asleep", 54, 302, 46).Owner.PivotAt(.5f, 1);
        cat.ScaleTo(new Vector2(1.015f, 1.045f), 1.7f, Ease.InOutSine).Swing();
        if (PerkManager.OnShelves.Length < PerkSelector.Capacity) Owner.Paint(new(340, 350, 80, 84), DrawHatBoxes, "Hat boxes");
        perkSelector = Owner.Place(Owner.Area, new PerkSelector());
        float top = PerkSelector.Shelves[0].Y - 70;
        perkSelector.Owner.Add(new KeepVisible(new(0, top, Owner.Size.X, PerkSelector.Shelves[^1].Y - top)));
        actionText = Owner.Place(new(62, 78, 308, 36), new Ribbon("") { TextSize = 16, Tail = 14 });

        largeCase = Owner.Paint(casePlace, (pen, size) => DrawCase(pen, size, hasWall: true), "Case");
        var singleCase = Rect.Around(casePlace.Centre, singleWidth, casePlace.Height);
        smallCase = Owner.Paint(singleCase, (pen, size) => DrawCase(pen, size, hasWall: false), "Case");
        for (int i = 0; i < 2; i++)
        {
            var slot = new BoosterSlot(i == 0 ? SelectPerk1Info : SelectPerk2Info);
            compartments[i] = Owner.Place(new(casePlace.X + 18 + i * 190, casePlace.Y + 18, 178, 126), slot);
        }
        foreach (var compartment in compartments)
            compartment.Owner.Add(new KeepVisible(Rect.Around(compartment.Owner.Area.Centre, 78, 78)));

        var start = new TicketButton(GameText.GetString("#boostersPacked"), StartDatingButtonPressed) { TextSize = 28 };
        Owner.Place(new(84, 676, 264, 76), start).Owner.Add<FadeBehindHost>();
        infoShop = Owner.Place(Owner.Area, new PerksInfoShop(perkSelector));
        infoShop.Owner.SetActive(false);
    }

    void LayOutCase(bool hasSecond)
    {
        largeCase.SetActive(hasSecond);
        smallCase.SetActive(!hasSecond);
        compartments[1].Owner.SetActive(hasSecond);
        compartments[0].Owner.Position = new(hasSecond ? casePlace.X + 107 : casePlace.Centre.X, compartments[0].Owner.Position.Y);
        actionText.Text = GameText.GetString(hasSecond ? "#chooseBoosterInfo2" : "#chooseABooster");
    }

    void UpdateSelectedPerksUI(bool animate)
    {
        UpdateSelectedPerkUI(Perks.currentPerk1, 0, animate);
        UpdateSelectedPerkUI(Perks.currentPerk2, 1, animate);
        perkSelector.UpdateButtonStates(Perks.currentPerk1, Perks.currentPerk2);
    }

    /// <summary>Animates a booster from its shelf into the case, or back.</summary>
    void UpdateSelectedPerkUI(PerkType type, int index, bool animate)
    {
        var slot = compartments[index];
        var before = slot.Shown;
        if (before == type) return;
        slot.Populate(type, perkSelector.GetContentPrefabForPerkType(type), animate);
        if (!animate) return;

        bool wasTakenOut = before != PerkType.None && before != Perks.currentPerk1 && before != Perks.currentPerk2;
        if (wasTakenOut) Hop(before, slot.Icon, Find(before).Prop, null);
        if (type == PerkType.None) return;
        bool isMovedUp = index == 0 && before != PerkType.None;
        slot.Icon.Alpha = 0;
        Hop(type, isMovedUp ? compartments[1].Icon : Find(type).Prop, slot.Icon, slot.Land);
    }

    UIPerkItem Find(PerkType type) => Array.Find(perkSelector.perkItemArray, item => item.perkType == type)!;

    void Hop(PerkType type, GameObject from, GameObject to, Action? landed)
    {
        var prop = Owner.Group(Rect.Around(Owner.PointFromStage(from.StageCentre), from.Size.X, from.Size.Y), "Hopping");
        prop.Touchable = false;
        perkSelector.GetContentPrefabForPerkType(type)!(prop);
        Vector2 start = prop.Position, end = Owner.PointFromStage(to.StageCentre);
        prop.ScaleTo(to.Size.X / from.Size.X, .34f);
        prop.TurnTo(end.X > start.X ? 20 : -20, .17f).Then(() => prop.TurnTo(0, .17f));
        var hop = prop.Animate("hop", .34f, Ease.Linear, t =>
            prop.Position = Vector2.Lerp(start, end, t) - new Vector2(0, 4 * 70 * t * (1 - t)));
        hop.Then(() =>
        {
            prop.Destroy();
            Stage.Audio.Play("prop_land");
            landed?.Invoke();
        });
    }

    static void DrawRoom(Pen pen, SKSize size)
    {
        pen.Fall(SKRect.Create(size.Width, size.Height), new(0xff8a4a2c), new(0xff8a4a2c), new(0xff5c2a20));
        for (float x = -Wings.Scenery.X % 54; x < size.Width; x += 54) pen.Line($"M{x} 0V{size.Height}", new(0xff4d2019), 2.5f);
        pen.Glow(size.Width / 2, 346, 340, new(0xa0ffc978));
    }

    static void DrawShelf(Pen pen, SKSize size)
    {
        pen.Canvas.DrawRect(0, 12, size.Width, 16, Pen.Fill(Palette.Ink.WithAlpha(80)));
        pen.Shape($"M-10 0H{size.Width + 10}V13H-10Z", new(0xffd97a45));
        pen.Glint(0, size.Width, 4, new(0xfff0a070));
    }

    static void DrawHatBoxes(Pen pen, SKSize size)
    {
        Box(4, 44, 72, 40, Tone.Teal);
        Box(12, 8, 54, 36, Tone.Rose);

        void Box(float left, float top, float width, float height, Tone tone)
        {
            pen.Box(left + 3, top + 6, width - 6, height - 6, 5, tone.Face);
            for (float at = left + 12; at < left + width - 8; at += 14) pen.Line($"M{at} {top + 16}V{top + height - 4}", tone.Glint, 4);
            pen.Box(left, top, width, 12, 5, tone.Lip);
        }
    }

    static void DrawCase(Pen pen, SKSize size, bool hasWall)
    {
        SKColor wood = new(0xffb4632f);
        float w = size.Width, h = size.Height;
        pen.Shadow(w / 2, h - 2, w, 24);
        pen.Box(0, 8, w, h - 12, 20, new(0xff7a3a24));
        pen.Box(0, 0, w, h - 14, 20, wood);
        pen.Box(12, 12, w - 24, h - 38, 12, Palette.VelvetDeep);
        pen.Box(12, 20, w - 24, h - 46, 12, Palette.Velvet, 0);
        pen.Canvas.Save();
        pen.Canvas.ClipRect(SKRect.Create(14, 20, w - 28, h - 48));
        for (float x = -120; x < w; x += 34) pen.Line($"M{x} 14l140 140M{x + 140} 14l-140 140", Palette.VelvetDeep.WithAlpha(120), 2);
        pen.Canvas.Restore();
        if (hasWall)
        {
            pen.Line($"M{w / 2} 14V{h - 28}", Palette.Ink, 6);
            pen.Line($"M{w / 2} 14V{h - 28}", wood, 3);
        }
        foreach (float x in new[] { 5f, w - 25 })
            foreach (float y in new[] { 4f, h - 40 }) pen.Box(x, y, 20, 20, 6, Palette.Gold);
    }
}
