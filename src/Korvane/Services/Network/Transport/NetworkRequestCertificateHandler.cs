using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Korvane.Services.Network;

/// <summary>Pins a server's public key, given as hexadecimal text. With "NONE" the usual chain of trust decides.</summary>
public sealed class NetworkRequestCertificateHandler(string pubKey)
{
    private const string NoKey = "NONE";

    private readonly string _pubKey = pubKey;

    public bool ValidateCertificate(byte[] certificateData)
    {
        try
        {
            using var certificate = X509CertificateLoader.LoadCertificate(certificateData);
            return _pubKey == NoKey ? certificate.Verify() : certificate.GetPublicKeyString() == _pubKey;
        }
        catch (CryptographicException)
        {
            return false;
        }
    }
}
