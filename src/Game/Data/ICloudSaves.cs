namespace Zelva.Game;

/// <summary>Where copies of the game go. A game without one keeps its saves to itself.</summary>
public interface ICloudSaves
{
    /// <summary>Whether a copy would be sent now. If not, none needs to be made, which takes as long as loading a game.</summary>
    bool TakesCloudSaves { get; }

    /// <summary>Sends the copy if the player is signed in with a full account; else it is dropped.</summary>
    void UploadCloudSave(string filename, DataTree saveTree, SaveData saveData, Action<bool>? callback);
}
