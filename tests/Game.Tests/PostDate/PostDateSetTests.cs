namespace Zelva.Game.Tests;

public sealed class PostDateSetTests : OpenGame
{
    [Fact]
    public void Two_glad_people_never_do_the_same_thing()
    {
        var set = stage.Persistent.Place(stage.Persistent.Area, new PostDateSet());
        var (client, candidate) = (set.clientVisuals, set.candidateVisuals);
        set.Show(client, CreateCharacters.CreateClient(-1), PostDateSet.AtTheLamp);
        set.Show(candidate, CreateCharacters.CreateClient(-1), PostDateSet.AtTheLamp);
        for (int i = 0; i < 30; i++)
        {
            PostDateSet.PlayAnimation(client, "#postDateAnim04");
            PostDateSet.PlayAnimation(candidate, "#postDateAnim05");
            stage.Run(.4f);
            string Now(CharacterVisuals who) => CharacterClips.MovementOf(who.Owner.Get<ClipAnimation>()!.Current!.Clip.Name);
            Assert.NotEqual(Now(client), Now(candidate));
            Assert.NotEqual(client.Arms, candidate.Arms);
        }
    }
}
