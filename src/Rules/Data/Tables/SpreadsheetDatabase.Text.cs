namespace Zelva.Rules;

// Texts of the tables, in English and the player's language.
partial class SpreadsheetDatabase
{
    static readonly string[] translationFiles =
        ["_character_data", "_dialogue", "_interests_occupations", "_zelva", "_letters", "_misc", "_progression", "_ui"];

    readonly Dictionary<string, string> englishText = [];
    readonly Dictionary<string, ConversationSubjectCharacter> subjectDict = [];
    Dictionary<string, string>? gameText;

    /// <summary>If set, it receives the texts instead of the game.</summary>
    public TranslationContext? translationContext;

    public GameLanguage CurrentLanguage { get; private set; }
    public string CurrentLanguageCode => Language.Current.Code;

    /// <summary>All texts in the current language.</summary>
    public IReadOnlyDictionary<string, string> AllGameText => gameText ?? englishText;

    public string? GetGameText(string key) => gameText?.GetValueOrDefault(key);

    public void AddGameText(string key, string text)
    {
        gameTextStats?.AddText(text);
        if (translationContext is not null) translationContext.AddSimpleLine(key, text);
        else (gameText ??= englishText)[key] = text;
    }

    public ConversationSubjectCharacter GetSubjectCharacterForKey(string key) => subjectDict.GetValueOrDefault(key);

    public void SetLanguage(GameLanguage language)
    {
        if (language == CurrentLanguage) return;

        bool isLoaded = language != GameLanguage.English && LoadLanguageText(Language.All.ElementAtOrDefault((int)language));
        CurrentLanguage = isLoaded ? language : GameLanguage.English;
        if (CurrentLanguage == GameLanguage.English)
        {
            gameText = englishText;
            subjectDict.Clear();
        }
        if (CurrentLanguage == language) Log.Info($"Changed language to : {language}");
        else Log.Warning($"{language} failed, reverting to English");
    }

    /// <summary>All or nothing: a faulty translation leaves the game in English, so that the fault is noticed.</summary>
    bool LoadLanguageText(Language? language)
    {
        if (language is null) return false;
        subjectDict.Clear();
        var texts = new Dictionary<string, string>(englishText.Count);
        try
        {
            foreach (string suffix in translationFiles) ReadTranslation(language, suffix, texts);
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException)
        {
            Log.Error($"{fault}");
            return false;
        }
        gameText = texts;
        return true;
    }

    void ReadTranslation(Language language, string suffix, Dictionary<string, string> texts)
    {
        string path = $"TextFiles/Translated/{language.Folder}/{language.Code}{suffix}";
        if (ReadTable(path) is not [var header, ..] rows) throw new InvalidDataException($"{path}: missing or empty");
        int textColumn = Array.LastIndexOf(header, language.Folder), subjectColumn = Array.LastIndexOf(header, "subject");
        if (textColumn < 0) throw new InvalidDataException($"{path}: no column '{language.Folder}'");

        for (int i = 1; i < rows.Length; i++)
        {
            string[] row = rows[i];
            if (subjectColumn >= 0 && subjectColumn < row.Length && !AddToSubjectDict(row[0], row[subjectColumn])
                || textColumn < row.Length && !texts.TryAdd(row[0], row[textColumn]))
                throw new InvalidDataException($"{path}({i + 1}): '{row[0]}' is translated twice");
        }
    }

    bool AddToSubjectDict(string key, string subject) => subject switch
    {
        "client" => subjectDict.TryAdd(key, ConversationSubjectCharacter.Client),
        "candidate" => subjectDict.TryAdd(key, ConversationSubjectCharacter.Candidate),
        "candidates" => subjectDict.TryAdd(key, ConversationSubjectCharacter.Candidates),
        "male" => subjectDict.TryAdd(key, ConversationSubjectCharacter.Male),
        "female" => subjectDict.TryAdd(key, ConversationSubjectCharacter.Female),
        "custom" => subjectDict.TryAdd(key, ConversationSubjectCharacter.Custom),
        _ => true,
    };

    void AddGameTextFromTable(string tableName, string folder, string source)
    {
        if (!DoesTableExist(tableName) || SpreadsheetDatabaseGameTextImporter.Find(source) is not { } importer) return;
        if (gameTextStats is not null) gameTextStats.currentSpreadsheetName = tableName;
        if (translationContext is not null) (translationContext.currentFolder, translationContext.currentSheet) = (folder, tableName);
        importer.Process(this, tableName);
    }
}
