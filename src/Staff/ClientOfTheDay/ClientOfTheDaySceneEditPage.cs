/*
 * Shows the client and the dialogue of one day, lets them be edited and uploads them. Populate
 * loads a day; edits then put a character into newCharacter or change textItemList, while
 * currentInfo and currentTextDefinitionArray keep what to compare with. ShowCharacter and the
 * dialogue items lead to CheckIfDataHasChanged, which enables the upload button. A day is either a
 * seed, from which character and lines are computed, or a custom client, and
 * editingCustomCharacter decides which of the two is sent. A successful upload makes the edited
 * state the current one.
 */
namespace Zelva.Staff;

/// <summary>Editor for one day's client: generated from a seed, or made by hand, with the dialogue.</summary>
public sealed partial class ClientOfTheDaySceneEditPage(ClientOfTheDayScene scene) : Component
{
    const int leastSeed = 1000, mostRedraws = 200;

    readonly List<ClientOfTheDaySceneTextItem> textItemList = [];
    OnlineClientOfTheDayInfo currentInfo = new();
    /// <summary>
    /// The lines that count as unchanged: those of the loaded day, of the seed last previewed or of
    /// the last custom upload.
    /// </summary>
    OnlineClientOfTheDayInfo.TextDefinition[] currentTextDefinitionArray = [];

    /// <summary>Edited, but not yet published.</summary>
    Character? newCharacter;
    /// <summary>
    /// ConvertToCustomCharacter turns it on, and nothing but loading a day through Populate turns
    /// it off.
    /// </summary>
    bool editingCustomCharacter;

    /// <summary>
    /// The number of lines is compared too, so a day with a line added or removed counts as
    /// unpublished whatever the button says.
    /// </summary>
    public bool HasUnpublished => uploadButton.Interactable || textItemList.Count != currentTextDefinitionArray.Length;

    /// <summary>
    /// Today and later days can be edited, by the UTC date; the time of day plays no part.
    /// </summary>
    bool IsEditable => currentInfo.date.Date >= GameContext.Current.UtcNow().Date;
    static GameRandom Dice => GameContext.Current.Random;
    /// <summary>
    /// The edited character goes before the stored one. Without an edit, currentInfo must have a
    /// character.
    /// </summary>
    Character ShownCharacter => newCharacter ?? currentInfo.character!;

    public void Populate(OnlineClientOfTheDayInfo info)
    {
        (currentInfo, newCharacter) = (info, null);
        // No seed but a character means a client made by hand. This comes before the lines are
        // shown, because AddLine copies it into each item and ArrangeLines counts the add buttons
        // only if they are active.
        editingCustomCharacter = info is { seed: 0, character: not null };
        editSeedCharacter.SetActive(IsEditable && !editingCustomCharacter);
        textButtonsParent.SetActive(IsEditable && editingCustomCharacter);
        seedInputField.Text = info.seed.ToString();
        // The new array is assigned before ShowLines runs, so a check during the filling compares
        // with this day and not the one before. A day without stored lines gets those of its seed.
        if (info.introTextArray is { Length: > 0 } lines) ShowLines(currentTextDefinitionArray = lines);
        else ShowLinesOf(info.seed);
        ShowCharacter(ShownCharacter);
        BioButtonClicked();
        // Comes last, to set back whatever the steps above did to the header and the upload
        // button.
        ShowUnchanged();
    }

    void ShowUnchanged()
    {
        uploadButton.Interactable = false;
        headerText.Text = $"Viewing character for {currentInfo.date.ToLongDateString()}";
    }

    /// <summary>
    /// Every change of the character ends here. Callers set newCharacter first, because the check
    /// at the end takes it as the sign of an edit.
    /// </summary>
    void ShowCharacter(Character character)
    {
        characterVisuals.GenerateCharacter(character);
        bioList.Populate(character, revealed: true);
        // Names are free text, so they are escaped before they reach a label that reads markup.
        nameText.Text = RichText.Escape(character.GetDisplayName());
        genderImage.Name = SpriteCache.IconPath(ClientOfTheDayScene.GenderIcon(character.genderNumber));
        sexualityImage.Name = SpriteCache.IconPath(CharacterBioTopicUIHelper.GetSpriteNameForLikes(character));
        horoscopeImage.Name = SpriteCache.IconPath($"Horoscope-{(Horoscope)character.horoscopeNumber}");
        typeImage.Name = UITypeInfoPopup.IconOf(character.outerTypeNumber);
        birthdayText.Text = CustomiseCharacterBirthdayAndBeliefs.BirthdayOf(character);
        horoscopeText.Text = GameText.GetString($"#horoscope{character.horoscopeNumber}");
        typeText.Text = UITypeInfoPopup.NameOf(character);
        CheckIfDataHasChanged();
    }

    #region From a seed

    void SeedInputFieldChanged(string text)
    {
        // "abc", "0", "-5" and "3000000000", which is too large for an int, are all marked as
        // wrong. The mark doesn't stop the preview; UploadButtonClicked tests the seed again and
        // refuses it.
        bool isSeed = int.TryParse(text, out int seed) && seed > 0;
        seedInputField.Owner.Get<TextFieldFace>()!.Wrong = !isSeed;
        // Also called when code sets it.
        if (seedInputField.IsEditing) PreviewSeed(seed);
    }

    void NewRandomSeed()
    {
        int seed = Dice.Range(leastSeed, int.MaxValue);
        seedInputField.Text = seed.ToString();
        // Needed because setting the text by code doesn't start a preview in
        // SeedInputFieldChanged.
        PreviewSeed(seed);
    }

    void PreviewSeed(int seed)
    {
        newCharacter = OnlineClientOfTheDayInfo.MakeCharacterFromSeed(seed);
        newCharacter.characterType = CharacterType.Created;
        // Replaces the lines and the array they are compared with, so it is newCharacter that
        // marks the day as edited.
        ShowLinesOf(seed);
        ShowCharacter(newCharacter);
    }

    void ShowLinesOf(int seed)
    {
        // A throwaway day that carries just the seed, so currentInfo stays as it was until an
        // upload succeeds.
        var day = new OnlineClientOfTheDayInfo { seed = seed };
        day.MakeIntroTextFromSeed();
        ShowLines(currentTextDefinitionArray = day.introTextArray!);
    }

    #endregion

    #region By hand

    /// <summary>
    /// Keeps the shown client and lines as the start for editing by hand. This alone is no edit, so
    /// the upload button stays as it is.
    /// </summary>
    void ConvertToCustomCharacter()
    {
        editingCustomCharacter = true;
        editSeedCharacter.SetActive(false);
        textButtonsParent.SetActive(true);
        // Opens the same tab again to bring in the custom buttons. It must follow the hiding of
        // the seed controls, because ShowTab reads their state for the height of the dialogue.
        ShowTab(bioButton.IsSelected);
        foreach (var item in textItemList) item.Editable = true;
        // Makes the scrolled content higher, now that the add buttons are active.
        ArrangeLines();
    }

    void ChangeGender(Gender gender) => ChangeCharacter((int)gender, ShownCharacter.outerTypeNumber);
    void CharacterTypeButtonClicked(int type) => ChangeCharacter(ShownCharacter.genderNumber, type);

    /// <summary>
    /// Makes a whole new character that keeps only the sexuality of the shown one, so earlier
    /// changes to name or looks are gone.
    /// </summary>
    void ChangeCharacter(int gender, int type)
    {
        var character = Character.Create();
        character.NewSpecificCharacter(gender, type, ShownCharacter.sexualityNumber, Dice.Range(1, 5));
        var look = character.Appearance;
        // If both accessory numbers are at most 1, one of the two is picked by chance and redrawn
        // until it exceeds 1.
        if (look is { accessories_body: <= 1, accessories_hair: <= 1 })
        {
            var (item, colour) = ToolBox.RandomBool()
                ? (AppearanceFeature.AccessoriesHair, AppearanceFeature.ColourHairAccessory)
                : (AppearanceFeature.AccessoriesBody, AppearanceFeature.ColourBodyAccessory);
            // The draw itself is in the condition, so the body is empty. The limit of 200 ends the
            // loop if nothing above 1 comes up.
            for (int i = 0; i < mostRedraws && look.RandomiseCharacterAssets(item, character) <= 1; i++) { }
            look.RandomiseCharacterAssets(colour, character);
        }
        ShowCharacter(newCharacter = character);
    }

    void EditButtonClicked()
    {
        // The flow edits a copy, so leaving it without a result changes nothing here.
        var copy = Cloner.DeepCopy(ShownCharacter)!;
        copy.characterType = CharacterType.Created;
        customiseCharacterFlow.Owner.SetActive(true);
        customiseCharacterFlow.StartInEditMode(copy);
        Stage.Pointer.Select(null);
    }

    void OnCustomiseCharacterFinished(Character? character)
    {
        if (character is null) return;
        (character.firstName, character.lastName) = (customiseCharacterFlow.playerFirstName, customiseCharacterFlow.playerLastName);
        var judges = new CalculateCharacterType();
        judges.Calculate(character);
        // The looks or traits may have changed, so the type is computed anew, before ShowCharacter
        // displays it.
        character.outerTypeNumber = judges.bestTypeNumber;
        ShowCharacter(newCharacter = character);
    }

    #endregion

    #region Dialogue

    /// <summary>
    /// Replaces all items and scrolls to the top. The list is emptied before lines is read, so
    /// don't pass a lazy query over textItemList.
    /// </summary>
    void ShowLines(IEnumerable<OnlineClientOfTheDayInfo.TextDefinition> lines)
    {
        foreach (var item in textItemList) item.Owner.Destroy();
        textItemList.Clear();
        foreach (var line in lines) AddLine(line);
        ArrangeLines();
        textScrollRect.Offset = default;
    }

    void AddLine(OnlineClientOfTheDayInfo.TextDefinition line)
    {
        var item = new ClientOfTheDaySceneTextItem(textScrollRect.Content, CheckIfDataHasChanged, ShowMovement, DeleteTextItem);
        // The count before adding is the index of the new item. The caller has to run ArrangeLines
        // afterwards to put it in its place.
        item.Populate(textItemList.Count, line);
        item.Editable = editingCustomCharacter;
        textItemList.Add(item);
    }

    void ShowMovement(string animation)
    {
        // An empty name stands for no movement.
        if (animation != "") characterVisuals.Owner.Get<ClipAnimation>()?.Play(CharacterClips.Prefix + animation);
    }

    /// <summary>
    /// Numbers and places the items anew after each change of the list; DeleteTextItem relies on
    /// these numbers. With 3 lines they start at 0, 1 and 2 times Height, the add buttons at 3
    /// times Height, and the content ends 64 + 4 units further down if those buttons are active.
    /// </summary>
    void ArrangeLines()
    {
        for (int i = 0; i < textItemList.Count; i++)
        {
            textItemList[i].Index = i;
            textItemList[i].Owner.Bounds = textItemList[i].Owner.Bounds with { Y = i * ClientOfTheDaySceneTextItem.Height };
        }
        float end = textItemList.Count * ClientOfTheDaySceneTextItem.Height;
        textButtonsParent.Bounds = textButtonsParent.Bounds with { Y = end };
        float buttons = textButtonsParent.ActiveSelf ? textButtonsParent.Size.Y + 4 : 0;
        textScrollRect.Content.Size = textScrollRect.Content.Size with { Y = end + buttons };
    }

    void AddTextBox(string characterId)
    {
        AddLine(new() { characterId = characterId });
        ArrangeLines();
        // Scrolls to the end, which ArrangeLines has to move first.
        textScrollRect.Share = System.Numerics.Vector2.One;
        textItemList[^1].BeginWriting();
        CheckIfDataHasChanged();
    }

    void DeleteTextItem(int index)
    {
        textItemList[index].Owner.Destroy();
        textItemList.RemoveAt(index);
        ArrangeLines();
    }

    void BioButtonClicked() => ShowTab(bio: true);
    void TextButtonClicked() => ShowTab(bio: false);

    void ShowTab(bool bio)
    {
        (bioButton.IsSelected, textButton.IsSelected) = (bio, !bio);
        bioList.Owner.SetActive(bio);
        textParent.SetActive(!bio);
        // The dialogue needs the space of the client's buttons.
        editCustomCharacter.SetActive(bio && IsEditable && editingCustomCharacter);
        // Without the seed controls the dialogue reaches down to their lower edge and gains 10 +
        // 92 = 102 units.
        textParent.Bounds = talk with { Height = editSeedCharacter.ActiveSelf ? talk.Height : editSeedCharacter.Bounds.Bottom - talk.Y };
    }

    #endregion

    /// <summary>Enables uploading after a change; only an upload disables it again.</summary>
    void CheckIfDataHasChanged()
    {
        // Without an edited character or any line there is nothing to upload.
        if (newCharacter is null && textItemList.Count == 0) return;
        // As long as the character is unedited, the lines decide: same number, same order, same
        // text and animation. An edited character counts as a change by itself.
        if (newCharacter is null && textItemList.Select(item => Tell(item.Line)).SequenceEqual(currentTextDefinitionArray.Select(Tell))) return;
        headerText.Text = $"Edited character for {currentInfo.date.ToLongDateString()}*";
        uploadButton.Interactable = true;

        // The speaker is not part of the comparison.
        static (string, string) Tell(OnlineClientOfTheDayInfo.TextDefinition line) => (line.text, line.animation);
    }

    #region Upload

    void UploadButtonClicked()
    {
        // Shown before anything is checked, because the refusals below are told on it too.
        uploadOverlay.SetActive(true);
        var attributes = new DataTree { ["date"] = DateHelper.GetEpochTimestampFromDateTime(currentInfo.date) };
        // A snapshot taken now, so that what becomes current after the answer is exactly what was
        // sent.
        var lines = textItemList.Select(item => item.Line).ToArray();
        // Stays 0 for a custom client, which is how Populate recognises one when the day is opened
        // again.
        int seed = 0;
        if (editingCustomCharacter)
        {
            ShownCharacter.characterType = CharacterType.Online;
            // Write gives null for a character it can't express; nothing is sent then.
            if (CharacterData.Write(ShownCharacter) is not { } character)
            {
                ShowUploaded("Upload failed\nThis character cannot be written down.");
                return;
            }
            attributes["character"] = character.ToJson();
            var introText = lines.Select(line => new DataTree
            {
                ["character"] = line.characterId,
                ["text"] = line.text,
                ["animation"] = line.animation,
            });
            // Character and lines travel as JSON text inside the attributes, not as nested trees.
            attributes["introText"] = new DataTree([.. introText]).ToJson();
        }
        else if (int.TryParse(seedInputField.Text, out seed) && seed > 0) attributes["seed"] = seed;
        else
        {
            ShowUploaded("Upload failed\nA seed is a whole number from 1 on.");
            return;
        }
        uploadStatusText.Text = "Uploading...";
        uploadOverlayButton.Interactable = false;
        scene.Backend.Send("UPLOAD_COTD", attributes, answer =>
        {
            // After a failure newCharacter and the upload button stay as they are, so the upload
            // can be tried again.
            if (answer.HasErrors)
            {
                ShowUploaded("Upload failed\n" + answer.ErrorText);
                return;
            }
            ShowUploaded("Upload complete!" + (StaffClient.IsPreview ? "\nOnly this tool knows: no player will meet them." : ""));
            (currentInfo.character, currentInfo.seed, newCharacter) = (ShownCharacter, seed, null);
            if (editingCustomCharacter) currentInfo.introTextArray = currentTextDefinitionArray = lines;
            ShowUnchanged();
        });
    }

    void ShowUploaded(string text)
    {
        // Escapes first and adds the tag afterwards; the other way round, the line break itself
        // would be escaped.
        uploadStatusText.Text = RichText.Escape(text).Replace("\n", "<br>");
        uploadOverlayButton.Interactable = true;
        Stage.Pointer.Select(uploadOverlayButton);      // for Enter
    }

    #endregion

    /// <summary>E logs the new client as JSON.</summary>
    protected override void Update()
    {
        // WantsText keeps an "e" typed into a field from logging anything.
        if (!Stage.Keyboard.WasPressed(Key.E) || Stage.Keyboard.WantsText || customiseCharacterFlow.Owner.IsActive) return;
        // Only an edited character is logged; after an upload or a fresh Populate there is none.
        if (newCharacter is null || CharacterData.Write(newCharacter) is not { } tree) return;
        tree.Members.Remove("occupation");
        tree.Members.Remove("personality");
        DebugUtils.Log(tree.ToJson());
    }
}
