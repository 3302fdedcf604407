using System.Threading.Channels;
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Posts letters one after the other, while whoever asked for one has long been answered. Without a mail server they lie in a folder.</summary>
sealed class PostOffice(ServerSettings settings, ILogger<PostOffice> log) : BackgroundService, IMail
{
    const int MostLetters = 1000, Attempts = 3;

    sealed record Letter(string Address, string Subject, string Text);

    readonly Channel<Letter> letters = Channel.CreateBounded<Letter>(new BoundedChannelOptions(MostLetters) { FullMode = BoundedChannelFullMode.DropWrite });
    readonly MailFolder folder = new(settings.Letters);

    public void Send(string address, string subject, string text) => letters.Writer.TryWrite(new(address, subject, text));

    protected override async Task ExecuteAsync(CancellationToken stopping)
    {
        while (await letters.Reader.WaitToReadAsync(CancellationToken.None))
            while (letters.Reader.TryRead(out var letter))
            {
                if (await TryPost(letter, stopping)) continue;
                try { folder.Send(letter.Address, letter.Subject, letter.Text); }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException) { log.LogError("a letter is lost: {Trouble}", Trouble.Tell(error)); }
            }
    }

    /// <summary>Whoever has written gets an answer, even while the server closes.</summary>
    public override Task StopAsync(CancellationToken patience)
    {
        letters.Writer.TryComplete();
        return base.StopAsync(patience);
    }

    async Task<bool> TryPost(Letter letter, CancellationToken stopping)
    {
        for (int attempt = 1; settings.Mail != "" && attempt <= Attempts && !stopping.IsCancellationRequested; attempt++)
        {
            try
            {
                await Post(letter, stopping);
                return true;
            }
            catch (Exception error)
            {
                log.LogWarning("a letter was not posted: {Trouble}", Trouble.Tell(error));
                await Task.Delay(TimeSpan.FromSeconds(2 * attempt), stopping).ContinueWith(_ => { }, CancellationToken.None);
            }
        }
        return false;
    }

    async Task Post(Letter letter, CancellationToken stopping)
    {
        var server = new Uri(settings.Mail);
        using var client = new SmtpClient { Timeout = 20_000 };
        // Nobody listens on the way to a relay on this machine, whose certificate would be its own at best.
        var security = server.Scheme == "smtps" ? SecureSocketOptions.SslOnConnect : server.IsLoopback ? SecureSocketOptions.None : SecureSocketOptions.StartTls;
        await client.ConnectAsync(server.Host, Math.Max(0, server.Port), security, stopping);
        if (server.UserInfo.Split(':', 2) is [var name, var password]) await client.AuthenticateAsync(Uri.UnescapeDataString(name), Uri.UnescapeDataString(password), stopping);
        await client.SendAsync(new MimeMessage([MailboxAddress.Parse(settings.MailFrom)], [MailboxAddress.Parse(letter.Address)], letter.Subject, new TextPart("plain") { Text = letter.Text }), stopping);
        await client.DisconnectAsync(true, stopping);
    }
}
