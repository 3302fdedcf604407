namespace Zelva.Game;

/// <summary>The three volume controls, each with ten lamps.</summary>
public sealed class UIAudioControl : Component
{
    protected override void OnAwake()
    {
        var rows = Owner.Area.Rows(3);
        Owner.Place(rows[0], new VolumeRow(GameVolume.Music, "#music", "music"));
        Owner.Place(rows[1], new VolumeRow(GameVolume.Effects, "#sound", "sound"));
        Owner.Place(rows[2], new VolumeRow(GameVolume.Voices, "#voice", "voice"));
    }

    sealed class VolumeRow(GameVolume volume, string title, string icon) : Component
    {
        readonly DrawingCache<int> lamps = new(DrawLamps);
        GameObject cross = null!;
        Label number = null!;
        Rect lampsAt;

        protected override void OnAwake()
        {
            var (line, steps) = Owner.Area.SplitTop(32, 2);
            var picture = Owner.Place(new(line.X, line.Y, 32, 32), new Picture("Icons/" + icon)).Owner;
            cross = picture.Place(new(8, 8, 26, 26), new Picture("Icons/cancel")).Owner;
            Owner.Place(line.Inset(42, 0, 50, 0), new Label(GameText.GetString(title), TextStyles.Title.Label()));
            number = Owner.Place(line.SplitRight(46).Right, new Label("", TextStyles.Title.Centred()));
            AddStep(steps.X, "minus", volume.Down, title + " down");
            AddStep(steps.Right - 40, "plus", volume.Up, title + " up");
            lampsAt = new(steps.X + 52, steps.Y + 6, steps.Width - 104, 30);
            Show();

            void AddStep(float x, string icon, Action step, string name) =>
                Owner.Place(new(x, steps.Y, 40, 40), new RoundButton(icon, () => Step(step)) { Tone = Tone.Teal, Sound = null }, name);
        }

        void Step(Action step)
        {
            step();
            Show();
        }

        void Show()
        {
            cross.SetActive(volume.Tenths == 0);
            number.Text = volume.Tenths.ToString();
        }

        protected override void Draw(DrawContext context) => lamps.Draw(context.Canvas, lampsAt, volume.Tenths);

        static void DrawLamps(Pen pen, SKSize size, int lit)
        {
            pen.Box(0, 0, size.Width, size.Height, size.Height / 2, Palette.Velvet);
            float gap = (size.Width - 12) / 10;
            for (int i = 0; i < 10; i++) pen.Bulb(6 + (i + .5f) * gap, size.Height / 2, 6, i < lit);
        }
    }
}
