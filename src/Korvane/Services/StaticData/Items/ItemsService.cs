/*
 * Keeps the item catalogue by id, refilled as a whole from each items section that is posted.
 */
namespace Korvane.Services.StaticData;

public sealed class ItemsService : CatalogueService
{
    public event Action? EventItemsLoaded;

    public Dictionary<string, ItemParameters> Items { get; } = [];

    public ItemParameters? ItemForId(string? id) => Items.Find(id);

    protected override bool InitImpl() => Observe(ConfigEvents.Items, OnItemsData);

    protected override void CleanupImpl() => Items.Clear(item => item.Clear());

    private void OnItemsData(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        Items.AddAll(notification.Records(ItemParameters.Parse), item => item.Id);
        // Raised only after the refill, so listeners can look up the new items at once.
        EventItemsLoaded?.Invoke();
    }
}
