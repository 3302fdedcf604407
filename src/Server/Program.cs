using Zelva.Engine;
using Zelva.Game;
using Zelva.Server;

var builder = WebApplication.CreateBuilder(args);
var content = ContentFolder.Find();
// Not from all that the builder reads: on many machines MAIL, without our name, is somebody's letterbox.
var settings = new ConfigurationBuilder().AddEnvironmentVariables("ZELVA_").AddCommandLine(args).Build().Get<ServerSettings>() ?? new();
await using var app = FrontDoor.Build(builder, settings, new GamePeople(content), new() { ReadContent = content.ReadText });
app.MapGet("/news/{name}", (string name) => Path.GetFileName(name) == name && content.ReadBytes($"News/{name}") is { } picture ? Results.Bytes(picture, "image/jpeg") : Results.NotFound());
PrivacyPages.Map(app, content, settings);
await app.RunAsync();
