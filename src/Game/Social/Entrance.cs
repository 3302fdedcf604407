namespace Zelva.Game;

/// <summary>Makes other players appear.</summary>
static class Entrance
{
    const float way = 60;

    /// <summary>Slides the character up into view once its images are ready. Other threads make them, so that no frame waits.</summary>
    public static IEnumerator<Wait?> Rise(this UICharacterVisuals visuals, Character who, Rect place)
    {
        visuals.Owner.SetActive(false);
        visuals.Owner.Bounds = place;
        yield return Wait.Until(visuals.Prepare(who));
        visuals.Owner.SetActive(true);
        visuals.GenerateCharacter(who);
        visuals.Animator.ChangeExpression("happy player");
        visuals.Owner.Bounds = place.Offset(0, way);
        yield return visuals.Owner.MoveTo(place.Centre, .35f, Ease.OutBack);
    }
}
