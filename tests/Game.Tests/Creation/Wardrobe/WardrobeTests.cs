namespace Zelva.Game.Tests;

public sealed class WardrobeTests : WardrobeTestBase
{
    [Fact]
    public void What_is_free_is_worn_at_once_and_after_a_restart()
    {
        Enter();
        int before = Worn.nose;
        Open(AppearanceCategory.Nose);
        var nose = Tap(AppearanceCategory.Nose, data => data.item1 != before);
        Assert.Equal((nose.item1, before), (Worn.nose, State.player.avatar!.Appearance.nose));
        Click("#next");
        Assert.Equal(nose.item1, State.player.avatar.Appearance.nose);

        PlayAgain();
        Assert.Equal(nose.item1, State.player.avatar!.Appearance.nose);
    }

    [Fact]
    public void A_hairstyle_is_opened_with_pearls_and_then_bought_with_coins()
    {
        Enter(1);
        State.player.AddPearls(100);
        State.player.AddCoins(10_000);
        Open(AppearanceCategory.Hairstyle);
        var locked = Tap(AppearanceCategory.Hairstyle, data => data.pearlsCost > 0);
        Buy();
        Assert.Contains(locked.item1, Unlocks.pearlUnlockedHairstylesFemale);
        Assert.Equal((uint)(100 - locked.pearlsCost), State.player.pearls);
        AssertSaved();
        Assert.NotEqual(locked.item1, Worn.hairstyle);

        uint coins = State.player.coins;
        var open = Tap(AppearanceCategory.Hairstyle, data => data.item1 == locked.item1);
        Assert.True(open.coinsCost > 50);
        Buy();
        Assert.Equal((locked.item1, coins - (uint)open.coinsCost), (Worn.hairstyle, State.player.coins));
        Assert.Contains(locked.item1, Unlocks.hairstylesFemale);
        Assert.DoesNotContain(locked.item1, Unlocks.pearlUnlockedHairstylesFemale);
        AssertSaved();

        // Purchases are saved at once.
        static void AssertSaved()
        {
            Assert.Equal((State.player.coins, State.player.pearls), (SavedGame().player.coins, SavedGame().player.pearls));
            Assert.Equal(Unlocks.ToTree().ToJson(), SavedGame().progression.appearanceUnlocks.ToTree().ToJson());
        }
    }

    [Fact]
    public void Clothes_lead_to_their_colours_and_what_is_not_paid_comes_off()
    {
        Enter();
        State.player.AddCoins(1000);
        Open(AppearanceCategory.OuterClothes);
        var coat = Tap(AppearanceCategory.OuterClothes, data => data.item1 > 1 && data.pearlsCost == 0);
        Assert.True(stage.Shows("Jackets and coats > Colour"));
        var colour = Rails.Owner.GetAllInChildren<CustomiseCharacterAppearanceItem>().Single(cell => cell.index == 1);
        int rows = Rails.Count;
        stage.Click(colour.Owner);
        stage.Run(.5f);
        Click("#back");
        Assert.Equal(rows, Rails.Count);
        Assert.Empty(Unlocks.outerClothesMale);
        stage.Run(.3f);
        stage.Click(colour.Owner);
        stage.Run(.5f);
        Buy();
        Assert.Equal(coat.item1, Worn.clothing_outer);
        string chosen = SpreadsheetDatabase.Instance.GetTable("colour_clothes").GetCell(Worn.colour_clothes_outer, 0);
        Assert.Equal(chosen, Assert.Single(Unlocks.outerClothesMale[coat.item1]));
    }

    [Theory]
    [InlineData(AppearanceCategory.InnerClothes, 0)]
    [InlineData(AppearanceCategory.OuterClothes, 1)]
    [InlineData(AppearanceCategory.Earrings, 1)]
    [InlineData(AppearanceCategory.Glasses, 0)]
    [InlineData(AppearanceCategory.BodyAccessory, 1)]
    [InlineData(AppearanceCategory.HairAccessory, 0)]
    public void Whatever_is_worn_can_be_opened_early_dyed_and_kept(AppearanceCategory category, int gender)
    {
        Enter(gender);
        State.player.AddPearls(100);
        State.player.AddCoins(10_000);
        Open(category);
        var locked = Tap(category, data => data.pearlsCost > 0 && data.isValid);
        Buy();
        // Its colours are shown next; buys the last one.
        stage.Click(Rails.Owner.GetAllInChildren<CustomiseCharacterAppearanceItem>().Where(cell => cell.Owner.IsActive).MaxBy(cell => cell.index)!.Owner);
        stage.Run(.5f);
        Buy();
        Assert.Equal(locked.item1, Worn.GetAssetNumberForCategory(category));
        Assert.NotEmpty(Unlocks.GetUnlockDict(category, gender == 0)![locked.item1]);
        var again = Offers(category).First(data => data.item1 == locked.item1 && data.numUnlocked > 0);
        Assert.Equal((0, 1, true), (again.pearlsCost, again.numUnlocked, again.IsWearable(category)));

        Open(category);
        Tap(category, data => data.item1 == locked.item1 && data.numUnlocked > 0);
        var colour = CharacterAppearanceOptions.GetColourCategoryForAppearanceCategory(category);
        var worn = Assert.Single(Rails.Owner.GetAllInChildren<CustomiseCharacterAppearanceItem>(), card => card.Owner.IsActive && card.IsOriginalLook);
        Assert.Equal((Worn.GetAssetNumberForCategory(colour), 0), (worn.Option.item1, worn.Option.coinsCost));
    }

    [Fact]
    public void Whoever_only_looks_at_another_dress_keeps_their_pearls()
    {
        Enter(1);
        (Worn.clothing_inner, Worn.accessories_body) = (1, 2);
        Open(AppearanceCategory.InnerClothes);
        Tap(AppearanceCategory.InnerClothes, data => data.item1 == 4 && data.item2 == 0);          // a roll-neck hides the pearls
        Click("#back");
        stage.Run(.5f);
        Tap(AppearanceCategory.InnerClothes, data => data.item1 == 1 && data.item2 == 0);
        Click("#dressed");
        stage.Run(.5f);
        Assert.True(stage.Root.Find("Table")!.IsActive);
        Assert.Equal((1, 2), (Worn.clothing_inner, Worn.accessories_body));
    }

    [Fact]
    public void What_was_left_behind_is_told_once()
    {
        Enter();
        Open(AppearanceCategory.OuterClothes);
        Tap(AppearanceCategory.OuterClothes, data => data.item1 > 1 && data.pearlsCost == 0);
        stage.Click(stage.Root.Find("CustomiseCharacterAppearanceCategoryBar")!.Find("InnerClothes")!);
        stage.Run(.3f);
        string note = GameText.GetString("#leftOnHook");
        Assert.True(stage.Shows(note));
        Click("#back");
        stage.Run(.5f);
        Open(AppearanceCategory.Nose);
        Assert.False(stage.Shows(note));
    }

    [Fact]
    public void After_a_look_at_a_price_the_rails_hang_where_they_did()
    {
        Enter(1);
        Open(AppearanceCategory.Hairstyle);
        Tap(AppearanceCategory.Hairstyle, data => data.pearlsCost > 0);
        float looked = Rails.Offset.Y;
        Click("#back");
        stage.Run(.5f);
        Assert.True(looked > 500);
        Assert.Equal(looked, Rails.Offset.Y);
    }

    [Fact]
    public void Next_sells_nobody_what_they_came_in()
    {
        Enter(1);
        Worn.hairstyle = 3;
        Open(AppearanceCategory.Hairstyle);
        Assert.Contains(Offers(AppearanceCategory.Hairstyle), data => data.item1 == 3 && data.coinsCost > 0);
        Click("#dressed");
        stage.Run(.5f);
        Assert.False(stage.Root.Find("Buy")!.IsActive);
        Assert.True(stage.Root.Find("Table")!.IsActive);
        Assert.Equal(3, Worn.hairstyle);
    }

    [Theory, InlineData(AppearanceCategory.HairAccessory), InlineData(AppearanceCategory.FacialHair)]
    public void Next_takes_nothing_off_that_only_a_newer_game_knows(AppearanceCategory category)
    {
        Enter();
        int newer = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, 0).Length + 2;
        Worn.SetAssetNumberForCategory(category, newer);
        Open(category);
        Click("#dressed");
        stage.Run(.5f);
        Assert.True(stage.Root.Find("Table")!.IsActive);
        Assert.Equal(newer, Worn.GetAssetNumberForCategory(category));
    }

    [Fact]
    public void Colours_of_what_is_locked_can_only_be_looked_at()
    {
        Enter();
        Open(AppearanceCategory.OuterClothes);
        Tap(AppearanceCategory.OuterClothes, data => data.pearlsCost > 0);
        Click("#seeTheColours");
        stage.Run(.4f);
        Assert.False(stage.Shows(Text("#next")));
        stage.Click(Rails.Owner.GetAllInChildren<CustomiseCharacterAppearanceItem>().First(cell => cell.index == 0).Owner);
        Assert.False(stage.Root.Find("Buy")!.IsActive);
        Click("#back");
        Click("#back");
        Assert.Equal(State.player.avatar!.Appearance.clothing_outer, Worn.clothing_outer);
    }

    [Fact]
    public void New_things_are_marked_until_they_have_been_seen()
    {
        foreach (var (category, gender) in new[] { (AppearanceCategory.Hairstyle, 1), (AppearanceCategory.OuterClothes, 0), (AppearanceCategory.Glasses, 0) })
            Unlocks.notifications.Add(new() { category = category, appearanceNumber = 3, genderNumber = gender });
        Enter(1);
        Assert.Equal("Glasses Hairstyle", Marked());
        Open(AppearanceCategory.Glasses);
        Click("#back");
        Assert.Equal("Hairstyle", Marked());

        string Marked()
        {
            var parts = stage.Root.GetAllInChildren<CustomiseCharacterAppearanceCategoryItem>();
            return string.Join(' ', parts.Where(part => part.IsNew).Select(part => part.category));
        }
    }

    [Fact]
    public void Nobody_begins_in_what_is_locked()
    {
        Enter(1);
        flow.JumpToScreen(flow.screensArray.OfType<CustomiseCharacterAppearanceStart>().Single());
        stage.Run(.5f);
        Assert.False(stage.Shows(Text("#next")));
        var options = new CharacterAppearanceOptions();
        for (int round = 0; round < 20; round++)
        {
            stage.Click(stage.Root.Find("Random")!);
            var others = stage.Root.GetAllInChildren<StartingLook>().Select(look => look.Who!).Where(who => who != flow.playerAvatar).ToArray();
            Assert.NotEqual(others[0].outerTypeNumber, others[1].outerTypeNumber);
            foreach (var who in others)
                for (var category = AppearanceCategory.Hairstyle; category <= AppearanceCategory.HairAccessory; category++)
                {
                    int row = who.Appearance.GetAssetNumberForCategory(category);
                    if (row <= 0) continue;
                    var offers = options.GetAppearanceChangeDataList(who, category, default);
                    Assert.Contains(offers, data => data.item1 == row && data.pearlsCost == 0 && data.isValid);
                }
        }
        stage.Click(stage.Root.Find("Look 1")!);
        var chosen = stage.Root.Find("Look 1")!.Get<StartingLook>()!.Who!.Appearance;
        stage.Run(1);
        Assert.Same(chosen, Worn);
    }
}
