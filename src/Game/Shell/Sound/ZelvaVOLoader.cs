namespace Zelva.Game;

/// <summary>
/// Creates the host's voice lines for whole text tables. Her language is invented, so a line only needs a sound of the right
/// length, and new texts have a voice at once.
/// </summary>
public sealed class ZelvaVOLoader : Component
{
    public string[] filesToLoad = [];
    public bool loadOnAwake;
    bool loaded;

    protected override void OnAwake()
    {
        if (loadOnAwake) LoadVO();
    }

    public void LoadVO()
    {
        if (loaded) return;
        loaded = true;
        foreach (string name in filesToLoad)
        {
            if (!SpreadsheetDatabase.Instance.DoesTableExist(name))
            {
                Log.Error($"Couldn't load Zelva VO with name {name}");
                continue;
            }
            var keys = SpreadsheetDatabase.Instance.GetTable(name).arrayData.Skip(1).Where(row => row is [['#', ..], ..]).Select(row => row[0]);
            var lines = new GameObject(name, Owner);
            lines.Add(new SoundGroupCreator([.. keys.Select(Speak).OfType<SoundGroup>()]));
            lines.Add(new SoundGroupCreatorManager());
        }
    }

    static SoundGroup? Speak(string key)
    {
        int letters = GameText.GetString(key).Length;
        return GameContext.Current.Audio.Find(letters < 60 ? "zelva_talk_short" : letters < 130 ? "zelva_talk_medium" : "zelva_talk_long")?.Named(key);
    }
}
