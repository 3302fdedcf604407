using System.Net;
using Zelva.Core;
using Zelva.Rules;

namespace Zelva.Server;

/// <summary>The privacy policy, with the operator's e-mail address.</summary>
static class PrivacyPages
{
    const string contact = "<a class=\"contact\">";

    public static void Map(WebApplication app, ContentFolder content, ServerSettings settings)
    {
        foreach (string language in Language.All.Select(language => language.Code))
        {
            string page = content.ReadText($"Privacy/{language}.html")!;
            if (settings.Contact != "") page = page.Replace(contact, $"<a href=\"mailto:{WebUtility.HtmlEncode(settings.Contact)}\">");
            app.MapGet($"/privacy/{language}.html", () => Results.Content(page, "text/html; charset=utf-8"));
        }
        string style = content.ReadText("Privacy/style.css")!;
        app.MapGet("/privacy/style.css", () => Results.Text(style, "text/css"));
        app.MapGet("/privacy", (HttpRequest request) => Results.Redirect($"/privacy/{Language.Of(request.Headers.AcceptLanguage.ToString()).Code}.html"));
    }
}
