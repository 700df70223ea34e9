namespace Korvane.Services.StaticData;

public sealed class TowersService : CatalogueService
{
    /// <summary>One record for each level of each kind of tower.</summary>
    public Dictionary<string, TowerParameters> Towers { get; } = [];

    /// <summary>The towers that can be built, in display order. Each post of the section installs a new list.</summary>
    public List<TowerParameters> ConstructionSequence { get; private set; } = [];

    protected override bool InitImpl() => Observe(ConfigEvents.Towers, OnTowersData);

    protected override void CleanupImpl()
    {
        Towers.Clear(tower => tower.Clear());
        ConstructionSequence.Clear();
    }

    private void OnTowersData(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        Towers.AddAll(notification.Records(TowerParameters.Parse), tower => tower.Id);
        UpdateUpgradingFrom();
        ConstructionSequence =
        [
            .. Towers.Values
                .Where(tower => tower.ConstructionParameters is not null)
                .OrderBy(tower => tower.VisualParameters?.UiOrder),
        ];
    }

    private void UpdateUpgradingFrom()
    {
        foreach (var tower in Towers.Values)
            Towers.Find(tower.UpgradingParameters?.To)?.PrevLevelTypeKey = tower.Id;
    }
}
