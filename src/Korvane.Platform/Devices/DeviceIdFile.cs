using System.Security.Cryptography;
using System.Text;

namespace Korvane.Platform.Devices;

/// <summary>The random id that is made once for each data folder, and is the only key to its account.</summary>
public static class DeviceIdFile
{
    public const string FileName = "device-id";

    public static string ReadOrCreate(string dataDirectory, bool saveExists)
    {
        var path = Path.Combine(dataDirectory, FileName);
        if (File.Exists(path) && File.ReadAllLines(path) is [var stored, var checksum] && checksum == ChecksumOf(stored))
            return stored;

        // A new id would quietly open a new account and leave the old one, here or on another server, out of reach.
        if (saveExists || File.Exists(path))
            throw new DeviceIdLostException(path);

        var id = Guid.NewGuid().ToString();
        try
        {
            DataFolder.WriteFile(path, Encoding.UTF8.GetBytes($"{id}\n{ChecksumOf(id)}\n"));
            return id;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"The data folder {dataDirectory} cannot be written: {failure.Message}", failure);
        }
    }

    // With one digit changed an id is still an id, only of nobody's account.
    private static string ChecksumOf(string id) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)), 0, 4);
}

public sealed class DeviceIdLostException(string path) : Exception(
    $"{path} is missing or damaged, and the saved game cannot be opened without it. " +
    "Restore it from a backup, or choose another folder with --data-dir.");
