namespace Zelva.Game;

public enum SearchType { Unknown, All, ByType }

/// <summary>A row of a table: its key and what the player reads.</summary>
public readonly record struct StringPair(string key, string display);

/// <summary>
/// Answers out of a long table: each stands in a thought of the person's, and is found in a drawer of cards, by typing or by
/// outer type. What is in which list is told here, what it looks like in the other half.
/// </summary>
public abstract partial class CustomiseCharacterSearchScreenBase : CustomiseCharacterScreenBase
{
    /// <summary>What a type's column says of whatever that type is fond of.</summary>
    const string AtHome = "2";

    /// <summary>Seconds in which a new answer is read in its thought before the next question comes.</summary>
    const float Admire = 1.1f;

    readonly BetterList<StringPair> fullList = [], viewList = [], filteredList = [];
    protected readonly BetterList<string> disabledKeyList = [];

    SearchType currentSearchType;
    int currentSearchTypeParameter;
    Gender listedGender;
    bool hasPlayedZelvaVO;

    protected abstract string TableName { get; }

    /// <summary>What the host says to a choice that is refused.</summary>
    protected virtual string DuplicateItemSelectedKey => "";
    protected virtual string ZelvaKey => "";

    /// <summary>Spanish jobs and habits agree with their owner.</summary>
    protected virtual bool DisplayUsesGender => false;
    protected virtual bool IsInterestCategory => false;

    /// <summary>Takes a chosen card; false refuses it.</summary>
    protected abstract bool HandleItemSelected(string key);

    /// <summary>Shows the choices, and the way on when there is nothing left to choose.</summary>
    protected abstract void UpdateItemsUI();

    protected static SpreadsheetTable Table(string name) => SpreadsheetDatabase.Instance.GetTable(name);
    protected CharacterPersonality Personality => customiseFlow.playerAvatar!.Personality;

    public override void Populate()
    {
        ResetToStartLayout(false);
        if (fullList.size == 0 || DisplayUsesGender && listedGender != EditedGender) ReadTable();
        UpdateViewList(SearchType.All, 0);
        ShowZelva();
    }

    void ReadTable()
    {
        listedGender = EditedGender;
        fullList.Clear();
        var table = Table(TableName);
        for (int row = 1; row < table.Length; row++) fullList.Add(new(table.GetCell(row, 0), DisplayOf(table.GetCell(row, 0))));
        Sort(fullList);
        currentSearchType = SearchType.Unknown;
    }

    static void Sort(BetterList<StringPair> list) => list.Sort(static (a, b) => ToolBox.CompareNames(a.display, b.display));

    string DisplayOf(string key)
    {
        string text = IsInterestCategory ? InterestOccupationHelper.GetInterestStringWithoutArticle(key) : GameText.GetString(key);
        return DisplayUsesGender ? TranslationText.ReplaceGenderText(text, EditedGender)! : text;
    }

    protected void ShowZelva()
    {
        if (ZelvaKey == "")
        {
            customiseFlow.zelvaMessage.HideZelva();
            return;
        }
        customiseFlow.ShowZelvaMessageText(ZelvaKey, Text(ZelvaKey), !hasPlayedZelvaVO);
        hasPlayedZelvaVO = true;
    }

    #region Views and filter

    public void ViewAllButtonClicked()
    {
        ShowTypes(false);
        UpdateViewList(SearchType.All, 0);
    }

    public void ViewByTypeButtonClicked() => ShowTypes(true);

    public void ViewByTypeOptionButtonClicked(int type)
    {
        ShowTypes(false);
        UpdateViewList(SearchType.ByType, type);
        if (filteredList.size == 0) searchInput.Text = "";       // a word looked for elsewhere
    }

    public void FilterStringUpdated(string text) => UpdatedFilteredList(text);

    protected void UpdateViewList(SearchType type, int parameter)
    {
        if (type == currentSearchType && parameter == currentSearchTypeParameter) return;
        (currentSearchType, currentSearchTypeParameter) = (type, parameter);
        MarkView(type, parameter);
        viewList.Clear();
        if (type == SearchType.All) viewList.AddRange(fullList);
        else
        {
            var table = Table(TableName);
            int column = table.GetColumnIndexByName("edgy") + parameter;
            foreach (var entry in fullList)
                if (table.GetCell(table.GetRowIndexByKey(entry.key), column) == AtHome) viewList.Add(entry);
        }
        UpdatedFilteredList(searchInput.Text);
    }

    /// <summary>A view has some hundred cards at most, so each letter looks through all of them anew. What bears the word comes first, then what has to do with it.</summary>
    protected void UpdatedFilteredList(string text)
    {
        string wanted = ToolBox.Unaccented(text.Trim());
        filteredList.Clear();
        var related = SearchWords.Find(wanted);
        var also = new List<StringPair>();
        foreach (var entry in viewList)
            if (disabledKeyList.Contains(entry.key)) continue;
            else if (ToolBox.Unaccented(entry.display).Contains(wanted, StringComparison.Ordinal)) filteredList.Add(entry);
            else if (related.Contains(entry.key)) also.Add(entry);
        filteredList.AddRange(also);
        ShowCards(filteredList.size);
    }

    #endregion

    #region Choosing

    /// <summary>A card was pressed.</summary>
    public void ItemSelected(string key)
    {
        if (currentBioItemRT is null) return;       // the drawer is closing
        if (!HandleItemSelected(key))
        {
            customiseFlow.zelvaMessage.HideZelva();
            Top.Instance.Zelva.ShowMessage(DuplicateItemSelectedKey, Text(DuplicateItemSelectedKey), ZelvaMessageUI.MakeDefault());
            return;
        }
        bool wasComplete = !IsAsking;
        UpdateItemsUI();
        ResetToStartLayout(true);
        ButtonSounds.Play(Stage, "gui_item_select");
        searchInput.Text = "";
        React();
        if (IsAsking) AskSoon(Admire);
        else if (bioItemsRTArray.Length == 1 || !wasComplete) customiseFlow.ContinueSoon(Admire);
    }

    /// <summary>A key that is none of these, and that may be chosen here.</summary>
    protected string GetRandomDataKey(params string[] not)
    {
        string key;
        do key = fullList[GameContext.Current.Random.Range(0, fullList.size)].key;
        while (not.Contains(key) || disabledKeyList.Contains(key));
        return key;
    }

    #endregion
}
