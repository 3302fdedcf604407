using Zelva.Engine;
using Zelva.Game;
using Zelva.Server;

var builder = WebApplication.CreateBuilder(args);
builder.Configuration.AddEnvironmentVariables("ZELVA_");
var content = ContentFolder.Find();
await using var app = FrontDoor.Build(builder, builder.Configuration.Get<ServerSettings>() ?? new(), new GamePeople(content), new() { ReadContent = content.ReadText });
app.MapGet("/news/{name}", (string name) => Path.GetFileName(name) == name && content.ReadBytes($"News/{name}") is { } picture ? Results.Bytes(picture, "image/jpeg") : Results.NotFound());
await app.RunAsync();
