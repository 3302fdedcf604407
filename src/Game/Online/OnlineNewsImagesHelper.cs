namespace Zelva.Game;

/// <summary>The pictures that belong to the news, by file name, for as long as the program runs.</summary>
public sealed class OnlineNewsImagesHelper
{
    const int largestSide = 4096;
    const string ownFiles = "content:News/{0}";

    readonly Dictionary<string, SKImage> newsImagesDict = [];
    string pattern = "";

    static OnlineNewsImagesHelper Current => GameContext.Current.Get<OnlineNewsImagesHelper>();

    /// <summary>The address of any picture, with "{0}" in the place of its name. The service says it.</summary>
    public static string newsImagePath
    {
        get => Current.pattern;
        set => Current.pattern = value;
    }

    /// <summary>Null as long as it has not arrived.</summary>
    public static SKImage? GetImage(string name) => Current.newsImagesDict.GetValueOrDefault(name);

    /// <summary>One that cannot be had is simply not shown.</summary>
    public static void DownloadImage(string filename)
    {
        if (newsImagePath == "") return;
        string name = Uri.EscapeDataString(filename);
        // What the game brings along needs no journey. No other file of this machine, or of its network, is a server's to choose.
        Top.Instance.Run(Download(filename, newsImagePath == ownFiles ? Task.FromResult(GameContext.Current.Content.ReadBytes("News/" + name)) : WebInterface.GetBytes(newsImagePath.Replace("{0}", name))));
    }

    static IEnumerator<Wait?> Download(string filename, Task<byte[]?> download)
    {
        yield return Wait.Until(download);
        if (download is { IsCompletedSuccessfully: true, Result: { } bytes }) AddPNGOrJPGImage(filename, bytes);
    }

    public static void AddPNGOrJPGImage(string name, byte[] bytes)
    {
        using var codec = SKCodec.Create(new MemoryStream(bytes));
        var image = codec is { EncodedFormat: SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg, Info: { Width: <= largestSide, Height: <= largestSide } }
            ? SKImage.FromEncodedData(bytes) : null;
        if (image is null) DebugUtils.Log($"Failed to load image with name {name} as a PNG or JPG image.");
        else Current.newsImagesDict[name] = image;
    }
}
