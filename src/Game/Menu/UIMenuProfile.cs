namespace Zelva.Game;

/// <summary>The player's card on the main menu: avatar, name, stars, level, love rank. Its object is 404 x 90.</summary>
public sealed class UIMenuProfile : Component
{
    Label playerNameText = null!, loveRankText = null!, prestigeText = null!;
    ProgressBar starsText = null!;
    GameObject prestige = null!, starBankImage = null!, pencil = null!;
    UICharacterVisuals face = null!;

    /// <summary>Unknown until the service has answered. Without an account there is none.</summary>
    int previousLoveRank = GameState.Current!.online.HasId ? -1 : 0;

    static Player Player => GameState.Current!.player;

    public UIPlayerLevelCircle playerLevel { get; private set; } = null!;

    /// <summary>The avatar's frame.</summary>
    public GameObject Avatar { get; private set; } = null!;

    protected override void OnAwake()
    {
        Owner.Add(new Panel());
        var frame = Owner.Paint(new(16, 8, 68, 68), static (pen, size) =>
        {
            float r = size.Width / 2;
            pen.Disc(r, r, r, Palette.Gold);
            pen.Disc(r, r, r - 5, Palette.Blush);
        });
        Avatar = new("Avatar", frame) { Bounds = frame.Area.Inset(5), Clip = 29 };
        Avatar.Place(new(2, 4, 54, 62), new Picture("Parts/silhouette"));
        face = RoundPortrait.Place(Avatar, Avatar.Area);
        Owner.Place(frame.Bounds, new Button(() => Owner.GetInParents<MainMenu>()?.EditAvatarButtonClicked()), "Edit avatar");
        pencil = Owner.Place(new(62, 56, 27, 27), new RoundButton("edit") { Tone = Tone.Paper, IconScale = .66f }, "Pencil").Owner;
        pencil.Touchable = false;
        bool hasRank = GameState.Current!.progression.IsSystemUnlocked(ProgressionSystem.ClientOfTheDay);
        playerNameText = Owner.Place(new(96, 10, hasRank ? 152 : 216, 32), new Label("", TextStyles.Title with { MaxLines = 2, Fit = .5f, Leading = 1.05f }));
        starBankImage = Owner.Place(new(94, 45, 24, 24), new Picture("Icons/star")).Owner;
        starsText = Owner.Place(new(118, 48, hasRank ? 126 : 180, 19), new ProgressBar { Tone = Tone.Gold });
        Owner.Place(new(92, 42, hasRank ? 156 : 210, 30), new Button(() => Owner.GetInParents<MainMenu>()?.ViewStarBank()), "Star bank");
        playerLevel = Owner.Place(new(hasRank ? 262 : 328, 14, 56, 55), new UIPlayerLevelCircle());
        prestige = playerLevel.Owner.Place(new(40, -6, 26, 26), new Picture("Icons/prestige")).Owner;
        prestigeText = prestige.Place(new(0, 2, 26, 20), new Label("", (TextStyles.Counter with { Size = 12 }).WithOutline(3, Palette.Ink).Centred().Label()));
        var crown = Owner.Place(new(341, 15, 32, 32), new Picture("Icons/crown")).Owner;
        loveRankText = Owner.Place(new(324, 48, 66, 20), new Label("", (TextStyles.Caption with { Size = 15 }).Centred().Label()));
        foreach (var rank in new[] { crown, loveRankText.Owner }) rank.SetActive(hasRank);
    }

    protected override void OnEnabled()
    {
        Run(Pulse(starBankImage, 1.2f, .3f, every: 2.5f, () => Player.stars >= Player.MAX_STARS));
        Run(Pulse(Avatar, 1.015f, .15f, every: 4, () => Player.GetLevel() >= MainMenuProgression.avatarLevel));
    }

    public void Populate()
    {
        var player = Player;
        pencil.SetActive(player.GetLevel() >= MainMenuProgression.avatarLevel);
        ShowAvatar(player.GetLevel() >= MainMenuProgression.avatarLevel ? player.avatar : null);
        playerNameText.Text = RichText.Escape(player.GetDisplayName());
        starsText.Text = player.stars >= Player.MAX_STARS ? GameText.GetString("#fullUpper") : player.stars.ToString();
        starsText.Value = (float)player.stars / Player.MAX_STARS;
        prestige.SetActive(player.prestigeCount > 0);
        prestigeText.Text = player.prestigeCount.ToString();
        playerLevel.Populate(player);
        UpdateLoveRank(previousLoveRank);
    }

    /// <summary>Without an avatar, the frame shows a silhouette.</summary>
    void ShowAvatar(Character? avatar)
    {
        face.Owner.SetActive(avatar is not null);
        if (avatar is null) return;
        face.GenerateCharacter(avatar);
        face.Animator.LookAtPlayer();
        face.Animator.ChangeExpression("happy player");
    }

    /// <summary>Negative means unknown.</summary>
    public void UpdateLoveRank(int loveRank)
    {
        loveRankText.Text = loveRank < 0 ? GameText.GetString("#questionMarks") : ToolBox.GetNumberInGroups(loveRank);
        previousLoveRank = loveRank;
    }

    static IEnumerator<Wait?> Pulse(GameObject it, float scale, float seconds, float every, Func<bool> wanted)
    {
        while (true)
        {
            yield return Wait.Seconds(every);
            if (!wanted()) continue;
            yield return TweenHelper.Swell(it, scale, seconds).AllowIdle();
        }
    }
}
