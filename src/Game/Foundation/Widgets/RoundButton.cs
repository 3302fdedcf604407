namespace Zelva.Game;

/// <summary>A round button with an icon: back, close, settings.</summary>
public sealed class RoundButton : GameButton
{
    readonly RoundButtonLook look = new();

    public RoundButton(string icon, Action? clicked = null) : base(clicked)
    {
        look.Icon = icon;
        Reach = 5;
    }

    public string? Icon { get => look.Icon; set => look.Icon = value; }
    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public float IconScale { get => look.IconScale; set => look.IconScale = value; }

    protected override void Draw(Brush brush) => look.Draw(brush.Canvas, Owner.Area, State, Stage.Art);
}
