namespace Korvane.Utilities;

public static class TimeUtils
{
    /// <summary>Despite its name, the seconds of a whole day.</summary>
    public const int SecInHour = 86400;

    public const long Ms2Ticks = 10000;
    public const double Ticks2Ms = 0.0001;

    /// <summary>The Unix time so many seconds later, or the last that 32 bits hold, in January 2038.</summary>
    public static int After(int time, long seconds) => int.CreateSaturating(time + seconds);
}
