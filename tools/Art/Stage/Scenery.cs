using Zelva.Art.Backdrops;
using Zelva.Art.Host;
using Zelva.Art.Icons;
using Zelva.Art.Map;
using Zelva.Art.Venues;

namespace Zelva.Art.Stage;

/// Everything that is not people.
static class Scenery
{
    public static readonly Family[] Families =
    [
        new("Host", HostPictures.All),
        new("Title", TitlePictures.All),
        new("Backdrops", () => [.. BackdropPictures.All(), .. WheelSets.All()]),
        new("Heartscope", () => [.. BackdropPictures.Comparison(), .. DressingPictures.Heartscope()]),
        new("Post", PostPictures.All),
        new("Events", MoonClock.All),
        new("Dressing", DressingPictures.All),
        new("Social", SocialPictures.All),
        new("Events", FestivalPictures.All),
        new("Venues", VenuePictures.All),
        new("Date", () => [.. DatePictures.All(), .. EveningPictures.All()]),
        new("Particles", DatePictures.Particles),
        new("Map", MapPictures.All),
        new("Wheel", PropPictures.Wheel),
        new("Voting", PropPictures.Voting),
        new("Parts", PropPictures.Parts),
        new("Adverts", PropPictures.Adverts),
        new("Icons", IconPictures.All),
        new("Large", IconPictures.Large),
        new("Stars", CounterPictures.StarBank),
        new("Boosters", CounterPictures.PropStore),
    ];
}
