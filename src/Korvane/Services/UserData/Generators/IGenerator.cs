namespace Korvane.Services.UserData;

/// <summary>A building's production. The client counts along between answers, and the server's amounts replace its own.</summary>
public interface IGenerator
{
    event Action? EventValueChanged;

    /// <summary>Raised when the player collects, ahead of the server's answer.</summary>
    event Action? EventCollect;

    int GeneratorId { get; }

    /// <summary>Whether a collect request is in flight.</summary>
    bool Locked { get; }

    /// <summary>The id of the player's building, not its key in the catalogue.</summary>
    int BuildingId { get; }

    string ItemType { get; }

    int ItemValue { get; }

    int Capacity { get; }

    bool CanCollect();

    /// <summary>What a collect would give now; negative while the player holds more than the item's cap.</summary>
    int GetCollectedValue();

    bool ShowCollectProgress();

    /// <param name="callback">Runs only on success.</param>
    void Collect(Action<INetworkResponse>? callback = null);

    void Cleanup();

    bool IsFull();

    void UpdateData(JsonObject nodeObject);

    /// <summary>Seconds until it is full. Means nothing once it is.</summary>
    int GetTimeLeft();

    float GetPeriodTimeLeft();

    int GetQuantityPerHour();

    int GetQuantityPerHourInLevel(int level);
}
