using System.Collections;

namespace Korvane.Engine;

/// <summary>Lets a job that loads something keep its frames short, by spreading its work or leaving it to other cores.</summary>
public static class Loading
{
    static Loading() => Statics.OnReset(() => Lockstep = IsUnderWay = IsTidyingDue = false);

    /// <summary>Does all such work inside the frame that begins it. A headless run needs this to be repeatable.</summary>
    public static bool Lockstep { get; set; }

    /// <summary>The player is waiting for work that goes on from frame to frame, so the host should hurry them.</summary>
    public static bool IsUnderWay { get; set; }

    /// <summary>Asks the host to free what is no longer used, after this frame. The host takes the request back.</summary>
    public static bool IsTidyingDue { get; set; }

    /// <summary>Yielded between two long steps, to have a picture drawn there.</summary>
    public static IEnumerator Break()
    {
        if (!Lockstep)
            yield return null;
    }

    /// <summary>
    /// Yielded once something is loaded but not yet shown. Play allocates too little to ever make the collector give back
    /// what loading left behind.
    /// </summary>
    public static IEnumerator Tidy()
    {
        yield return Break();
        IsTidyingDue = true;
        yield return Break();
    }

    /// <summary>Yielded to wait for work on another core. Its failure is left to whoever uses the result.</summary>
    public static IEnumerator WaitFor(Task work)
    {
        if (Lockstep)
            Task.WaitAny(work);
        while (!work.IsCompleted)
            yield return null;
    }
}
