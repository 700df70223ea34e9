namespace Korvane.Server;

/// <summary>
/// The game's time. It begins each run on the machine's clock, and from then on only time that has really passed moves it.
/// A machine's clock that is set back leaves it running. One that steps forward first undoes its steps back, in this run
/// or an earlier one, and whatever is left has passed, because a night's sleep looks just the same.
/// </summary>
public sealed class SteadyClock(TimeProvider machine) : TimeProvider
{
    /// <summary>Two timers of one machine never quite agree, and less than this is not taken for a step.</summary>
    private static readonly TimeSpan Jitter = TimeSpan.FromSeconds(1);

    /// <summary>A step forward by more is taken for a correction wherever it can be one.</summary>
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromDays(365);

    /// <summary>
    /// A clock with a dead battery starts in 1970, where an account's past would have no room. So it is read as if it had
    /// started here.
    /// </summary>
    private static readonly DateTimeOffset Beginning = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly Lock _gate = new();

    /// <summary>The steps back of the machine's clock that are not undone yet.</summary>
    private readonly List<TimeSpan> _stepsBack = [];

    private long _timestamp = machine.GetTimestamp();
    private DateTimeOffset _latest = Read(machine);
    private TimeSpan _lead;

    public override TimeZoneInfo LocalTimeZone => machine.LocalTimeZone;

    public override long TimestampFrequency => machine.TimestampFrequency;

    /// <summary>
    /// The seconds by which this run began behind a clock that was never set back. Accounts are moved by the difference
    /// between two runs.
    /// </summary>
    internal int Lag { get; private set; }

    public override DateTimeOffset GetUtcNow()
    {
        lock (_gate)
        {
            var reading = Read(machine);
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
                // No computer sleeps for a year in the middle of a run.
                var passed = Reconcile(step);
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

    /// <summary>Tells the time since the last run from what was done to the machine's clock meanwhile.</summary>
    internal void Resume(ClockReading last)
    {
        lock (_gate)
        {
            _stepsBack.Clear();
            _stepsBack.AddRange((last.StepsBack ?? [last.Lead]).Select(seconds => TimeSpan.FromSeconds(seconds)));
            var step = TimeSpan.FromSeconds(Read(machine).ToUnixTimeSeconds() - (last.Time - last.Lead));
            Lag = int.CreateSaturating((Reconcile(step) - step - _lead).TotalSeconds + last.Lag + last.Lead);
        }
    }

    internal ClockReading ReadingAt(int time)
    {
        lock (_gate)
        {
            return new(time, Seconds(_lead), Lag, [.. _stepsBack.Select(Seconds)]);
        }
    }

    private static DateTimeOffset Read(TimeProvider machine) =>
        machine.GetUtcNow() is var reading && reading >= Beginning ? reading : reading + (Beginning - DateTimeOffset.UnixEpoch);

    private static int Seconds(TimeSpan span) => int.CreateSaturating(span.TotalSeconds);

    /// <summary>Remembers a step back of the machine's clock, and lets one forward undo those.</summary>
    /// <returns>How much of the step has really passed.</returns>
    private TimeSpan Reconcile(TimeSpan step)
    {
        if (step < TimeSpan.Zero)
        {
            _stepsBack.Add(-step);
            return TimeSpan.Zero;
        }

        // A correction makes up for most of the error. Anything less is time away, with the clock as wrong as before.
        while (_stepsBack is [.., var back] && (step >= back / 2 || step >= LongestAbsence))
        {
            _stepsBack.RemoveAt(_stepsBack.Count - 1);
            if (back - step > Jitter)
                _stepsBack.Add(back - step);
            step -= back < step ? back : step;
        }

        return step;
    }
}

/// <summary>What a save keeps of the clock. Older saves have only the time and the lead.</summary>
/// <param name="Lead">The seconds by which that time was ahead of the machine's clock.</param>
/// <param name="StepsBack">In seconds, the latest last.</param>
internal sealed record ClockReading(int Time, int Lead, int Lag = 0, IReadOnlyList<int>? StepsBack = null);
