using System.Net.Sockets;
using Zelva.Backend;
using Zelva.Core;
using Zelva.Rules;
using Zelva.Server;

string[] words = [.. args.TakeWhile(word => !word.StartsWith("--") || word == "--help")], options = args[words.Length..];
try
{
    var settings = ServerSettings.Read(options);
    if (words.Length > 0) return Commands.Run(words, settings);

    settings.Check();
    foreach (string name in ServerSettings.FindUnknown()) Console.Error.WriteLine($"server.ini: there is no setting {name}, so it changes nothing.");

    // .NET looks for the user's certificates in HOME, which a service user does not have.
    if (!Directory.Exists(Environment.GetEnvironmentVariable("HOME"))) Environment.SetEnvironmentVariable("HOME", settings.Folder);
    var content = ContentFolder.Find();
    var builder = WebApplication.CreateBuilder(new WebApplicationOptions { Args = options, ContentRootPath = AppContext.BaseDirectory });
    var service = new ServiceSettings { ReadContent = content.ReadText, Dates = DateLimitsFinder.Find(content) };
    await using var app = ServerApp.Build(builder, settings, new GameCharacterRules(content), service, TimeProvider.System);
    app.MapGet("/news/{name}", (string name) => Path.GetFileName(name) == name && content.ReadBytes($"News/{name}") is { } picture
        ? Results.Bytes(picture, "image/jpeg") : Results.NotFound());
    PrivacyPages.Map(app, content, settings);
    try { await app.RunAsync(); }
    catch (SocketException error) { throw new IOException($"Port {settings.Port} cannot be opened: {error.Message}", error); }
    return 0;
}
catch (Exception wrongSetting) when (wrongSetting.GetBaseException() is FormatException reason)
{
    Console.Error.WriteLine(wrongSetting == reason ? reason.Message : $"{wrongSetting.Message} {reason.Message}");
    return 1;
}
catch (Exception error) when (ErrorText.IsExternal(error))
{
    Console.Error.WriteLine(ErrorText.Describe(error));
    return 1;
}
