using Korvane.Engine;

namespace Korvane.Testing;

/// <summary>A scratch folder and a watch on the log. An error that was logged and not taken fails the disposal.</summary>
internal sealed class Sandbox : IDisposable
{
    private readonly List<LogEntry> _errors = [];

    public Sandbox() => Log.Written += Record;

    public string Folder { get; } = Directory.CreateTempSubdirectory("korvane-").FullName;

    public string[] TakeErrors()
    {
        string[] messages = [.. _errors.Select(error => error.Message)];
        _errors.Clear();
        return messages;
    }

    public void Dispose()
    {
        Log.Written -= Record;
        Directory.Delete(Folder, recursive: true);
        Assert.True(_errors.Count == 0, string.Join('\n', _errors.Select(error => error.Exception?.ToString() ?? error.Message)));
    }

    private void Record(LogEntry entry)
    {
        if (entry.Severity == Severity.Error)
            _errors.Add(entry);
    }
}
