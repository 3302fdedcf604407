/*
 * Lays out the prize counter and switches between its states. Prepare clears the previous visit
 * and shows the loading sign; then either ShowRewards fills up to six tickets or ShowError offers
 * a retry, and ShowPreviousResults may add the last winners afterwards. The tickets are built once
 * in OnAwake and refilled, while the speech bubble and the winners' rows are destroyed and
 * rebuilt. PlaceName and PlaceIcon turn a tier into its caption and picture.
 */
namespace Zelva.Game;

// Layout: the host behind a counter of prizes.
partial class MainMenuOnlineLeaderboardInfo
{
    const int places = 6, cups = 3;
    const float rail = 352;

    readonly MainMenuOnlineLeaderboardInfoItem[] itemArray = new MainMenuOnlineLeaderboardInfoItem[places];
    GameObject okButton = null!, speech = null!, rewardsRT = null!, loading = null!, previousResultsRT = null!;
    Notice errorText = null!;
    HostFigure host = null!;
    Ribbon boardTitleText = null!;

    protected override void OnAwake()
    {
        questions = new(this);
        Owner.BlocksPointer = true;
        Scenery.Place(Owner, "Backdrops/results");
        host = Owner.Place(new(118, 84, 286, 0), new HostFigure());
        Owner.Rail(rail);
        speech = Owner.Group(Owner.Area, "Speech");
        boardTitleText = Owner.Place(new(66, rail - 18, 300, 44), new Ribbon("") { TextSize = 25, Tail = 16 });

        var counter = new Rect(14, 394, 404, 220);
        loading = Owner.Place(counter.Middle(70, 70), new LoadingIndicator()).Owner;
        errorText = Owner.Place(counter.Offset(0, 28), new Notice());        // the cat needs room below the ribbon
        rewardsRT = Owner.Group(counter, "Rewards");
        // Three columns, 137 apart, in two rows: ticket 4 stands at x 137, y 132. The lower row
        // has no cups and is 88 high instead of 122, so it ends exactly at the counter's 220.
        for (int i = 0; i < places; i++)
            itemArray[i] = rewardsRT.Place(new(i % 3 * 137, i < 3 ? 0 : 132, 130, i < 3 ? 122 : 88), new MainMenuOnlineLeaderboardInfoItem(i));
        previousResultsRT = Owner.Group(new(14, 624, 290, 126), "Previous");
        okButton = Owner.Place(default, new TicketButton(Text("#ok"), OKButtonClicked) { TextSize = 26, Sound = ButtonSounds.Back }).Owner;
        Owner.Place(new(0, 0, Owner.Size.X, 44), new Pelmet());
    }

    /// <summary>
    /// Must run before ShowRewards or ShowError, which take the loading sign away. The place for
    /// the last winners stays hidden until they arrive.
    /// </summary>
    void Prepare(string title, bool hasPrevious)
    {
        // Beside the last winners, or alone in the middle.
        okButton.Bounds = hasPrevious ? new(314, 650, 104, 74) : new(116, 650, 200, 74);
        boardTitleText.Text = title;
        boardTitleText.Unroll();
        errorText.Hide();
        rewardsRT.SetActive(false);
        previousResultsRT.SetActive(false);
        loading.SetActive(true);
    }

    void ShowSpeech(string line)
    {
        speech.DestroyChildren();
        var bubble = speech.Say(14, 92, 174, line, new(214, 218));
        bubble.Scale = new(.7f, .7f);
        bubble.ScaleTo(1, .25f, Ease.OutBack);
        host.Hop();
    }

    void ShowError(Action tryAgain)
    {
        loading.SetActive(false);
        errorText.OfferRetry(Text("#highscoreTableError"), tryAgain);
    }

    void ShowRewards(BetterList<OnlineReward> rewards, bool isYayOrNay)
    {
        loading.SetActive(false);
        rewardsRT.SetActive(true);
        for (int i = 0; i < places; i++)
        {
            // The loop runs over tickets, not rewards: with four rewards the last two tickets are
            // hidden, and a seventh reward would be ignored. Hidden tickets are also left out when
            // the prizes alternate.
            itemArray[i].Owner.SetActive(i < rewards.Count);
            if (i >= rewards.Count) continue;
            string name = PlaceName(i, isYayOrNay, rewards[i].percentile);
            // On Yay or Nay boards PlaceIcon returns null for tiers 3 and 4; other boards get the
            // icons 0 to 2 for tiers 3 to 5. The delays run from 0 to .25 seconds, so the tickets
            // pop up one after another.
            itemArray[i].Populate(name, PlaceIcon(i, isYayOrNay), rewards[i].rewardValueList, delay: i * .05f);
        }
    }

    /// <summary>Names of the prize tiers, also for the history of awards.</summary>
    /// <param name="percent">Of the board, if the service tells it.</param>
    public static string PlaceName(int tier, bool isYayOrNay, int percent = 0)
    {
        // Tiers count from 0. Ordinals reach up to fifth for Yay or Nay and third elsewhere, and
        // ignore the percentage.
        if (tier < (isYayOrNay ? 5 : 3)) return ToolBox.GetNumberAsOrdinal(tier + 1);
        // Zero means not told. Tier 4 of a regular board then becomes 25 and gets "#top25Perc"; a
        // told 15 has no text of its own and goes through the "#topPerc" template.
        if (percent == 0) percent = isYayOrNay ? 20 : tier switch { 3 => 10, 4 => 25, _ => 50 };
        return percent switch
        {
            10 => Text("#top10Perc"),
            20 => Text("#top20Perc"),
            25 => Text("#top25Perc"),
            50 => Text("#top50Perc"),
            _ => GameText.Fill("#topPerc", ("percent", percent)),
        };
    }

    /// <summary>Cups for the first three, the tier's icon for the others.</summary>
    public static string? PlaceIcon(int tier, bool isYayOrNay) =>
        tier < cups ? RowLook.CupOf(tier + 1)
        : !isYayOrNay ? UILeaderboardTier.IconOf(tier - cups)
        : tier == places - 1 ? UILeaderboardTier.IconOf(0)
        : null;

    void ShowPreviousResults(string title, BetterList<OnlineHighscoreEntry> list)
    {
        previousResultsRT.DestroyChildren();
        previousResultsRT.SetActive(true);
        var sheet = previousResultsRT.Place(previousResultsRT.Area, new Panel()).Owner;
        sheet.Write(new(20, 9, 260, 24), title, TextStyles.Display(17).Label());
        foreach (var (i, row) in list.Take(cups).Index())
        {
            var line = sheet.Group(new(12, 34 + i * 26, 266, 25), "Row");
            var kind = UILeaderboardDefinitions.KindOf(row.id);
            if (kind != RowKind.Regular)
            {
                var colour = kind == RowKind.Player
                    ? UILeaderboardDefinitions.playerHighscoreInnerColor
                    : UILeaderboardDefinitions.friendHighscoreInnerColor;
                line.Paint((pen, size) => pen.Box(0, 0, size.Width, size.Height, 8, colour, 0));
            }
            line.Write(new(4, 0, 24, 25), row.rank.ToString(), TextStyles.Display(16).Centred().Label());
            // Escaped, so that a name which looks like a markup tag is shown as written.
            line.Write(new(32, 0, 142, 25), ToolBox.EscapeTags(row.name), (TextStyles.Caption with { Size = 15 }).Label());
            line.Write(new(176, 0, 84, 25), ToolBox.GetNumberInGroups(row.score), (TextStyles.Display(16) with { Align = SKTextAlign.Right }).Label());
        }
        previousResultsRT.Alpha = 0;
        previousResultsRT.FadeTo(1, .25f);
    }
}
