using System.Diagnostics;

namespace Korvane.Engine;

/// <summary>The frame being run. Times are in seconds.</summary>
public static class Frame
{
    private static long _began;

    public static float DeltaTime { get; private set; }

    /// <summary>The sum of all frames' lengths so far. As a float it would move in jumps after a day.</summary>
    public static double Time { get; private set; }

    public static int Count { get; private set; }

    /// <summary>Frames a second that the host aims at; 0 for no limit.</summary>
    public static int TargetRate { get; set; }

    /// <summary>Asks that time stand still while the player is in another window.</summary>
    public static bool AwaitsPlayer { get; set; }

    /// <summary>How long this frame has really taken so far. It is for the host: no rule may depend on it.</summary>
    public static TimeSpan Spent => Stopwatch.GetElapsedTime(_began);

    internal static void Advance(float dt)
    {
        DeltaTime = dt;
        Time += dt;
        Count++;
        _began = Stopwatch.GetTimestamp();
    }

    internal static void Reset()
    {
        DeltaTime = 0;
        Time = 0;
        Count = 0;
        TargetRate = 0;
        AwaitsPlayer = false;
    }
}
