namespace Zelva.Game.Tests;

/// <summary>Base for wardrobe tests: clicks hooks, drawers and cards.</summary>
public abstract class WardrobeTestBase : OpenGame
{
    protected CustomiseCharacterFlow flow = null!;

    /// <summary>Seconds to wait after a click.</summary>
    protected float pause = .5f;

    protected static AppearanceUnlocks Unlocks => State.progression.appearanceUnlocks;
    protected CharacterAppearance Worn => flow.playerAvatar!.Appearance;

    protected ScrollList Rails => stage.Root.Find("Rails")!.Get<ScrollList>()!;

    protected void Enter(int gender = 0)
    {
        State.player.avatar = CreateCharacters.CreateDefaultCharacter(gender, 0);
        State.player.avatar.characterType = CharacterType.Player;
        Go("MainMenu");
        flow = Menu.customiseCharacterFlow;
        flow.Owner.SetActive(true);
        flow.StartInAppearanceMode(null, true);
        stage.Run(.5f);
    }

    protected void Open(AppearanceCategory category)
    {
        stage.Click(stage.Root.Find($"{category}")!);
        stage.Run(pause);
    }

    protected void Buy()
    {
        stage.Click(stage.Root.Find("Buy")!);
        stage.Run(.5f);
    }

    /// <summary>All that the rails offer.</summary>
    protected AppearanceChangeData[] Offers(AppearanceCategory category, AppearanceCategory parent = default) =>
        new CharacterAppearanceOptions().GetAppearanceChangeDataList(flow.playerAvatar!, category, parent).ToArray();

    /// <summary>Clicks the first matching card of the rails.</summary>
    protected AppearanceChangeData Tap(AppearanceCategory category, Predicate<AppearanceChangeData> wanted,
        AppearanceCategory parent = default)
    {
        var offers = Offers(category, parent);
        int index = Array.FindIndex(offers, wanted);
        Assert.True(index >= 0, "nothing of that kind is on the rails");
        Rails.ScrollTo(index / 3);
        stage.Run(pause / 5);
        var cards = Rails.Owner.GetAllInChildren<CustomiseCharacterAppearanceItem>();
        stage.Click(cards.Single(cell => cell.Owner.IsActive && cell.index == index).Owner);
        stage.Run(pause);
        return offers[index];
    }
}
