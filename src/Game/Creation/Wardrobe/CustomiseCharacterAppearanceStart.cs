namespace Zelva.Game;

/// <summary>Page for the starting look: the current one, or one of two random ones.</summary>
public sealed class CustomiseCharacterAppearanceStart : CustomiseCharacterScreenBase
{
    /// <summary>Random draws before a locked item is replaced by a plain one.</summary>
    const int mostDraws = 20;

    static readonly Rect[] places = [new(126, 184, 180, 380), new(4, 248, 150, 310), new(278, 248, 150, 310)];

    readonly StartingLook[] looks = new StartingLook[3];
    readonly Character?[] otherCharactersArray = new Character?[2];
    Character? selectedCharacter;
    CharacterAppearance? confirmed;

    protected override void OnAwake()
    {
        var mirrors = Owner.Group(Owner.Area, "Mirrors");
        foreach (int i in (int[])[1, 2, 0])
        {
            int index = i;
            looks[i] = mirrors.Place(places[i], new StartingLook(() => Choose(index)), $"Look {i}");
        }
        DressingFurniture.PlaceChest(Owner);
        DressingFurniture.PlaceBoard(Owner);
        Owner.Place(new(190, 588, 52, 52), new RoundButton("random", RandomizeLooks) { Tone = Tone.Teal }, "Random");
    }

    public override void Populate()
    {
        customiseFlow.ShowZelvaMessageText("#zelvaStartingLook", Text("#zelvaStartingLook"), true);
        looks[0].Show(customiseFlow.playerAvatar!);
        RefreshCharacters();
        // Selects the earlier choice when the player returns.
        if (customiseFlow.playerAvatar!.Appearance == confirmed) CharacterButtonClicked(0);
    }

    public void ResetButtons()
    {
        customiseFlow.CancelContinue();
        foreach (var look in looks) look.IsSelected = false;
        selectedCharacter = null;
        customiseFlow.nextButton.Owner.SetActive(false);
    }

    /// <summary>Replaces the two random looks.</summary>
    void RandomizeLooks()
    {
        customiseFlow.Owner.Parent!.TurnPage();
        RefreshCharacters();
    }

    public void RefreshCharacters()
    {
        ResetButtons();
        var avatar = customiseFlow.playerAvatar!;
        int before = -1;
        for (int i = 0; i < otherCharactersArray.Length; i++)
        {
            int type;
            do type = GameContext.Current.Random.Range(0, 10);
            while (type == before);
            before = type;
            var other = otherCharactersArray[i] = Character.Create();
            other.NewSpecificCharacter(avatar.genderNumber, type, avatar.sexualityNumber, 1);
            UnlockedOnly(other);
            looks[i + 1].Show(other);
        }
    }

    /// <summary>Replaces locked items by unlocked ones.</summary>
    static void UnlockedOnly(Character who)
    {
        var plain = CreateCharacters.CreateDefaultCharacter(who.genderNumber, who.sexualityNumber).Appearance;
        var (look, options) = (who.Appearance, new CharacterAppearanceOptions());
        for (var category = AppearanceCategory.Hairstyle; category <= AppearanceCategory.HairAccessory; category++)
        {
            var part = WardrobeCategory.Of(category)!;
            if (look.GetAssetNumberForCategory(category) < 1) continue;
            for (int draws = 0; draws < mostDraws && IsLocked(); draws++) look.RandomiseCharacterAssets(part.Item, who);
            if (IsLocked())
                CustomiseCharacterAppearance.UpdateCharacterForCategory(who, category, plain.GetAssetNumberForCategory(category), 1);
            if (part.Colour != AppearanceCategory.Unknown) look.RandomiseCharacterAssets(WardrobeCategory.Of(part.Colour)!.Item, who);

            bool IsLocked()
            {
                var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, who);
                int now = look.GetAssetNumberForCategory(category);
                if (part.IsClothing) return options.IsClothingItemLocked(table, category, now, who.genderNumber);
                var condition = options.IsAppearanceFeatureUnlocked(table, category, now, who.genderNumber);
                return condition == CharacterAppearanceOptions.AppearanceLockCondition.Pearls;
            }
        }
        // Accessories come last, as they must fit the rest.
        look.RandomiseCharacterAssets(AppearanceFeature.AccessoriesClothing, who);
        look.RandomiseCharacterAssets(AppearanceFeature.ColourClothesAccessory, who);
        if (!Fits(AppearanceCategory.BodyAccessory, look.accessories_body)) look.accessories_body = 1;
        if (!Fits(AppearanceCategory.HairAccessory, look.accessories_hair)) look.accessories_hair = 1;

        bool Fits(AppearanceCategory category, int item) => CharacterAppearanceOptions.GetFitting(who, category)!.Contains(item);
    }

    /// <summary>Selects a look, and continues by itself.</summary>
    void Choose(int index)
    {
        if (looks[index].IsSelected && customiseFlow.ContinueAtOnce()) return;
        CharacterButtonClicked(index);
        customiseFlow.ContinueSoon();
    }

    public void CharacterButtonClicked(int index)
    {
        ResetButtons();
        if (index < 0 || index >= looks.Length) return;
        looks[index].IsSelected = true;
        looks[index].Owner.ToFront();
        selectedCharacter = looks[index].Who;
        customiseFlow.nextButton.Owner.SetActive(true);
    }

    /// <summary>Takes over only the look.</summary>
    public override void OnContinue()
    {
        if (selectedCharacter is null) return;
        confirmed = selectedCharacter.Appearance;
        if (selectedCharacter == customiseFlow.playerAvatar) return;
        customiseFlow.playerAvatar!.Appearances.AddAppearance(CharacterAppearances.Main, selectedCharacter.Appearance);
    }
}
