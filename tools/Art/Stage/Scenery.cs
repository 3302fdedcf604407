using Zelva.Art.Backdrops;
using Zelva.Art.Host;
using Zelva.Art.Icons;

namespace Zelva.Art.Stage;

/// Everything that is not people.
static class Scenery
{
    public static readonly Family[] Families =
    [
        new("Host", HostPictures.All),
        new("Title", TitlePictures.All),
        new("Icons", IconPictures.All),
    ];
}
