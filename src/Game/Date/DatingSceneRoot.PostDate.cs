namespace Zelva.Game;

// What follows the date stands before its own curtain.
partial class DatingSceneRoot
{
    PostDateController? postDateController;

    public override bool IsUnfinished => postDateController?.IsSettled != true;

    /// <summary>The lights go out on the date and up before the curtain. What follows is made in the dark.</summary>
    public void EndDate(RondivoResults results) => Run(ChangeInTheDark(results));

    IEnumerator<Wait?> ChangeInTheDark(RondivoResults results)
    {
        var dark = Scene.Interface.Place(Scene.Interface.Area, new Dimmer { Strength = DimmerLook.Blackout }, "Dark").Owner;
        dark.Alpha = 0;
        var pictures = PostDateSet.Prepare(Stage.Sprites);
        yield return dark.FadeTo(1, .2f);
        yield return Wait.Until(pictures);
        Flow(1, results);
        ForgetSounds();
        yield return null;
        Stage.RaiseScreenCovered();
        yield return null;              // those were two long frames, and are not part of the fading
        yield return dark.FadeTo(0, .3f);
        dark.Destroy();
    }

    void PopulatePostDate(RondivoResults results)
    {
        Scene.World.SetActive(false);
        postDateController = postDateSceneGO.Place(postDateSceneGO.Area, new PostDateController { GetPreDateStatValue = GetPreDateStatValue, SceneStartedOnline = () => SceneStartedOnline });
        postDateController.Populate(results);
    }

    void BeginPostDate() => postDateController!.Begin();
}
