namespace Zelva.Game;

/// <summary>Cache of the news pictures, by file name, until the program ends.</summary>
public sealed class OnlineNewsImagesHelper
{
    const int largestSide = 4096, largestFile = 1 << 20;
    const string ownFiles = "content:News/{0}";

    readonly Dictionary<string, SKImage> newsImagesDict = [];
    string pattern = "";

    static OnlineNewsImagesHelper Current => GameContext.Current.Get<OnlineNewsImagesHelper>();

    /// <summary>URL pattern of the pictures, sent by the service; "{0}" is the file name.</summary>
    public static string newsImagePath
    {
        get => Current.pattern;
        set => Current.pattern = value;
    }

    /// <summary>Null until it is loaded.</summary>
    public static SKImage? GetImage(string name) => Current.newsImagesDict.GetValueOrDefault(name);

    /// <summary>Failed downloads are ignored.</summary>
    public static void DownloadImage(string filename)
    {
        if (newsImagePath == "") return;
        string name = Uri.EscapeDataString(filename);
        // Pictures of the game itself need no download. A server cannot choose any other file of this machine or its network.
        var download = newsImagePath == ownFiles
            ? Task.FromResult(GameContext.Current.Content.ReadBytes("News/" + name))
            : WebInterface.GetBytes(newsImagePath.Replace("{0}", name));
        Top.Instance.Run(Download(filename, download));
    }

    static IEnumerator<Wait?> Download(string filename, Task<byte[]?> download)
    {
        yield return Wait.Until(download);
        if (download is { IsCompletedSuccessfully: true, Result: { } bytes }) AddPNGOrJPGImage(filename, bytes);
    }

    public static void AddPNGOrJPGImage(string name, byte[] bytes)
    {
        using var codec = bytes.Length > largestFile ? null : SKCodec.Create(new MemoryStream(bytes));
        bool isPicture = codec is
        {
            EncodedFormat: SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg,
            Info: { Width: <= largestSide, Height: <= largestSide },
        };
        var image = isPicture ? SKImage.FromEncodedData(bytes) : null;
        if (image is null) DebugUtils.Log($"Failed to load image with name {name} as a PNG or JPG image.");
        else Current.newsImagesDict[name] = image;
    }
}
