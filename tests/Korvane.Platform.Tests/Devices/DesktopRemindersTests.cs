/*
 * Checks when DesktopReminders shows, withdraws and reports notices, with a clock that the tests
 * move and a desktop made of FakeNotifier. Schedule sets due times relative to that clock, and
 * OnScreen tells which notices are up. Notices may come down on another thread, so the tests wait
 * for that instead of asserting it at once. The constructor registers the channel "game"; a
 * reminder for an unknown channel is refused.
 */
using System.Collections.Concurrent;
using Korvane.Engine.Devices;
using Korvane.Platform.Devices;

namespace Korvane.Platform.Tests.Devices;

public sealed class DesktopRemindersTests
{
    /// <summary>
    /// Used both for the waits of the tests and for the calls that hang in FakeNotifier.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private readonly FakeMachine _time = new(DateTimeOffset.UnixEpoch);
    private readonly FakeNotifier _desktop = new();
    private readonly DesktopReminders _reminders;

    public DesktopRemindersTests()
    {
        _reminders = new(_time, _desktop);
        _reminders.RegisterChannel(new("game", "Game", "", ReminderImportance.High));
    }

    [Fact]
    public void A_reminder_shows_when_due_unless_cancelled_and_a_click_on_it_is_remembered()
    {
        Schedule("built", 60);
        Schedule("late", 600);
        _reminders.Cancel(Schedule("cancelled", 30));
        Assert.Equal(IReminderCenter.Refused, Schedule("stray", 1, channel: "unknown"));
        // At 59 s the cancelled reminder's 30 s have passed and "built" has one second to go, so
        // an empty screen proves both.
        _time.Advance(TimeSpan.FromSeconds(59));
        Assert.Empty(_desktop.OnScreen);

        _time.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(["built"], _desktop.OnScreen.Values);

        var tokens = new List<string?>();
        _reminders.Opened += tokens.Add;
        _desktop.Click(_desktop.OnScreen.Keys.Single());
        // No notice has this number, so the click must add no token to the list.
        _desktop.Click(notice: 99);
        _reminders.CancelAll();
        // The hour passes the 600 s of "late", which CancelAll must have stopped.
        _time.Advance(TimeSpan.FromHours(1));
        Assert.True(SpinWait.SpinUntil(() => _desktop.OnScreen.IsEmpty, Patience));
        Assert.Equal("built", _reminders.OpenedFrom?.Text);
        Assert.Equal(["token"], tokens);
    }

    [Fact]
    public void A_reminder_that_fell_due_while_the_computer_slept_shows_on_waking_and_a_later_one_on_time()
    {
        Schedule("built", 60);
        Schedule("late", 9 * 3600);
        _time.Advance(TimeSpan.FromSeconds(30));

        _time.MoveClock(TimeSpan.FromHours(8));
        _time.Advance(TimeSpan.FromSeconds(10));
        Assert.Equal(["built"], _desktop.OnScreen.Values);

        // The clock stands at 8 h and 40 s and "late" is due at 9 h, so 3600 - 40 s remain; this
        // step stops one second short.
        _time.Advance(TimeSpan.FromSeconds(3600 - 30 - 10 - 1));
        Assert.Single(_desktop.OnScreen);
        _time.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(2, _desktop.OnScreen.Count);
    }

    [Fact]
    public void Cancelling_waits_neither_for_a_notice_that_is_going_up_nor_for_one_that_is_coming_down()
    {
        Schedule("up", 1);
        Schedule("going up", 2);
        _time.Advance(TimeSpan.FromSeconds(1));
        _desktop.Answers.Reset();
        // The advance may hang in Show, so it runs on a thread of its own.
        new Thread(() => _time.Advance(TimeSpan.FromSeconds(1))).Start();
        Assert.True(SpinWait.SpinUntil(() => _desktop.OnScreen.Count == 2, Patience));

        _reminders.CancelAll();

        // Had CancelAll waited for the hanging Show or for a Close, that call would have run out
        // of patience and set this flag.
        Assert.False(_desktop.HasGivenUp, "The frame waited for the desktop.");
        _desktop.Answers.Set();
        Assert.True(SpinWait.SpinUntil(() => _desktop.OnScreen.IsEmpty, Patience));
    }

    private int Schedule(string text, int seconds, string channel = "game") =>
        _reminders.Schedule(new(channel, "Title", text, _time.GetUtcNow().AddSeconds(seconds)));

    private sealed class FakeNotifier : INotifier
    {
        private uint _lastId;

        public event Action<uint, string?>? Clicked;

        public ConcurrentDictionary<uint, string> OnScreen { get; } = [];

        /// <summary>While it is not set, every call hangs until its patience runs out.</summary>
        public ManualResetEventSlim Answers { get; } = new(true);

        public bool HasGivenUp { get; private set; }

        public uint Show(Reminder reminder, ReminderImportance importance)
        {
            // Entered before the wait, so that a test can see that a call is hanging.
            OnScreen[++_lastId] = reminder.Text;
            AwaitAnswer();
            return _lastId;
        }

        public void Close(uint notice)
        {
            AwaitAnswer();
            OnScreen.TryRemove(notice, out _);
        }

        public void Click(uint notice) => Clicked?.Invoke(notice, "token");

        /// <summary>
        /// Returns at once while Answers is set. The flag, once true, stays true.
        /// </summary>
        private void AwaitAnswer() => HasGivenUp |= !Answers.Wait(Patience);
    }
}
