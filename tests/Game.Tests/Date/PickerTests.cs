namespace Zelva.Game.Tests;

public class PickerTests : DateStage
{
    readonly UITopicPicker picker;

    public PickerTests() => picker = page.Place(DateLayout.Picker, new UITopicPicker());

    static BetterList<CharacterBioTopic> Topics(int count)
    {
        var list = new BetterList<CharacterBioTopic>();
        for (int i = 0; i < count; i++) list.Add((CharacterBioTopic)i);
        return list;
    }

    [Theory]
    [InlineData(8, 3)]
    [InlineData(3, 3)]
    [InlineData(2, 2)]
    [InlineData(1, 1)]
    public void The_wheels_offer_as_many_topics_as_there_are(int topics, int different)
    {
        for (int i = 0; i < 12; i++)
        {
            picker.Populate(Topics(topics), i % 2 == 0, false);
            Assert.Equal(different, picker.selectableTopicList.Distinct().Count());
            picker.Spin();
            stage.Run(.3f);
            Assert.All(picker.wheelArray, wheel => Assert.False(wheel.Interactable));
            picker.StopSpinning();
            Assert.True(stage.RunUntil(() => !picker.spinning, 8));
            Assert.Equal(different, picker.selectableTopicList.Distinct().Count());
            Assert.Equal(picker.wheelArray.Select(wheel => wheel.CentreTopic), picker.selectableTopicList);
        }
    }

    [Fact]
    public void A_press_asks_for_what_the_wheel_shows()
    {
        var asked = new List<CharacterBioTopic>();
        picker.onItemChosen = asked.Add;
        picker.Populate(Topics(5), false, isTutorialMode: true);
        foreach (var wheel in picker.wheelArray) stage.Click(wheel.Owner);
        Assert.Equal([CharacterBioTopic.Activity, CharacterBioTopic.Organisation, CharacterBioTopic.Social], asked);
    }
}
