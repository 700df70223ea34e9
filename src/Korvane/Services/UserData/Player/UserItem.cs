namespace Korvane.Services.UserData;

/// <summary>How much of an item the player holds. The cap binds only local production: the server may send more.</summary>
public sealed class UserItem
{
    private int _value;
    private int _maxCount;

    public UserItem(JsonObject dataObject, string type) : this(type, dataObject.GetValue<int>("value")) { }

    public UserItem(string type, int value = 0)
    {
        Type = type;
        _value = value;
        SeenValue = value;
        Profile.EventUserLevelUp += OnUserLevelUp;
        OnUserLevelUp();
    }

    public event Action? EventUserItemUpdated;

    public string Type { get; }

    public int Value => _value;

    /// <summary>What the player has been shown of it, by counters that run up to <see cref="Value"/>. No rule asks for it.</summary>
    public float SeenValue { get; set; }

    /// <summary>The cap at the player's level; 0 for an item that the catalogue lacks.</summary>
    public int MaxValue => _maxCount;

    private static UserService Profile => PlayerStateService.Instance.UserService;

    // Looked up each time: the catalogue releases its records whenever the game parameters arrive again.
    public ItemParameters? GetStaticData() => StaticDataService.Instance.ItemsService.ItemForId(Type);

    public bool IsFull() => Value >= MaxValue;

    /// <summary>How much of a gain the item can take.</summary>
    public int CountWithExceedLimit(int count) =>
        GetStaticData() is { ExceedLimit: true } ? count : Math.Max(0, Math.Min(MaxValue - Value, count));

    /// <summary>Changes the amount locally, up to the cap. A full item does not move, not even down.</summary>
    public void SetValue(int value)
    {
        if (IsFull())
            return;

        _value = Math.Min(value, MaxValue);
        EventUserItemUpdated?.Invoke();
    }

    public void UpdateData(JsonObject entry)
    {
        if (entry.Optional<int>("value") is not { } value || value == _value)
            return;

        _value = value;
        EventUserItemUpdated?.Invoke();
    }

    public void Clear() => Profile.EventUserLevelUp -= OnUserLevelUp;

    private void OnUserLevelUp() => _maxCount = GetStaticData()?.GetValueForPlayerLevel(Profile.Level).MaxCount ?? _maxCount;
}
