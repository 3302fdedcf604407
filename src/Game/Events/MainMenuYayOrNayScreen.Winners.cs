using System.Numerics;

namespace Zelva.Game;

// Tab with the best characters of the previous theme, side by side. Arrows move the next one to the middle.
partial class MainMenuYayOrNayScreen
{
    const int most = 10;

    static readonly ParticleStyle confetti = DateEffects.Confetti with
    {
        Burst = 0, Rate = 4, Most = 40, Life = (5, 7),
        Speed = (20, 50), Direction = 90, Spread = 40, Drag = 0, Gravity = new(0, 14), Spin = 90,
    };

    /// <summary>The best by rank. The player's own is first if it is not among them.</summary>
    readonly List<MainMenuYayOrNayPreviousCharacter> cards = [];

    OnlineYayOrNayPreviousThemeResultsInfo? previousResultsInfo;
    GameObject viewCharactersScrollRT = null!, viewCharactersRT = null!, viewLoading = null!;
    Label viewThemeText = null!, viewEmptyText = null!, usernameText = null!;
    Ribbon characterNameText = null!;
    RoundButton viewScrollLeftButton = null!, viewScrollRightButton = null!;
    int currentViewIndex;

    void BuildWinners()
    {
        viewRT = Owner.Group(Owner.Area, "Winners page");
        viewRT.Set(pen => Catwalk.Beam(pen, 216, 60, 350, 640));
        viewRT.Place(new(0, 40, 432, 10), new Particles(confetti)).Play();
        viewThemeText = viewRT.Write(new(20, 134, 392, 40), "", TextStyles.Display(26).Rimmed(Palette.GoldLight, 6).Centred().Label(.5f));
        viewRT.Write(new(20, 172, 392, 22), Text("#yonPreviousSubtitle"), white.Centred().Label());
        viewEmptyText = viewRT.Write(new(50, 340, 332, 80), Text("#yonNobodyWon"), white.Centred());
        viewRT.Rail(640);
        viewCharactersRT = viewRT.Group(viewRT.Area, "Cards");
        viewCharactersScrollRT = viewCharactersRT.Group(viewRT.Area, "Strip");
        characterNameText = viewCharactersRT.Place(new(84, 678, 264, 40), new Ribbon("") { TextSize = 24, Tail = 14 });
        usernameText = viewCharactersRT.Write(new(66, 726, 300, 24), "", white.Centred().Label());
        viewScrollLeftButton = viewCharactersRT.Place(new(8, 676, 50, 50), new RoundButton("back", ScrollViewLeftButton) { Tone = Tone.Paper }, "Previous");
        viewScrollRightButton = viewCharactersRT.Place(new(374, 676, 50, 50), new RoundButton("next", ScrollViewRightButton) { Tone = Tone.Paper }, "Next");
        viewLoading = viewRT.Place(viewRT.Area.Middle(110, 110), new LoadingIndicator()).Owner;
    }

    /// <summary>Loads the winners. After a failure, the next visit tries again.</summary>
    public void ViewViewPage()
    {
        ShowPage(viewRT, viewTabButton);
        if (previousResultsInfo is not null) return;
        foreach (var it in new[] { viewEmptyText.Owner, viewCharactersRT }) it.SetActive(false);
        viewLoading.SetActive(true);
        var isWanted = pages.Ask();
        Online.GetPreviousYayOrNayThemeResults((_, info) =>
        {
            if (isWanted()) ShowWinners(info);
        });
    }

    void ShowWinners(OnlineYayOrNayPreviousThemeResultsInfo? info)
    {
        previousResultsInfo = info;
        viewLoading.SetActive(false);
        viewCharactersRT.SetActive(true);
        viewThemeText.Text = info is null ? "" : GameText.Fill("#yonPreviousThemeCandidates", ("theme", info.theme));
        viewEmptyText.Text = Text(info is null ? "#yonUnableToLoadPrevious" : "#yonNobodyWon");
        bool IsOwn(int place) => info!.playerCharacter is not null && place == info.playerRank - 1;
        if (info?.playerCharacter is { } own && !info.topCharacters.Index().Any(it => it.Item is not null && IsOwn(it.Index)))
            AddCard(own, info.playerCharacterExpression, info.playerRank, Text("#yonByYou"));
        int best = cards.Count;
        for (int i = 0; i < Math.Min(most, info?.topCharacters.Length ?? 0); i++)
        {
            if (info!.topCharacters[i] is not { } who) continue;
            string dressedBy = IsOwn(i)
                ? Text("#yonByYou")
                : GameText.Fill("#yonByUsername", ("username", info.topCharactersUsernames[i]));
            AddCard(who, info.topCharacterExpressions[i], i + 1, dressedBy);
        }

        viewEmptyText.Owner.SetActive(cards.Count == 0);
        viewCharactersRT.SetActive(cards.Count > 0);
        currentViewIndex = Math.Min(best, cards.Count - 1);
        if (cards.Count > 0) Stand(0);
    }

    void AddCard(Character character, string expression, long position, string dressedBy)
    {
        var card = viewCharactersScrollRT.Place(default, new MainMenuYayOrNayPreviousCharacter());
        card.Owner.Position = new(Owner.Size.X / 2 + cards.Count * MainMenuYayOrNayPreviousCharacter.Apart, 640);
        card.Populate(character, expression, position, dressedBy);
        cards.Add(card);
    }

    public void ScrollViewLeftButton() => ScrollView(-1);
    public void ScrollViewRightButton() => ScrollView(1);

    void ScrollView(int change)
    {
        currentViewIndex = Math.Clamp(currentViewIndex + change, 0, cards.Count - 1);
        Stand(.25f);
    }

    /// <summary>Moves the selected one to the middle and enlarges it.</summary>
    void Stand(float seconds)
    {
        var chosen = cards[currentViewIndex];
        foreach (var card in cards)
        {
            card.Owner.Depth = card == chosen ? 1 : 0;
            card.Owner.ScaleTo(card == chosen ? 1 : MainMenuYayOrNayPreviousCharacter.Beside, seconds, Ease.OutCubic);
        }
        var way = new Vector2(currentViewIndex * MainMenuYayOrNayPreviousCharacter.Apart, 0);
        viewCharactersScrollRT.MoveTo(viewCharactersRT.Area.Centre - way, seconds, Ease.OutCubic);
        characterNameText.Text = ToolBox.EscapeTags(chosen.character.GetDisplayName());
        usernameText.Text = chosen.dressedBy;
        viewScrollLeftButton.Owner.SetActive(currentViewIndex > 0);
        viewScrollRightButton.Owner.SetActive(currentViewIndex < cards.Count - 1);
    }
}
