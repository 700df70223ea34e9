using System.Text;

namespace Korvane.Platform.Devices;

/// <summary>The random id that is made once for each data folder, and is the only key to its account.</summary>
public static class DeviceIdFile
{
    public const string FileName = "device-id";

    public static string ReadOrCreate(string dataDirectory, bool saveExists)
    {
        var path = Path.Combine(dataDirectory, FileName);
        if (File.Exists(path) && Guid.TryParseExact(File.ReadAllText(path).Trim(), "D", out var stored))
            return stored.ToString();

        // A new id would quietly open a new account and leave the old one out of reach.
        if (saveExists)
            throw new DeviceIdLostException(path);

        var id = Guid.NewGuid().ToString();
        DataFolder.WriteFile(path, Encoding.UTF8.GetBytes(id));
        return id;
    }
}

public sealed class DeviceIdLostException(string path) : Exception(
    $"{path} is missing or damaged, and the saved game cannot be opened without it. " +
    "Restore it from a backup, or choose another folder with --data-dir.");
