namespace Korvane.Services.StaticData;

public sealed class BuildingsService : CatalogueService
{
    /// <summary>One record for each level of each kind of building.</summary>
    public Dictionary<string, BuildingParameters> Buildings { get; } = [];

    protected override bool InitImpl() => Observe(ConfigEvents.Buildings, OnBuildingsData);

    protected override void CleanupImpl() => Buildings.Clear(building => building.Clear());

    private void OnBuildingsData(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        Buildings.AddAll(notification.Records(BuildingParameters.Parse), building => building.Id);
        UpdateUpgradingFrom();
    }

    private void UpdateUpgradingFrom()
    {
        foreach (var building in Buildings.Values)
            Buildings.Find(building.UpgradingParameters?.To)?.PrevLevelId = building.Id;
    }
}
