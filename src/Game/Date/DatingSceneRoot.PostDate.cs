namespace Zelva.Game;

// The change to the screens after the date.
partial class DatingSceneRoot
{
    PostDateController? postDateController;

    public override bool IsUnfinished => postDateController?.IsSettled != true;

    /// <summary>Saves the candidate in view as the choice. The date controller has saved the round itself when its time was up.</summary>
    public override void SaveUnfinished(bool isClosing) => postDateController?.SaveUnsettled(isClosing);

    /// <summary>Fades to black, creates the screens after the date, and fades in again.</summary>
    public void EndDate(RondivoResults results) => Run(FadeToPostDate(results));

    IEnumerator<Wait?> FadeToPostDate(RondivoResults results)
    {
        var dark = Scene.Interface.Place(Scene.Interface.Area, new Dimmer { Strength = DimmerLook.Blackout }, "Dark").Owner;
        dark.Alpha = 0;
        var pictures = PostDateSet.Prepare(Stage.Sprites);
        yield return dark.FadeTo(1, .2f);
        yield return Wait.Until(pictures);
        Flow(1, results);
        ReleaseSounds();
        yield return null;
        Stage.RaiseScreenCovered();
        yield return null;              // two long frames, which the fade must not include
        yield return dark.FadeTo(0, .3f);
        dark.Destroy();
    }

    void PopulatePostDate(RondivoResults results)
    {
        Scene.World.SetActive(false);
        var screens = new PostDateController
        {
            GetPreDateStatValue = GetPreDateStatValue, SceneStartedOnline = () => SceneStartedOnline,
        };
        postDateController = postDateSceneGO.Place(postDateSceneGO.Area, screens);
        postDateController.Populate(results);
    }

    void BeginPostDate() => postDateController!.Begin();
}
