namespace Zelva.Rules;

/// <summary>A person's looks by name. One of them is worn.</summary>
public sealed class CharacterAppearances
{
    public const string Main = "main";

    public string currentAppearanceName = "";
    public Dictionary<string, CharacterAppearance> appearanceDict = [];

    /// <summary>For deserialization.</summary>
    public CharacterAppearances() { }

    public CharacterAppearances(CharacterAppearance mainAppearance) => AddAppearance(Main, mainAppearance);

    public void AddAppearance(string name, CharacterAppearance appearance) => appearanceDict[name] = appearance;
    public void RemoveAppearance(string name) => appearanceDict.Remove(name);
    public CharacterAppearance? GetAppearance(string name) => appearanceDict.GetValueOrDefault(name);

    public bool SetCurrentAppearance(string name)
    {
        if (!appearanceDict.ContainsKey(name)) return false;
        currentAppearanceName = name;
        return true;
    }

    public string CurrentName => currentAppearanceName;

    /// <summary>The current look: "main" by default, and a plain one if there is none.</summary>
    public CharacterAppearance Current
    {
        get
        {
            if (string.IsNullOrEmpty(currentAppearanceName) || !appearanceDict.ContainsKey(currentAppearanceName))
                currentAppearanceName = Main;
            if (!appearanceDict.TryGetValue(currentAppearanceName, out var current))
                appearanceDict[currentAppearanceName] = current = new();
            return current;
        }
    }
}
