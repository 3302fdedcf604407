using System.Net;
using System.Text;

namespace Zelva.Game.Tests;

public sealed class WebInterfaceTests : StagedTests
{
    [Theory]
    [InlineData("https://example.org/a", 399, "page", "page ''")]
    [InlineData("https://example.org/a", 400, "no such page", " 'no such page'")]
    [InlineData("https://example.org/a", 404, "", " '404'")]
    [InlineData("https://example.org/a", 0, "", " 'nobody has answered in time'")]
    [InlineData("http://example.org/a", 200, "page", " 'http://example.org/a is no https address'")]
    public void A_page_or_a_reason_comes_back(string url, int status, string page, string expected)
    {
        string keys = Path.GetTempFileName(), sent = "nothing";
        File.WriteAllText(keys, "user:pass\nsecond");
        Environment.SetEnvironmentVariable(WebInterface.CredentialsVariable, keys);
        FakeWeb.Use(request =>
        {
            sent = request.Headers.Authorization?.ToString() ?? "";
            return status == 0 ? null : ((HttpStatusCode)status, Encoding.UTF8.GetBytes(page));
        });
        var web = new GameObject("web", stage.Persistent).Add<WebInterface>();
        string? heard = null;
        Assert.NotNull(web.Get(url, WebInterface.Authentication.RondivoConfig, it => heard += $"{it.Text} '{it.Error}'"));
        Assert.Null(web.Get(url, WebInterface.Authentication.None, _ => heard = "heard a refused one"));
        stage.Run(.1f);
        Assert.Equal(expected, heard);
        if (url.StartsWith("https")) Assert.Equal("Basic dXNlcjpwYXNz", sent);
        Environment.SetEnvironmentVariable(WebInterface.CredentialsVariable, null);
        File.Delete(keys);
    }
}
