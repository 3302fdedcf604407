using System.Numerics;

namespace Zelva.Game;

/// <summary>Topics just revealed, beside the candidate. A new answer clears the older ones.</summary>
public sealed class UICandidateBioItemReveal : Component
{
    const float rowHeight = 76, slideWay = 80, floatWay = 50;

    /// <summary>Pool of items: more than are listed, as old ones still fade out.</summary>
    UIBioListItem[] itemArray = [];
    readonly List<UIBioListItem> revealedItemList = [];
    Particles[] sparkles = [];

    protected override void OnAwake()
    {
        var row = new Rect(0, 0, Owner.Size.X, rowHeight - 2);
        itemArray = [.. Enumerable.Range(0, 12).Select(_ => Owner.Place(row, new UIBioListItem(isMedal: true)))];
        Rect aroundOpinion = new(row.Width / 2 - 24, 0, 48, 48);
        sparkles = [.. itemArray.Select(item => item.Owner.Place(aroundOpinion, new Particles(DateEffects.Sparkles)))];
        foreach (var item in itemArray) item.Owner.SetActive(false);
    }

    public void Reveal(Character character, CharacterBioTopic topic, bool clearRevealList)
    {
        Owner.SetActive(true);
        if (clearRevealList) Clear();
        if (topic == CharacterBioTopic.None || Array.Find(itemArray, free => !free.Owner.ActiveSelf) is not { } item) return;

        item.Fill(character, topic);
        var place = new Vector2(Owner.Size.X / 2, revealedItemList.Count * rowHeight + rowHeight / 2);
        revealedItemList.Add(item);
        item.Owner.SetActive(true);
        item.Owner.ToFront();
        item.Owner.Scale = new(.6f);
        TweenHelper.TweenAnchoredPosition(item.Owner, place - new Vector2(slideWay, 0), place, .25f).Eased(Ease.OutBack);
        TweenHelper.TweenAlpha(item.Owner, 0, 1, .2f);
        item.Owner.ScaleTo(1, .3f, Ease.OutBack);
    }

    void Clear()
    {
        foreach (var item in revealedItemList)
        {
            item.bioTopic = CharacterBioTopic.None;
            item.Owner.CancelTweens();
            item.Owner.MoveBy(new(0, -floatWay), .2f);
            TweenHelper.TweenAlpha(item.Owner, 1, 0, .2f).Then(() => item.Owner.SetActive(false));
        }
        revealedItemList.Clear();
        ClearSparkleEffects();
    }

    public UIBioListItem? GetItemForTopic(CharacterBioTopic topic) => Array.Find(itemArray, item => item.bioTopic == topic);

    public void ShowSparkleEffectForItem(UIBioListItem item) => sparkles[Array.IndexOf(itemArray, item)].Play();

    public void ClearSparkleEffects()
    {
        foreach (var sparkle in sparkles) sparkle.Stop(clear: true);
    }

    public void Hide()
    {
        foreach (var item in itemArray)
        {
            item.bioTopic = CharacterBioTopic.None;
            item.Owner.CancelTweens();
            item.Owner.SetActive(false);
        }
        revealedItemList.Clear();
        Owner.SetActive(false);
    }
}
