namespace Zelva.Game;

/// <summary>
/// Preview of the festival's clothes: a character in a hat box wears one of them, ducks, and comes up in the next one.
/// </summary>
public sealed class MainMenuFestivalPreviewCharacter : Component
{
    const float way = .35f;

    readonly CharacterClothesColours clothesColours = new();

    UICharacterVisuals characterVisuals = null!;
    RoundButton appearanceTypeRT = null!;
    Character? previewCharacter;
    BetterList<UnlockableAppearanceItem>? unlockableAppearanceList;
    RunningRoutine? cycle;
    int currentAppearanceIndex, festival = -1;

    static SpreadsheetTable Colours => SpreadsheetDatabase.Instance.GetTable("colour_clothes");

    /// <summary>The item shown now; null without a festival.</summary>
    public UnlockableAppearanceItem? Current =>
        unlockableAppearanceList is { size: > 0 } all ? all[currentAppearanceIndex % all.size] : null;

    /// <summary>Fits an object of 230 x 334.</summary>
    protected override void OnAwake()
    {
        Owner.Place(new(0, 190, 230, 230 * .62f), new Picture("Events/hatbox_back"));
        var room = new GameObject("Room", Owner) { Bounds = new(-50, -110, 330, 372), Clip = 0, Touchable = false };
        characterVisuals = room.Place(new(25, 56, 280, 373), new UICharacterVisuals(), "Person");
        characterVisuals.Owner.PivotAt(.5f, 1);
        Owner.Place(new(0, 190, 230, 230 * .62f), new Picture("Events/hatbox_front"));
        appearanceTypeRT = Owner.Place(new(166, 160, 54, 54), new RoundButton("hat") { Tone = Tone.Paper, IconScale = .66f });
        appearanceTypeRT.Owner.Touchable = false;
    }

    public void ShowPreviewCharacter()
    {
        foreach (var it in (GameObject[])[characterVisuals.Owner, appearanceTypeRT.Owner])
        {
            it.CancelTweens();
            it.Scale = System.Numerics.Vector2.One;
        }
        if (Top.Instance.onlineManager.festivalInfo is not { } info) return;
        if (unlockableAppearanceList is null || festival != info.festivalIndex)
        {
            festival = info.festivalIndex;
            string bundle = FestivalHelper.GetBundleNameFromFestivalIndex(festival);
            unlockableAppearanceList = AppearanceBundleHelper.GetUnlockListForBundle(GameState.Current!, bundle);
        }
        if (Current is null) return;
        UpdatePreviewCharacter();
        UpdateAppearanceType();
        cycle?.Stop();
        if (Owner.IsActive) cycle = Run(Cycle());
    }

    IEnumerator<Wait?> Cycle()
    {
        var (person, badge) = (characterVisuals.Owner, appearanceTypeRT.Owner);
        while (true)
        {
            yield return Wait.GameSeconds(2.9f);
            badge.ScaleTo(0, way, Ease.InBack);
            yield return Wait.GameSeconds(.1f);
            yield return person.ScaleTo(0, way, Ease.InBack);
            currentAppearanceIndex = (currentAppearanceIndex + 1) % unlockableAppearanceList!.size;
            UpdatePreviewCharacter();
            UpdateAppearanceType();
            badge.ScaleTo(1, way, Ease.OutBack);
            yield return Wait.GameSeconds(.1f);
            yield return person.ScaleTo(1, way, Ease.OutBack);
        }
    }

    void UpdateAppearanceType() => appearanceTypeRT.Icon = UnlockIcons.GetIcon(Current!.category);

    /// <summary>A new character in plain clothes and the item.</summary>
    void UpdatePreviewCharacter()
    {
        var item = Current!;
        var dice = GameContext.Current.Flair;
        int gender = AppearanceBundleHelper.IsCategoryWithUniqueItemsPerGender(item.category)
            ? item.genderNumber
            : GameState.Current!.player.avatar?.genderNumber ?? item.genderNumber;
        // Own seed: the game's random numbers must not change.
        using (GameContext.Current.Random.BeginScope(dice.Range(0, int.MaxValue)))
        {
            previewCharacter ??= Character.Create();
            previewCharacter.NewSpecificCharacter(gender, dice.Range(0, 10), (int)Sexuality.Straight, 1, createSimpleCharacter: true);
            var look = previewCharacter.Appearance;
            var kept = (look.colour_hair, look.colour_eyes, look.eyes, look.nose);
            CreateCharacters.SetupDefaultAppearanceForCharacter(previewCharacter);
            look = previewCharacter.Appearance;
            (look.colour_hair, look.colour_eyes, look.eyes, look.nose) = kept;
            look.SetAssetNumberForCategory(item.category, item.appearanceNumber);
            if (item.category == AppearanceCategory.InnerClothes && item.extraData != "")
                look.accessories_clothing = SpreadsheetDatabase.Instance.GetTable("accessories_clothing").GetRowIndexByKey(item.extraData);
            UpdateClothingColourForCategory(previewCharacter, item.category);
        }
        characterVisuals.GenerateCharacter(previewCharacter);
        characterVisuals.Animator.ChangeExpression("happy player");
    }

    /// <summary>Picks one of the item's colours. Black shows few details, so it is used only if there is no other.</summary>
    void UpdateClothingColourForCategory(Character character, AppearanceCategory category)
    {
        var look = character.Appearance;
        if (category == AppearanceCategory.InnerClothes && look.accessories_clothing >= 2)
        {
            var pairs = clothesColours.GetColoursForInnerClothesVariant(character);
            if (pairs.size == 0) return;
            var pair = pairs[GameContext.Current.Random.Range(0, pairs.size)];
            (look.colour_clothes_inner, look.colour_clothes_accessory) = (pair.colour1, pair.colour2);
            return;
        }
        if (WardrobeCategory.Of(category) is not { IsClothing: true } worn) return;
        int[] colours = [.. clothesColours.GetColoursForClothing(character, category)];
        int[] bright = [.. colours.Where(row => Colours.GetCell(row, 0) is not ("null" or "black"))];
        int[] wanted = colours.Length == 1 ? colours : bright;
        if (wanted.Length > 0) look.SetAssetNumberForCategory(worn.Colour, wanted[GameContext.Current.Random.Range(0, wanted.Length)]);
    }
}
