namespace Korvane.Engine;

/// <summary>The writable folder of the player's local files.</summary>
public static class DataFolder
{
    private const UnixFileMode ReadWrite = UnixFileMode.UserRead | UnixFileMode.UserWrite;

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
            options.UnixCreateMode = ReadWrite;

        // Always the same name, so that the next write takes away what a kill has left of this one.
        var temporary = Path.GetFullPath($"{path}.tmp");
        Create(Path.GetDirectoryName(temporary) ?? Location);
        try
        {
            using (var stream = new FileStream(temporary, options))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }

            File.Move(temporary, path, overwrite: true);
        }
        finally
        {
            File.Delete(temporary);
        }
    }

    /// <summary>Makes a folder that only its owner can enter, unless it exists.</summary>
    public static DirectoryInfo Create(string path) => OperatingSystem.IsWindows()
        ? Directory.CreateDirectory(path)
        : Directory.CreateDirectory(path, ReadWrite | UnixFileMode.UserExecute);

    internal static void Open(string location) => Location = Create(location).FullName;
}
