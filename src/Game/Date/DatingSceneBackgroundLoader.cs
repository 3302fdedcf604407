namespace Zelva.Game;

/// <summary>Builds the scenery of the venue and of a festival. Its sprites are preloaded on other threads during the loading screen.</summary>
public sealed class DatingSceneBackgroundLoader : Component
{
    /// <summary>Layers behind and in front of the figures.</summary>
    public GameObject background = null!, foreground = null!;

    /// <summary>Areas of the pictures, relative to the scene's centre.</summary>
    static readonly Rect scenery = Rect.Around(new(0, 20), 1800, 960), table = new(-900, -60, 1800, 560);

    static readonly string[] festivals =
    [
        "newyear", "love", "lunar", "egg", "ribbon", "sun", "whisker", "rainbow", "unicorn", "spooky", "harvest", "winter",
    ];

    public bool IsLoaded { get; private set; }

    /// <summary>Null if there is no venue.</summary>
    public static string? SceneOf(RondivoLocation location) => Venue.Of(location)?.Room;

    public void Load()
    {
        IsLoaded = false;
        var location = GameState.Current!.location;
        string? scene = SceneOf(location);
        if (scene is null) Log.Error($"Could not load a scene for the location - {location}");

        List<string> wanted = [];
        Hang(scene, wanted);
        if (wanted.Count == 0) Hang(SceneOf(RondivoLocation.British), wanted);
        var life = VenueLife.Of(location);
        life?.FillBackground(background, Festival == "winter" ? DateEffects.Snow : null);
        life?.FillForeground(foreground);
        if (scene is not null && Festival is { } festival) Hang("Background_Fest_" + festival, wanted);
        if (DateEffects.AirOf(location) is { } air) background.Place(scenery.Inset(420, 120), new Particles(air)).Play();
        Run(Prepare(wanted));
    }

    /// <summary>For regular dates only, else null.</summary>
    public static string? Festival => Top.Instance.LastGameMode == GameMode.Regular
        ? festivals.ElementAtOrDefault(Top.Instance.Zelva.FestivalIndex() ?? -1)
        : null;

    void Hang(string? scene, List<string> wanted)
    {
        if (scene is null) return;
        (string, GameObject, Rect)[] layers =
        [
            ($"Venues/{scene}", background, scenery),
            ($"Venues/{scene}_front", foreground, table),
        ];
        foreach (var (name, layer, place) in layers)
            if (Stage.Sprites.Has(name))
            {
                layer.Place(place, new Picture(name), name);
                wanted.Add(name);
            }
            else if (layer == background) Log.Error($"'{scene}' has no picture");
    }

    IEnumerator<Wait?> Prepare(List<string> pictures)
    {
        yield return Wait.Until(Stage.Sprites.Prepare(pictures, Stage.Sprites.BaseScale));
        IsLoaded = true;
    }
}
