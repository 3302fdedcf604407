using Zelva.Core;
using Zelva.Server;

namespace Zelva.Backend.Tests;

public sealed class ServerSettingsTests
{
    [Fact]
    public void The_examples_in_server_ini_work()
    {
        string file = Path.Combine(ContentFolder.Find().Root, "../src/Server/server.ini");
        var examples = File.ReadLines(file).Where(line => line.Contains(" = ")).Select(line => "--" + line.TrimStart(';').Replace(" = ", "="));
        var settings = ServerSettings.Read([.. examples]);
        Assert.Equal("you@example.org", settings.Contact);
        settings.Check();
    }

    [Fact]
    public void A_misspelt_name_in_server_ini_is_found()
    {
        string file = Path.GetTempFileName();
        File.WriteAllText(file, "Adress = https://play.example.org\nport = 443\nRequestsPerSecond = 3");
        Assert.Equal(["Adress"], ServerSettings.FindUnknown(file));
        File.Delete(file);
    }

    [Fact]
    public void An_empty_setting_keeps_its_default()
    {
        var settings = ServerSettings.Read(["--Port=", "--MailFrom=", "--OldestGame=", "--ProxyAddresses=", "--Staff=anna:secret; "]);
        Assert.Equal(new ServerSettings { Staff = settings.Staff }, settings with { Limits = new() });
        settings.Check();
    }

    [Theory]
    [InlineData("Mail", "mail.example.org")]
    [InlineData("Mail", "smtps://name:pass@word@mail.example.org")]
    [InlineData("MailFrom", "our server")]
    [InlineData("Address", "play.example.org")]
    [InlineData("Port", "70000")]
    [InlineData("RequestsPerSecond", "0")]
    [InlineData("Staff", "name")]
    [InlineData("Staff", "anna:one;Anna:two")]
    [InlineData("Database", "Hots=localhost")]
    public void A_server_names_the_setting_that_is_mistyped(string name, string value)
    {
        var settings = ServerSettings.Read(["--" + name, value]);
        var error = Assert.Throws<FormatException>(() =>
        {
            settings.Check();
            settings.OpenStore();
        });
        Assert.Contains($"setting {name} ", error.Message);
    }
}
