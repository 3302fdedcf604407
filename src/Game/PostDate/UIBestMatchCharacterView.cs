namespace Zelva.Game;

/// <summary>A large card with all that is known about one person. What is not known can be had for an insight.</summary>
public sealed class UIBestMatchCharacterView : Component
{
    const int topics = CharacterBioTopicHelper.topics;

    public Action<CharacterBioTopic>? onBioTopicSelected;

    readonly CharacterScoring scoring = new();
    readonly UIBioListItem[] items = new UIBioListItem[topics];
    readonly Button[] buttonArray = new Button[topics];
    readonly Particles[] sparkles = new Particles[topics];
    readonly bool[] isHidden = new bool[topics];
    FramedPortrait portrait = null!;
    Label nameText = null!, typeText = null!;
    Picture typeImage = null!;

    protected override void OnAwake()
    {
        Owner.Add(new Panel { Keyline = false });
        var (picture, others) = Owner.Area.Inset(9, 9, 9, 14).SplitTop(150, gap: 4);
        var (name, list) = others.SplitTop(28, gap: 4);
        portrait = Owner.Place(picture, new FramedPortrait());
        typeImage = Owner.Place(new(picture.X + 4, picture.Y + 4, 40, 40), new Picture(), "Type");
        typeText = Owner.Place(new(picture.X + 4, picture.Y + 42, 70, 18), new Label("", Lettering.Caption with { Size = 12, Color = SKColors.White, Rim = 4, RimColor = Palette.Ink }));
        nameText = Owner.Place(name, new Label("", (Lettering.Display(19) with { Color = Palette.RoseDeep }).Centred().Label()));

        var rows = list.Rows(topics, gap: 4);
        for (int i = 0; i < topics; i++)
        {
            var topic = (CharacterBioTopic)i;
            items[i] = Owner.Place(rows[i], new UIBioListItem());
            buttonArray[i] = items[i].Owner.Add(new Button(() => onBioTopicSelected?.Invoke(topic)));
            sparkles[i] = Owner.Place(rows[i], new Particles(DateEffects.Sparkles));
        }
    }

    /// <param name="itemsRevealedList">Null when everything is known.</param>
    public void Populate(Character character, BetterList<CharacterBioTopic>? itemsRevealedList)
    {
        portrait.Show(character);
        nameText.Text = ToolBox.AsTyped(character.GetDisplayName());
        typeImage.Owner.SetActive(character.outerTypeRevealed);
        typeText.Owner.SetActive(character.outerTypeRevealed);
        typeImage.Name = UITypeInfoPopup.IconOf(character.outerTypeNumber);
        typeText.Text = UITypeInfoPopup.NameOf(character);

        for (int i = 0; i < topics; i++)
        {
            items[i].Fill(character, (CharacterBioTopic)i);
            isHidden[i] = itemsRevealedList?.Contains((CharacterBioTopic)i) == false;
            if (!isHidden[i]) continue;
            items[i].text = GameText.GetString("#questionMarks");
            items[i].centerImage = "Question";
        }
        ClearEffects();
        SetButtonsInteractable(false);
    }

    /// <summary>Colours what is known by the judge's opinion.</summary>
    public void Match(Character character, Character judge, BetterList<CharacterBioTopic> itemsRevealedList)
    {
        ClearEffects();
        for (int i = 0; i < topics; i++)
        {
            (items[i].backingImage, items[i].image) = (Palette.Paper, null);
            if (!itemsRevealedList.Contains((CharacterBioTopic)i)) continue;
            int score = BestMatchRules.ScoreTopic(scoring, judge, character, (CharacterBioTopic)i);
            var (backing, face) = UIBioList.opinions[Math.Clamp(score, -2, 2) + 2];
            (items[i].backingImage, items[i].image) = (backing, face);
            if (score > 1) sparkles[i].Play();
        }
    }

    /// <summary>Only what is hidden can be asked for.</summary>
    public void SetButtonsInteractable(bool interactable)
    {
        for (int i = 0; i < topics; i++) buttonArray[i].Interactable = interactable && isHidden[i];
    }

    void ClearEffects()
    {
        foreach (var sparkle in sparkles) sparkle.Stop(clear: true);
    }
}
