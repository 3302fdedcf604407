using System.Collections.Concurrent;
using System.Threading.Channels;
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>
/// Mail queue, sent in the background. It sends more mails at once than one address may request in an hour, so that a slow mailbox
/// delays nobody else. Undeliverable mail is saved in a folder.
/// </summary>
sealed class MailQueue(ServerSettings settings, FaultLog faults) : BackgroundService, IMail
{
    const int mostMails = 1000, attempts = 3;
    static readonly TimeSpan pause = TimeSpan.FromSeconds(5), longestDelivery = TimeSpan.FromSeconds(40);

    sealed record Email(string Address, string Subject, string Text, int Attempt = 1);

    readonly Channel<Email> queue = Channel.CreateBounded<Email>(mostMails);
    readonly ConcurrentDictionary<Email, Task> retries = [];
    readonly MailFolder folder = new(settings.Mails);

    public void Send(string address, string subject, string text) => Enqueue(new(address, subject, text));

    void Enqueue(Email mail)
    {
        if (queue.Writer.TryWrite(mail)) return;
        faults.Write(LogLevel.Warning, $"mails that cannot be sent now are saved in {settings.Mails}");
        SaveToFolder(mail);
    }

    protected override async Task ExecuteAsync(CancellationToken stopping)
    {
        var mails = queue.Reader.ReadAllAsync(CancellationToken.None);
        var options = new ParallelOptions { MaxDegreeOfParallelism = settings.Limits.LettersAtOnce };
        await Parallel.ForEachAsync(mails, options, async (mail, _) => await Deliver(mail, stopping));
        await Task.WhenAll(retries.Values);
    }

    /// <summary>On shutdown, saves the mail still queued in the folder.</summary>
    public override Task StopAsync(CancellationToken timeout)
    {
        queue.Writer.TryComplete();
        return base.StopAsync(timeout);
    }

    async Task Deliver(Email mail, CancellationToken stopping)
    {
        if (settings.Mail == "" || stopping.IsCancellationRequested)
        {
            SaveToFolder(mail);
            return;
        }
        try { await SendBySmtp(mail, stopping); }
        catch (Exception error)
        {
            bool isFinal = error is SmtpCommandException { StatusCode: >= (SmtpStatusCode)500 } or ParseException or NotSupportedException;
            faults.Write(LogLevel.Warning, $"a mail was not sent: {ErrorText.Describe(error)}");
            if (!isFinal && mail.Attempt < attempts) retries[mail] = Retry(mail, stopping);
            else SaveToFolder(mail);
        }
    }

    /// <summary>Retries after a pause.</summary>
    async Task Retry(Email mail, CancellationToken stopping)
    {
        await Task.Delay(pause * mail.Attempt, stopping).ContinueWith(_ => { }, CancellationToken.None);
        Enqueue(mail with { Attempt = mail.Attempt + 1 });
        retries.TryRemove(mail, out _);
    }

    void SaveToFolder(Email mail)
    {
        try { folder.Send(mail.Address, mail.Subject, mail.Text); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            faults.Write(LogLevel.Error, $"a mail is lost: {ErrorText.Describe(error)}");
        }
    }

    async Task SendBySmtp(Email mail, CancellationToken stopping)
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(stopping);
        timeout.CancelAfter(longestDelivery);
        var server = new Uri(settings.Mail);
        using var client = new SmtpClient { Timeout = 20_000 };
        // No encryption to a relay on this machine: its certificate would be self-signed at best.
        var security = server.Scheme == "smtps" ? SecureSocketOptions.SslOnConnect
            : server.IsLoopback ? SecureSocketOptions.None
            : SecureSocketOptions.StartTls;
        await client.ConnectAsync(server.Host, Math.Max(0, server.Port), security, timeout.Token);
        if (server.UserInfo.Split(':', 2) is [var name, var password])
            await client.AuthenticateAsync(Uri.UnescapeDataString(name), Uri.UnescapeDataString(password), timeout.Token);
        MailboxAddress from = MailboxAddress.Parse(settings.MailFrom), to = MailboxAddress.Parse(mail.Address);
        var message = new MimeMessage([from], [to], mail.Subject, new TextPart("plain") { Text = mail.Text });
        await client.SendAsync(message, timeout.Token);
        await client.DisconnectAsync(true, timeout.Token);
    }
}
