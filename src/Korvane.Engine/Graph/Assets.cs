namespace Korvane.Engine;

/// <summary>The running game's assets by resource path.</summary>
public static class Assets
{
    public static AssetLibrary Library { get; internal set; } = new();

    /// <summary>Gives the asset of a path that names a packaged file, such as the sprite of an SVG.</summary>
    internal static Func<string?, object?> FindFile { get; set; } = _ => null;

    /// <summary>What the library holds under the path, or else the packaged file of that name.</summary>
    public static object? Load(string? path) => Library.Find(path) ?? FindFile(path);

    /// <summary>Null when the path holds nothing, or something of another kind.</summary>
    public static T? Load<T>(string? path) where T : class => Load(path) as T;

    /// <summary>For content that refers to other content.</summary>
    public static T Require<T>(string path) where T : class =>
        Load<T>(path) ?? throw new KeyNotFoundException($"There is no {typeof(T).Name} at \"{path}\".");
}
