/*
 * Keeps the drop trees of the latest posted section by id, and lets callers fetch one or merely
 * ask whether it exists.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Services.StaticData;

/// <summary>What chests and other random rewards can yield. Only the server rolls them.</summary>
public sealed class ItemDropTreesService : CatalogueService<ItemDropTreesService>
{
    private readonly Dictionary<string, ItemDropTreeParameters> _itemDropTrees = [];

    public bool DropForId(string? dropId, [NotNullWhen(true)] out ItemDropTreeParameters? dropParameters)
    {
        // The result is true exactly when a tree was found, so after true the caller can use the
        // out value without a null check.
        dropParameters = _itemDropTrees.Find(dropId);
        return dropParameters is not null;
    }

    public bool HasDropForId(string? dropId) => DropForId(dropId, out _);

    protected override bool InitImpl() => Observe(ConfigEvents.ItemDropTrees, OnItemDropTreesData);

    protected override void CleanupImpl() => _itemDropTrees.Clear(tree => tree.Clear());

    private void OnItemDropTreesData(Notification<ConfigEvents> notification)
    {
        // Trees of the previous section go first, so that ids the new one no longer lists do not
        // linger.
        CleanupImpl();
        _itemDropTrees.AddAll(notification.Records(ItemDropTreeParameters.Parse), tree => tree.Id);
    }
}
