namespace Korvane.Server;

/// <summary>The game cannot go on from this save file, which has been left as it was.</summary>
/// <param name="problem">Completes a sentence about the file.</param>
public sealed class SaveFileException(string path, string problem, Exception? cause = null)
    : IOException($"The save file {path} {problem}", cause);
