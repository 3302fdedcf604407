namespace Zelva.Game;

public enum SearchType { Unknown, All, ByType }

/// <summary>Key and display text of a table row.</summary>
public readonly record struct StringPair(string key, string display);

/// <summary>
/// Page for answers from a long table. The player finds them in a drawer of cards, by typing or by outer type. This file fills the
/// lists; the other one has the layout.
/// </summary>
public abstract partial class CustomiseCharacterSearchScreenBase : CustomiseCharacterScreenBase
{
    /// <summary>Table value of answers that an outer type loves.</summary>
    const string atHome = "2";

    /// <summary>Seconds for reading a new answer before the next question.</summary>
    const float admire = 1.1f;

    readonly BetterList<StringPair> fullList = [], viewList = [], filteredList = [];
    protected readonly BetterList<string> disabledKeyList = [];

    SearchType currentSearchType;
    int currentSearchTypeParameter;
    Gender listedGender;
    bool hasPlayedZelvaVO;

    protected abstract string TableName { get; }

    /// <summary>The host's text for a refused choice.</summary>
    protected virtual string DuplicateItemSelectedKey => "";
    protected virtual string ZelvaKey => "";

    /// <summary>Whether texts change with gender in Spanish.</summary>
    protected virtual bool DisplayUsesGender => false;
    protected virtual bool IsInterestCategory => false;

    /// <summary>Takes a chosen card; false refuses it.</summary>
    protected abstract bool HandleItemSelected(string key);

    /// <summary>Shows the answers, and the Next button once all are given.</summary>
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
        string text = IsInterestCategory
            ? InterestOccupationHelper.GetInterestStringWithoutArticle(key)
            : InterestOccupationHelper.NameOf(key);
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
        if (filteredList.size == 0) searchInput.Text = "";       // search text of another view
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
                if (table.GetCell(table.GetRowIndexByKey(entry.key), column) == atHome) viewList.Add(entry);
        }
        UpdatedFilteredList(searchInput.Text);
    }

    /// <summary>Filters the view by the typed text: first entries that contain it, then related ones. A few hundred entries need no index.</summary>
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

    /// <summary>Chooses a card.</summary>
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
        if (IsAsking) OpenDrawerLater(admire);
        else if (bioItemsRTArray.Length == 1 || !wasComplete) customiseFlow.ContinueSoon(admire);
    }

    /// <summary>A random key that is allowed here and none of these.</summary>
    protected string GetRandomDataKey(params string[] not)
    {
        string key;
        do key = fullList[GameContext.Current.Random.Range(0, fullList.size)].key;
        while (not.Contains(key) || disabledKeyList.Contains(key));
        return key;
    }

    #endregion
}
