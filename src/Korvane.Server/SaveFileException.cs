namespace Korvane.Server;

/// <summary>The save file cannot be read. It has been left as it was.</summary>
public sealed class SaveFileException(string path, string reason, Exception? cause = null)
    : IOException($"The save file {path} cannot be read and was left untouched: {reason}", cause);
