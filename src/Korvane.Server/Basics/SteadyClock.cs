namespace Korvane.Server;

/// <summary>
/// The machine's clock, except that it never steps back: when that one is set back, this one runs on and stays ahead of it.
/// A step forward is followed, because a night's sleep looks just the same.
/// </summary>
public sealed class SteadyClock(TimeProvider machine) : TimeProvider
{
    /// <summary>Two timers of one machine never quite agree, and less than this is not taken for a step.</summary>
    private static readonly TimeSpan Jitter = TimeSpan.FromSeconds(1);

    private readonly Lock _gate = new();
    private long _timestamp = machine.GetTimestamp();
    private DateTimeOffset _latest;
    private TimeSpan _lead;

    public override TimeZoneInfo LocalTimeZone => machine.LocalTimeZone;

    public override long TimestampFrequency => machine.TimestampFrequency;

    /// <summary>The seconds by which it is ahead of the machine's clock.</summary>
    internal int Lead => int.CreateSaturating(_lead.TotalSeconds);

    public override DateTimeOffset GetUtcNow()
    {
        lock (_gate)
        {
            var reading = machine.GetUtcNow();
            var timestamp = machine.GetTimestamp();
            var expected = _latest + machine.GetElapsedTime(Math.Min(_timestamp, timestamp), timestamp);
            _timestamp = timestamp;
            if (expected - reading > _lead + Jitter)
                _lead = expected - reading;
            if (reading + _lead > _latest)
                _latest = reading + _lead;
            if (_latest.ToUnixTimeSeconds() < UnixTime.End)
                return _latest;

            // Nothing can be played out there, so the way back has to stay open.
            _latest = default;
            _lead = TimeSpan.Zero;
            return reading;
        }
    }

    public override long GetTimestamp() => machine.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        machine.CreateTimer(callback, state, dueTime, period);
}
