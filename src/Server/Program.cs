using Zelva.Engine;
using Zelva.Game;
using Zelva.Server;

string[] words = [.. args.TakeWhile(word => !word.StartsWith("--") || word == "--help")], options = args[words.Length..];
try
{
    var settings = ServerSettings.Read(options);
    if (words.Length > 0) return Commands.Carry(words, settings);

    // .NET looks for the machine owner's certificates at home, and the user of a service has none.
    if (!Directory.Exists(Environment.GetEnvironmentVariable("HOME"))) Environment.SetEnvironmentVariable("HOME", settings.Folder);
    var content = ContentFolder.Find();
    var builder = WebApplication.CreateBuilder(new WebApplicationOptions { Args = options, ContentRootPath = AppContext.BaseDirectory });
    await using var app = FrontDoor.Build(builder, settings, new GamePeople(content), new() { ReadContent = content.ReadText, Dates = PossibleDates.Find(content) });
    app.MapGet("/news/{name}", (string name) => Path.GetFileName(name) == name && content.ReadBytes($"News/{name}") is { } picture ? Results.Bytes(picture, "image/jpeg") : Results.NotFound());
    PrivacyPages.Map(app, content, settings);
    await app.RunAsync();
    return 0;
}
catch (Exception error) when (Trouble.IsOutside(error))
{
    Console.Error.WriteLine(Trouble.Tell(error));
    return 1;
}
