namespace Zelva.Game.Tests;

public sealed class EntryTests : OpenGame
{
    sealed class Page : MainMenuScreenBase;

    [Fact]
    public void A_face_is_tried_on_and_told_once()
    {
        Go("MainMenu");
        var picker = Menu.Owner.Place(Menu.Owner.Area, new CharacterExpressionPicker());
        List<string> told = [];
        (picker.onCancel, picker.onExpressionChosen) = (() => told.Add("back"), told.Add);
        picker.Populate(State.player.avatar!, "bored player");
        stage.Run(.6f);
        Assert.True(stage.Shows(Text("#expressionGroupNegative")));
        stage.Click(stage.Root.Find("Group up")!);                     // back to the first group, which has no selected face
        stage.Run(.1f);
        Assert.Equal("bored player", picker.currentExpression);
        Click("#exprDreamy");
        Click("#continue");
        Assert.Equal(["dreamy player"], told);

        picker.Owner.SetActive(true);
        picker.Populate(State.player.avatar!, null);
        stage.Run(.4f);
        Click("#continue");
        Assert.Equal("default player", told[^1]);
    }

    [Fact]
    public void Somebody_is_dressed_sent_in_and_still_there_when_it_fails()
    {
        Go("MainMenu");
        var screen = new GameObject("Page", Menu.Owner) { Bounds = Menu.Owner.Area };
        screen.Add(new Page());
        var info = new OnlineYayOrNayBasicInfo { nextTheme = "Masked ball", currentThemeEndDate = now.AddHours(5) };
        List<string> errors = [];
        var entry = screen.Place(screen.Area, new YayOrNayEntry { BasicInfo = () => info, ShowLoading = _ => { }, ShowError = errors.Add });
        entry.ViewCreatePage();
        ClickThrough("#yonInvent", "#back");                           // cancelled on the first page: nothing saved
        ClickThrough("#yonInvent", "#next", "#next");
        ClickThrough("#back", "#back", "#back");                       // cancelled from the face picker
        Assert.Null(State.online.unsentEntry);
        ClickThrough("#yonInvent", "#next", "#next");
        ClickThrough("#back", "#next");                                // from the face picker to the editor and back
        Click("#exprSilly");
        Click("#continue");
        stage.Run(1);
        Assert.Equal((Text("#yonEnterCharacterError"), false), (Assert.Single(errors), info.hasEnteredNextTheme));
        entry.ViewCreatePage();
        Assert.True(stage.Shows(Text("#yonDressAnew")));
    }

    [Theory]
    [InlineData(9)]
    [InlineData(2)]
    public void Every_festival_thing_is_worn_in_turn(int festival)
    {
        Go("MainMenu");
        Online.festivalInfo = new() { festivalIndex = festival };
        var preview = Menu.Owner.Place(new(0, 200, 230, 334), new MainMenuFestivalPreviewCharacter());
        preview.ShowPreviewCharacter();
        var bundle = AppearanceBundleHelper.GetUnlockListForBundle(State, FestivalHelper.GetBundleNameFromFestivalIndex(festival));
        for (int turn = 0; turn <= bundle.size; turn++)
        {
            var item = bundle[turn % bundle.size];
            var who = preview.Owner.GetInChildren<UICharacterVisuals>()!.character!;
            Assert.Equal((item.category, item.appearanceNumber), (preview.Current!.category, who.Appearance.GetAssetNumberForCategory(item.category)));
            stage.Run(3.8f);
        }
    }
}
