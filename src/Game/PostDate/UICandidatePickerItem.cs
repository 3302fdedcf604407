/*
 * Draws one candidate the player can pick and reports a click through Chosen. OnAwake builds a
 * clipped group holding the figure and a dust sheet; Populate lays them out, picks the face and
 * fills the lamps, and must run before ShowOpinions, Prepare, Rise or drawing. Names, lamps and
 * button state travel as one Shown value to the static Draw, while hovering and pressing move the
 * figure through Lift. Y grows downwards, so a negative lift raises the figure.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>One candidate on a step: the person, the name, and a lamp for each topic in the colour of the client's opinion.</summary>
public sealed class UICandidatePickerItem : GameButton, IShowsText
{
    const int topics = CharacterBioTopicHelper.topics;

    /// <summary>Height of the step's lettered edge.</summary>
    public const float EdgeHeight = 62;

    /// <summary>Share of a figure hidden behind the edge.</summary>
    public const float Hidden = .24f;

    /// <summary>Expressions of the waiting candidates.</summary>
    static readonly string[] faces = ["happy player", "content player", "smirk player", "shy player", "laughing player", "nervous player", "thinking player"];

    /// <summary>
    /// The static Draw gets only this value, the pen and the size, so whatever is to alter the
    /// picture must be a field here.
    /// </summary>
    readonly record struct Shown(string First, string Last, string Lamps, ControlState State);
    readonly DrawingCache<Shown> drawingCache = new(Draw);
    readonly CharacterScoring scoring = new();

    UICharacterVisuals figure = null!;
    GameObject people = null!, sheet = null!;

    /// <summary>For each topic the opinion from 0 to 4, or a question mark.</summary>
    string lamps = "";

    public UICandidatePickerItem()
    {
        Sound = "gui_item_select";
        Clicked += () => Chosen?.Invoke();
        Changed += () => Lift(IsPressed ? 4 : IsHovered ? -4 : 0);
    }

    public required Action Chosen { get; init; }
    public MatchedCharacterData data { get; private set; } = null!;
    public string ShownText { get; private set; } = "";

    /// <summary>Position of the figure, on the stage.</summary>
    public Vector2 Feet => figure.Owner.StagePosition;
    public float FigureHeight => figure.Owner.Size.Y;

    protected override void OnAwake()
    {
        // Clips the figure at the step's edge, with room for elbows.
        people = new("People", Owner) { Clip = 0, Touchable = false };
        figure = people.Place(default, new UICharacterVisuals());
        figure.Owner.Pivot = new(.5f, 1);
        sheet = people.Place(default, new DustSheet()).Owner;
    }

    public void Populate(Character client, MatchedCharacterData data, bool isWorst, float height)
    {
        const float elbow = 40;
        this.data = data;
        Owner.SetActive(true);
        float edge = Owner.Size.Y - EdgeHeight;
        people.SetActive(true);         // opening a card interrupts Rise()
        people.Bounds = new(-elbow, -30, Owner.Size.X + 2 * elbow, edge + 30);
        // The feet lie .24 of the height below the clip: a figure 200 tall has them 48 under the
        // edge and shows 152.
        figure.Owner.Bounds = StageFloor.Figure(people.Size.X / 2 - (Owner.Size.X < 120 ? 2 : 4), people.Size.Y + height * Hidden, height);
        sheet.Bounds = figure.Owner.Bounds;
        sheet.SetActive(isWorst);
        if (figure.character != data.character) figure.GenerateCharacter(data.character);
        // The face follows from the letters of the first name, so a candidate keeps it at each
        // opening. "Al" gives 65 + 108 = 173, and 173 % 7 = 5 picks "nervous player". An empty
        // name gives 0, the first face; null throws.
        figure.Animator.ChangeExpression(isWorst ? "sad player" : faces[(uint)data.character.firstName!.Sum(letter => letter) % faces.Length]);
        ShownText = ToolBox.EscapeTags(data.character.GetDisplayName());
        ShowOpinions(client);
    }

    /// <summary>
    /// Can be called again after Populate, once more topics are revealed. Each topic adds exactly
    /// one character in enum order, so the index in lamps is also the lamp's place. A score of -3
    /// is clamped to -2 and gives "0"; 1 gives "3".
    /// </summary>
    public void ShowOpinions(Character client)
    {
        lamps = "";
        for (var topic = CharacterBioTopic.Activity; topic < CharacterBioTopic.None; topic++)
            lamps += data.itemsRevealedList.Contains(topic) ? $"{2 + OpinionOf(topic)}" : "?";

        int OpinionOf(CharacterBioTopic topic) =>
            Math.Clamp(BestMatchRules.ScoreTopic(scoring, client, data.character, topic), -2, 2);
    }

    /// <summary>Preloads the figure on other threads.</summary>
    public void Prepare() => figure.Prepare(data.character);

    void Lift(float down)
    {
        // The target is counted from the rest position, not the current one, so repeated hovering
        // does not add up to a drift. The figure is null until OnAwake.
        if (figure is not null) figure.Owner.MoveTo(figure.Owner.Position with { Y = people.Size.Y + figure.Owner.Size.Y * Hidden + down }, .1f);
    }

    public void Rise(float after)
    {
        var home = figure.Owner.Position;
        // Starts .8 of its height lower; with the .24 already hidden that makes 1.04, so even the
        // head is under the clip. The current position counts as home, hence Populate first.
        figure.Owner.Position = home + new Vector2(0, figure.Owner.Size.Y * .8f);
        // Staggered, as each figure's first frame is expensive.
        people.SetActive(false);
        Run(CoroutineUtils.AfterSeconds(after, () =>
        {
            people.SetActive(true);
            figure.Owner.MoveTo(home, .35f, Ease.OutBack);
        }));
    }

    protected override void Draw(DrawContext context)
    {
        var person = data.character;
        drawingCache.Draw(context.Canvas, Owner.Area, new(ToolBox.EscapeTags(person.firstName), ToolBox.EscapeTags(person.lastName), lamps, State));
    }

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        bool narrow = size.Width < 120;
        float edge = size.Height - EdgeHeight;
        if (s.State.Has(ControlState.Hover)) pen.Canvas.DrawRect(3, edge + 9, size.Width - 6, EdgeHeight - 11, Pen.Fill(Palette.VelvetLight.WithAlpha(110)));
        pen.Label(s.First, TextStyles.Display(narrow ? 16 : 18) with { Color = SKColors.White }, SKRect.Create(3, edge + 10, size.Width - 6, 20));
        pen.Label(s.Last, TextStyles.Caption with { Color = new(0xffffc2cf), Size = narrow ? 12.5f : 13.5f }, SKRect.Create(3, edge + 28, size.Width - 6, 16));
        float step = narrow ? 10.5f : 12;
        for (int i = 0; i < s.Lamps.Length; i++)
        {
            float x = size.Width / 2 + (i - (topics - 1) / 2f) * step;
            // The question mark is sorted out first, since its code 63 minus 50 for '2' would pass
            // for an opinion of 13. A '1' becomes -1 and is small; '2' becomes 0 and is large.
            if (s.Lamps[i] == '?') pen.Disc(x, edge + 52, 2.6f, Palette.VelvetLight, 0);
            // Small for a dislike: the colour-blind see no difference between red and green.
            else pen.Disc(x, edge + 52, s.Lamps[i] < '2' ? 2.6f : 4.2f, OpinionLook.Of(s.Lamps[i] - '2').Colour, 1.2f);
        }
    }

    /// <summary>Sheet with a lock, over a candidate who can no longer be chosen.</summary>
    sealed class DustSheet : Component
    {
        readonly DrawingCache<bool> drawingCache = new(static (pen, size, _) =>
        {
            pen.Canvas.Scale(size.Width / 480, size.Height / 640);
            pen.Shape("M24 660Q30 470 92 410Q160 356 240 372Q320 356 388 410Q450 470 456 660Z", Palette.Paper, 5);
            pen.Line("M120 440Q104 540 112 650M202 420Q196 520 206 650M290 424Q300 540 288 650M372 446Q384 540 370 650", Palette.PaperDeep, 9);
        });

        protected override void Draw(DrawContext context)
        {
            drawingCache.Draw(context.Canvas, Owner.Area, true);
            // At .68 of the height the lock stays above the edge, which hides the figure from .76
            // down.
            Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath("lock"), Owner.Size.X / 2, Owner.Size.Y * .68f, Owner.Size.Y * .15f);
        }
    }
}
