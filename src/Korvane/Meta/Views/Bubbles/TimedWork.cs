using Korvane.Meta.Windows.SpeedUp;

namespace Korvane.Meta.Views;

/// <summary>What a tap does to anything that is being unlocked or built.</summary>
internal static class TimedWork
{
    /// <summary>Finishes work that is done or in its last, free moments; false when finishing would cost something.</summary>
    public static bool TryFinish(this ITiming work, Action complete, Action<bool, int>? afterSpeedUp = null)
    {
        if (work.IsTimingReady())
            complete();
        else if (work.IsTimingFree())
            work.SpeedUpAndComplete(StaticItems.CurrencyHard, 0, afterSpeedUp);
        else
            return false;
        return true;
    }

    public static void FinishOrOfferSpeedUp(this ITiming work, Action complete)
    {
        if (!work.TryFinish(complete))
            WindowsService.Instance.ShowWindow<SpeedUpWindow>(WindowShowType.Default, work);
    }
}
