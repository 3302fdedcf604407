using Zelva.Engine;
using Zelva.Game;
using Zelva.Server;

var builder = WebApplication.CreateBuilder(args);
builder.Configuration.AddEnvironmentVariables("ZELVA_");
var content = ContentFolder.Find();
await using var app = FrontDoor.Build(builder, builder.Configuration.Get<ServerSettings>() ?? new(), new GamePeople(content), new() { ReadContent = content.ReadText });
await app.RunAsync();
