namespace Zelva.Game;

/// <summary>A round button with an icon: back, close, settings.</summary>
public sealed class RoundButton : GameButton
{
    readonly RoundButtonLook look = new();
    float held, pause;
    bool hasStepped;

    public RoundButton(string icon, Action? clicked = null) : base(clicked)
    {
        look.Icon = icon;
        Reach = 5;
    }

    public string? Icon { get => look.Icon; set => look.Icon = value; }
    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public float IconScale { get => look.IconScale; set => look.IconScale = value; }

    /// <summary>Whether it repeats its click while held down, slowly at first, so that the player can stop in time.</summary>
    public bool IsStepper { get; init; }

    protected override void OnPress()
    {
        (held, hasStepped) = (0, false);
        base.OnPress();
    }

    protected override void Update()
    {
        const float patience = .45f, slow = .34f, fast = .09f, faster = .9f;
        if (!IsStepper || !IsPressed) return;
        held += Stage.Time.RealDelta;
        if (held < (hasStepped ? pause : patience)) return;
        held = 0;
        pause = hasStepped ? Math.Max(fast, pause * faster) : slow;
        hasStepped = true;
        Click();
    }

    /// <summary>Skips the click after repeats.</summary>
    protected override void OnClick()
    {
        if (!hasStepped) base.OnClick();
        hasStepped = false;
    }

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area, State, Stage.Sprites);
}
