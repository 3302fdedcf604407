using System.Numerics;

namespace Zelva.Game;

/// <summary>All candidates of the date on two steps of a staircase, whose edges show names and opinions.</summary>
public sealed class UICandidatePicker : Component
{
    const int most = RondivoResults.maxNumberOfMatches;

    /// <summary>Receives the list index.</summary>
    public Action<int>? onCandidatePicked;

    /// <summary>Receives the hovered candidate, or null.</summary>
    public Action<UICandidatePickerItem?>? onCandidateHovered;

    readonly UICandidatePickerItem[] itemArray = new UICandidatePickerItem[most];
    readonly OpinionHeart[] hearts = new OpinionHeart[most];
    readonly GameObject[] steps = new GameObject[2];
    GameObject bunting = null!;
    Character client = null!;

    protected override void OnAwake()
    {
        bunting = Owner.Place(new(0, 56, Stage.Width, 150), new Bunting()).Owner;
        for (int i = 0; i < steps.Length; i++)
            steps[i] = Owner.Paint(new(Wings.Scenery.X, 0, Wings.Scenery.Width, UICandidatePickerItem.EdgeHeight), (pen, size) =>
            {
                pen.Box(0, 0, size.Width, size.Height, 0, Palette.VelvetDeep);
                pen.Box(0, 0, size.Width, 8, 0, Palette.Gold);
                pen.Glint(0, size.Width, 2.6f, Palette.GoldLight, 1.5f);
            }, "Step");
        for (int i = 0; i < most; i++)
        {
            int index = i;
            var item = itemArray[i] = Owner.Place(default, new UICandidatePickerItem { Chosen = () => onCandidatePicked?.Invoke(index) });
            item.Changed += () => onCandidateHovered?.Invoke(item.IsHovered ? item : null);
        }
        // Drawn last, so that no neighbour's shoulder covers them.
        for (int i = 0; i < most; i++) hearts[i] = Owner.Place(default, new OpinionHeart());
    }

    /// <summary>Candidates for each step, and their height.</summary>
    static (int[] Rows, float Height) Arrange(int count) => count switch
    {
        <= 2 => ([count], 412),
        3 => ([3], 340),
        4 => ([2, 2], 240),
        <= 6 => ([3, count - 3], 234),
        _ => ([4, count - 4], 218),
    };

    /// <param name="worstMatchData">Removed by the trapdoor booster; null without it.</param>
    public void Populate(Character client, BetterList<MatchedCharacterData> dataList, MatchedCharacterData? worstMatchData)
    {
        this.client = client;
        var (rows, height) = Arrange(dataList.size);
        int at = 0, columns = rows[0];
        bunting.SetActive(rows.Length == 1);
        for (int row = 0; row < steps.Length; row++)
        {
            // A single step is the lower one.
            int step = row + steps.Length - rows.Length;
            steps[row].SetActive(row < rows.Length);
            if (row >= rows.Length) continue;
            float edge = step == 0 ? 216 : 456, width = Stage.Width / columns, left = (Stage.Width - width * rows[row]) / 2;
            steps[row].Bounds = steps[row].Bounds with { Y = edge };
            for (int i = 0; i < rows[row]; i++, at++)
            {
                float visible = height * (1 - UICandidatePickerItem.Hidden), size = columns > 3 ? 40 : 54;
                itemArray[at].Owner.Bounds = new(left + width * i, edge - visible, width, visible + UICandidatePickerItem.EdgeHeight);
                itemArray[at].Populate(client, dataList[at], dataList[at] == worstMatchData, height);
                hearts[at].Owner.Bounds = Rect.Around(new(left + width * (i + 1) - (columns > 3 ? 21 : 30), edge - (columns > 3 ? 8 : 14)), size, size);
                hearts[at].Show(client, dataList[at]);
                hearts[at].Owner.SetActive(dataList[at] != worstMatchData);
            }
        }
        for (; at < most; at++)
        {
            itemArray[at].Owner.SetActive(false);
            hearts[at].Owner.SetActive(false);
        }
    }

    /// <summary>Updates opinions after an insight.</summary>
    public void ShowInsights()
    {
        for (int i = 0; i < most; i++)
            if (itemArray[i].Owner.ActiveSelf)
            {
                itemArray[i].ShowOpinions(client);
                hearts[i].Show(client, itemArray[i].data, beats: true);
            }
    }

    public void Prepare()
    {
        foreach (var item in itemArray)
            if (item.Owner.ActiveSelf) item.Prepare();
    }

    public UICandidatePickerItem this[int index] => itemArray[index];

    /// <summary>Animates in the candidates, then their hearts.</summary>
    public void Appear()
    {
        int shown = itemArray.Count(item => item.Owner.ActiveSelf);
        for (int i = 0; i < shown; i++)
        {
            itemArray[i].Rise(i * .06f);
            hearts[i].Owner.Scale = Vector2.Zero;
            hearts[i].Owner.ScaleTo(1, .3f, Ease.OutBack).After(.25f + shown * .06f + i * .04f);
        }
    }
}
