using System.Net;

namespace Zelva.Game.Tests;

/// <summary>Simulated web. Null is an address that never answers.</summary>
sealed class FakeWeb(Func<HttpRequestMessage, (HttpStatusCode Status, byte[] Page)?> answer) : HttpMessageHandler
{
    public static void Use(Func<HttpRequestMessage, (HttpStatusCode, byte[])?> answer) => GameContext.Current.Set(new HttpClient(new FakeWeb(answer)));
    public static void Use(string? page) => Use(_ => page is null ? null : (HttpStatusCode.OK, System.Text.Encoding.UTF8.GetBytes(page)));

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) => answer(request) is var (status, page)
        ? Task.FromResult(new HttpResponseMessage(status) { Content = new ByteArrayContent(page) })
        : throw new TaskCanceledException("nobody has answered in time");
}
