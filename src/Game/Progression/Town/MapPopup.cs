using System.Numerics;

namespace Zelva.Game;

/// <summary>Card of a venue on the map: its picture, level, effect or remaining cool-down, and the play button.</summary>
public sealed class MapPopup(Action play, Action info, Action close) : Component
{
    const float width = 404, height = 372;

    /// <summary>Page y of the selected house's roof, below the card and its tail.</summary>
    public const float RoofLine = 486;
    const float tail = 28, left = 14;

    static readonly Rect view = new(8, 8, width - 16, 128);

    Bubble bubble = null!;
    Picture room = null!, table = null!;
    GameObject tableLife = null!;
    Ribbon locationNameText = null!;
    UIPlayerLevelCircle locationLevelText = null!;
    ProgressBar levelXPSlider = null!, cooldownSlider = null!;
    Label perkPromiseText = null!, perkHeaderText = null!, perkDescriptionText = null!, perkCooldownText = null!, spinTokenAmountText = null!;
    GameObject cooldownRT = null!, cooldownNextRT = null!, spinTokenNextRT = null!;
    UIImage cooldownLocationImage = null!;

    public TicketButton popupPlayButton { get; private set; } = null!;
    public LocationInfo? currentLocationInfo { get; private set; }

    protected override void OnAwake()
    {
        Owner.Size = new(width, height);
        Owner.BlocksPointer = true;
        bubble = Owner.Add(new Bubble());

        var window = Owner.Group(view, "View");
        window.Clip = 13;
        room = window.Place(new(-46, -66, 480, 256), new Picture(), "Room");
        table = window.Place(new(-46, 40.7f, 480, 149.3f), new Picture(), "Table");
        tableLife = new("Life", window);
        Owner.Outline(view, 13);
        locationNameText = Owner.Place(new(46, 116, 312, 40), new Ribbon("") { TextSize = 23 });

        locationLevelText = Owner.Place(new(20, 166, 50, 49), new UIPlayerLevelCircle());
        levelXPSlider = Owner.Place(new(78, 180, 172, 22), new ProgressBar { Tone = Tone.Gold });
        var hint = TextStyles.Hint with { Align = SKTextAlign.Right, Leading = 1.1f, Fit = .7f };
        Owner.Write(new(254, 166, 82, 48), GameText.GetString("#nextReward"), hint);
        spinTokenNextRT = Owner.Group(new(342, 168, 46, 46), "Next spin tokens");
        spinTokenNextRT.Show("spin_token", 20, 22, 38);
        spinTokenAmountText = spinTokenNextRT.Write(new(18, 26, 34, 22), "", (TextStyles.Counter with { Size = 16 }).WithOutline(4, Palette.Ink));
        cooldownNextRT = Owner.Group(new(342, 168, 46, 46), "Next cool-down");
        cooldownLocationImage = cooldownNextRT.Place(new(2, 2, 40, 40), new UIImage(new("Icons")));
        cooldownNextRT.Show("clock", 36, 36, 22);

        perkPromiseText = Owner.Write(new(24, 222, 356, 70), "", (TextStyles.Title with { Color = Palette.RoseDeep }).Centred());
        perkHeaderText = Owner.Write(new(24, 220, 356, 28), "", (TextStyles.Title with { Color = Palette.RoseDeep }).Label());
        perkDescriptionText = Owner.Write(new(24, 249, 356, 46), "", TextStyles.Speech with { Fit = .8f });
        perkDescriptionText.Upright = 0;
        cooldownRT = Owner.Group(new(24, 250, 356, 42), "Cool-down");
        cooldownRT.Show("clock", 16, 19, 30);
        cooldownSlider = cooldownRT.Place(new(40, 8, 200, 22), new ProgressBar { Tone = Tone.Purple, Text = GameText.GetString("#effectRests") });
        perkCooldownText = cooldownRT.Write(new(250, 4, 106, 30), "", (TextStyles.Title with { Size = 20 }).Label());

        Owner.Place(new(20, 302, 56, 56), new RoundButton("info", info) { Tone = Tone.Teal }, "Info");
        popupPlayButton = Owner.Place(new(92, 300, 292, 62), new TicketButton(GameText.GetString("#play"), play) { TextSize = 31 });
        Owner.Place(new(364, -8, 40, 40), new RoundButton("cancel", close) { Sound = ButtonSounds.Back }, "Close");
    }

    /// <summary>Puts the card above a roof (page coordinates).</summary>
    public void StandOver(Vector2 roof)
    {
        var mouth = new Vector2(roof.X - left, height + tail);
        bubble.Mouth = mouth;
        Owner.Pivot = new(mouth.X / width, 1);
        // The map may still be moving the roof into view.
        Owner.Position = new(left + mouth.X, Math.Max(roof.Y - tail - 2, height * Owner.Scale.Y + 4));
    }

    /// <summary>Grows out of its tail.</summary>
    public void Grow()
    {
        Owner.CancelTweens();
        Owner.Scale = Vector2.Zero;
        Owner.PopUp(.3f);
    }

    /// <summary>Only for venues the player owns.</summary>
    public void Show(RondivoLocation location)
    {
        if (Venue.Of(location) is not { } venue || GameState.Current!.locations.GetLocationInfoByKey(venue.Key) is not { } owned) return;
        Owner.SetActive(true);
        StopRoutines();
        currentLocationInfo = owned;
        string[] pictures = PicturesOf(venue);
        (room.Name, table.Name) = (pictures[0], pictures[1]);
        tableLife.Destroy();
        tableLife = new("Life", table.Owner.Parent!) { Position = new(194, 57), Scale = new(RoomScale) };
        VenueLife.Of(location)?.FillForeground(tableLife);
        locationNameText.Text = GameText.GetString(venue.Key);

        int needed = Locations.GetXPForLevel(owned.level + 1);
        float share = (float)owned.xpForLevel / needed;
        locationLevelText.Show(owned.level, share);
        (levelXPSlider.Text, levelXPSlider.Value) = ($"{owned.xpForLevel}/{needed}", share);

        bool hasEffect = UpdatePerkText(location);
        if (!hasEffect || GameContext.Current.UtcNow() > owned.effectCooldownTime) ShowDescription();
        else ShowCooldown();

        int tokens = Locations.GetSpinTokens(Locations.GetUnlockForLevel(owned, owned.level + 1));
        cooldownNextRT.SetActive(tokens == 0);
        spinTokenNextRT.SetActive(tokens > 0);
        spinTokenAmountText.Text = $"<size=80%>x</size>{tokens}";
        cooldownLocationImage.ChangeSprite(venue.Icon);
    }

    /// <summary>Pictures: the room and its table.</summary>
    public static string[] PicturesOf(Venue venue) => [$"Venues/{venue.Room}", $"Venues/{venue.Room}_front"];

    /// <summary>Scale of these pictures.</summary>
    public const float RoomScale = 480f / 1800;

    /// <returns>Whether the venue has an effect yet.</returns>
    bool UpdatePerkText(RondivoLocation location)
    {
        var effect = GameState.Current!.GetPerkTypeForLocation(location);
        bool isFirst = location == RondivoLocation.British;
        if (effect == PerkType.None || isFirst && currentLocationInfo!.cooldownLevel == 1)
        {
            perkPromiseText.Text = "<icon=lock>  " + GameText.GetString("#nobonus");
            perkHeaderText.Text = perkDescriptionText.Text = "";
            return false;
        }
        perkPromiseText.Text = "";
        perkHeaderText.Text = PerkManager.GetPerkName(effect);
        perkDescriptionText.Text = GameText.GetString(isFirst && LocationsMenu.IsClientOnline
            ? Top.Instance.CurrentOnlineClient is not null ? "#perkNoEffectFriend" : "#perkNoEffectCOTD"
            : PerkManager.GetKeyForPerkType(effect) + "a");
        return true;
    }

    void ShowDescription()
    {
        StopRoutines();
        perkDescriptionText.Owner.SetActive(true);
        cooldownRT.SetActive(false);
    }

    void ShowCooldown()
    {
        perkDescriptionText.Owner.SetActive(false);
        cooldownRT.SetActive(true);
        Run(CountDown(currentLocationInfo!));
    }

    IEnumerator<Wait?> CountDown(LocationInfo info)
    {
        var whole = Locations.GetCooldown(info.key, info.cooldownLevel);
        while (info.effectCooldownTime - GameContext.Current.UtcNow() is { Ticks: >= 0 } remaining)
        {
            perkCooldownText.Text = DateHelper.GetClock(remaining);
            cooldownSlider.Value = whole > TimeSpan.Zero ? (float)Math.Clamp(remaining / whole, 0, 1) : 0;
            yield return Wait.GameSeconds(1);
        }
        ShowDescription();
    }
}
