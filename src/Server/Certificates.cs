using System.Net;
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>The server's TLS certificate. A renewed file is loaded with the next connection.</summary>
sealed class Certificates
{
    readonly ServerSettings settings;
    readonly ILogger log;
    readonly FaultLog faults;
    readonly FileInfo file;
    readonly Lock gate = new();
    SslStreamCertificateContext current;
    (DateTime, long) version;

    public Certificates(ServerSettings settings, ILogger<Certificates> log, FaultLog faults)
    {
        (this.settings, this.log, this.faults) = (settings, log, faults);
        file = new(settings.Certificate != "" ? settings.Certificate : Path.Combine(settings.Folder, "certificate.pfx"));
        if (settings.Certificate == "" && !IsGood()) CreateSelfSigned();
        version = VersionOf(file);
        current = Read();
    }

    public SslServerAuthenticationOptions GetOptions()
    {
        lock (gate)
        {
            if (VersionOf(file) is var now && now != version)
            {
                version = now;
                try { current = Read(); }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
                {
                    // The file may be half written. Its next change triggers a retry.
                    log.LogWarning("the new certificate cannot be read, and the one before goes on: {Trouble}", error.Message);
                }
            }
            if (settings.Certificate != "") WarnOfExpiry(current.TargetCertificate);
            return new() { ServerCertificateContext = current };
        }
    }

    /// <summary>Most certificates are renewed when a third of their time is left. With a sixth, the renewal must have failed.</summary>
    void WarnOfExpiry(X509Certificate2 certificate)
    {
        var (begins, ends, now) = (certificate.NotBefore, certificate.NotAfter, DateTime.Now);
        if (now > ends) faults.Write(LogLevel.Error, $"the certificate {file.FullName} has expired: games refuse it");
        else if (ends - now < (ends - begins) / 6)
            faults.Write(LogLevel.Warning, $"the certificate {file.FullName} was not renewed, and expires on {ends:yyyy-MM-dd}");
    }

    static (DateTime, long) VersionOf(FileInfo file)
    {
        file.Refresh();
        return file.Exists ? (file.LastWriteTimeUtc, file.Length) : default;
    }

    /// <summary>Includes the intermediate certificates, as players' machines know only the root.</summary>
    SslStreamCertificateContext Read()
    {
        if (!file.Exists) throw new FileNotFoundException($"There is no certificate {file.FullName}.");
        try
        {
            var all = X509CertificateLoader.LoadPkcs12CollectionFromFile(file.FullName, settings.CertificatePassword);
            return SslStreamCertificateContext.Create(all.First(certificate => certificate.HasPrivateKey), all, offline: true);
        }
        catch (Exception error) when (error is CryptographicException or InvalidOperationException)
        {
            throw new CryptographicException($"{file.FullName} is no PFX file with a private key, or has another password.");
        }
    }

    bool IsGood()
    {
        try { return file.Exists && Read().TargetCertificate.NotAfter > DateTime.Now.AddDays(30); }
        catch (CryptographicException) { return false; }
    }

    void CreateSelfSigned()
    {
        string unfinished = file.FullName + ".new";
        using (var stream = PrivateFile.Create(unfinished)) stream.Write(Make());
        File.Move(unfinished, file.FullName, overwrite: true);
    }

    /// <summary>For localhost only, valid for a year.</summary>
    byte[] Make()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        names.AddIpAddress(IPAddress.Loopback);
        names.AddIpAddress(IPAddress.IPv6Loopback);
        request.CertificateExtensions.Add(names.Build());
        request.CertificateExtensions.Add(new X509EnhancedKeyUsageExtension([new("1.3.6.1.5.5.7.3.1")], false));
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(1));
        return certificate.Export(X509ContentType.Pfx, settings.CertificatePassword);
    }
}
