namespace Zelva.Game.Tests;

public sealed class HiddenTraitsTests : DateStage
{
    /// <summary>Where topics are listed: after a question, on a best match's card, and on the steps with all matches.</summary>
    static readonly (string Name, SKRectI Place, Action<GameObject, Character, MatchedCharacterData> Show)[] lists =
    [
        ("answers", new(14, 524, 418, 656), (page, _, match) => page.Place(DateLayout.Bio, new UIBioList()).Populate(match.character, false)),
        ("card", new(0, 310, 432, 648), (page, client, match) =>
        {
            var card = page.Place(DateLayout.Page, new UIBestMatchCharacterView(isRight: true));
            card.Populate(match.character, match.itemsRevealedList);
            card.Match(match.character, client, match.itemsRevealedList);
        }),
        ("steps", new(0, 464, 432, 518), (page, client, match) => page.Place(DateLayout.Page, new UICandidatePicker()).Populate(client, [match], null)),
    ];

    const int visible = 24;

    [Fact]
    public void Two_people_of_opposite_traits_look_the_same_until_they_are_asked()
    {
        var (client, candidate) = (TestCharacters.Of(StereoType.Arty), TestCharacters.Of(StereoType.Sporty, Gender.Male));
        var topics = Enumerable.Range(0, CharacterBioTopicHelper.topics).Select(topic => (CharacterBioTopic)topic);
        foreach (var (name, place, show) in lists)
        {
            var first = Look(revealed: []);
            Assert.True(Difference(first, Look(revealed: [.. topics])) > visible, name);
            Become(candidate);
            Assert.True(Difference(first, Look(revealed: [])) < visible, name);

            SKColor[] Look(BetterList<CharacterBioTopic> revealed)
            {
                var sheet = new GameObject("Sheet", page) { Bounds = page.Area };
                show(sheet, client, new() { character = candidate, itemsRevealedList = revealed });
                foreach (var topic in revealed) sheet.GetInChildren<UIBioList>()?.MatchItem(topic, 2, true);
                stage.Run(1);
                using var all = SKBitmap.FromImage(stage.Photograph(432, 768));
                using var list = new SKBitmap();
                Assert.True(all.ExtractSubset(list, place));
                sheet.Destroy();
                stage.Run(.1f);
                var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
                using var parts = list.Resize(new SKImageInfo(place.Width / 12, place.Height / 12), smooth);
                return parts.Pixels;
            }
        }
    }

    /// <summary>
    /// Largest difference between the pictures' parts. Edges may differ, as an icon is drawn from its vectors until it is cached.
    /// </summary>
    static int Difference(SKColor[] one, SKColor[] other) => one.Zip(other, Difference).Max();
    static int Difference(SKColor one, SKColor other) => Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green);

    /// <summary>Gives the opposite traits, and other interests and work.</summary>
    static void Become(Character person)
    {
        for (int trait = 0; trait < 5; trait++) person.Personality.SetTrait(trait, !person.Personality.GetTrait(trait));
        person.Personality.hobbies.Reverse();
        person.Occupation.SetupNew(CharacterTables.Instance.Occupations.Keys.First(key => key != person.Occupation.occupationKey));
    }
}
