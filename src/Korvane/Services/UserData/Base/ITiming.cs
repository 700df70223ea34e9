namespace Korvane.Services.UserData;

/// <summary>Something that is being unlocked, built or upgraded on the server's clock. All times are in seconds.</summary>
public interface ITiming
{
    event Action? EventTimingChanged;

    Vector3 Position { get; }

    /// <summary>The server time at which the timer ends; -1 when none runs.</summary>
    int FinishTs { get; }

    int GetTimingDuration();

    /// <summary>Negative once the end has passed, and 0 without a timer.</summary>
    int GetTimeLeft();

    /// <summary>Whether so little is left that finishing now costs nothing.</summary>
    bool IsTimingFree();

    bool IsTimingReady();

    /// <summary>Spends an item to finish at once. The server decides the price: the cost is only reported to analytics.</summary>
    void SpeedUpAndComplete(string itemId, int cost, Action<bool, int>? callback = null);

    /// <summary>Spends one booster to shorten the timer.</summary>
    void SpeedUp(string itemId, Action? callback = null);
}
