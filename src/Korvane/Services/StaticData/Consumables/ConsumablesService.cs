namespace Korvane.Services.StaticData;

/// <summary>The items that grant an ability for one battle, and the slots they are put into.</summary>
public sealed class ConsumablesService : CatalogueService<ConsumablesService>
{
    public event Action? EventSlotsLoaded;

    /// <summary>Empty until the section has arrived.</summary>
    public ConsumablesConfigParameters ConsumablesConfigParameters { get; private set; } =
        ConsumablesConfigParameters.Parse(null);

    private IEnumerable<string?> VisualKeys =>
        ConsumablesConfigParameters.Groups.Values.Select(group => group.VisualParameters.VisualKey);

    public void PreloadVisualSettings() => VisualAssets.Preload(VisualKeys);

    public void UnloadVisualSettings() => VisualAssets.Unload(VisualKeys);

    protected override bool InitImpl() => Observe(ConfigEvents.Consumables, OnConsumablesData);

    protected override void CleanupImpl() => ConsumablesConfigParameters.Clear();

    private void OnConsumablesData(Notification<ConfigEvents> notification)
    {
        ConsumablesConfigParameters = ConsumablesConfigParameters.Parse(notification.Data as JsonObject);
        EventSlotsLoaded?.Invoke();
    }
}
