/*
 * Offers FrameDemand 100 frames of 50 ms, five seconds on a fake clock, and checks whether it ever
 * finds that the desktop has stopped asking for more.
 */
using Microsoft.Extensions.Time.Testing;

namespace Korvane.Platform.Tests;

public sealed class FrameDemandTests
{
    private static readonly TimeSpan Frame = TimeSpan.FromMilliseconds(50);

    private readonly FakeTimeProvider _time = new();
    private readonly FrameDemand _demand;

    public FrameDemandTests() => _demand = new(_time);

    /// <param name="answerEvery">Offers until the desktop wants a frame again, if ever.</param>
    [Theory]
    [InlineData(1, false, false)]
    [InlineData(18, false, false)]
    [InlineData(null, true, false)]
    [InlineData(null, false, true)]
    public void Only_a_window_without_the_focus_and_of_which_no_more_frames_are_wanted_is_out_of_sight(
        int? answerEvery, bool hasFocus, bool isOutOfSight)
    {
        var hasEnded = false;
        for (var offer = 1; offer <= 100; offer++)
        {
            _demand.Offer();
            _time.Advance(Frame);
            // A null makes the comparison false, so no renewal comes. With 18 one comes every 900
            // ms, which must still count as being wanted.
            if (offer % answerEvery == 0)
                _demand.Renew();
            hasEnded |= _demand.HasEnded(hasFocus);
        }

        Assert.Equal(isOutOfSight, hasEnded);
        _demand.Renew();
        Assert.False(_demand.HasEnded(hasFocus));
    }
}
