namespace Zelva.Game;

/// <summary>
/// Banner of the current festival, in its colours and with two characters in festive clothes. In the menu it is a button.
/// </summary>
public sealed class MainMenuFestivalBanner : Component
{
    public static readonly Rect PlaceOnMenu = new(14, 180, 404, 66);
    const int rainbow = 7;

    readonly DrawingCache<SKColor> strip = new(static (pen, size, colour) =>
    {
        pen.Box(0, 5, size.Width, size.Height - 5, 16, ToolBox.Blend(colour, SKColors.Black, .3f));
        pen.Box(0, 0, size.Width, size.Height - 5, 16, colour);
        pen.Glint(16, size.Width - 16, 5, ToolBox.Blend(colour, SKColors.White, .35f));
    });

    readonly UICharacterVisuals[] guests = new UICharacterVisuals[2];
    readonly Character?[] characters = new Character?[2];
    int charactersOf = -1;

    Label festivalNameText = null!, subtitleText = null!;
    Picture festivalIconImage = null!;
    GameObject alertRT = null!;
    Button button = null!;
    SKColor bannerColor;

    static OnlineFestivalInfo? Festival => Top.Instance.onlineManager.festivalInfo;

    protected override void OnAwake()
    {
        button = Owner.Add(new Button(() => Owner.GetInParents<MainMenu>()?.ViewFestival()));
        button.Changed += TurnGuests;
        Owner.Place(new(0, 2, 404, 56), new Picture("Parts/banner_pattern")).Owner.Alpha = .8f;
        for (int i = 0; i < 2; i++)
        {
            var room = new GameObject("Guest", Owner) { Bounds = new(i == 0 ? -8 : 292, -44, 120, 104), Clip = 0, Touchable = false };
            guests[i] = room.Place(new(11, 8, 98, 130), new UICharacterVisuals());
        }
        Owner.Paint(new(16, 59.5f, 372, 2.5f), (pen, size) => pen.Box(0, 0, size.Width, size.Height, 0, Palette.Ink, 0));
        festivalNameText = Owner.Write(new(86, 3, 232, 35), "", TextStyles.Display(23).Label(.6f));
        festivalIconImage = Owner.Place(new(188, -14, 28, 28), new Picture());
        subtitleText = Owner.Write(new(94, 37, 216, 20), "", (TextStyles.Caption with { Color = SKColors.White, Size = 14 }).Centred().Label(.7f));
        alertRT = Owner.Place(new(396, 2, 6, 6), new Badge { Sign = "!", IsAlert = true }).Owner;
        alertRT.SetActive(false);
    }

    /// <summary>Makes the characters look at each other on hover.</summary>
    void TurnGuests()
    {
        var (left, right) = (guests[0].Animator, guests[1].Animator);
        if (button.IsHovered)
        {
            left.LookForwards();
            right.LookBackwards();
        }
        else
        {
            left.LookAtPlayer();
            right.LookAtPlayer();
        }
    }

    protected override void Draw(DrawContext context) => strip.Draw(context.Canvas, Owner.Area, bannerColor);

    /// <summary>Moves the banner, which menu and festival page share.</summary>
    public void AttachTo(GameObject page, Rect place)
    {
        Owner.SetParent(page);
        Owner.Bounds = place;
    }

    /// <summary>Requires a festival.</summary>
    public void Populate()
    {
        if (Festival is not { } festival) return;
        bannerColor = Hex(festival.bannerColor);
        festivalNameText.Text = GetFestivalNameForIndex(festival.festivalIndex);
        festivalNameText.Style = TitleStyle(festival, 23);
        festivalIconImage.Name = SpriteCache.IconPath(FestivalHelper.GetSpriteNameFromFestivalIndex(festival.festivalIndex));
        LoadCharacters(festival.festivalIndex);
        // Alerts the player to a challenge not opened yet.
        alertRT.SetActive(Top.Instance.gameModeNotifications.lastViewedFestival < festival.challengeStartDate);
        // The menu may hear of the festival while its page is open.
        if (Owner.GetInParents<MainMenuFestivalScreen>() is null) SetupAsButton();
        else SetupAsBanner();
    }

    /// <summary>Uses the festival's colours.</summary>
    public static TextStyle TitleStyle(OnlineFestivalInfo festival, float size) => TextStyles.Display(size).Centred().Label(.6f) with
    {
        Color = Hex(festival.textColor1), ColorBelow = Hex(festival.textColor2),
        OutlineWidth = 5, OutlineColor = Hex(festival.textBackingColor),
        OuterOutlineWidth = 9, OuterOutlineColor = Hex(festival.textOutlineColor),
    };

    static SKColor Hex(string colour) => (SKColor)ToolBox.HexToColor(colour);

    /// <summary>The rainbow festival colours each letter.</summary>
    public static string GetFestivalNameForIndex(int index) => index == rainbow
        ? GameText.GetString("#festivalRainbowBanner")
        : FestivalHelper.GetFestivalNameFromIndex(index);

    void LoadCharacters(int festival)
    {
        if (charactersOf == festival) return;
        charactersOf = festival;
        string bundle = FestivalHelper.GetBundleNameFromFestivalIndex(festival);
        var file = DataTree.ParseJson(Stage.Content.ReadText($"Data/{bundle}_festival_characters.json"));
        if (file is null) Log.Warning($"No character definition file can be found for festival : {FestivalHelper.GetFestivalNameFromIndex(festival)}");
        for (int i = 0; i < 2; i++)
        {
            characters[i] = CharacterData.Read(file?[i == 0 ? "left" : "right"]);
            guests[i].Owner.SetActive(characters[i] is not null);
            if (characters[i] is not { } guest) continue;
            guests[i].GenerateCharacter(guest);
            guests[i].Animator.ChangeExpression("happy player");
        }
    }

    public void SetupAsButton()
    {
        StopRoutines();
        button.Interactable = true;
        UpdateSubtitleText(ZelvaUIHelper.ReplaceClickTapStrings(GameText.GetString("#tapForInfo")));
    }

    /// <summary>On the festival's page it is no button, and shows the time left once that is known.</summary>
    public void SetupAsBanner()
    {
        StopRoutines();
        button.Interactable = false;
        subtitleText.Owner.SetActive(false);
        alertRT.SetActive(false);
        if (Festival is { } festival) Run(CountDown(festival.endDate));
    }

    IEnumerator<Wait?> CountDown(DateTime end)
    {
        while (true)
        {
            string left = DateHelper.GetTimeRemainingString(end - GameContext.Current.UtcNow());
            string text = GameText.Fill("#endsInTime", ("timeRemaining", left));
            if (subtitleText.Owner.ActiveSelf) subtitleText.Text = text;
            else UpdateSubtitleText(text);
            yield return Wait.GameSeconds(1);
        }
    }

    void UpdateSubtitleText(string text)
    {
        subtitleText.Text = text;
        subtitleText.Owner.SetActive(true);
        subtitleText.Owner.Alpha = 0;
        subtitleText.Owner.FadeTo(1, .25f);
    }
}
