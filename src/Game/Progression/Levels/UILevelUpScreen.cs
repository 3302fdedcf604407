using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Screen for new levels, one at a time, with their unlocks. There is one instance, in the root object: set
/// <see cref="onComplete"/>, then call Populate() and Show(). The unlocks were granted with the XP.
/// </summary>
public sealed partial class UILevelUpScreen : Component
{
    public enum Mode
    {
        /// <summary>Over another screen.</summary>
        Standalone,

        /// <summary>After the first date, whose results filled the heart.</summary>
        CurrentLevel,

        /// <summary>After any other date: this screen adds the XP.</summary>
        AfterDateLevelUp,
    }

    const int hearts = 10, levelsInRun = Player.MAX_LEVEL;

    public Action? onComplete;

    readonly Queue<int> levelQueue = [];
    readonly UILevelUpScreenItem[] itemsArray = new UILevelUpScreenItem[hearts];
    Dimmer background = null!;
    GameObject raysRT = null!, hall = null!, frame = null!, unlockIcon = null!;
    Particles confetti = null!;
    UIPlayerLevelCircle mainHeart = null!;
    Label levelUpText = null!, prestigeAchievedText = null!, xpText = null!;
    ZelvaMessage zelvaMessage = null!;
    UILevelUpScreenUnlockDetail unlockDetail = null!;
    TapToContinue fullscreenButton = null!;
    Mode mode;
    int xpAdded;
    bool isFirstLevel = true, hideOnContinue = true, reachedLevelFive;

    /// <summary>Whether the heart has been filled with the date's XP, and shows the new level.</summary>
    bool isPoured;

    protected override void OnAwake()
    {
        Owner.Clock = ClockKind.Game;
        background = Owner.Place(Owner.Area, new Dimmer(), "Background");
        background.Owner.Depth = -101;      // behind the fast-forward area
        BuildHall();
        var row = new Rect(11, 76, 410, 40).Columns(hearts, gap: 1);
        for (int i = 0; i < hearts; i++) itemsArray[i] = Owner.Place(row[i], new UILevelUpScreenItem());

        var heart = Rect.Around(new(216, 240), 196, 190);
        var rays = new Picture("Particles/rays") { Tint = Palette.GoldLight.WithAlpha(110) };
        raysRT = Owner.Place(Rect.Around(heart.Centre, 620, 620), rays, "Rays").Owner;
        raysRT.CacheAsImage = true;
        (raysRT.Depth, raysRT.Touchable) = (-99, false);
        var shower = DateEffects.Confetti with { Burst = 60, Most = 64, Size = (12, 21), Life = (1.8f, 3) };
        confetti = Owner.Place(Rect.Around(heart.Centre, 240, 120), new Particles(shower), "Confetti");
        unlockIcon = Owner.Place(Rect.Around(new(216, 432), 116, 116), new Picture(), "Keepsake").Owner;
        mainHeart = Owner.Place(heart, new UIPlayerLevelCircle(), "Heart");
        xpText = Owner.Place(Rect.Around(new(216, 420), 240, 60), Heading(Tone.Purple, 40, 9), "XP");
        levelUpText = Owner.Place(Rect.Around(new(216, 366), 400, 60), Heading(Tone.Rose, 42, 9), "Level up");
        unlockDetail = Owner.Place(new(26, 350, 380, 232), new UILevelUpScreenUnlockDetail());
        prestigeAchievedText = Owner.Place(Rect.Around(new(216, 520), 400, 70), Heading(Tone.Purple, 46, 10), "Prestige");
        zelvaMessage = ZelvaMessage.Create(Owner, new(216, 654));
        fullscreenButton = TapToContinue.Create(Owner, Continue, TapToContinue.BesideHost);
        Owner.SetActive(false);

        static Label Heading(Tone tone, float size, float rim) =>
            new("", tone.Write(TextStyles.Display(size), rim).Centred().Label());
    }

    /// <summary>Builds the backdrop used after a date. Elsewhere the page below stays visible, with its totals.</summary>
    void BuildHall()
    {
        hall = new("Hall", Owner) { Bounds = Owner.Area, Depth = -100, Touchable = false };
        hall.Set(pen =>
        {
            SKColor[] sunset = [new(0xffffc56b), new(0xfff2708a), new(0xffb8306f), new(0xff6b1f66)];
            using var light = new SKPaint
            {
                Shader = SKShader.CreateRadialGradient(new(216, 240), 560, sunset, [0, .3f, .62f, 1], SKShaderTileMode.Clamp),
            };
            pen.Canvas.DrawRect(Wings.Scenery, light);
        }, "Light");
        frame = new("Frame", Owner) { Bounds = Owner.Area, Depth = -98, Touchable = false };
        frame.Rail(520);
        frame.Place(Owner.Area with { Height = 50 }, new Pelmet());
    }

    /// <summary>101 is shown as 1, and 200 as 100.</summary>
    public static int GetDisplayLevelFromLevel(int level) => level <= levelsInRun ? level : (level - 1) % levelsInRun + 1;

    /// <summary>Queues the levels after the first argument, up to the second or a prestige.</summary>
    public void Populate(int startingLevel, int newLevel, Mode mode, int xpAdded)
    {
        bool wasActive = Owner.ActiveSelf;
        Owner.SetActive(true);
        (this.mode, this.xpAdded, isFirstLevel, isPoured, hideOnContinue, reachedLevelFive) = (mode, xpAdded, true, false, true, false);
        levelQueue.Clear();
        int last = Math.Min(newLevel, startingLevel - startingLevel % levelsInRun + levelsInRun);
        for (int level = startingLevel + 1; level <= last; level++)
        {
            levelQueue.Enqueue(level);
            SendAnalytics(level);
        }

        var state = GameState.Current!;
        background.Strength = mode == Mode.AfterDateLevelUp ? 0 : 1.28f;
        foreach (var it in new[] { hall, frame })
        {
            it.SetActive(mode != Mode.Standalone);
            TweenHelper.TweenAlpha(it, 0, 1, .35f);
        }
        GameObject[] hidden =
        [
            raysRT, unlockIcon, xpText.Owner, levelUpText.Owner, unlockDetail.Owner, prestigeAchievedText.Owner,
            zelvaMessage.Owner, fullscreenButton.Owner,
        ];
        foreach (var it in hidden) it.SetActive(false);
        levelUpText.Text = GameText.GetString("#levelUp");
        LayOutHearts(startingLevel + 1);
        // The results screen has filled the first heart.
        if (mode == Mode.CurrentLevel) Current?.ChangeFromCurrentToFilled();
        mainHeart.Populate(state.player);
        if (AnimatesXP(startingLevel + 1)) mainHeart.SetXP(XPBefore);
        else mainHeart.Show(GetDisplayLevelFromLevel(mode == Mode.CurrentLevel ? startingLevel + 1 : startingLevel), 1);
        mainHeart.Owner.Scale = Vector2.Zero;

        if (state.online.hasFullAccount) Top.Instance.onlineManager.UpdatePlayerLevel(newLevel);
        Owner.SetActive(wasActive);
    }

    /// <summary>For callers that hide the screen themselves. Call it after Populate().</summary>
    public void DontHideOnContinue() => hideOnContinue = false;

    static void SendAnalytics(int level)
    {
        Analytics.Send("Level Reached", ("level", level));
        Analytics.SendToSecond("Level Reached", ("level", level));
        if (level % 10 == 0 && GameState.Current!.player.prestigeCount == 0) Analytics.SendToSecond($"Reached Level {level}");
    }

    UILevelUpScreenItem? Current => Array.Find(itemsArray, item => item.State == UILevelUpScreenItem.HeartState.Current);

    int XPBefore => Math.Max(GameState.Current!.player.GetXPTotal() - xpAdded, 0);

    /// <summary>Whether the date's XP is animated. A prestige resets the XP.</summary>
    bool AnimatesXP(int level) => mode == Mode.AfterDateLevelUp && level % levelsInRun != 0;

    /// <summary>Shows the ten levels that include this one.</summary>
    void LayOutHearts(int level)
    {
        int first = (level - 1) / hearts * hearts + 1;
        for (int i = 0; i < hearts; i++)
        {
            var state = (first + i).CompareTo(level - 1) switch
            {
                < 0 => UILevelUpScreenItem.HeartState.Filled,
                0 => UILevelUpScreenItem.HeartState.Current,
                _ => UILevelUpScreenItem.HeartState.Empty,
            };
            itemsArray[i].Populate(state, first + i);
        }
    }

    public void Show()
    {
        Owner.SetActive(true);
        ShowNext();
    }

    void Continue()
    {
        // The last level stays whole, as its caller may cover it with the curtain.
        if (levelQueue.Count > 0)
        {
            unlockIcon.SetActive(false);
            unlockDetail.Hide();
            zelvaMessage.Owner.SetActive(false);
        }
        ShowNext();
    }

    /// <summary>Shows the next level, or closes after the last.</summary>
    void ShowNext()
    {
        if (levelQueue.TryDequeue(out int level)) Run(DoAnimationForLevel(level));
        else Close();
    }

    void Close()
    {
        if (hideOnContinue)
        {
            var old = Snapshot.Of(Owner);
            old.Depth = Owner.Depth;
            old.FadeTo(0, .3f).Then(old.Destroy);
            Owner.SetActive(false);
        }
        var complete = onComplete;
        onComplete = null;
        // Level 5 unlocks much of the menu, so it reloads.
        if (reachedLevelFive && Top.Instance.sceneRoot is MainMenuSceneRoot) Top.Instance.ChangeScene("MainMenu", true);
        else complete?.Invoke();
    }

    protected override void OnDisabled() => raysRT?.CancelTweens();
}
