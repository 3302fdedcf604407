namespace Zelva.Game.Tests;

public class BestMatchCardTests : DateStage
{
    [Fact]
    public void The_clients_card_forgets_what_the_candidate_before_thought()
    {
        var (client, known, unknown) = (Somebody(), Somebody(Gender.Male), Somebody(Gender.Male));
        var card = page.Place(new(10, 78, 202, 528), new UIBestMatchCharacterView());
        card.Populate(client, null);
        UIBioListItem[] Judged() => [.. card.Owner.GetAllInChildren<UIBioListItem>().Where(item => item.image is not null)];

        card.Match(client, known, [CharacterBioTopic.Romance, CharacterBioTopic.Occupation]);
        Assert.Equal(2, Judged().Length);
        card.Match(client, unknown, [CharacterBioTopic.Social]);
        Assert.Equal(CharacterBioTopic.Social, Assert.Single(Judged()).bioTopic);
    }
}
