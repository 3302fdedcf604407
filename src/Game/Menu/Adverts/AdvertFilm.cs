namespace Zelva.Game;

/// <summary>The game's own advert: a short film with characters of the town, in beats. Read from content/Data/Week/adverts.json.</summary>
/// <param name="Room">The background picture.</param>
public sealed record AdvertFilm(string Room, AdvertFilm.Actor[] Actors, string Caption, AdvertFilm.Beat[] Beats)
{
    public sealed record Actor(string Name, Character Character, float X);

    /// <param name="Clips">The actors' animations, by name.</param>
    public sealed record Beat(float Seconds, (string Actor, string Clip)[] Clips, string[] Sounds, Prop[] Props);

    /// <param name="Word">Text key of its inscription.</param>
    public sealed record Prop(string Picture, float X, float Y, float Width, float Turn, string Word);

    sealed class Cache
    {
        public List<AdvertFilm>? films;
        public GameLanguage language;
    }

    /// <summary>All adverts, without those whose characters are missing.</summary>
    public static IReadOnlyList<AdvertFilm> All
    {
        get
        {
            var cache = GameContext.Current.Get<Cache>();
            var language = SpreadsheetDatabase.Instance.CurrentLanguage;
            if (cache.films is null || cache.language != language) (cache.films, cache.language) = (Read(), language);
            return cache.films;
        }
    }

    static List<AdvertFilm> Read()
    {
        var content = GameContext.Current.Content;
        var people = DataTree.ParseJson(content.ReadText("Data/Week/resident_people.json"));
        var films = DataTree.ParseJson(content.ReadText("Data/Week/adverts.json"))?["adverts"]?.AsArray ?? [];
        return [.. films.Select(film => Read(film, people)).OfType<AdvertFilm>()];
    }

    static AdvertFilm? Read(DataTree? film, DataTree? people)
    {
        var actors = new List<Actor>();
        foreach (var actor in film?["actors"]?.AsArray ?? [])
        {
            string name = Text(actor, "who");
            if (CharacterData.Read(people?[name]) is not { } character) return null;
            actors.Add(new(name, character, Number(actor, "x")));
        }
        string title = Text(film, SpreadsheetDatabase.Instance.CurrentLanguageCode);
        return new(Text(film, "room"), [.. actors], title, [.. (film?["beats"]?.AsArray ?? []).Select(ReadBeat)]);
    }

    static Beat ReadBeat(DataTree? beat) => new(Number(beat, "seconds"),
        [.. (beat?["clips"]?.AsObject ?? []).Select(clip => (clip.Key, clip.Value?.AsString ?? ""))],
        [.. (beat?["sounds"]?.AsArray ?? []).Select(sound => sound?.AsString ?? "")],
        [.. (beat?["props"]?.AsArray ?? []).Select(ReadProp)]);

    static Prop ReadProp(DataTree? prop) =>
        new(Text(prop, "picture"), Number(prop, "x"), Number(prop, "y"), Number(prop, "width"), Number(prop, "turn"), Text(prop, "word"));

    static string Text(DataTree? data, string name) => data?[name]?.AsString ?? "";
    static float Number(DataTree? data, string name) => (float)(data?[name]?.AsDouble ?? data?[name]?.AsInt64 ?? 0);
}
