namespace Korvane.Engine;

/// <summary>The read-only files of the content folder. Names ignore case, and none leads out of the folder.</summary>
public static class PackagedFiles
{
    // Only what this index holds is ever opened, so "..", rooted paths and the like are simply not found.
    private static readonly Lazy<Dictionary<string, string>> Index = new(() =>
        (Directory.Exists(Folder) ? Directory.GetFiles(Folder, "*", SearchOption.AllDirectories) : [])
        .ToDictionary(file => Path.GetRelativePath(Folder, file).Replace('\\', '/'), StringComparer.OrdinalIgnoreCase));

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "content");

    public static bool Exists(string name) => Index.Value.ContainsKey(name);

    /// <summary>Null when there is no such file.</summary>
    public static string? ReadText(string name) => Index.Value.TryGetValue(name, out var file) ? File.ReadAllText(file) : null;

    /// <summary>The sorted names, folder included, of the files that match a pattern such as "*.json".</summary>
    public static List<string> List(string folder, string pattern = "*", bool recursive = false)
    {
        var prefix = folder.Length == 0 ? "" : folder.TrimEnd('/') + "/";
        return
        [
            .. Index.Value.Keys
                .Where(name => name.StartsWith(prefix, StringComparison.OrdinalIgnoreCase))
                .Where(name => recursive || name.IndexOf('/', prefix.Length) < 0)
                .Where(name => System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(pattern, Path.GetFileName(name)))
                .Order(StringComparer.Ordinal),
        ];
    }
}
