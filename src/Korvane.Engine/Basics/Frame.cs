namespace Korvane.Engine;

/// <summary>The frame being run. Times are in seconds.</summary>
public static class Frame
{
    private static double _time;

    public static float DeltaTime { get; private set; }

    /// <summary>The sum of all frames' lengths so far.</summary>
    public static float Time => (float)_time;

    public static int Count { get; private set; }

    /// <summary>Frames a second that the host should not exceed; 0 for no limit.</summary>
    public static int TargetRate { get; set; }

    internal static void Advance(float dt) => (DeltaTime, _time, Count) = (dt, _time + dt, Count + 1);

    internal static void Reset() => (DeltaTime, _time, Count, TargetRate) = (0, 0, 0, 0);
}
