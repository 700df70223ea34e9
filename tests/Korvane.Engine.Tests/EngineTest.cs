namespace Korvane.Engine.Tests;

/// <summary>A running engine in a scratch folder; a logged error that the test did not take fails it.</summary>
public abstract class EngineTest : IDisposable
{
    protected const float Tick = 1 / 60f;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("korvane-");
    private readonly List<LogEntry> _errors = [];

    protected EngineTest()
    {
        Log.Written += Record;
        Runtime = new(new(_folder.FullName) { Seed = 1 });
    }

    protected Runtime Runtime { get; private set; }

    public void Dispose()
    {
        Runtime.Dispose();
        Log.Written -= Record;
        _folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
        Assert.Empty(_errors);
    }

    protected static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 1e-3f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"Expected {expected}, found {actual}.");

    protected void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Runtime.Step(Tick);
    }

    protected void Restart()
    {
        Runtime.Dispose();
        Runtime = new(new(_folder.FullName));
    }

    protected string[] TakeErrors()
    {
        string[] messages = [.. _errors.Select(error => error.Message)];
        _errors.Clear();
        return messages;
    }

    private void Record(LogEntry entry)
    {
        if (entry.Severity == Severity.Error)
            _errors.Add(entry);
    }
}
