namespace Zelva.Game;

/// <summary>Everybody among whom the player may choose.</summary>
public sealed class UICandidatePicker : Component
{
    const int most = RondivoResults.maxNumberOfMatches, columns = 2, rows = most / columns;
    const float gap = 9;

    /// <summary>Gets the place in the list.</summary>
    public Action<int>? onCandidatePicked;

    readonly UICandidatePickerItem[] itemArray = new UICandidatePickerItem[most];
    Rect[] places = [];

    protected override void OnAwake()
    {
        places = [.. Owner.Area.Rows(rows, gap).SelectMany(row => row.Columns(columns, gap))];
        for (int i = 0; i < most; i++)
        {
            int index = i;
            itemArray[i] = Owner.Place(places[i], new UICandidatePickerItem { Chosen = () => onCandidatePicked?.Invoke(index) });
        }
    }

    /// <param name="worstMatchData">The one on whom the trapdoor has opened; null without the booster.</param>
    public void Populate(Character client, BetterList<MatchedCharacterData> dataList, MatchedCharacterData? worstMatchData)
    {
        // Few people stand in the middle of the page, not at its top.
        float down = (rows - (dataList.size + 1) / columns) * (places[0].Height + gap) / 2;
        for (int i = 0; i < most; i++)
        {
            var item = itemArray[i];
            item.Owner.SetActive(i < dataList.size);
            if (i >= dataList.size) continue;
            bool alone = i == dataList.size - 1 && i % columns == 0;
            item.Owner.Bounds = places[i].Offset(alone ? (places[0].Width + gap) / 2 : 0, down);
            item.Populate(client, dataList[i], dataList[i] == worstMatchData);
        }
    }

    /// <summary>They come one after the other.</summary>
    public void Appear()
    {
        for (int i = 0; i < most; i++)
        {
            var item = itemArray[i].Owner;
            var place = item.Position;
            TweenHelper.TweenAlpha(item, 0, 1, .2f).After(i * .06f);
            TweenHelper.TweenAnchoredPosition(item, place + new System.Numerics.Vector2(0, 16), place, .25f).Eased(Ease.OutCubic).After(i * .06f);
        }
    }
}
