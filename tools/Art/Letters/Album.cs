namespace Zelva.Art.Letters;

/// Everything that a couple's photograph is put together from.
static class Album
{
    public static IEnumerable<IPicture> Draw() => [.. Places.Draw(), .. Vehicles.Draw(), .. Guests.Draw(), .. Pets.Draw(), .. Things.Draw(), .. Photo.WithEyesShut(() => [.. Guests.Draw(), .. Pets.Draw()])];
}
