namespace Zelva.Game;

/// <summary>The bio of one person: eight topics, hidden until they are asked about.</summary>
public sealed class UIBioList : Component
{
    const int topics = CharacterBioTopicHelper.topics, columns = 2;

    public readonly BetterList<UIBioListItem> itemList = [];

    /// <summary>Colour of rows without an opinion.</summary>
    public SKColor regularItemColorBacking = Palette.Paper;
    public float backingColorAlpha = 1;

    readonly List<Particles> sparkleEffectPSList = [];

    protected override void OnAwake()
    {
        // Two columns, read from top to bottom: character on the left, life on the right.
        foreach (var column in Owner.Area.Columns(columns, gap: 6))
            foreach (var row in column.Rows(topics / columns, gap: 3)) itemList.Add(Owner.Place(row, new UIBioListItem()));
        foreach (var item in itemList)
        {
            Rect atOpinion = new(item.Owner.Size.X - 30, 2, 28, item.Owner.Size.Y - 4);
            sparkleEffectPSList.Add(Owner.Place(item.Owner.Bounds, new Particles(DateEffects.Sparkles) { Source = atOpinion }));
        }
    }

    public void Populate(Character character, bool revealed)
    {
        foreach (var sparkle in sparkleEffectPSList) sparkle.Stop(clear: true);
        for (int i = 0; i < itemList.size; i++)
        {
            var item = itemList[i];
            item.Fill(character, (CharacterBioTopic)i);
            item.backingImage = regularItemColorBacking;
            if (revealed) continue;
            item.text = GameText.GetString("#questionMarks");
            item.centerImage = CharacterBioTopicUIHelper.GetSpriteNameForItemType(item.bioTopic);
        }
    }

    /// <summary>Marks a topic with the opinion about it, from -2 to 2.</summary>
    public void MatchItem(CharacterBioTopic topic, int score, bool reveal)
    {
        foreach (var item in itemList)
            if (item.bioTopic == topic)
            {
                MatchItem(item, score, reveal, true);
                return;
            }
    }

    public void MatchItem(UIBioListItem item, int score, bool reveal, bool addEffects)
    {
        if (reveal) (item.text, item.centerImage) = (item.revealedString, item.revealedIcon);
        var look = OpinionLook.Of(score);
        item.backingImage = look.Colour.WithAlpha((byte)(backingColorAlpha * 255));
        item.image = look.Icon;
        if (score > 1 && addEffects && itemList.IndexOf(item) is >= 0 and var row) sparkleEffectPSList[row].Play();
    }
}
