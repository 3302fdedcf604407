namespace Zelva.Game;

/// <summary>Page for two different interests.</summary>
public sealed class CustomiseCharacterInterests : CustomiseCharacterSearchScreenBase
{
    string[] hobbiesArray = ["", ""];
    bool updatingItem1 = true;

    protected override string TableName => "interests";
    protected override string LabelKey => "#createInterests";
    protected override string ZelvaKey => customiseFlow.IsEditingPlayerAvatar ? "#zelvaCreateCharacter05" : "#zelvaCreateCharacter05a";
    protected override string DuplicateItemSelectedKey => "#zelvaCreateCharacter05b";
    protected override bool IsInterestCategory => true;
    protected override (Action, Action)[] Rows => [(RandomInterest1, SelectInterest1), (RandomInterest2, SelectInterest2)];

    public override void Populate()
    {
        base.Populate();
        hobbiesArray = [Personality.hobbies[0] ?? "", Personality.hobbies[1] ?? ""];
        UpdateItemsUI();
        OpenDrawerLater(CustomiseCharacterFlow.Slide);
    }

    public override void OnContinue()
    {
        var personality = Personality;
        (personality.hobbies[0], personality.hobbies[1]) = (hobbiesArray[0], hobbiesArray[1]);
        if (hobbiesArray.Contains(personality.guiltyPleasures[0])) personality.guiltyPleasures[0] = "";
    }

    protected override bool HandleItemSelected(string key)
    {
        var (own, other) = updatingItem1 ? (0, 1) : (1, 0);
        if (key == hobbiesArray[other]) return false;
        hobbiesArray[own] = key;
        if (hobbiesArray[other] == "") customiseFlow.ShowZelvaMessage("#zelvaOneInterest");
        return true;
    }

    protected override void UpdateItemsUI()
    {
        UpdateItemUI(0, hobbiesArray[0]);
        UpdateItemUI(1, hobbiesArray[1]);
        ShowNext(hobbiesArray[0] != "" && hobbiesArray[1] != "");
    }

    public void SelectInterest1() => Select(0);
    public void SelectInterest2() => Select(1);
    public void RandomInterest1() => Draw(0);
    public void RandomInterest2() => Draw(1);

    void Select(int row)
    {
        updatingItem1 = row == 0;
        SelectBioItem(row);
    }

    void Draw(int row)
    {
        hobbiesArray[row] = GetRandomDataKey(hobbiesArray);
        UpdateItemsUI();
        ResetToStartLayout(true);
    }
}

/// <summary>A page with a single answer.</summary>
public abstract class CustomiseCharacterSingleChoice : CustomiseCharacterSearchScreenBase
{
    string chosenKey = "";

    protected override (Action, Action)[] Rows => [(ChooseAtRandom, () => SelectBioItem(0))];

    /// <summary>The edited character's answer.</summary>
    protected abstract string? Answer { get; set; }

    /// <summary>Keys that an earlier answer rules out.</summary>
    protected virtual IEnumerable<string> Disabled => [];

    public override void Populate()
    {
        disabledKeyList.Clear();
        foreach (string key in Disabled) disabledKeyList.Add(key);
        base.Populate();
        chosenKey = Answer ?? "";
        UpdateItemsUI();
        OpenDrawerLater(CustomiseCharacterFlow.Slide);
    }

    public override void OnContinue() => Answer = chosenKey;

    protected override bool HandleItemSelected(string key)
    {
        chosenKey = key;
        return true;
    }

    protected override void UpdateItemsUI()
    {
        UpdateItemUI(0, chosenKey);
        ShowNext(chosenKey != "");
    }

    protected void ChooseAtRandom()
    {
        chosenKey = GetRandomDataKey(chosenKey);
        UpdateItemsUI();
        ResetToStartLayout(true);
    }
}

public sealed class CustomiseCharacterGuiltyPleasure : CustomiseCharacterSingleChoice
{
    protected override string TableName => "interests";
    protected override string LabelKey => "#createGuiltyPleasure";
    protected override (string, ArmPose) Reaction => ("shy player", ArmPose.Chin);
    protected override string ZelvaKey => customiseFlow.IsEditingPlayerAvatar ? "#zelvaCreateCharacter06" : "#zelvaCreateCharacter06a";
    protected override bool IsInterestCategory => true;
    protected override string? Answer { get => Personality.guiltyPleasures[0]; set => Personality.guiltyPleasures[0] = value!; }
    protected override IEnumerable<string> Disabled => Personality.hobbies.Take(2).OfType<string>();

    public void SelectGuiltyPleasure() => SelectBioItem(0);
    public void RandomGuiltyPleasure() => ChooseAtRandom();
}

public sealed class CustomiseCharacterOccupation : CustomiseCharacterSingleChoice
{
    protected override string TableName => "occupations";
    protected override string LabelKey => "#createOccupation";
    protected override (string, ArmPose) Reaction => ("smirk player", ArmPose.Hip);
    protected override string ZelvaKey => customiseFlow.IsEditingPlayerAvatar ? "#zelvaCreateCharacter07" : "#zelvaCreateCharacter07a";
    protected override bool DisplayUsesGender => true;
    protected override string? Answer
    {
        get => customiseFlow.playerAvatar!.Occupation.occupationKey;
        set => customiseFlow.playerAvatar!.Occupation.occupationKey = value!;
    }

    public void SelectOccupation() => SelectBioItem(0);
    public void RandomOccupation() => ChooseAtRandom();
}

public sealed class CustomiseCharacterGoodHabit : CustomiseCharacterSingleChoice
{
    protected override string TableName => "good_habits";
    protected override string LabelKey => "#createGoodHabit";
    protected override string ZelvaKey => customiseFlow.IsEditingPlayerAvatar ? "#zelvaCreateCharacter08" : "#zelvaCreateCharacter08a";
    protected override bool DisplayUsesGender => true;
    protected override string? Answer { get => Personality.goodHabit; set => Personality.goodHabit = value!; }

    public override void OnContinue()
    {
        base.OnContinue();
        if (CustomiseCharacterBadHabit.Contradicts(Personality.badHabit, Personality.goodHabit)) Personality.badHabit = "";
    }

    public void SelectGoodHabit() => SelectBioItem(0);
    public void RandomGoodHabit() => ChooseAtRandom();
}

public sealed class CustomiseCharacterBadHabit : CustomiseCharacterSingleChoice
{
    protected override string TableName => "bad_habits";
    protected override string LabelKey => "#createBadHabit";
    protected override (string, ArmPose) Reaction => ("nervous player", ArmPose.Shrug);
    protected override string ZelvaKey => customiseFlow.IsEditingPlayerAvatar ? "#zelvaCreateCharacter09" : "#zelvaCreateCharacter09a";
    protected override bool DisplayUsesGender => true;
    protected override string? Answer { get => Personality.badHabit; set => Personality.badHabit = value!; }
    protected override IEnumerable<string> Disabled =>
        Table(TableName).arrayData.Skip(1).Select(row => row[0]).Where(key => Contradicts(key, Personality.goodHabit));

    /// <summary>Whether the table lists the habits as opposites.</summary>
    public static bool Contradicts(string? badHabit, string? goodHabit)
    {
        if (string.IsNullOrEmpty(badHabit) || string.IsNullOrEmpty(goodHabit)) return false;
        var table = SpreadsheetDatabase.Instance.GetTable("bad_habits");
        string opposites = table.GetCell(table.GetRowIndexByKey(badHabit), 2);
        return ToolBox.DelimitedStringContains(opposites, ",", goodHabit);
    }

    public void SelectBadHabit() => SelectBioItem(0);
    public void RandomBadHabit() => ChooseAtRandom();
}
