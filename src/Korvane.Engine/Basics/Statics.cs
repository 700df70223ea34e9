using System.Collections.Concurrent;

namespace Korvane.Engine;

/// <summary>What returns the static state to its first values when a run ends, so that the next one starts clean.</summary>
internal static class Statics
{
    // Static constructors add to it from whichever thread first meets their type: the mixer's is the sound card's.
    private static readonly ConcurrentQueue<Action> Resets = [];

    public static void OnReset(Action reset) => Resets.Enqueue(reset);

    public static void Reset()
    {
        foreach (var reset in Resets)
            Log.Guard(reset);
    }
}
