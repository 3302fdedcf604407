namespace Zelva.Game;

/// <summary>Cloud storage of the operating system. Desktops have none, so it is always empty; for accounts see <see cref="ICloudSaves"/>.</summary>
public static class CloudSaves
{
    public static bool Supported() => false;

    public static void SaveGame(string filename, byte[] data) { }
    public static void LoadGame(string filename, Action<bool, byte[]?> callback) => callback(false, null);
    public static void DeleteGame(string filename) { }
}
