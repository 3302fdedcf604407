namespace Zelva.Game;

/// <summary>Where copies of the game go. A game without one keeps its saves to itself.</summary>
public interface ICloudSaves
{
    /// <summary>Sends the copy if the player is signed in with a full account; else it is dropped.</summary>
    void UploadCloudSave(string filename, DataTree saveTree, SaveData saveData, Action<bool>? callback);
}
