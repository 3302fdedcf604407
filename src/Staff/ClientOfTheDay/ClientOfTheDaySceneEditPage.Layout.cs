/*
 * Builds the controls of the edit page once, in OnAwake, and leaves them empty for Populate to
 * fill. The area is cut from top to bottom into header, person, tabs, a middle part and the upload
 * button; the middle part holds the bio or the dialogue, with the editing buttons below. Seed and
 * custom controls lie on the same spot, and the other half of the class switches between them. The
 * upload overlay and the customising flow are built hidden.
 */
namespace Zelva.Staff;

// Layout of the page.
partial class ClientOfTheDaySceneEditPage
{
    UICharacterVisuals characterVisuals = null!;
    UIBioList bioList = null!;
    CustomiseCharacterFlow customiseCharacterFlow = null!;
    Label headerText = null!, nameText = null!, birthdayText = null!, horoscopeText = null!, typeText = null!, uploadStatusText = null!;
    Picture genderImage = null!, sexualityImage = null!, horoscopeImage = null!, typeImage = null!;
    ScrollArea textScrollRect = null!;
    GameObject textButtonsParent = null!, editSeedCharacter = null!, editCustomCharacter = null!, textParent = null!, uploadOverlay = null!;
    TicketButton bioButton = null!, textButton = null!, uploadButton = null!, uploadOverlayButton = null!;
    TextField seedInputField = null!;
    /// <summary>
    /// The space of the dialogue above the editing buttons. It is kept because ShowTab computes the
    /// height of textParent from it each time.
    /// </summary>
    Rect talk;

    protected override void OnAwake()
    {
        var (head, others) = Owner.Area.SplitTop(22, gap: 6);
        var (person, below) = others.SplitTop(178, gap: 6);
        var (tabs, rest) = below.SplitTop(38, gap: 8);
        var (upload, middle) = rest.SplitBottom(48, gap: 8);
        (var controls, talk) = middle.SplitBottom(92, gap: 10);
        headerText = Owner.Caption(head, "");
        BuildPerson(person);

        var halves = tabs.Columns(2, gap: 8);
        bioButton = Owner.Press(halves[0], "Bio", BioButtonClicked);
        textButton = Owner.Press(halves[1], "Talk", TextButtonClicked);
        bioList = Owner.Place(talk.SplitTop(136).Top, new UIBioList());
        textParent = Owner.Group(talk, "Talk");
        var (bar, lines) = textParent.Area.SplitRight(14, gap: 6);
        textScrollRect = textParent.Place(lines, new ScrollArea());
        // Makes the list follow textParent, which ShowTab makes taller or shorter; the scroll bar
        // needs the same.
        textScrollRect.Owner.Anchor = Anchor.Stretch;
        textParent.Place(bar, new ScrollBar(textScrollRect)).Owner.Anchor = Anchor.Stretch;
        // Lies inside the scrolled content, where ArrangeLines moves it below the last line. Its
        // height of 64 is 40 for the buttons, a gap of 4 and 20 for the hint.
        textButtonsParent = textScrollRect.Content.Group(new(0, 0, lines.Width, 64), "Add");
        var (add, help) = textButtonsParent.Area.SplitTop(40, gap: 4);
        textButtonsParent.Caption(help, "Filled in: @playerFirstName @clientFirstName @townName", TextStyles.Hint);
        halves = add.Columns(2, gap: 8);
        // The id is stored in the line and uploaded as its "character", so it is data and not just
        // a label.
        textButtonsParent.Press(halves[0], "+ client", () => AddTextBox("client"));
        textButtonsParent.Press(halves[1], "+ Zelva", () => AddTextBox("zelva"));

        BuildControls(controls);
        uploadButton = Owner.Press(upload, "Upload", UploadButtonClicked, isMain: true);
        BuildOverlay();
        // Placed on the interface of the scene and not in this page, so it has the whole area and
        // must be shown and hidden by itself.
        customiseCharacterFlow = scene.Scene.Interface.Place(scene.Scene.Interface.Area, new CustomiseCharacterFlow());
        // The type is computed at once, so the flow skips the page that reveals it.
        customiseCharacterFlow.screensArray = [.. customiseCharacterFlow.screensArray.Where(page => page != customiseCharacterFlow.postEditScreen)];
        customiseCharacterFlow.onFinished = OnCustomiseCharacterFinished;
        customiseCharacterFlow.Owner.SetActive(false);
    }

    void BuildPerson(Rect area)
    {
        var (figure, words) = area.SplitLeft(140, gap: 12);
        characterVisuals = Owner.Place(figure, new UICharacterVisuals());
        // Each call of rows.Next() takes the following row, so the order of the statements below
        // is the order on the page: name, gender, birthday, type.
        var rows = words.Rows(height: 32, gap: 4);
        nameText = Owner.Caption(rows.Next(), "", TextStyles.Title);
        (genderImage, var likes) = Row();
        likes.Text = "likes";
        // Shares the row of the gender, 94 units from the left edge of the words, behind "likes".
        sexualityImage = Owner.Show("male", words.X + 94, genderImage.Owner.Position.Y, 26);
        (horoscopeImage, birthdayText) = Row();
        // Starts 86 units into the caption of the birthday, so a longer birthday text would run
        // into it.
        horoscopeText = Owner.Caption(birthdayText.Owner.Bounds.Inset(86, 0, 0, 0), "", TextStyles.Hint);
        (typeImage, typeText) = Row();

        (Picture, Label) Row()
        {
            var row = rows.Next();
            // "male" only fills the picture until ShowCharacter sets the right icon.
            return (Owner.Show("male", row.X + 16, row.Centre.Y, 26), Owner.Caption(row.Inset(40, 0, 0, 0), "", TextStyles.Body));
        }
    }

    void BuildControls(Rect area)
    {
        // This group and the custom one below cover the same area. They are never shown together,
        // because the first needs editingCustomCharacter to be false and the second needs it to be
        // true.
        editSeedCharacter = Owner.Group(area, "Seed");
        var (top, bottom) = editSeedCharacter.Area.SplitTop(40, gap: 10);
        seedInputField = editSeedCharacter.Field(top.Columns(2, gap: 8)[0], "Seed", "", SeedInputFieldChanged);
        editSeedCharacter.Press(top.Columns(2, gap: 8)[1], "New seed", NewRandomSeed);
        editSeedCharacter.Press(bottom, "Write somebody of your own", ConvertToCustomCharacter);

        editCustomCharacter = Owner.Group(area, "Custom");
        (top, bottom) = editCustomCharacter.Area.SplitTop(40, gap: 10);
        var three = top.Columns(3, gap: 8);
        editCustomCharacter.Press(three[0], "A man", () => ChangeGender(Gender.Male));
        editCustomCharacter.Press(three[1], "A woman", () => ChangeGender(Gender.Female));
        editCustomCharacter.Press(three[2], "Edit", EditButtonClicked);
        // Zip stops at the shorter side, so with more than ten types the last ones would get no
        // button until the number of columns grows.
        foreach (var (type, place) in Enum.GetValues<StereoType>().Zip(bottom.Columns(10)))
        {
            string icon = UITypeInfoPopup.IconOf((int)type);
            var button = new RoundButton(icon, () => CharacterTypeButtonClicked((int)type)) { Tone = Tone.Paper };
            editCustomCharacter.Place(place.Middle(36, 36), button, type.ToString());
        }
    }

    void BuildOverlay()
    {
        uploadOverlay = Owner.Group(Owner.Area, "Upload");
        uploadOverlay.Place(uploadOverlay.Area, new Dimmer());
        var sheet = uploadOverlay.Place(uploadOverlay.Area.Middle(340, 220), new Panel()).Owner;
        var (bottom, words) = sheet.Area.Inset(24).SplitBottom(50, gap: 12);
        uploadStatusText = sheet.Write(words, "", TextStyles.Body.Centred());
        // UploadButtonClicked disables this button while it waits for the answer, so the overlay
        // can't be closed before ShowUploaded enables it.
        uploadOverlayButton = sheet.Press(bottom, "Well", () => uploadOverlay.SetActive(false), isMain: true);
        uploadOverlay.SetActive(false);
    }
}
