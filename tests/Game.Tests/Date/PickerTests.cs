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

    [Fact]
    public void A_press_on_a_wheel_that_already_stands_is_kept_until_the_last_one_stops()
    {
        var asked = new List<CharacterBioTopic>();
        picker.onItemChosen = asked.Add;
        picker.Populate(Topics(8), false, false);
        picker.Spin();
        stage.Run(.3f);
        stage.Click(picker.wheelArray[0].Owner);                    // ignored: a spinning wheel shows no question
        picker.StopSpinning();
        Assert.True(stage.RunUntil(() => picker.wheelArray[0].IsWaiting, 3));
        Assert.True(picker.spinning);
        stage.Click(picker.wheelArray[0].Owner);
        Assert.Empty(asked);
        Assert.True(stage.RunUntil(() => !picker.spinning, 8));
        Assert.Equal([picker.wheelArray[0].CentreTopic], asked);
    }

    [Fact]
    public void A_question_that_was_still_wanted_leaves_with_its_candidate()
    {
        picker.Populate(Topics(8), false, false);
        picker.Spin();
        picker.StopSpinning();
        Assert.True(stage.RunUntil(() => picker.wheelArray[0].IsWaiting, 3));
        stage.Click(picker.wheelArray[0].Owner);
        Assert.True(picker.wheelArray[0].IsQueued);
        picker.Populate(Topics(8), false, false);                   // the next candidate
        Assert.All(picker.wheelArray, wheel => Assert.False(wheel.IsQueued));
    }
}
