/*
 * Opens a game in memory with a prepared player, then clicks through the avatar editor from the
 * invitation to the finished type and photographs it on the way. The constructor sets up the
 * player and the menu; Play is a fixed script that starts from there and can run once. Press,
 * Write and Look also let game time pass, so their waiting times are part of the script. Each
 * picture goes into a file of its own and onto a common contact sheet.
 */
namespace Zelva.Screenshots;

/// <summary>Takes screenshots of the avatar editor, page by page, with names as long as the fields allow.</summary>
sealed class AvatarEditorTour : IDisposable
{
    readonly Stage stage;
    readonly string folder;
    readonly ContactSheet sheet;
    int pictures;

    public AvatarEditorTour(string folder, string language, int gender, int seed)
    {
        this.folder = Directory.CreateDirectory(Path.Combine(folder, $"{language}-{(gender == 0 ? "man" : "woman")}")).FullName;
        sheet = new(this.folder, 300, 6, 3);
        stage = ZelvaGame.Open(new MemoryStorage(), seed: seed, deviceLanguage: language);
        // From here on the game's clock starts at a fixed evening and moves with the stage's time,
        // so the pictures do not depend on the real date.
        GameContext.Current.UtcNow = () => new DateTime(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc).AddSeconds(stage.Time.RealNow);
        stage.Run(2);
        var state = ReadyPlayer.Create(GameState.Current!.player.GetLevelXP(5) + 20);
        state.player.avatar = CreateCharacters.CreateDefaultCharacter(gender, 0);
        state.player.avatar.characterType = CharacterType.Player;
        state.player.avatar.Personality.hobbies[0] = "";
        (state.player.customFirstName, state.player.customLastName) = gender == 0
            ? ("Maximilian-Josef", "Featherstonhaugh")
            : ("Wilhelmina-Maria", "Montgomerywhites");
        state.player.AddCoins(90);
        state.player.AddPearls(20);
        foreach (string key in (string[])["#tutAvatarCreation01", "#tutAvatarCreation02"]) state.tutorial.ForgetMessage(key);
        Top.Instance.SaveGame("GameA");
        Top.Instance.ChangeScene("MainMenu", false);
    }

    CustomiseCharacterFlow Flow => ((MainMenuSceneRoot)Top.Instance.sceneRoot!).mainMenu.customiseCharacterFlow;

    void Look(string name, float seconds = 1.2f)
    {
        stage.Run(seconds);
        var picture = stage.Photograph(810, 1440);
        // The counter still has its old value here and goes up in the caption below, so file and
        // caption bear the same number, from 00.
        using (var png = picture.Encode(SKEncodedImageFormat.Png, 90)) File.WriteAllBytes(Path.Combine(folder, $"{pictures:00} {name}.png"), png.ToArray());
        sheet.Add(picture, $"{pictures++} {name}");
    }

    void Press(string name, float seconds = .6f)
    {
        stage.Click(stage.Root.GetAllInChildren<GameButton>().First(button => button.Owner.IsActive && button.Owner.Name == name).Owner);
        stage.Run(seconds);
    }

    /// <summary>
    /// Types nothing: it clicks the text that this key has in the current language.
    /// </summary>
    void Write(string key)
    {
        stage.Click(GameText.GetString(key));
        stage.Run(.6f);
    }

    public void Play()
    {
        Look("invitation");
        // Clicks until the editor itself is open. Each click gives another picture called gift, so
        // their number depends on the game.
        while (!Flow.Owner.ActiveSelf)
        {
            stage.ClickAt(216, 740);
            Look("gift");
        }
        Look("name");
        Write("#next");
        Look("birthday");
        Write("#next");
        Look("likes");
        Press("Whom up");
        Press("Whom up");
        Look("likes both");
        Write("#next");
        Look("start");
        Press("Look 1");
        Look("hub");
        foreach (var part in CustomiseCharacterAppearanceHub.Clothes.Concat(CustomiseCharacterAppearanceHub.Face)) Visit($"{part}");
        Write("#next");
        while (Flow.screensArray.First(page => page.Owner.ActiveSelf) is CustomiseCharacterSearchScreenBase page) Choose(page);
        Look("personality start");
        Write("#next");
        // Even traits get answer A, odd ones B. The first two are photographed .4 s after the
        // click, as Look with 0 adds no time.
        for (int trait = 0; trait < 5; trait++)
        {
            Look($"trait {trait}");
            Press(trait % 2 == 0 ? "A" : "B", .4f);
            if (trait < 2) Look($"trait {trait} answered", 0);
            stage.Run(.6f);
        }
        Look("summary 1");
        Press("Tab 2");
        Look("summary 2");
        Write("#thatsMe");
        // With the .6 s of Write and the 1.2 s of each Look, the next two pictures are taken 4.8 s
        // and 12 s after the click.
        stage.Run(3);
        Look("calculating");
        stage.Run(6);
        Look("type");
        if (!Flow.nextButton.Owner.IsActive) Press("Pick 2");
        Look("type, with a tip");
        Write("#next");
        Look("afterwards");
        sheet.Finish();
    }

    /// <summary>Shows a category's items, a price and the colours.</summary>
    void Visit(string part)
    {
        // Whatever is opened below, the last loop goes back until Table shows, so that Play can
        // press the next part's button.
        Press(part);
        Look(part);
        var offers = Rails().OrderBy(card => card.index).ToList();
        (string, Predicate<AppearanceChangeData>)[] prices = [("pearls", option => option.pearlsCost > 0), ("coins", option => option.coinsCost > 0)];
        foreach (var (price, isAsked) in prices)
        {
            // Takes the first valid card with a price in this currency; a part without one is
            // passed over.
            if (offers.Find(card => card.Option.isValid && isAsked(card.Option)) is not { } card) continue;
            stage.Click(card.Owner);
            Look($"{part}, for {price}");
            if (!stage.Root.Find("Buy")!.IsActive) break;
            Write("#back");
        }
        if (stage.Root.Find("Buy")!.IsActive) Write("#back");
        if (Rails().FirstOrDefault(card => card is { index: 1, Option: { coinsCost: 0, pearlsCost: 0, isValid: true } }) is { } free)
        {
            stage.Click(free.Owner);
            stage.Run(.5f);
            if (Rails().Any()) Look($"{part}, colours");
        }
        while (stage.Root.Find("Table") is not { IsActive: true }) Write("#back");
    }

    /// <summary>
    /// Counts only active cards whose centre lies between 170 and 640 on the stage's vertical axis;
    /// those outside that band are left out.
    /// </summary>
    IEnumerable<CustomiseCharacterAppearanceItem> Rails() => stage.Root.GetAllInChildren<CustomiseCharacterAppearanceItem>()
        .Where(card => card.Owner is { IsActive: true, StageCentre.Y: > 170 and < 640 });

    void Choose(CustomiseCharacterSearchScreenBase page)
    {
        // Drops the 18 letters of the prefix: CustomiseCharacterInterests would become Interests.
        string name = page.GetType().Name["CustomiseCharacter".Length..];
        // The page decides when enough is chosen, by closing. Until then each pass takes another
        // card, index 1, then 2 and so on; index 0 is left out. ElementAt throws if the cards run
        // out first.
        for (int thought = 1; page.Owner.ActiveSelf; thought++)
        {
            Look($"{name}, drawer");
            if (thought == 1 && name == "Interests")
            {
                Write("#viewByType");
                Look($"{name}, types");
                Write("#viewAll");
            }
            stage.Click(stage.Root.GetAllInChildren<CustomiseCharacterSearchOptionItem>().Where(card => card.Owner.IsActive).ElementAt(thought).Owner);
            Look($"{name}, chosen", .5f);
            stage.Run(.6f);
        }
    }

    public void Dispose() => stage.Dispose();
}
