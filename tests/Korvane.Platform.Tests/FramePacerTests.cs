/*
 * Runs FramePacer against a simulated display and checks how evenly its frames appear. Show
 * repeats the order that the pacer expects, BeginFrame, draw and swap, Wait, and collects the
 * refresh at which each frame is seen. MadeUpDisplay is clock, display and sleeper in one:
 * drawing, sleeping and waiting for the driver all move _seconds, so no real time passes.
 */
namespace Korvane.Platform.Tests;

public sealed class FramePacerTests
{
    /// <param name="refreshRate">The real one. The system rounds what it tells, so the two clocks drift apart.</param>
    [Theory]
    [InlineData(60, 59.94, 1)]
    [InlineData(60, 60.05, 1)]
    [InlineData(60, 75, 1)]
    [InlineData(60, 90.03, 1)]
    [InlineData(60, 120, 2)]
    [InlineData(60, 144, 2)]
    [InlineData(60, 165, 3)]
    [InlineData(120, 60.05, 1)]
    [InlineData(120, 143.9, 1)]
    [InlineData(120, 165, 1)]
    [InlineData(120, 240, 2)]
    public void Every_frame_stays_on_the_display_for_the_same_number_of_refreshes(int target, double refreshRate, int refreshes)
    {
        foreach (var queue in (int[])[0, 1, 3])
        {
            var shown = Show(3000, target, new MadeUpDisplay(refreshRate, queue));

            // The driver's queue fills first.
            var lengths = shown.Zip(shown.Skip(1), (from, to) => to - from).Skip(200);
            // With a target of 60 at 144 Hz, two refreshes give 72 frames a second; three would
            // give only 48.
            Assert.All(lengths, length => Assert.Equal(refreshes, length));
        }
    }

    [Fact]
    public void Frames_that_no_known_display_holds_back_keep_to_the_target_by_the_clock()
    {
        var display = new MadeUpDisplay(refreshRate: 1000, queue: 0) { RefreshRate = 0 };

        Show(600, target: 60, display);

        // 600 frames at 60 a second take 10 s.
        Assert.InRange(display.GetTimestamp() / (double)display.TimestampFrequency, 9.95, 10.05);
    }

    /// <returns>The refresh from which on each frame is seen.</returns>
    private static List<long> Show(int frames, int target, MadeUpDisplay display)
    {
        var pacer = new FramePacer(display, display, display.Sleep);
        var shown = new List<long>();
        while (shown.Count < frames)
        {
            pacer.BeginFrame();
            shown.Add(display.DrawAndSwap());
            pacer.Wait(target);
        }

        return shown;
    }

    /// <param name="queue">How many finished frames the driver lets wait before it holds up the program.</param>
    private sealed class MadeUpDisplay(double refreshRate, int queue) : TimeProvider, IDisplay
    {
        /// <summary>
        /// The fixed seed makes each run alike.
        /// </summary>
        private readonly Random _random = new(1);
        private readonly Queue<long> _waiting = [];
        private double _seconds;
        private long _lastShown;
        private int _interval = 1;

        public double RefreshRate { get; init; } = Math.Round(refreshRate);

        public override long TimestampFrequency => 1_000_000_000;

        public override long GetTimestamp() => (long)(_seconds * TimestampFrequency);

        public bool HoldFrames(int refreshes)
        {
            _interval = refreshes;
            return true;
        }

        /// <summary>The system wakes nobody early.</summary>
        public void Sleep(TimeSpan time) => _seconds += time.TotalSeconds + 0.001 * _random.NextDouble();

        public long DrawAndSwap()
        {
            _seconds += (0.2 + 0.5 * _random.NextDouble()) / refreshRate;
            // A frame appears at the first refresh after it is drawn, but not before the last one
            // has had its interval: after 10, with an interval of 2, a frame done at 10.4 appears
            // at 12, not 11.
            _lastShown = Math.Max(_lastShown + _interval, (long)Math.Ceiling(_seconds * refreshRate));
            _waiting.Enqueue(_lastShown);
            // With a queue of 0 the program waits until this very frame is seen.
            if (_waiting.Count > queue)
                _seconds = Math.Max(_seconds, _waiting.Dequeue() / refreshRate);

            return _lastShown;
        }
    }
}
