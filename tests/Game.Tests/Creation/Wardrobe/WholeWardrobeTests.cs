namespace Zelva.Game.Tests;

public sealed class WholeWardrobeTests : WardrobeTestBase
{
    /// <summary>Puts on every item by clicking its card, and buys those with a price.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Everything_there_is_can_be_worn_and_is_there_again_tomorrow(int gender)
    {
        Enter(gender);
        pause = .14f;
        State.player.levelAndProgress = MainMenuProgression.avatarLevel;
        State.player.AddPearls(50_000);
        State.player.AddCoins(1_000_000);
        foreach (var category in CustomiseCharacterAppearanceHub.Clothes.Concat(CustomiseCharacterAppearanceHub.Face))
        {
            var shown = category == AppearanceCategory.FacialHair && gender == 1 ? AppearanceCategory.MakeUp : category;
            foreach (var wanted in Offers(shown))
            {
                TakeOffWhatDoesNotGoWith(shown, wanted.item1);
                Open(category);
                Tap(shown, data => data.item1 == wanted.item1 && data.item2 == wanted.item2);
                for (int steps = 0; !stage.Root.Find("Table")!.IsActive && steps < 12; steps++)
                {
                    if (stage.Root.Find("Buy") is { IsActive: true } buy) stage.Click(buy);
                    else stage.Click((Cards().FirstOrDefault(card => card.Option.item1 == wanted.item1) ?? Cards().Last()).Owner);
                    stage.Run(.1f);
                }
                Assert.Equal((shown, wanted.item1), (shown, Worn.GetAssetNumberForCategory(shown)));
                if (shown == AppearanceCategory.InnerClothes)
                    Assert.Equal((wanted.item1, Math.Max(1, wanted.item2)), (wanted.item1, Worn.accessories_clothing));
            }
        }
        var look = Worn.Copy();
        Click("#next");
        Go("MainMenu");
        Assert.True(InMenu().LooksLike(look));
        // The look also survives being sent to friends.
        Assert.True(CharacterData.Read(CharacterData.Write(State.player.avatar!)!)!.Appearance.LooksLike(look));

        PlayAgain();
        Assert.True(State.player.avatar!.Appearance.LooksLike(look));
        Assert.True(InMenu().LooksLike(look));

        CharacterAppearance InMenu()
        {
            var figures = Menu.Owner.GetAllInChildren<CharacterVisualsBase>();
            return figures.First(figure => figure.character == State.player.avatar).character!.Appearance;
        }

        void TakeOffWhatDoesNotGoWith(AppearanceCategory category, int item)
        {
            var other = category switch
            {
                AppearanceCategory.HairAccessory => AppearanceCategory.Hairstyle,
                AppearanceCategory.BodyAccessory => AppearanceCategory.InnerClothes,
                _ => default,
            };
            if (other == default) return;
            for (int row = 1; !CharacterAppearanceOptions.GetFitting(flow.playerAvatar!, category)!.Contains(item); row++)
                Worn.SetAssetNumberForCategory(other, row);
        }
    }

    IEnumerable<CustomiseCharacterAppearanceItem> Cards() =>
        Rails.Owner.GetAllInChildren<CustomiseCharacterAppearanceItem>().Where(card => card.Owner is { IsActive: true, StageCentre.Y: > 170 and < 640 });
}
