namespace Korvane.Services.UserData;

/// <summary>Produces straight into the player's stock, up to the item's cap. There is nothing to collect.</summary>
public sealed class AutoGeneratorBuilding : PeriodicGenerator
{
    public AutoGeneratorBuilding(int generatorId, GeneratorParameters parameters, JsonObject entry)
        : base(generatorId, parameters, entry) =>
        Items.EventItemChanged += OnItemChanged;

    // The item is never kept: resuming the tutorial replaces the player's items, but not the generators.
    public override int ItemValue
    {
        get => Items[ItemType].Value;
        set => Items.SetItemValue(ItemType, value);
    }

    public override int Capacity => Items[ItemType].MaxValue;

    private static UserItemsService Items => UserItemsService.Instance;

    public override bool CanCollect() => false;

    public override int GetCollectedValue() => 0;

    public override bool ShowCollectProgress() => false;

    public override void Collect(Action<INetworkResponse>? callback = null) { }

    public override void Cleanup()
    {
        base.Cleanup();
        Items.EventItemChanged -= OnItemChanged;
    }

    protected override void PeriodComplete(int count) => ItemValue = AmountAfter(count);

    private void OnItemChanged(string itemId)
    {
        if (itemId == ItemType)
            RaiseValueChanged();
    }
}
