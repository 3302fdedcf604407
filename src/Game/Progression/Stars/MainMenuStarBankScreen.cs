/*
 * Shows how many stars the player has banked and how far today's bar has come. OnAwake builds both
 * states of the lower panel, and Populate chooses between them from the player's data, after
 * giving the bar the chance to reset for a new day. Show starts two routines: one counts down to
 * midnight UTC and calls Populate when the day changes, the other lights up the bar's stars one by
 * one. It also lets the newest star drop into the bank.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>Menu screen with the star bank, and below it the daily star bar with the reward for filling it.</summary>
public sealed class MainMenuStarBankScreen : MainMenuScreenBase
{
    static readonly Rect billPlace = new(14, 506, 404, 244);

    readonly GameObject[] starBarStars = new GameObject[Player.MAX_STAR_BAR_STARS];
    StarBank bank = null!;
    ProgressBar starBarSlider = null!;
    Label starBarDescriptionText = null!, starBarTimeRemainingText = null!;
    GameObject light = null!, tokens = null!, pearls = null!, countdown = null!;

    static Player Player => GameState.Current!.player;
    static DateTime Now => GameContext.Current.UtcNow();

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/lobby");
        light = Owner.Group(Rect.Around(new(200, 280), 840, 840), "Light");
        light.Burst(420, 420, 420, new(0xc0fff4e6));
        light.Paint((pen, _) => pen.Glow(420, 410, 230, new(0xa0fff0a8)));
        light.CacheAsImage = true;
        var desk = Owner.Group(Wings.Scenery, "Desk");
        // Places inside the desk count from the top of its group, so Wings.Scenery.Y is subtracted
        // to put the table edge at 424 on the screen.
        desk.Paint(new(0, 424 - Wings.Scenery.Y, Wings.Scenery.Width, Wings.Scenery.Bottom - 424), DrawDesk);
        desk.CacheAsImage = true;
        // The height keeps the proportions of the bank's frame: 404 * 320 / 420 is about 308, so
        // the bank reaches down to 454, past the table edge at 424.
        bank = Owner.Place(new(14, 146, 404, 404 * StarBank.Frame.Y / StarBank.Frame.X), new StarBank());
        Owner.Place(new(126, 80, 180, 34), new Ribbon(GameText.GetString("#starBank")) { TextSize = 21 });

        var bill = Owner.Place(billPlace, new Panel()).Owner;
        bill.Write(new(20, 18, 364, 30), GameText.GetString("#starBar"), TextStyles.Headline.Centred().Label());
        // Each place gets an empty star with a full one on top. Only the full one is kept, since
        // hiding it is enough to bare the other. Neighbours sit 3 lower and 3 higher in turn.
        for (int i = 0; i < starBarStars.Length; i++)
        {
            var place = new Vector2(38 + i * 36.4f, 82 + (i % 2 == 0 ? 3 : -3));
            bill.Show("star_empty", place.X, place.Y, 42);
            starBarStars[i] = bill.Show("star", place.X, place.Y, 42).Owner;
        }
        starBarSlider = bill.Place(new(22, 112, 360, 24), new ProgressBar { Tone = Tone.Gold });
        // Both rewards are built in the same spot, and Populate shows at most one.
        tokens = AddReward(bill, "spin_token");
        pearls = AddReward(bill, "pearl");
        starBarDescriptionText = bill.Write(default, "", TextStyles.Title.Label());
        countdown = bill.Group(new(124, 190, 262, 26), "Countdown");
        countdown.Show("clock", 12, 13, 24);
        starBarTimeRemainingText = countdown.Write(new(30, 0, 222, 26), "", (TextStyles.Hint with { Size = 15 }).Label());
    }

    static GameObject AddReward(GameObject bill, string icon)
    {
        var reward = bill.Group(new(20, 150, 100, 76), icon);
        reward.Show(icon, 36, 36, 62, -10);
        reward.Show(icon, 64, 44, 56, 10);
        return reward;
    }

    public override void Populate()
    {
        Loaded = true;
        // Must come before the counts are read, or the stars of a past day would still stand in
        // the bar.
        Player.CheckIfStarBarShouldReset(Now);
        bank.Show((int)Player.stars);
        int count = (int)Player.starBarStars;
        bool isFull = count >= Player.MAX_STAR_BAR_STARS, isPearls = IsStarBarRewardPearls();
        for (int i = 0; i < starBarStars.Length; i++) starBarStars[i].SetActive(i < count);
        starBarSlider.Value = (float)count / Player.MAX_STAR_BAR_STARS;
        starBarSlider.Text = isFull ? GameText.GetString("#maxUpper") : $"{count}/{Player.MAX_STAR_BAR_STARS}";
        // A full bar has already paid out, so neither reward is shown, and the text and countdown
        // move to the middle of the panel.
        tokens.SetActive(!isFull && !isPearls);
        pearls.SetActive(!isFull && isPearls);
        starBarDescriptionText.Text = isFull ? GameText.GetString("#starBarRefreshTomorrow")
            : GameText.Fill("#starBarFullReward", ("reward", GameText.GetString(isPearls ? "#extraPearls" : "#spinTokens")));
        starBarDescriptionText.Style = isFull ? TextStyles.Title.Label().Centred() : TextStyles.Title.Label();
        starBarDescriptionText.Owner.Bounds = isFull ? new(20, 150, 364, 32) : new(124, 152, 252, 30);
        // Position is the group's centre: 255 is where OnAwake put it (124 + 262 / 2), and a full
        // bar moves it to 404 / 2 + 16 = 218.
        countdown.Position = new(isFull ? billPlace.Width / 2 + 16 : 255, countdown.Position.Y);
    }

    /// <summary>
    /// AddStarBarStars grants by the same rule, so the picture agrees with the reward: pearls while
    /// the booster list has fewer than two entries.
    /// </summary>
    public static bool IsStarBarRewardPearls() => RewardHelper.GetStarBarReward(GameState.Current!) == StarBarReward.Pearls;

    public override void Show()
    {
        Top.Instance.menuHeader.Populate(Back);
        Menu.profile.Owner.SetActive(false);
        // Without this, a second Show would leave two countdowns running side by side.
        StopRoutines();
        Run(UpdateStarBarCountdown());
        Run(LightUp());
        TweenHelper.TweenAlpha(light, 0, 1, .4f);
        // Picks among the stars that Populate has switched on, so the bank must be filled first.
        bank.DropLast();
    }

    public override void OnBack() => Menu.profile.Owner.SetActive(true);

    /// <summary>Resets the bar at midnight UTC.</summary>
    IEnumerator<Wait?> UpdateStarBarCountdown()
    {
        // The coming midnight is held fixed during the wait. Once the date has reached it,
        // Populate resets the bar, and only then does the loop step move on to the next midnight.
        for (var midnight = Now.Date.AddDays(1); ; midnight = Now.Date.AddDays(1))
        {
            starBarTimeRemainingText.Text = GameText.Fill("#starBarNext", ("timeRemaining", DateHelper.GetTimeRemainingString(midnight - Now)));
            yield return Wait.GameSeconds(1);
            if (Now.Date >= midnight) Populate();
        }
    }

    IEnumerator<Wait?> LightUp()
    {
        foreach (var star in starBarStars) star.Scale = Vector2.Zero;
        yield return Wait.GameSeconds(.3f);
        // The filter is evaluated as the loop advances, so a star that Populate hides meanwhile is
        // skipped.
        foreach (var star in starBarStars.Where(star => star.ActiveSelf))
        {
            star.ScaleTo(1, .25f, Ease.OutBack);
            Stage.Audio.Play("reward_land");
            yield return Wait.GameSeconds(.07f);
        }
        // Hidden stars get their size back as well, or they would stay invisible when Populate
        // switches them on later.
        foreach (var star in starBarStars.Where(star => !star.ActiveSelf)) star.Scale = Vector2.One;
    }

    /// <summary>Draws the table on which the star bank stands.</summary>
    static void DrawDesk(Pen pen, SKSize size)
    {
        float left = -Wings.Scenery.X;
        // Nine relative curves, each 40 to the left, lead from 396 to 36. That closes the cloth
        // evenly: its top runs from 52 to 380, and both sides flare by 16.
        string fringe = string.Concat(Enumerable.Repeat("q-20 18 -40 0", 9));
        pen.Shape($"M-10 0H{size.Width + 10}V44H-10Z", new(0xffd97a45));
        pen.Shape($"M-10 44H{size.Width + 10}V{size.Height + 10}H-10Z", new(0xff8a3d24));
        pen.Glint(0, size.Width, 6, new(0xfff0a070), 4);
        // The table spans the whole scenery, but the cloth and shadow use the screen's own x, so
        // the origin moves only after the table is drawn.
        pen.Canvas.Translate(left, 0);
        pen.Shape("M52 0H380L396 44V74" + fringe + "V44Z", Palette.Velvet);
        pen.Line("M396 66" + fringe, Palette.Gold, 4);
        pen.Line("M40 44H396", Palette.VelvetDeep, 2.5f);
        pen.Shadow(200, 24, 290, 22);
    }
}
