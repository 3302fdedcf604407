namespace Zelva.Staff;

/// <summary>Tests grand wheels. S spins, R creates a new wheel.</summary>
public sealed class WheelOfPrizesTesting : StaffScene
{
    /// <summary>In place of a festival's.</summary>
    const string bundle = "tier20";

    readonly PremiumPrizeWheelDefinitionCreator premiumCreator = new();
    WheelOfFortune wheelOfFortune = null!;
    Toggle useTestSpeed = null!, byHand = null!;
    int testSpeed = 500;
    readonly int playerLevel = 1;
    float spinSpeed;

    protected override void Build(GameObject page)
    {
        var state = new GameState { player = new() { avatar = new() } };
        GameState.Set(state);
        state.player.avatar.NewRandomCharacter();
        state.ReachLevel(playerLevel);

        wheelOfFortune = page.Place(new(16, 30, 368, 368), new WheelOfFortune());
        wheelOfFortune.onGameComplete = prize => Say($"Stopped on number {wheelOfFortune.currentSegmentIndex + 1}: {prize.contentKey}, {prize.segmentType}");
        var rows = new Rect(0, 446, 400, 200).Rows(height: 40, gap: 10);
        var buttons = rows.Next(48).Columns(2, gap: 12);
        page.Press(buttons[0], "New wheel (R)", NewWheel);
        page.Press(buttons[1], "Spin (S)", Spin, isMain: true);
        useTestSpeed = page.Switch(rows.Next(), "Spin at the speed below", false, _ => { });
        page.Number(rows.Next(), "Degrees a second", testSpeed, speed => testSpeed = speed);
        byHand = page.Switch(rows.Next(), "Can be turned and flung by hand", false, on =>
        {
            wheelOfFortune.IsTurnedByHand = on;
            if (on) wheelOfFortune.WheelSpinHintTutorialFinished();
        });
        NewWheel();
    }

    protected override void OnKey(Key key)
    {
        if (key == Key.S) Spin();
        else if (key == Key.R) NewWheel();
    }

    void Spin()
    {
        if (wheelOfFortune.SpinVelocity <= 0) wheelOfFortune.SpinWheel(useTestSpeed.IsOn ? testSpeed : spinSpeed);
    }

    public void NewWheel()
    {
        var definition = premiumCreator.CreateDefinition(GameState.Current!, Dice.Range(int.MinValue, int.MaxValue), bundle);
        wheelOfFortune.Populate(definition);
        wheelOfFortune.MakeSpinnable();
        wheelOfFortune.IsTurnedByHand = byHand.IsOn;

        var tier = Dice.Range(0, 100) <= 5 ? WheelOfFortuneSegmentType.Jackpot : WheelOfFortuneSegmentType.Fabulous;
        int index = WheelOutcome.FindSegment(definition, tier, Dice.Range(0, definition.definitionList.Count));
        Say($"Chosen segment number {index + 1} with the tier of {tier}");
        spinSpeed = WheelMechanics.SpeedTo(index, index <= 5 || ToolBox.RandomBool() ? 2 : 1, Dice.Range(-7, 7));
    }
}
