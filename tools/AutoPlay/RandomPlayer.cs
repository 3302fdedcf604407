namespace Zelva.AutoPlay;

/// <summary>Monkey tester: plays dates by pressing random buttons, without knowing the game's rules.</summary>
/// <param name="advance">Advances by one frame; null runs at full speed.</param>
public sealed class RandomPlayer(Stage stage, int seed, Action<float>? advance = null)
{
    const float frame = 1 / 30f, longestRound = 900;

    readonly Action<float> advance = advance ?? stage.PlayFrame ?? stage.Advance;

    /// <summary>Which buttons it may press.</summary>
    public Func<Button, bool> MayPress { get; init; } = _ => true;

    readonly Random chance = new(seed);
    readonly Queue<string> recent = [];

    public sealed record Round(float Seconds, int Clicks, int Candidates, int Score);

    /// <summary>Plays a whole date and what follows it, from any screen. Throws if the date does not end.</summary>
    /// <param name="onlyRound">Whether to stop when the round is over.</param>
    public Round PlayDate(bool onlyRound = false)
    {
        var top = Top.Instance;
        if (top.sceneRoot is not DatingSceneRoot) top.ChangeScene("Dating", false);
        if (!stage.RunUntil(() => top.sceneRoot is DatingSceneRoot, 20)) throw new TimeoutException("the date never begins");
        var date = top.sceneRoot!.Scene.Root.GetInChildren<DateController>()!;

        int clicks = 0;
        float seconds = 0, pause = 0;
        while (top.sceneRoot is DatingSceneRoot && (date.Owner.IsActive || !onlyRound))
        {
            advance(frame);
            seconds += frame;
            if ((pause -= frame) <= 0 && PressSomething()) (clicks, pause) = (clicks + 1, (float)chance.NextDouble() * 1.2f + .1f);
            if (seconds <= longestRound) continue;
            string pressed = string.Join(", ", recent), screen = string.Join(" | ", stage.Texts());
            throw new TimeoutException(
                $"the date does not end. Time runs {stage.Time.Scale} times as fast; last pressed: {pressed}. On the screen: {screen}");
        }
        var rondivo = date.rondivo;
        if (!onlyRound && !stage.RunUntil(() => top.sceneRoot is MainMenuSceneRoot && !top.loadingScreen.Owner.IsActive, 20))
            throw new TimeoutException("the menu does not open after the date");
        return new(seconds, clicks, rondivo.totalCandidates, rondivo.score);
    }

    /// <summary>Presses any button; false if none.</summary>
    public bool PressSomething()
    {
        var buttons = Buttons().ToList();
        if (buttons.Count == 0) return false;
        var button = buttons[chance.Next(buttons.Count)];
        recent.Enqueue(button.Owner.Name);
        if (recent.Count > 12) recent.Dequeue();
        stage.Pointer.Move(button.Owner.StageCentre);
        stage.Pointer.Press();
        advance(frame);
        stage.Pointer.Release();
        return true;
    }

    /// <summary>Buttons that a click would reach.</summary>
    IEnumerable<Button> Buttons()
    {
        foreach (var button in stage.Root.GetAllInChildren<Button>().ToList())
        {
            if (!button.IsRunning || !button.Interactable || !MayPress(button)) continue;
            stage.Pointer.Move(button.Owner.StageCentre);
            if (stage.Pointer.Under == button.Owner) yield return button;
        }
    }
}
