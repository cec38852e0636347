using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Engine.Net;

internal static class Certificates
{
    /// <summary>Of a PKCS #12 file. What else is in it goes along, for clients that don't know who vouches.</summary>
    public static SslStreamCertificateContext Read(string file, string password)
    {
        var all = X509CertificateLoader.LoadPkcs12CollectionFromFile(file, password);
        var own = all.FirstOrDefault(certificate => certificate.HasPrivateKey) ?? throw new CryptographicException("there is no private key in it");
        return SslStreamCertificateContext.Create(own, all, offline: true);
    }
}
