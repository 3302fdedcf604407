namespace Zelva.Rules;

/// <summary>Target of cloud saves. Without one, saves stay on this machine.</summary>
public interface ICloudSaves
{
    /// <summary>Whether an upload is possible now. Otherwise the copy, as slow to make as loading a game, is skipped.</summary>
    bool TakesCloudSaves { get; }

    /// <summary>Uploads a cloud save if the player has signed in to a full account; else drops it.</summary>
    void UploadCloudSave(string filename, DataTree saveTree, SaveData saveData, Action<bool>? callback);
}
