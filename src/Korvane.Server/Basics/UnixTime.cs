namespace Korvane.Server;

/// <summary>The protocol's moments: seconds since 1970 in 32 bits, which run out on 19 January 2038.</summary>
internal static class UnixTime
{
    public const int Day = 24 * 60 * 60;

    /// <summary>Stands for every later moment too. It leaves room for the second that the client adds to some.</summary>
    public const int End = int.MaxValue - 1;

    /// <summary>The moment so many seconds later, or earlier, as far as the protocol reaches.</summary>
    public static int Plus(this int moment, long seconds) => (int)Math.Clamp(moment + seconds, 0, End);
}
