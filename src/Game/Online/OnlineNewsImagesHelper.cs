namespace Zelva.Game;

/// <summary>The pictures that belong to the news, by file name, for as long as the program runs.</summary>
public sealed class OnlineNewsImagesHelper
{
    readonly Dictionary<string, SKImage> newsImagesDict = [];

    /// <summary>Null as long as it has not arrived.</summary>
    public static SKImage? GetImage(string name) => GameContext.Current.Get<OnlineNewsImagesHelper>().newsImagesDict.GetValueOrDefault(name);
}
