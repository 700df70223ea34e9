namespace Korvane.Services.UserData;

/// <summary>The player's items and currencies.</summary>
public sealed class UserItemsService : Service<UserItemsService>
{
    private readonly Dictionary<string, UserItem> _items = [];

    /// <summary>Raised after every section and every local change, whether or not an amount moved.</summary>
    public event Action? EventUserItemsUpdated;

    /// <summary>
    /// Raised with the id of an item whose amount was updated. It is for those who outlive a clean-up, which replaces the
    /// items and so ends a subscription to any one of them.
    /// </summary>
    public event Action<string>? EventItemChanged;

    /// <summary>The item of that id. One that the player never had starts at 0, and later sections update it in place.</summary>
    public UserItem this[string type] => _items.GetValueOrDefault(type) ?? Add(new UserItem(type));

    /// <summary>The same for an id that may be absent.</summary>
    public UserItem? ItemForType(string? type) => string.IsNullOrEmpty(type) ? null : this[type];

    public int AmountOf(string? type) => ItemForType(type)?.Value ?? 0;

    public void SetItemValue(string? type, int value)
    {
        if (ItemForType(type) is not { } item)
            return;

        item.SetValue(value);
        EventUserItemsUpdated?.Invoke();
    }

    public void ClearItems() => _items.Clear(item => item.Clear());

    protected override bool InitImpl() => SectionHubs.Observe(PlayerStateEvents.PlayerItems, Update);

    protected override void CleanupImpl() => ClearItems();

    protected override void TearDownImpl() => SectionHubs.Leave(this);

    private void Update(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonArray section)
            return;

        foreach (var entry in section.Objects())
        {
            if (entry.GetValue<string>("item_id") is not { } id)
                continue;

            if (_items.TryGetValue(id, out var item))
            {
                item.UpdateData(entry);
            }
            else
            {
                Add(new UserItem(entry, id));
                EventItemChanged?.Invoke(id);
            }
        }

        EventUserItemsUpdated?.Invoke();
    }

    private UserItem Add(UserItem item)
    {
        _items.Add(item.Type, item);
        item.EventUserItemUpdated += () => EventItemChanged?.Invoke(item.Type);
        return item;
    }
}
