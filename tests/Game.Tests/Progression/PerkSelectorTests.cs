namespace Zelva.Game.Tests;

public class PerkSelectorTests : DateStage
{
    [Theory]
    [InlineData(PerkType.None, PerkType.None, false, 13)]
    [InlineData(PerkType.ExtraTime, PerkType.None, false, 1)]      // the only slot is full
    [InlineData(PerkType.ExtraTime, PerkType.None, true, 13)]
    [InlineData(PerkType.ExtraTime, PerkType.RevealSocial, true, 2)]
    public void With_every_slot_full_a_booster_can_only_be_put_back(PerkType first, PerkType second, bool hasSecondSlot, int pressable)
    {
        var state = GameState.Current!;
        state.progression.unlockedSecondBoosterSlot = hasSecondSlot;
        state.progression.unlockedBoosters.AddRange(["#booster08", "#booster03", "#booster06"]);
        state.perks.AddOwnedPerk(PerkType.ExtraTime, 3);
        List<PerkType> pressed = [];
        var shelf = page.Place(new(14, 200, 404, 270), new PerkSelector { onPerkSelected = pressed.Add });
        shelf.Populate();
        shelf.UpdateButtonStates(first, second);

        Assert.Equal(pressable, shelf.perkItemArray.Count(item => item.Interactable));
        Assert.Equal(new[] { first, second }.Where(type => type != PerkType.None), shelf.perkItemArray.Where(item => item.IsSelected).Select(item => item.perkType));
        foreach (var item in shelf.perkItemArray) stage.Click(item.Owner);
        Assert.Equal(pressable, pressed.Count);
    }
}
