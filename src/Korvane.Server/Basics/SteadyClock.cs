namespace Korvane.Server;

/// <summary>
/// The game's time. A run begins on the machine's clock, and from then on only time that has passed moves the game's:
/// when the machine's clock is set back, this one runs on, and a step forward first undoes such steps. What is left of it
/// has passed, because a night's sleep looks just the same. The save carries the account's time from run to run.
/// </summary>
public sealed class SteadyClock(TimeProvider machine) : TimeProvider
{
    /// <summary>Two timers of one machine never quite agree, and less than this is not taken for a step.</summary>
    private static readonly TimeSpan Jitter = TimeSpan.FromSeconds(1);

    /// <summary>From here on a step forward is a correction, if there is anything to correct.</summary>
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromDays(365);

    private readonly Lock _gate = new();

    /// <summary>By how much the machine's clock was set back each time, as far as no step forward has undone it.</summary>
    private readonly List<TimeSpan> _stepsBack = [];

    private long _timestamp = machine.GetTimestamp();
    private DateTimeOffset _latest = machine.GetUtcNow();
    private TimeSpan _lead;

    public override TimeZoneInfo LocalTimeZone => machine.LocalTimeZone;

    public override long TimestampFrequency => machine.TimestampFrequency;

    /// <summary>The seconds by which this run's time is behind the account's, which no run ever sets back.</summary>
    internal int Lag { get; private set; }

    public override DateTimeOffset GetUtcNow()
    {
        lock (_gate)
        {
            var reading = machine.GetUtcNow();
            var timestamp = machine.GetTimestamp();
            var expected = _latest + machine.GetElapsedTime(Math.Min(_timestamp, timestamp), timestamp);
            _timestamp = timestamp;
            if (_latest.ToUnixTimeSeconds() >= UnixTime.End)
            {
                // Nothing can be played out there, so the way back has to stay open.
                _latest = expected = reading;
                _lead = TimeSpan.Zero;
                _stepsBack.Clear();
            }

            var step = reading + _lead - expected;
            if (step.Duration() > Jitter)
            {
                // No computer sleeps that long over a running game.
                var passed = TimePassedIn(step);
                _lead -= passed < LongestAbsence ? step - passed : step;
            }

            if (reading + _lead > _latest)
                _latest = reading + _lead;
            return _latest;
        }
    }

    public override long GetTimestamp() => machine.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        machine.CreateTimer(callback, state, dueTime, period);

    /// <summary>Finds out what has become of the machine's clock since the last run.</summary>
    internal void Resume(ClockReading last)
    {
        lock (_gate)
        {
            _stepsBack.Clear();
            _stepsBack.AddRange((last.StepsBack ?? [last.Lead]).Select(seconds => TimeSpan.FromSeconds(seconds)));
            var step = TimeSpan.FromSeconds(machine.GetUtcNow().ToUnixTimeSeconds() - (last.Time - last.Lead));
            Lag = int.CreateSaturating((TimePassedIn(step) - step).TotalSeconds + last.Lag + last.Lead);
        }
    }

    internal ClockReading ReadingAt(int time)
    {
        lock (_gate)
        {
            return new(time, Seconds(_lead), Lag, [.. _stepsBack.Select(Seconds)]);
        }
    }

    private static int Seconds(TimeSpan span) => int.CreateSaturating(span.TotalSeconds);

    /// <summary>How much of a step of the machine's clock has really passed. The rest has only moved that clock.</summary>
    private TimeSpan TimePassedIn(TimeSpan step)
    {
        if (step < TimeSpan.Zero)
        {
            _stepsBack.Add(-step);
            return TimeSpan.Zero;
        }

        // Whoever puts a clock right makes up for most of its error. Less than that is a night with the clock still wrong.
        while (_stepsBack is [.., var back] && (step >= back / 2 || step >= LongestAbsence))
        {
            _stepsBack.RemoveAt(_stepsBack.Count - 1);
            if (back > step)
                _stepsBack.Add(back - step);
            step -= back < step ? back : step;
        }

        return step;
    }
}

/// <summary>A moment on the game's clock, as the save keeps it. Saves of the first releases have only the first two.</summary>
/// <param name="Lead">The seconds by which that time was ahead of the machine's clock.</param>
/// <param name="Lag">The seconds by which it was behind the account's own time.</param>
/// <param name="StepsBack">What may yet be undone.</param>
internal sealed record ClockReading(int Time, int Lead, int Lag = 0, IReadOnlyList<int>? StepsBack = null);
