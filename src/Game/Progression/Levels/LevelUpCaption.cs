using System.Numerics;

namespace Zelva.Game;

/// <summary>Makes the caption "Level up!" rise and fade.</summary>
static class LevelUpCaption
{
    const float fade = .2f;

    public static void Rise(Label caption, float seconds, Action? gone, float way = 70)
    {
        var it = caption.Owner;
        it.SetActive(true);
        it.Stage.Audio.Play("player_level_up");
        // Keeps the place where a running animation began.
        var home = (it.Get<Home>() ?? it.Add(new Home(it.Position))).Place;
        it.Position = home;
        (it.Scale, it.Alpha) = (Vector2.Zero, 1);
        it.ScaleTo(1, seconds / 2, Ease.OutCubic);
        it.MoveTo(home - new Vector2(0, way), seconds, Ease.OutCubic);
        it.FadeTo(0, fade).After(seconds - fade).Then(() =>
        {
            it.SetActive(false);
            it.Position = home;
            gone?.Invoke();
        });
    }

    sealed class Home(Vector2 place) : Component
    {
        public Vector2 Place => place;
    }
}
