using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Zelva.Server;

static class Certificates
{
    public static X509Certificate2 Open(ServerSettings settings)
    {
        if (settings.Certificate != "") return X509CertificateLoader.LoadPkcs12FromFile(settings.Certificate, settings.CertificatePassword);
        string path = Path.Combine(settings.Folder, "certificate.pfx");
        if (File.Exists(path) && X509CertificateLoader.LoadPkcs12FromFile(path, null) is var own && own.NotAfter > DateTime.Now.AddDays(30)) return own;

        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        byte[] made = Make();
        using (var file = new FileStream(path, options)) file.Write(made);
        return X509CertificateLoader.LoadPkcs12(made, null);
    }

    /// <summary>For this machine only, good for a year.</summary>
    static byte[] Make()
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
        return certificate.Export(X509ContentType.Pfx);
    }
}
