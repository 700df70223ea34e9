/*
 * Starts a Runtime on a sandbox folder for each test and tears both down in Dispose. Derived tests
 * move time themselves through Step, so nothing advances between calls.
 */
namespace Korvane.Engine.Tests;

/// <summary>A running engine in a scratch folder; a logged error that the test did not take fails it.</summary>
public abstract class EngineTest : IDisposable
{
    /// <summary>
    /// One frame in seconds, so Step(30) plays half a second.
    /// </summary>
    protected const float Tick = 1 / 60f;

    private readonly Sandbox _sandbox = new();

    protected EngineTest() => Runtime = new(new(_sandbox.Folder) { Seed = 1 });

    protected Runtime Runtime { get; private set; }

    public void Dispose()
    {
        Runtime.Dispose();
        _sandbox.Dispose();
        GC.SuppressFinalize(this);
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
        // Ending the first run before the next one starts lets the new Runtime find what the old
        // one left in the same folder.
        Runtime.Dispose();
        Runtime = new(new(_sandbox.Folder));
    }

    protected string[] TakeErrors() => _sandbox.TakeErrors();
}
