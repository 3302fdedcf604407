namespace Zelva.Screenshots;

/// <summary>
/// Monkey test: presses random buttons, lets hours pass and breaks the connection. Prints each logged error with the steps before
/// it.
/// </summary>
static class MonkeyTester
{
    public static void Play(int level, int seed, int presses)
    {
        var dice = new Random(seed);
        var way = new Queue<string>();
        var told = new HashSet<string>();
        Log.Listener = (how, what) =>
        {
            if (how != LogLevel.Info && told.Add(what.Split('\n')[0])) Console.WriteLine($"{seed}: {what}\n    after {string.Join(" > ", way)}");
        };
        var gone = TimeSpan.Zero;
        using var service = new InProcessTransport(Zelva.Backend.Store.InMemory, ContentFolder.Find());
        var network = new FlakyTransport(service);
        using var stage = ZelvaGame.Open(new MemoryStorage(), seed: seed, transport: network);
        GameContext.Current.UtcNow = () => DateTime.UtcNow + gone;
        stage.OpenUrl = _ => true;
        stage.Run(1);
        ReadyPlayer.Create(GameState.Current!.player.GetLevelXP(level));
        if (seed % 2 == 0) GameState.Current.tutorial.Reset();
        Top.Instance.ChangeScene("MainMenu", false);
        for (int i = 0; i < presses; i++)
        {
            stage.Run(dice.Next(3) switch { 0 => .03f, 1 => .3f, _ => 1.2f });
            way.Enqueue(Act());
            if (way.Count > 14) way.Dequeue();
        }

        string Act()
        {
            switch (dice.Next(25))
            {
                case 0:
                    stage.HandleInput(new() { Kind = InputKind.KeyDown, Key = Key.Escape }, new(432, 768));
                    return "Escape";
                case 1:
                    gone += TimeSpan.FromMinutes(dice.Next(900));
                    stage.HandleInput(new(InputKind.Restored), new(432, 768));
                    return "a while";
                case 2:
                    var states = Enum.GetValues<FlakyTransport.ServiceState>();
                    network.State = dice.Next(2) == 0 ? FlakyTransport.ServiceState.Fine : states[dice.Next(states.Length)];
                    return network.State.ToString();
            }
            // Copied first, as CanReach() may reorder objects.
            var buttons = stage.Root.GetAllInChildren<Button>().ToList().FindAll(it => it.Interactable && stage.Pointer.CanReach(it));
            if (buttons.Count == 0) return "nothing";
            var button = buttons[dice.Next(buttons.Count)];
            string name = button is IShowsText { ShownText: not "" } words ? words.ShownText : button.Owner.Name;
            stage.ClickAt(button.Owner.StageCentre.X, button.Owner.StageCentre.Y);
            return name;
        }
    }
}
