using System.Numerics;

namespace Zelva.Game;

/// <summary>Badge: places gained on a leaderboard.</summary>
sealed class RankGainBadge : Component
{
    GameObject arrow = null!;
    Label number = null!;

    protected override void OnAwake()
    {
        var (width, height) = (Owner.Size.X, Owner.Size.Y);
        Owner.Paint((pen, size) => pen.Box(0, 0, size.Width, size.Height, size.Height * .3f, Palette.Good));
        arrow = Owner.Show("up", width * .25f, height / 2, height * .56f).Owner;
        number = Owner.Write(new(width * .44f, 0, width * .5f, height), "", TextStyles.Display(height * .58f).Centred().Label(.5f));
    }

    public void Show(int places)
    {
        number.Text = ToolBox.GetNumberInGroups(places);
        var rest = new Vector2(arrow.Position.X, Owner.Size.Y / 2);
        TweenHelper.TweenAnchoredPosition(arrow, rest + new Vector2(0, 2), rest - new Vector2(0, 2), .35f).Eased(Ease.InCubic).Swing();
    }
}
