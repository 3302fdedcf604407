namespace Zelva.Game;

// What follows the date stands before its own curtain.
partial class DatingSceneRoot
{
    PostDateController postDateController = null!;

    void PopulatePostDate(RondivoResults results)
    {
        Scene.World.SetActive(false);
        postDateController = postDateSceneGO.Place(postDateSceneGO.Area, new PostDateController { GetPreDateStatValue = GetPreDateStatValue, SceneStartedOnline = () => SceneStartedOnline });
        postDateController.Populate(results);
    }

    void BeginPostDate() => postDateController.Begin();
}
