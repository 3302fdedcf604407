using Zelva.Engine;
using Zelva.Game;
using Zelva.Server;

var builder = WebApplication.CreateBuilder(args);
builder.Configuration.AddEnvironmentVariables("ZELVA_");
var content = ContentFolder.Find();
var settings = builder.Configuration.Get<ServerSettings>() ?? new();
await using var app = FrontDoor.Build(builder, settings, new GamePeople(content), new() { ReadContent = content.ReadText });
app.MapGet("/news/{name}", (string name) => Path.GetFileName(name) == name && content.ReadBytes($"News/{name}") is { } picture ? Results.Bytes(picture, "image/jpeg") : Results.NotFound());
PrivacyPages.Map(app, content, settings);
await app.RunAsync();
