namespace Zelva.Game.Tests;

public class BestMatchCardTests : DateStage
{
    [Fact]
    public void The_clients_card_forgets_what_the_candidate_before_thought()
    {
        var client = TestCharacters.Of(StereoType.Arty);
        Character known = TestCharacters.Of(StereoType.Arty, Gender.Male), unknown = TestCharacters.Of(StereoType.Arty, Gender.Male);
        var card = page.Place(DateLayout.Page, new UIBestMatchCharacterView(isRight: false));
        card.Populate(client, null);
        CharacterBioTopic[] Judged() => [.. Enum.GetValues<CharacterBioTopic>().Where(topic => topic < CharacterBioTopic.None && card[topic] is not null)];

        card.Match(client, known, [CharacterBioTopic.Romance, CharacterBioTopic.Occupation]);
        Assert.Equal(2, Judged().Length);
        card.Match(client, unknown, [CharacterBioTopic.Social]);
        Assert.Equal(CharacterBioTopic.Social, Assert.Single(Judged()));
    }

    [Fact]
    public void Whoever_opens_a_card_at_once_still_hears_of_the_insights()
    {
        var results = DatingSceneRoot.CreateFakeDateResults();
        results.numberOfInsights = 3;
        page.Place(DateLayout.Page, new BestMatchScreen()).Populate(results.client, results);
        stage.Run(1);
        stage.Click(page.GetInChildren<UICandidatePicker>()![2].Owner);
        stage.Run(3);
        Assert.True(Top.Instance.IsZelvaMessageOpen());
    }

    [Fact]
    public void Whoever_opens_a_card_while_the_others_still_rise_finds_them_all_afterwards()
    {
        var results = DatingSceneRoot.CreateFakeDateResults();
        page.Place(DateLayout.Page, new BestMatchScreen()).Populate(results.client, results);
        var picker = page.GetInChildren<UICandidatePicker>()!;
        stage.Run(.1f);
        stage.Click(picker[0].Owner);
        stage.Run(1);
        stage.Click(page.Find("All")!);
        stage.Run(1);
        bool IsThere(int i) => picker[i].Owner.GetInChildren<UICharacterVisuals>() is { IsRunning: true };
        Assert.All(Enumerable.Range(0, results.bestMatchesList.size), i => Assert.True(IsThere(i), $"{i}"));
    }

    [Fact]
    public void People_stand_where_they_belong_however_fast_somebody_looks_through_them()
    {
        var results = DatingSceneRoot.CreateFakeDateResults();
        page.Place(DateLayout.Page, new BestMatchScreen()).Populate(results.client, results);
        var picker = page.GetInChildren<UICandidatePicker>()!;
        var cards = page.GetAllInChildren<UIBestMatchCharacterView>();
        GameObject[] people = [.. cards.Select(card => card.Owner.GetInChildren<UICharacterVisuals>()!.Owner)];
        stage.Run(1);
        var places = people.Select(person => (person.Position, person.Scale)).ToArray();
        stage.Click(picker[0].Owner);
        foreach (string button in new[] { "Next", "Next", "Previous", "All" })
        {
            stage.Run(.1f);
            stage.Click(page.Find(button)!);
        }
        stage.Click(picker[3].Owner);
        stage.Run(1);
        Assert.Equal(places, people.Select(person => (person.Position, person.Scale)));
    }
}
