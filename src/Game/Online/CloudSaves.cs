namespace Zelva.Game;

/// <summary>A place for saves that the player's system itself keeps. Desktops have none, so it is always empty; accounts have <see cref="ICloudSaves"/>.</summary>
public static class CloudSaves
{
    public static bool Supported() => false;

    public static void SaveGame(string filename, byte[] data) { }
    public static void LoadGame(string filename, Action<bool, byte[]?> callback) => callback(false, null);
    public static void DeleteGame(string filename) { }
}
