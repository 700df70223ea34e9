using System.Runtime.Versioning;
using System.Security.Cryptography;

namespace Korvane.Platform.Devices;

/// <summary>A file that only the present Windows user can decrypt.</summary>
[SupportedOSPlatform("windows")]
internal sealed class DataProtectionVault(string path) : ISecretVault
{
    public byte[]? Load()
    {
        try
        {
            return File.Exists(path)
                ? ProtectedData.Unprotect(File.ReadAllBytes(path), null, DataProtectionScope.CurrentUser)
                : null;
        }
        catch (CryptographicException)
        {
            // Damaged, or copied from another user: the next sign-in replaces it.
            return null;
        }
    }

    public void Save(byte[] secret) =>
        DataFolder.WriteFile(path, ProtectedData.Protect(secret, null, DataProtectionScope.CurrentUser));
}
