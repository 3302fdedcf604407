namespace Zelva.Game;

/// <summary>A round button with an icon: back, close, settings.</summary>
public sealed class RoundButton : Button, ISelectable
{
    readonly RoundButtonLook look = new();

    public RoundButton(string icon, Action? clicked = null)
    {
        look.Icon = icon;
        Reach = 5;
        if (clicked is not null) Clicked += clicked;
        Changed += () => this.Press();
    }

    public string? Icon { get => look.Icon; set => look.Icon = value; }
    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public float IconScale { get => look.IconScale; set => look.IconScale = value; }
    public bool IsSelected { get; set; }
    public string? Sound { get; set; } = ButtonSounds.Click;

    protected override void OnClick()
    {
        if (Interactable) ButtonSounds.Play(Stage, Sound);
        base.OnClick();
    }

    protected override void Draw(Brush brush) => look.Draw(brush.Canvas, Owner.Area, this.Look(IsSelected), Stage.Art);
}
