using System.Numerics;

namespace Zelva.Game;

// The forms, as passes on a cord that flip over to the next.
partial class OnlineAccountScreen
{
    const float flip = .35f;

    AccountPass[] pages = [];
    AccountPass registerRT = null!, signInRT = null!, forgotPasswordRT = null!, changePasswordRT = null!;
    AccountPass resultRT = null!, currentScreenRT = null!;
    TextField registerUsernameInput = null!, registerEmailInput = null!, registerPasswordInput = null!, registerConfirmPasswordInput = null!;
    TextField signInUsernameInput = null!, signInPasswordInput = null!, forgotPasswordEmailInput = null!;
    TextField changeTokenInput = null!, changePasswordInput = null!, changeConfirmPasswordInput = null!;
    Toggle registerOptInToggle = null!;
    GameObject pendant = null!, signInUsernameOverlay = null!, existingAccount = null!, waiting = null!, pearls = null!;
    HostInMirror host = null!;
    Seal seal = null!;
    Label resultText = null!;
    LatestOnly questions = null!;
    TextField? edited;

    protected override void OnAwake()
    {
        questions = new(this);
        Scenery.Place(Owner, "Backdrops/salon").BlocksPointer = true;
        pendant = Owner.Group(Owner.Area, "Pendant").PivotAt(.5f, .08f);
        pendant.Paint(new(0, 190, 432, 60), static (pen, _) =>
        {
            const string cord = "M120 -180Q196 10 210 46M312 -180Q236 10 222 46";
            pen.Line(cord, Palette.Ink, 11);
            pen.Line(cord, Palette.Teal, 6);
        }, "Cord");

        registerRT = AddPage("#account", "#createAccount", "#accountHintRegister", CreateAccountButtonClicked);
        registerUsernameInput = registerRT.AddField("#username", 30);
        registerEmailInput = registerRT.AddField("#email", 100);
        registerPasswordInput = registerRT.AddField("#password", 64, isSecret: true);
        registerConfirmPasswordInput = registerRT.AddField("#repeatPassword", 64, isSecret: true);
        BuildOptIn(registerRT.AddRow(32));
        var signIn = new TextLink(GameText.GetString("#logIntoExistingAccount"), () => Turn(signInRT));
        existingAccount = registerRT.Owner.Place(new(76, registerRT.Button.Owner.Bounds.Bottom + 8, 280, 26), signIn).Owner;

        signInRT = AddPage("#account", "#signIn", "#accountHintSignIn", SignInButtonClicked);
        signInUsernameInput = signInRT.AddField("#username", 30);
        signInUsernameOverlay = signInUsernameInput.Owner.Paint(static (pen, size) =>
            pen.Box(0, 0, size.Width, size.Height, 12, Palette.Off.WithAlpha(90)));
        signInUsernameOverlay.BlocksPointer = true;
        signInPasswordInput = signInRT.AddField("#password", 64, isSecret: true);
        var forgotten = new TextLink(GameText.GetString("#forgotPassword"), ForgottenPasswordButtonClicked) { IsOnPaper = true };
        signInRT.Sheet.Place(signInRT.AddRow(30), forgotten);

        forgotPasswordRT = AddPage("#forgotPassword", "#sendCode", "#accountHintForgot", ResetPasswordButtonClicked);
        forgotPasswordEmailInput = forgotPasswordRT.AddField("#email", 100);

        changePasswordRT = AddPage("#newPassword", "#changePassword", "#accountHintChange", ChangePasswordButtonClicked);
        changeTokenInput = changePasswordRT.AddField("#resetCode", 40);
        changePasswordInput = changePasswordRT.AddField("#newPassword", 64, isSecret: true);
        changeConfirmPasswordInput = changePasswordRT.AddField("#repeatPassword", 64, isSecret: true);

        // The local service sends no email: it saves it in a folder.
        if (GameContext.Current.Find<IBackendTransport>()?.Mails is { } folder)
        {
            string where = GameText.Fill("#lettersFolder", ("folder", folder));
            changePasswordRT.Sheet.Write(changePasswordRT.AddRow(34), where, TextStyles.Hint.Centred() with { MaxLines = 2, Fit = .6f });
        }

        resultRT = AddPage("#account", "#ok", "#accountHintSignIn", ResultOKButtonClicked);
        var sheet = resultRT.Sheet;
        var room = resultRT.AddRow(190);
        var middle = Rect.Around(new(room.Centre.X, room.Y + 52), 92, 92);
        seal = sheet.Place(middle, new Seal());
        waiting = sheet.Place(middle, new LoadingIndicator()).Owner;
        resultText = sheet.Write(new(room.X + 6, room.Y + 108, room.Width - 12, 80), "", (TextStyles.Title with { Fit = .7f }).Centred());

        host = Owner.Place(new(16, 86, 84, 84), new HostInMirror());
        pearls = Owner.Paint(new(350, 84, 74, 84), static (pen, _) =>
        {
            pen.Disc(37, 40, 33, Palette.RoseDeep);
            pen.Disc(37, 36, 33, Palette.Rose);
            pen.Line("M14 26A26 26 0 0 1 30 12", Palette.RoseLight, 3);
        }, "Present");
        pearls.Show("pearl", 37, 26, 34);
        pearls.Write(new(6, 38, 62, 24), $"+{pearlsForNewAccount}", Tone.Rose.Write(TextStyles.Display(18)).Centred().Label());
    }

    AccountPass AddPage(string title, string action, string hint, Action done)
    {
        var page = pendant.Place(Owner.Area, new AccountPass(title, action, hint, done), title);
        page.Owner.SetActive(false);
        pages = [.. pages, page];
        return page;
    }

    /// <summary>The text toggles the switch, except the policy's name, which opens it.</summary>
    void BuildOptIn(Rect row)
    {
        var (left, right) = row.SplitLeft(56, 10);
        registerOptInToggle = registerRT.Sheet.Place(left.Middle(56, 30), new Toggle(_ => ButtonSounds.Play(Stage, ButtonSounds.Click)), "Policy");
        registerOptInToggle.Owner.Add(new ToggleFace());

        string policy = GameText.GetString("#privacyPolicy"), words = GameText.GetString("#agreeToPolicy");
        int at = words.IndexOf(policy, StringComparison.OrdinalIgnoreCase);
        var style = TextStyles.Caption with { Size = 14.5f };
        float before = new RichText(words[..at], style).Size.Width, link = new RichText(words[at..], style).Size.Width;
        var label = registerRT.Sheet.Write(right, $"{words[..at]}<color=#12787a>{words[at..]}</color>", style.Label()).Owner;
        label.Add(new Button(() => registerOptInToggle.IsOn = !registerOptInToggle.IsOn));
        var underlined = label.Paint(new(before, 0, link, right.Height), static (pen, size) =>
            pen.Line($"M0 {size.Height / 2 + 10}H{size.Width}", Palette.Teal, 1.5f), "Read policy");
        underlined.Add(new Button(PrivacyPolicy));
    }

    #region Pages

    void Open(AccountPass page)
    {
        Show(page);
        Run(Swing());
    }

    void Show(AccountPass page)
    {
        if (page != resultRT) currentScreenRT = page;
        foreach (var other in pages)
        {
            other.Owner.CancelTweens();     // stops an unfinished flip animation
            other.Owner.SetActive(other == page);
        }
        pearls.SetActive(page == registerRT);
        if (page != resultRT) host.Show(page == registerRT && Backend.IsAccountLost ? GameText.GetString("#accountHintLost") : page.Hint);
        page.Owner.Scale = Vector2.One;
        if (page.Fields.FirstOrDefault(field => field.Text == "") is { } first) Stage.Pointer.Select(first);
    }

    /// <summary>Flips to the next page.</summary>
    void Turn(AccountPass page)
    {
        var shown = Array.Find(pages, it => it.Owner.ActiveSelf)!;
        Stage.Audio.Play("menu_move");
        shown.Owner.ScaleTo(new Vector2(0, 1), flip / 2, Ease.InSine).Then(() =>
        {
            Show(page);
            page.Owner.Scale = new(0, 1);
            page.Owner.ScaleTo(1, flip / 2, Ease.OutSine);
        });
    }

    IEnumerator<Wait?> Swing()
    {
        foreach (float turn in new[] { 2, -1.4f, .8f, 0 }) yield return pendant.TurnTo(turn, .16f, Ease.InOutSine);
    }

    /// <summary>Hides the back button while waiting: the answer or a timeout always comes.</summary>
    Func<bool> ShowWaiting()
    {
        success = false;
        var wanted = questions.Ask();
        Show(resultRT);
        Top.menuHeader.Populate(null);
        foreach (var it in new[] { resultRT.Button.Owner, seal.Owner }) it.SetActive(false);
        waiting.SetActive(true);
        resultText.Text = GameText.GetString("#pleaseWait");
        return () => wanted() && Owner.IsActive;
    }

    void ShowAnswer(bool isGood, string text)
    {
        success = isGood;
        waiting.SetActive(false);
        resultText.Text = text;
        host.Show(GameText.GetString(isGood ? "#accountHintGood" : "#accountHintBad"));
        seal.IsGood = isGood;
        seal.Owner.SetActive(true);
        seal.Owner.Scale = new(1.6f);
        seal.Owner.ScaleTo(1, .18f, Ease.InQuad).Then(() => Stage.Audio.Play("ticket_stamp"));
        resultRT.Button.Owner.SetActive(true);
        if (!isGood) Run(Swing());
    }

    #endregion

    /// <summary>Stamp: success or failure.</summary>
    sealed class Seal : Component
    {
        readonly DrawingCache<bool> disc = new(static (pen, size, isGood) =>
        {
            float r = size.Width / 2;
            pen.Disc(r, r + 3, r - 3, isGood ? Palette.TealDeep : Palette.RoseDeep);
            pen.Disc(r, r - 1, r - 3, isGood ? Palette.Teal : Palette.Rose);
        });
        Picture sign = null!;

        public bool IsGood { get; set; }

        protected override void OnAwake() => sign = Owner.Show("accept", Owner.Size.X / 2, Owner.Size.Y / 2 - 1, 58);
        protected override void Update() => sign.Name = IsGood ? "Icons/accept" : "Icons/cancel";
        protected override void Draw(DrawContext context) => disc.Draw(context.Canvas, Owner.Area, IsGood);
    }

    /// <summary>Tab and Enter go to the next field; Enter in the last one submits.</summary>
    protected override void Update()
    {
        host.Owner.Alpha = Top.Zelva.IsOpen ? 0 : 1;
        var keys = Stage.Keyboard;
        var fields = currentScreenRT.Fields;
        int at = edited is null ? -1 : fields.IndexOf(edited);
        if (fields.Count > 0 && currentScreenRT.Owner.ActiveSelf && !Top.Zelva.IsOpen)
        {
            bool enter = at >= 0 && keys.WasPressed(Key.Enter);
            if (enter && at == fields.Count - 1) currentScreenRT.Button.Click();
            else if (enter || keys.WasPressed(Key.Tab)) Stage.Pointer.Select(fields[(at + 1) % fields.Count]);
        }
        edited = Stage.Pointer.Selected as TextField;
    }
}
