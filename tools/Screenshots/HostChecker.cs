namespace Zelva.Screenshots;

/// <summary>
/// Watches the host while a game is played: takes a screenshot of each message, and reports important things that she covers and
/// bubbles that leave the window.
/// </summary>
sealed class HostChecker
{
    /// <summary>Seconds until text appears.</summary>
    const float settled = .72f;

    readonly string folder, language;
    readonly HashSet<string> heard = [], faults = [];
    Stage stage = null!;
    int message, frame;

    public HostChecker(string folder, string language) => (this.folder, this.language) = (Directory.CreateDirectory(folder).FullName, language);

    public void Watch(Stage stage)
    {
        (this.stage, message) = (stage, 0);
        stage.PlayFrame = seconds =>
        {
            stage.WaitsForWork = true;
            stage.Advance(seconds);
            Look();
        };
    }

    /// <summary>Tutorial pages that were not shown yet.</summary>
    public IEnumerable<string> UnseenTutorials()
    {
        var table = SpreadsheetDatabase.Instance.GetTable(ZelvaMultipartMessage.table);
        return Enumerable.Range(1, table.Length - 1).Select(row => table.GetCell(row, 0)[1..]).Where(key => !heard.Contains(key));
    }

    static TopZelvaMessage Host => Top.Instance.Zelva;

    void Look()
    {
        if (GameContext.Current.Find<Top>() is null) return;
        if (frame++ % 3 == 0) LookForLeavingBubbles();
        if (!Host.IsOpen || Host.MessageNumber == message) return;
        message = Host.MessageNumber;
        // The host knows what a page covers only once it has been drawn.
        stage.Photograph(432, 768).Dispose();
        // Lets her text appear before the next click.
        for (float left = settled; left > 0; left -= 1 / 60f)
        {
            stage.Advance(1 / 60f);
            LookForLeavingBubbles();
        }
        if (Host.MessageNumber != message) return;
        string key = Host.voiceOverKey is { Length: > 0 } known ? known[1..] : $"message {message}";
        if (heard.Add(key)) CheckPlacement(key);
    }

    void CheckPlacement(string name)
    {
        stage.Save(Path.Combine(folder, $"{name}-{language}.png"), 648, 1152);
        foreach (var sight in VisibleAreas.Of(stage, Host.Owner))
            if (sight.Weight >= VisibleAreas.Face && Host.Hides(sight.Place) is > .04f and var hidden)
                Report($"{name}: hides {hidden:0 %} of {(sight.Weight >= VisibleAreas.Topic ? "what she points at" : $"'{sight.Of.Name}'")}");
    }

    /// <summary>Shows a long question of hers on the current page.</summary>
    public void TestMessageOn(string page)
    {
        if (Host.IsOpen || !heard.Add(page)) return;
        Host.ShowMessage("", GameText.GetString("#tutInsights01"), ZelvaMessageUI.MakeDefault());
        Host.ShowButtons(GameText.GetString("#yes"), null, GameText.GetString("#no"), null);
        message = Host.MessageNumber;
        stage.Run(1.2f);
        CheckPlacement("on " + page);
        Host.Hide();
    }

    void LookForLeavingBubbles()
    {
        var window = stage.Visible;
        foreach (var bubble in stage.Root.GetAllInChildren<Bubble>())
        {
            if (!bubble.IsRunning || bubble.Owner is not { Alpha: > .5f, Scale.X: > 0 } it) continue;
            System.Numerics.Vector2 from = it.PointToStage(default), to = it.PointToStage(it.Size);
            if (from.X >= window.X + 2 && to.X <= window.Right - 2 && from.Y >= window.Y + 2 && to.Y <= window.Bottom - 2) continue;
            string text = bubble.Owner.GetAllInChildren<Label>().Select(label => label.Text).FirstOrDefault(words => words.Length > 0) ?? "";
            Report($"a bubble leaves the window: {it.Parent?.Name}/{it.Name} {from.X:0.0}..{to.X:0.0}: {text}");
        }
    }

    void Report(string fault)
    {
        if (faults.Add(fault)) Console.WriteLine($"{language} {fault}");
    }
}
