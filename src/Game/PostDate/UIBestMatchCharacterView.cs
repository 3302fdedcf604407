using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// One half of the comparison: a person above a list of their known topics. The halves are mirrored, so that both opinions of a
/// topic meet in the middle. An unknown topic costs an insight.
/// </summary>
public sealed class UIBestMatchCharacterView(bool isRight) : Component
{
    /// <summary>Top of the list, which covers the figure.</summary>
    public const float SheetTop = 282;

    const int topics = CharacterBioTopicHelper.topics;
    const float rowHeight = 38, rowStep = 42, rowWidth = 194, figureHeight = 306;

    public Action<CharacterBioTopic>? onBioTopicSelected;

    readonly CharacterScoring scoring = new();
    readonly TopicRow[] rows = new TopicRow[topics];
    readonly Particles[] sparkles = new Particles[topics];
    readonly bool[] isHidden = new bool[topics];
    UICharacterVisuals figure = null!;
    GameObject list = null!;
    Ribbon name = null!;
    Picture typeImage = null!;

    /// <summary>Final position of the figure, also while it is animated.</summary>
    Vector2 home;

    /// <summary>The judge's opinion of a topic; null if it is unknown.</summary>
    public int? this[CharacterBioTopic topic] => rows[(int)topic].Opinion;

    float Middle => isRight ? 320 : 112;

    protected override void OnAwake()
    {
        var people = new GameObject("Person", Owner) { Bounds = new(0, 0, Owner.Size.X, SheetTop + 3), Clip = 0, Touchable = false };
        figure = people.Place(StageFloor.Figure(Middle, SheetTop + 62, figureHeight), new UICharacterVisuals());
        figure.Lean(isRight ? -4 : 4, mirrored: isRight);
        home = figure.Owner.Position;

        list = new("Topics", Owner) { Bounds = Owner.Area };
        for (int i = 0; i < topics; i++)
        {
            var topic = (CharacterBioTopic)i;
            var place = new Rect(isRight ? 216 : 22, SheetTop + 28 + i * rowStep, rowWidth, rowHeight);
            rows[i] = list.Place(place, new TopicRow(isRight, () => onBioTopicSelected?.Invoke(topic)));
            sparkles[i] = list.Place(place, new Particles(DateEffects.Sparkles) { Source = new(isRight ? 3 : rowWidth - 33, 2, 30, rowHeight - 4) });
            sparkles[i].Owner.Touchable = false;
        }
        name = Owner.Place(new(isRight ? 230 : 12, SheetTop - 18, 190, 34), new Ribbon("") { Tone = isRight ? Tone.Rose : Tone.Teal, TextSize = 17, Tail = 8 });
        typeImage = Owner.Place(Rect.Around(new(isRight ? 412 : 20, SheetTop - 24), 36, 36), new Picture(), "Type");
    }

    /// <summary>Preloads a character's sprites on other threads, before they are shown.</summary>
    public void Prepare(Character next) => figure.Prepare(next);

    /// <param name="itemsRevealedList">Null when everything is known.</param>
    public void Populate(Character character, BetterList<CharacterBioTopic>? itemsRevealedList)
    {
        if (figure.character != character) figure.GenerateCharacter(character);
        name.Text = ToolBox.EscapeTags(character.GetDisplayName());
        typeImage.Owner.SetActive(character.outerTypeRevealed);
        typeImage.Name = UITypeInfoPopup.IconOf(character.outerTypeNumber);
        for (int i = 0; i < topics; i++)
        {
            isHidden[i] = itemsRevealedList?.Contains((CharacterBioTopic)i) == false;
            rows[i].Fill(character, (CharacterBioTopic)i, isHidden[i]);
        }
        ClearEffects();
        SetButtonsInteractable(false);
    }

    /// <summary>Colours known topics by the judge's opinion.</summary>
    public void Match(Character character, Character judge, BetterList<CharacterBioTopic> itemsRevealedList)
    {
        ClearEffects();
        int total = 0;
        for (int i = 0; i < topics; i++)
        {
            rows[i].Opinion = null;
            if (!itemsRevealedList.Contains((CharacterBioTopic)i)) continue;
            int score = BestMatchRules.ScoreTopic(scoring, judge, character, (CharacterBioTopic)i);
            rows[i].Opinion = score;
            total += score;
            if (score > 1) sparkles[i].Play();
        }
        // The face shows the sum of the opinions.
        figure.Animator.ChangeExpression(total > 6 ? "ecstatic" : total > 0 ? "happy" : total < 0 ? "awkward" : "content");
    }

    /// <summary>Enables the buttons of hidden topics.</summary>
    public void SetButtonsInteractable(bool interactable)
    {
        for (int i = 0; i < topics; i++) rows[i].Interactable = interactable && isHidden[i];
    }

    /// <summary>Walks from the given position.</summary>
    public void WalkIn(Vector2 feet, float height)
    {
        var it = figure.Owner;
        int mirrored = isRight ? -1 : 1;
        it.StagePosition = feet;
        it.Scale = new Vector2(mirrored, 1) * (height / it.Size.Y);
        it.MoveTo(home, .3f, Ease.OutCubic);
        it.ScaleTo(new Vector2(mirrored, 1), .3f, Ease.OutCubic);
    }

    /// <summary>Slides the new person in, from the right for 1 and from the left for -1.</summary>
    public void Exchange(int from)
    {
        foreach (var (it, place, way) in new[] { (figure.Owner, home, 150f), (list, Owner.Area.Centre, 24f) })
        {
            TweenHelper.TweenAnchoredPosition(it, place + new Vector2(from * way, 0), place, .2f).Eased(Ease.OutCubic);
            TweenHelper.TweenAlpha(it, 0, 1, .2f);
        }
    }

    void ClearEffects()
    {
        foreach (var sparkle in sparkles) sparkle.Stop(clear: true);
    }

    /// <summary>Row for one topic: its icon outside, the opinion's icon or the insight's lamp towards the middle.</summary>
    sealed class TopicRow(bool isRight, Action clicked) : GameButton(clicked), IShowsText
    {
        readonly record struct Shown(string Text, int? Opinion, bool Hidden, ControlState State);
        readonly DrawingCache<Shown> drawingCache = new((pen, size, s) => Draw(pen, size, s, isRight));
        string icon = "";
        bool isHidden;

        public int? Opinion { get; set; }
        public string ShownText { get; private set; } = "";
        public Rect TextArea => Rect.From(WordsIn(new(Owner.Size.X, Owner.Size.Y), isRight));

        static SKRect WordsIn(SKSize row, bool isRight)
        {
            const float icon = 38, face = 36;
            return SKRect.Create(isRight ? face : icon, 2, row.Width - icon - face, row.Height - 4);
        }

        public void Fill(Character character, CharacterBioTopic topic, bool isHidden)
        {
            this.isHidden = isHidden;
            Opinion = null;
            ShownText = isHidden ? GameText.GetString("#questionMarks") : CharacterBioTopicHelper.GetStringForItemType(character, topic);
            icon = isHidden ? "Question" : CharacterBioTopicUIHelper.GetSpriteNameForItemType(character, topic);
        }

        protected override void Draw(DrawContext context)
        {
            drawingCache.Draw(context.Canvas, Owner.Area, new(ShownText, Opinion, isHidden, Interactable ? State : 0));
            float outer = isRight ? Owner.Size.X - 20 : 20, inner = isRight ? 18 : Owner.Size.X - 18;
            Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(icon), outer, Owner.Size.Y / 2, 30);
            string? face = Opinion is { } known ? OpinionLook.Of(known).Icon : isHidden && Interactable ? "insight" : null;
            if (face is not null) Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(face), inner, Owner.Size.Y / 2, 30);
        }

        static void Draw(Pen pen, SKSize size, Shown s, bool isRight)
        {
            var colour = s.Opinion is { } opinion ? OpinionLook.Of(opinion).Colour.WithAlpha(120)
                : s.Hidden ? s.State.Has(ControlState.Hover) ? Palette.GoldLight : Palette.Blush.WithAlpha(150) : Palette.PaperDeep.WithAlpha(150);
            pen.Box(isRight ? 1 : 0, 0, size.Width - 1, size.Height, 10, colour, 0);
            var room = WordsIn(size, isRight);
            var align = isRight ? SKTextAlign.Right : SKTextAlign.Left;
            var lettering = TextStyles.Body with { Font = TextStyles.ExtraBold, Size = 14, Leading = 1, Align = align };
            var words = Pen.Fitted(s.Text, lettering, room, shrink: .95f);
            words.Draw(pen.Canvas, room.Left, room.MidY - words.Size.Height / 2);
        }
    }
}
