namespace Zelva.Game;

/// <summary>How other players come on.</summary>
static class Entrance
{
    const float way = 60;

    /// <summary>Rises from behind whatever hides their hips, as soon as their pictures are made: on other threads, so that nobody waits.</summary>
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
