using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Leaderboard page of 30 rows, around the player or from the top. Call <see cref="PrepareLeaderboard"/> before requesting rows,
/// and <see cref="ShowLeaderboard"/> with the answer.
/// </summary>
public sealed class UILeaderboard(string title, Action showTopOfBoard, Action showPlayerOnBoard) : Component
{
    public const int Rows = 30;

    const float rowHeight = 37.5f, edge = 10, bookmark = 26, leftWithTiers = 29;

    readonly UILeaderboardItem[] itemArray = new UILeaderboardItem[Rows];
    readonly UILeaderboardTier[] tiersArray = new UILeaderboardTier[UILeaderboardTier.Count];
    ScrollArea scrollRect = null!;
    GameObject loading = null!, turning = null!, empty = null!;
    Notice error = null!;
    RoundButton sortButton = null!;
    LatestOnly questions = null!;
    bool isPlayerShown;
    Vector2 rest;

    /// <summary>Id and name of the clicked row.</summary>
    public Action<string, string>? onItemSelected;

    /// <summary>Whether there is another page: the top, or the player's own.</summary>
    public bool CanShowSortButtons { get; private set; }

    /// <summary>The line below the title.</summary>
    public Label Subtitle { get; private set; } = null!;

    protected override void OnAwake()
    {
        questions = new(this);
        Owner.Add(new Panel());
        float width = Owner.Size.X;
        Owner.Write(new(50, 12, width - 100, 32), title, (TextStyles.Display(24) with { Color = Palette.RoseDeep }).Centred().Label());
        Subtitle = Owner.Write(new(40, 45, width - 80, 20), "", (TextStyles.Hint with { Size = 14 }).Centred().Label());

        // Wider than the panel, for the tier ribbons over its edge.
        float rows = MathF.Floor((Owner.Size.Y - 70 - 14) / rowHeight);
        scrollRect = Owner.Place(new(-edge, 70, width + 2 * edge, rows * rowHeight), new ScrollArea(), "Rows");
        for (int i = 0; i < tiersArray.Length; i++)
            tiersArray[i] = scrollRect.Content.Place(new(2, 0, bookmark, 0), new UILeaderboardTier(i, scrollRect));
        for (int i = 0; i < Rows; i++) itemArray[i] = scrollRect.Content.Place(default, new UILeaderboardItem());
        empty = Owner.Write(Owner.Area.Inset(50, 80), GameText.GetString("#boardEmpty"), (TextStyles.Body with { Size = 17 }).Centred()).Owner;
        loading = Owner.Place(Owner.Area.Middle(70, 70), new LoadingIndicator()).Owner;
        error = Owner.Place(Owner.Area, new Notice());
        sortButton = Owner.Place(Rect.Around(new(width / 2, Owner.Size.Y + 2), 46, 46), new RoundButton("up", TurnPage) { Tone = Tone.Paper }, "Sort");
        turning = Owner.Place(sortButton.Owner.Bounds, new LoadingIndicator(), "Turning").Owner;
        Clear();
    }

    void TurnPage()
    {
        ShowTurning(true);
        if (isPlayerShown) showTopOfBoard();
        else showPlayerOnBoard();
    }

    /// <summary>Requests a page. Only the latest answer is shown. If it fails, the old page stays.</summary>
    /// <param name="date">A time within the leaderboard's period.</param>
    public void Load(OnlineHighscoreTableType tableType, DateTime date, OnlineHighscoreRequestType requestType, bool checkSortButtons)
    {
        var isWanted = questions.Ask();
        Top.Instance.onlineManager.GetHighscoreData(tableType, "", Rows, requestType, date, (success, list, info) =>
        {
            if (!isWanted()) return;
            if (success) ShowLeaderboard(list, info, checkSortButtons);
            else if (loading.ActiveSelf) ShowError(() => Load(tableType, date, requestType, checkSortButtons));
            else KeepPage();
        });
    }

    /// <summary>Call it if the request for another page has failed.</summary>
    public void KeepPage() => ShowTurning(false);

    /// <summary>Shows lamps in place of the button.</summary>
    void ShowTurning(bool isTurning)
    {
        sortButton.Owner.SetActive(!isTurning);
        turning.SetActive(isTurning);
    }

    /// <summary>Call it before requesting rows.</summary>
    public void PrepareLeaderboard()
    {
        Owner.SetActive(true);
        Clear();
        loading.SetActive(true);
    }

    void ShowError(Action askAgain)
    {
        loading.SetActive(false);
        error.OfferRetry(GameText.GetString("#highscoreTableError"), () =>
        {
            PrepareLeaderboard();
            askAgain();
        });
    }

    void Clear()
    {
        loading.SetActive(false);
        turning.SetActive(false);
        error.Hide();
        empty.SetActive(false);
        sortButton.Owner.SetActive(false);
        foreach (var item in itemArray) item.Owner.SetActive(false);
        foreach (var tier in tiersArray) tier.Owner.SetActive(false);
    }

    /// <param name="boardInfo">Without it no prize tiers are shown.</param>
    /// <param name="checkSortButtons">For the first page of a visit: hides the button if all rows are shown.</param>
    public void ShowLeaderboard(BetterList<OnlineHighscoreEntry>? highscoreList, OnlineBoardInfo? boardInfo, bool checkSortButtons)
    {
        Owner.SetActive(true);
        Clear();
        OnlineHighscoreEntry[] page = [.. (highscoreList ?? []).Take(Rows)];
        empty.SetActive(page.Length == 0);
        bool hasTiers = boardInfo is not null && ShowTiers(page, boardInfo);
        float left = edge + 3 + (hasTiers ? leftWithTiers : leftWithTiers / 2);
        float width = scrollRect.Owner.Size.X - left - edge - (hasTiers ? 26 : 18);
        int player = -1;
        for (int i = 0; i < page.Length; i++)
        {
            var (item, entry, kind) = (itemArray[i], page[i], UILeaderboardDefinitions.KindOf(page[i].id));
            if (kind == RowKind.Player) player = i;
            item.Owner.Bounds = new(left, i * rowHeight + 2, width, rowHeight);
            item.Owner.SetActive(true);
            item.Populate(entry.id, (int)entry.rank, kind == RowKind.Player ? OwnName : entry.name, entry.score, kind);
        }
        // The first and the last visible row are never cut.
        float view = scrollRect.Owner.Size.Y, hidden = WholeRows(page.Length * rowHeight + 26 - view);
        scrollRect.Content.Size = new(scrollRect.Owner.Size.X, view + hidden);
        scrollRect.Offset = new(0, Math.Clamp(WholeRows(player * rowHeight - view / 2), 0, hidden));
        UpdateSortButton(player >= 0, checkSortButtons && (player < 0 || page[0].rank == 1));
    }

    static float WholeRows(float height) => Math.Max(0, MathF.Ceiling(height / rowHeight)) * rowHeight;

    static string OwnName => GameState.Current!.online.username is { Length: > 0 } name ? name : GameText.GetString("#you");

    /// <summary>Places a ribbon beside the rows of each prize tier.</summary>
    bool ShowTiers(OnlineHighscoreEntry[] page, OnlineBoardInfo board)
    {
        var runs = page.Index().GroupBy(row => UILeaderboardTier.Of(row.Item.rank, board));
        foreach (var run in runs.Where(run => run.Key < UILeaderboardTier.Count))
        {
            var tier = tiersArray[run.Key].Owner;
            tier.SetActive(true);
            tier.Bounds = tier.Bounds with { Y = run.First().Index * rowHeight + 2, Height = run.Count() * rowHeight - 3 };
        }
        return Array.Exists(tiersArray, tier => tier.Owner.ActiveSelf);
    }

    void UpdateSortButton(bool hasPlayer, bool isAll)
    {
        CanShowSortButtons = !isAll;
        sortButton.Owner.SetActive(!isAll);
        isPlayerShown = hasPlayer;
        sortButton.Owner.TurnTo(hasPlayer ? 0 : 180, .25f, Ease.OutBack);
    }

    #region Cords and entrance

    public void AddCords(float cords)
    {
        Owner.Paint(new(0, -cords, Owner.Size.X, cords + 16), (pen, size) =>
        {
            foreach (float x in (float[])[14, size.Width - 14])
            {
                pen.Line($"M{x} 0V{cords + 8}", Palette.Ink, 7);
                pen.Line($"M{x} 0V{cords + 8}", Palette.Gold, 3);
                pen.Disc(x, cords + 10, 5, Palette.Gold);
            }
        }, "Cords");
        rest = Owner.Position;
    }

    /// <summary>Drops into its place.</summary>
    public void SwingIn()
    {
        (Owner.Position, Owner.Rotation) = (rest - new Vector2(0, 30), 1.5f);
        Owner.MoveTo(rest, .5f, Ease.OutBack);
        Owner.TurnTo(0, .5f, Ease.OutBack);
    }

    #endregion

    public void ItemSelected(string id, string name) => onItemSelected?.Invoke(id, name);
}
