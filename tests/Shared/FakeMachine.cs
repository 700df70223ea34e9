using Microsoft.Extensions.Time.Testing;

namespace Korvane.Testing;

/// <summary>Time passes when it is told to. Unlike the usual fake, it has an uptime that its clock does not change.</summary>
public sealed class FakeMachine(DateTimeOffset start) : FakeTimeProvider(start)
{
    private TimeSpan _clockError;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + _clockError;

    public override long GetTimestamp() => base.GetUtcNow().Ticks;

    /// <summary>Sets the clock forward or back. A sleep looks just like a step forward.</summary>
    public void MoveClock(TimeSpan step) => _clockError += step;
}
