/*
 * Pins down what a notifier does when observers leave or join while it is going through them.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Tests.Play;

public class NotifierTests
{
    [Theory]
    [InlineData('a', "abcd bcd")]
    [InlineData('b', "abcd acd")]
    [InlineData('c', "abd abd")]
    [InlineData('x', "abcd abcd")]
    public void Unregistering_during_a_pass_leaves_every_other_observer_notified_once(char leaver, string expected)
    {
        var notifier = new TickNotifier();
        var heard = "";
        var observers = "abcdx".ToDictionary(name => name, name => new Observer(() => heard += name));
        // This runs inside the pass, after b has been heard. If c leaves, it is still ahead and
        // stays silent, giving "abd"; if a leaves, it was already heard, giving "abcd" and then
        // "bcd". Removing x, which was not registered, changes nothing.
        observers['b'].Ticked += () => notifier.Unregister(observers[leaver]);
        foreach (var name in "abcd")
            notifier.Register(observers[name]);

        notifier.Notify();
        heard += " ";
        notifier.Notify();

        Assert.Equal(expected, heard);
    }

    [Fact]
    public void An_observer_registered_during_a_pass_is_notified_in_it()
    {
        var notifier = new TickNotifier();
        var ticks = 0;
        notifier.Register(new Observer(() => notifier.Register(new Observer(() => ticks++))));

        notifier.Notify();

        Assert.Equal(1, ticks);
    }

    private sealed class Observer(Action ticked) : ITickObserver
    {
        public Action Ticked { get; set; } = ticked;

        public void OnTick() => Ticked();
    }
}
