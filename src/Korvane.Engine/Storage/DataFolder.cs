namespace Korvane.Engine;

/// <summary>The writable folder of the player's local files.</summary>
public static class DataFolder
{
    public static string Location { get; private set; } = "";

    public static string PathOf(string name) => Path.Combine(Location, name);

    public static bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>Null when there is no such file.</summary>
    public static byte[]? Read(string name) => Exists(name) ? File.ReadAllBytes(PathOf(name)) : null;

    /// <inheritdoc cref="WriteFile"/>
    public static void Write(string name, ReadOnlySpan<byte> content) => WriteFile(PathOf(name), content);

    /// <summary>Replaces the file in one step, so a crash leaves the old content or the new. Only its owner reads it.</summary>
    public static void WriteFile(string path, ReadOnlySpan<byte> content)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        var temporary = Path.GetFullPath($"{path}.{Environment.ProcessId}.tmp");
        Directory.CreateDirectory(Path.GetDirectoryName(temporary) ?? Location);
        using (var stream = new FileStream(temporary, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }

        File.Move(temporary, path, overwrite: true);
    }

    internal static void Open(string location) => Location = Directory.CreateDirectory(location).FullName;
}
