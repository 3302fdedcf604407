using Zelva.Backend;

namespace Zelva.Screenshots;

/// <summary>
/// Takes screenshots of all clothes in the dressing room. Unlocks, buys and dyes an item of each kind with double clicks, and
/// prints price and payment. Then checks the avatar on other screens and after a restart.
/// </summary>
sealed class Wardrobe : IDisposable
{
    readonly MemoryStorage storage = new();
    readonly string folder, language;
    readonly ContactSheet rails, people;
    Stage stage;

    static Top Top => Top.Instance;
    static Player Player => GameState.Current!.player;
    static string Text(string key) => GameText.GetString(key);
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;

    public Wardrobe(string folder, string language, int gender)
    {
        (this.folder, this.language) = (Directory.CreateDirectory(Path.Combine(folder, $"{language}-{(gender == 0 ? "man" : "woman")}")).FullName, language);
        (rails, people) = (new(Path.Combine(this.folder, "rails"), 420, 4, 2), new(Path.Combine(this.folder, "people"), 420, 4, 2));
        stage = Open();
        var state = ReadyPlayer.Create(Player.GetLevelXP(8) + 20);
        Player.avatar = CreateCharacters.CreateDefaultCharacter(gender, 0);
        Player.avatar.characterType = CharacterType.Player;
        Player.avatar.Personality.hobbies[0] = "#interest001";
        Player.AddCoins(50_000);
        Player.AddPearls(5_000);
        Top.ChangeScene("MainMenu", false);
        stage.Run(3);
    }

    Stage Open()
    {
        var opened = ZelvaGame.Open(storage, seed: 3, deviceLanguage: language, transport: new InProcessTransport(Store.InMemory, ContentFolder.Find()));
        GameContext.Current.UtcNow = () => new DateTime(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc).AddSeconds(opened.Time.RealNow);
        opened.Run(2);
        return opened;
    }

    public void Play()
    {
        EnterRoom();
        foreach (var category in CustomiseCharacterAppearanceHub.Clothes.Concat(CustomiseCharacterAppearanceHub.Face)) Visit($"{category}");
        string worn = Look(Menu.customiseCharacterFlow.playerAvatar!);
        Press("#next");
        Press("#thatsMe");
        stage.Run(4);
        if (Menu.customiseCharacterFlow.nextButton.Owner.IsActive) Press("#next");
        else stage.RunUntil(() => Menu.customiseCharacterFlow.nextButton.Owner.IsActive || IsPickShown(), 15);
        if (stage.Root.Find("Pick 2") is { IsActive: true } pick) stage.Click(pick);
        stage.Run(1);
        if (Menu.customiseCharacterFlow.Owner.ActiveSelf) Press("#next");
        stage.Run(2);
        MeetThem("at home");

        stage.Dispose();
        stage = Open();
        Press("#play");
        stage.Run(4);
        string again = Look(Player.avatar!);
        Console.WriteLine(again == worn ? "the same person after a restart" : $"ANOTHER PERSON after a restart:\n{worn}\n{again}");
        MeetThem("restarted");
        Menu.ViewFriendInDetail(Top.onlineManager.PlayersOnlinePlayer);
        Photograph(people, "friends", 2);
        Top.SetCurrentOnlineClient(Top.onlineManager.PlayersOnlinePlayer);
        Top.SetLastGameMode(GameMode.Friend);
        Menu.GoToNextScene();
        foreach (string name in (string[])["date begins", "briefing", "date"])
        {
            string? goOn = null;
            stage.RunUntil(() => (goOn = ((string[])["#boostersPacked", "#startDate"]).FirstOrDefault(key => stage.Shows(Text(key)))) is not null, 8);
            Photograph(people, name, 1);
            if (goOn is not null) Press(goOn, 4);
        }
        rails.Finish();
        people.Finish();

        bool IsPickShown() => stage.Root.Find("Pick 2") is { IsActive: true, Parent.Alpha: 1 };
    }

    void EnterRoom()
    {
        Menu.EditAvatarButtonClicked();
        stage.Run(1);
        Photograph(people, "summary");
        var sections = stage.Root.GetAllInChildren<CustomiseCharacterAreYouSureButton>();
        stage.Click(sections.First(section => section.Owner.Name == nameof(CustomiseCharacterAppearanceHub)).Owner);
        stage.Run(1);
    }

    static string Look(Character who)
    {
        new DataSerializer().TrySerialize(who.Appearance, out var data);
        return data.ToJson();
    }

    void MeetThem(string when) => Photograph(people, when, 1);

    void Photograph(ContactSheet sheet, string name, float seconds = .7f)
    {
        stage.Run(seconds);
        sheet.Add(stage.Photograph(840, 1493), name);
    }

    void Press(string key, float seconds = .7f)
    {
        stage.Click(Text(key));
        stage.Run(seconds);
    }

    void Visit(string part)
    {
        Enter();
        var list = stage.Root.Find("Rails")!.Get<ScrollList>()!;
        for (int row = 0; row < list.Count; row += 3)
        {
            list.Show(list.Count, row * list.RowHeight);
            Photograph(rails, part);
        }
        (string, Predicate<AppearanceChangeData>)[] kinds =
        [
            ("early", option => option.pearlsCost > 0),
            ("bought", option => option.coinsCost > 0),
            ("free", option => option is { coinsCost: 0, pearlsCost: 0, item1: > 1 }),
        ];
        foreach (var (kind, isAsked) in kinds)
        {
            Enter();
            if (!Touch(list, isAsked)) continue;
            if (kind != "free") Photograph(people, $"{part}, {kind}");
            // From the item to its colours, and back to the mirror.
            for (int steps = 0; steps < 6 && !IsAtMirror; steps++)
                if (!Pay() && !Touch(list, option => option.coinsCost > 0) && !Touch(list, IsFree)) Press("#back");
            Photograph(people, $"{part}, {kind}, worn", .4f);
        }
        while (!IsAtMirror) Press("#back");

        static bool IsFree(AppearanceChangeData option) => option is { coinsCost: 0, pearlsCost: 0 };

        void Enter()
        {
            if (!IsAtMirror) return;
            stage.Click(stage.Root.Find(part)!);
            stage.Run(.8f);
        }
    }

    bool IsAtMirror => stage.Root.Find("Table") is { IsActive: true };

    /// <summary>Presses the first card of this kind in the list.</summary>
    bool Touch(ScrollList list, Predicate<AppearanceChangeData> isAsked)
    {
        for (int row = 0; row < list.Count; row++)
        {
            list.Show(list.Count, row * list.RowHeight);
            stage.Run(.4f);
            var found = list.Owner.GetAllInChildren<CustomiseCharacterAppearanceItem>()
                .FirstOrDefault(card => card.Owner.IsActive && card.index / 3 == row && IsWanted(card));
            if (found is null) continue;
            stage.Click(found.Owner);
            stage.Run(.8f);
            return true;
        }
        return false;

        bool IsWanted(CustomiseCharacterAppearanceItem card) => card is { Option.isValid: true, IsOriginalLook: false } && isAsked(card.Option);
    }

    /// <summary>Double-clicks the buy button, and prints what was paid.</summary>
    bool Pay()
    {
        if (stage.Root.Find("Buy") is not { IsActive: true } buy) return false;
        string price = buy.Get<TicketButton>()!.Text;
        var (coins, pearls, at) = (Player.coins, Player.pearls, buy.StageCentre);
        for (int click = 0; click < 2; click++)
        {
            stage.ClickAt(at.X, at.Y);
            stage.Run(.08f);
        }
        stage.Run(.8f);
        Console.WriteLine($"{price}: {coins - Player.coins} coins and {pearls - Player.pearls} pearls were taken");
        return true;
    }

    public void Dispose() => stage.Dispose();
}
