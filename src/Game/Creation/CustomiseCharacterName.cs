using Zelva.Backend;

namespace Zelva.Game;

/// <summary>The first page: name and gender. The mirror shows the character.</summary>
public sealed class CustomiseCharacterName : CustomiseCharacterScreenBase
{
    readonly Character?[] newCharacters = new Character?[2];

    TextField firstNameInput = null!, lastNameInput = null!;
    TextField? edited;
    GameObject firstNameBlocker = null!, lastNameBlocker = null!;
    Picture genderSprite = null!;
    Label genderHeaderLabel = null!, genderLabel = null!;
    UICharacterVisuals portrait = null!;
    Character? characterForRandomNames;
    int gender;

    protected override void OnAwake()
    {
        var sheet = Owner.Place(new(14, 408, 404, 238), new Panel()).Owner;
        var mirror = Owner.Place(new(92, 170, 248, 256), new Marquee { Radius = 40, Sheet = true }).Owner;
        var glass = new GameObject("Glass", mirror) { Bounds = mirror.Area.Inset(16), Clip = 26 };
        glass.Paint(static (pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(new(0xffffe3d6)));
            pen.Rays(size.Width / 2, size.Height * .6f, 300, 18, new(0xffffd0c6));
        });
        portrait = glass.Place(new(-24, 6, 264, 352), new UICharacterVisuals());

        var rows = sheet.Area.Inset(24, 24, 24, 0).Rows(52f, 12);
        (firstNameInput, firstNameBlocker) = AddField(rows.Next(), "#firstName", CheckFirstName, RandomFirstName);
        (lastNameInput, lastNameBlocker) = AddField(rows.Next(), "#lastName", CheckSurname, RandomLastName);

        var (question, answer) = rows.Next(62).Offset(0, 4).SplitLeft(96, 8);
        genderHeaderLabel = sheet.Place(question, new Label("", TextStyles.Caption with { Size = 15, Fit = .7f, MaxLines = 2 }));
        var (down, others) = answer.SplitLeft(46);
        var (up, middle) = others.SplitRight(46);
        sheet.Place(down.Middle(44, 44), new RoundButton("back", ChangeGenderDown) { Tone = Tone.Paper }, "Gender down");
        sheet.Place(up.Middle(44, 44), new RoundButton("next", ChangeGenderUp) { Tone = Tone.Paper }, "Gender up");
        genderSprite = sheet.Place(middle.Inset(14, 14).SplitLeft(30).Left, new Picture("Icons/male"));
        genderLabel = sheet.Place(middle.Inset(44, 0, 2, 0), new Label("", TextStyles.Title.Centred().Label(.5f)));

        (TextField, GameObject) AddField(Rect row, string hint, Action<string> check, Action random)
        {
            var (left, right) = row.SplitLeft(300, 10);
            var room = new GameObject(hint, sheet) { Bounds = left };
            room.Add<TextFieldFace>();
            var field = room.Add(new TextField(TextStyles.Title)
            {
                MaxLength = 16, Hint = Text(hint), SelectAllOnFocus = true,
                Allows = letter => TextStyles.Black.Has(letter) && PersonName.Allows(letter),
            });
            field.Changed += _ => InputBoxValueChanged();
            field.Done += check;
            sheet.Place(right.Middle(46, 46), new RoundButton("random", random) { Tone = Tone.Teal }, hint + " random");
            var veil = sheet.Cover(row.Inset(-3), Palette.Paper.WithAlpha(170));
            veil.BlocksPointer = true;
            return (field, veil);
        }
    }

    public override void Populate()
    {
        bool isOther = !customiseFlow.IsEditingPlayerAvatar;
        Array.Clear(newCharacters);
        string own = customiseFlow.playerFirstName == "" ? "#zelvaCreateCharacter01" : "#zelvaCreateCharacter01c";
        string header = GetZelvaHeaderKey(isOther ? "#zelvaCreateCharacter01a" : own);
        customiseFlow.ShowZelvaMessage(customiseFlow.IsInAppearanceMode ? "#zelvaCreateCharacter01b" : header);
        genderHeaderLabel.Text = Text(isOther ? "#createGenderLabel02" : "#createGenderLabel01");
        (string first, string last) = (customiseFlow.playerFirstName, customiseFlow.playerLastName);
        (firstNameInput.Text, lastNameInput.Text) = (first, last);
        gender = customiseFlow.playerAvatar?.genderNumber ?? 0;
        firstNameBlocker.SetActive(customiseFlow.IsInAppearanceMode);
        lastNameBlocker.SetActive(customiseFlow.IsInAppearanceMode);
        CheckIfProgressOK();
        portrait.GenerateCharacter(Chosen());
        if (!customiseFlow.IsInAppearanceMode && first == "") Stage.Pointer.Select(firstNameInput);
    }

    #region Names

    public void CheckFirstName(string text) => Check(firstNameInput, text);
    public void CheckSurname(string text) => Check(lastNameInput, text);

    void Check(TextField field, string text)
    {
        bool isRude = BannedWords.Instance.AreIn(text);
        if (isRude) customiseFlow.ShowZelvaMessage("#zelvaNameRude");
        field.Text = isRude ? "" : ToolBox.UpperCaseFirst(text.Trim());
    }

    public void InputBoxValueChanged()
    {
        if (customiseFlow is null) return;
        // No capital while the player replaces the first letter.
        foreach (var field in new[] { firstNameInput, lastNameInput })
            if (field.Text != "" && !(field.IsEditing && field.Place == 0)) field.Text = ToolBox.UpperCaseFirst(field.Text);
        CheckIfProgressOK();
    }

    public void Deselect()
    {
        Stage.Pointer.Select(null);
        CheckIfProgressOK();
    }

    public void RandomFirstName() => firstNameInput.Text = NewName(person => person.firstName, firstNameInput.Text);
    public void RandomLastName() => lastNameInput.Text = NewName(person => person.lastName, lastNameInput.Text);

    string NewName(Func<Character, string> part, string old)
    {
        characterForRandomNames ??= Character.Create();
        characterForRandomNames.genderNumber = gender;
        do characterForRandomNames.MakeName();
        while (ToolBox.StringCompare(part(characterForRandomNames), old));
        return part(characterForRandomNames);
    }

    /// <summary>Tab switches between the names; Enter goes to the next field or page.</summary>
    protected override void Update()
    {
        var keys = Stage.Keyboard;
        if (keys.WasPressed(Key.Tab) && edited is not null) Take(edited == firstNameInput ? lastNameInput : firstNameInput);
        else if (keys.WasPressed(Key.Enter) && edited == firstNameInput) Take(lastNameInput);
        else if (keys.WasPressed(Key.Enter) && edited == lastNameInput && customiseFlow.nextButton.Owner.ActiveSelf)
        {
            edited = null;
            customiseFlow.Continue();
            return;
        }
        edited = firstNameInput.IsEditing ? firstNameInput : lastNameInput.IsEditing ? lastNameInput : null;
    }

    /// <summary>Selects all, so that typing replaces it.</summary>
    void Take(TextField field)
    {
        Stage.Pointer.Select(field);
        field.SelectAll();
    }

    #endregion

    #region Man or woman

    public void ChangeGenderUp() => ChangeGender();
    public void ChangeGenderDown() => ChangeGender();

    void ChangeGender()
    {
        gender = 1 - gender;
        if (customiseFlow.IsInAppearanceMode) RandomFirstName();
        CheckIfProgressOK();
        portrait.GenerateCharacter(Chosen());
    }

    void CheckIfProgressOK()
    {
        customiseFlow.nextButton.Owner.SetActive(firstNameInput.Text != "" && lastNameInput.Text != "");
        genderSprite.Name = gender == 0 ? "Icons/male" : "Icons/female";
        genderLabel.Text = Text(gender == 0 ? "#gender01" : "#gender02");
    }

    /// <summary>The edited character, or after a change of gender a new one. It is created once, so that the mirror shows the final look.</summary>
    Character Chosen()
    {
        var old = customiseFlow.playerAvatar;
        if (old is not null && old.genderNumber == gender) return old;
        if (newCharacters[gender] is { } known) return known;
        var fresh = CreateCharacters.CreateDefaultCharacter(gender, old?.sexualityNumber ?? (int)Sexuality.Straight);
        fresh.characterType = old?.characterType ?? CharacterType.Player;
        if (old is not null) TransferOldDataToNewCharacter(fresh, old);
        return newCharacters[gender] = fresh;
    }

    #endregion

    public override void OnContinue()
    {
        (customiseFlow.playerFirstName, customiseFlow.playerLastName) = (firstNameInput.Text, lastNameInput.Text);
        customiseFlow.playerAvatar = Chosen();
    }

    /// <summary>Copies personality and job after a change of gender. A job closed to the new gender is replaced.</summary>
    static void TransferOldDataToNewCharacter(Character newCharacter, Character oldCharacter)
    {
        var (mine, old) = (newCharacter.Personality, oldCharacter.Personality);
        for (int trait = 0; trait < 5; trait++) mine.SetTrait(trait, old.GetTrait(trait));
        (mine.horoscopeBelief, mine.isVegetarian, mine.hairColourPreference, mine.eyeColourPreference) =
            (old.horoscopeBelief, old.isVegetarian, old.hairColourPreference, old.eyeColourPreference);
        (mine.hobbies, mine.guiltyPleasures, mine.goodHabit, mine.badHabit) =
            ([.. old.hobbies], [.. old.guiltyPleasures], old.goodHabit, old.badHabit);

        var (table, job) = (CharacterOccupation.OccupationsTable, oldCharacter.Occupation);
        newCharacter.Occupation.occupationKey = job.occupationKey;
        if (string.IsNullOrEmpty(job.occupationKey) || table.GetRowIndexByKey(job.occupationKey) < 1) return;
        int genderColumn = table.GetColumnIndexByName("Male") + newCharacter.genderNumber;
        string open = table.GetCell(table.GetRowIndexByKey(job.occupationKey), genderColumn);
        if (open == "0") InterestOccupationHelper.MakeOccupation(newCharacter, job.successLevel, -1);
    }
}
