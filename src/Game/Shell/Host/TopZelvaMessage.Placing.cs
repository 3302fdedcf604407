using System.Numerics;

namespace Zelva.Game;

// Placement of the host: near the requested position, without covering important parts of the page.
partial class TopZelvaMessage
{
    const float raiseForButtons = 80, raiseForLongText = 20, small = .64f, lookAgain = .25f;

    /// <summary>Cost of showing her small; hiding a part of a text costs more.</summary>
    const float smallHostCost = .45f;

    readonly List<Rect> parts = [];
    Vector2 wish = BottomCenterPosition;
    double nextLook;

    /// <summary>Also true under the loading screen, while the page is hidden.</summary>
    bool IsNew => zelvaParentRT.Scale.X < .3f || Top.Instance.loadingScreen.Owner.IsActive;

    /// <summary>Areas covered by her, her words and the buttons.</summary>
    public IEnumerable<Rect> Places => parts.Select(part => part.Offset(zelvaParentRT.Position.X, zelvaParentRT.Position.Y));

    /// <summary>The share of an area of the page that she and her words hide.</summary>
    public float Hides(Rect area) => IsOpen && zelvaMessage.Owner.ActiveSelf && zelvaParentRT.Scale.X >= .3f
        ? HostPlacement.Hidden(parts, zelvaParentRT.Position, area) : 0;

    /// <summary>Whether she or her words hide an object.</summary>
    public bool Covers(GameObject it) => Hides(PlaceOf(it)) > 0;

    static Rect PlaceOf(GameObject it)
    {
        Vector2 from = it.PointToStage(default), to = it.PointToStage(it.Size);
        return new(from.X, from.Y, Math.Max(1, to.X - from.X), Math.Max(1, to.Y - from.Y));
    }

    /// <summary>Updates her position. Call it when her topic or her buttons change.</summary>
    public void FindPlace()
    {
        if (!IsOpen || !zelvaMessage.Owner.ActiveSelf) return;
        var sights = VisibleAreas.Of(Stage, Owner);
        if (currentUI.about is { IsActive: true } topic) sights.Add(new(PlaceOf(topic), VisibleAreas.Topic, topic));
        if (IsNew) TakePlace(sights);
        else StepAside(sights);
    }

    void TakePlace(List<VisibleAreas.VisibleArea> sights)
    {
        float raised = (zelvaMessage.LineCount >= 5 ? raiseForLongText : 0) + (HasButtons ? raiseForButtons : 0);
        wish = currentUI.position switch
        {
            ZelvaMessageScreenPosition.TopCenter => TopCenterPosition,
            ZelvaMessageScreenPosition.MiddleCenter => MiddleCenterPosition,
            ZelvaMessageScreenPosition.BottomCenter => BottomCenterPosition - new Vector2(0, raised),
            _ => wish,
        };
        var (place, cost) = Try(1);
        if (cost > smallHostCost)
        {
            var (other, itsCost) = Try(small);
            if (itsCost + smallHostCost < cost) place = other;
            else Try(1);
        }
        zelvaParentRT.Position = place;

        (Vector2 Place, float Cost) Try(float size)
        {
            zelvaMessage.HostSize = size;
            Measure();
            return HostPlacement.Find(parts, wish, sights);
        }
    }

    /// <summary>Moves her if she now hides too much.</summary>
    void StepAside(List<VisibleAreas.VisibleArea> sights)
    {
        if (zelvaParentRT.IsResizing) return;
        Measure();
        var (place, cost) = HostPlacement.Find(parts, zelvaParentRT.Position, sights);
        if (HostPlacement.Cost(parts, zelvaParentRT.Position, sights) > cost + 3 * VisibleAreas.Text) zelvaParentRT.MoveTo(place, .35f, Ease.InOutCubic);
    }

    void Measure()
    {
        parts.Clear();
        parts.AddRange(zelvaMessage.Parts);
        if (!HasButtons) return;
        var middle = new Vector2(0, zelvaMessage.Outline.Bottom + buttonGap + buttonHeight / 2);
        parts.Add(Rect.Around(middle, HasBoth ? 2 * buttonWidth + gapBetween : buttonWidth, buttonHeight));
    }

    /// <summary>The page may still be opening.</summary>
    protected override void LateUpdate()
    {
        if (!IsNew && Stage.Time.RealNow < nextLook) return;
        nextLook = Stage.Time.RealNow + lookAgain;
        FindPlace();
    }
}
