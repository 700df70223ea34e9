/*
 * Compares the player's level with the one before it and shows the difference in storage and
 * production for soft currency and fuel. OnInit fills the labels and collects the towers that this
 * level unlocks; OnShow then picks the button from that list. Next hands the list to
 * UnlockedNewTowerWindow, while OK just closes.
 */
namespace Korvane.Meta.Windows.LevelUp;

/// <summary>Shows what a new level adds to storage and production, and leads on to the towers that it unlocks.</summary>
public class PlayerLevelUpWindow : BoundWindow<PlayerLevelUpLayout>
{
    /// <summary>
    /// Read once at construction, so the figures and the tower list agree even if the level changes
    /// while the window is open.
    /// </summary>
    private readonly int _level = PlayerStateService.Instance.UserService.Level;
    private List<TowerParameters> _towers = [];

    protected override (Button, Action)[] Bindings => [(Layout.NextButton, OnNextClick), (Layout.OkButton, OnOkClick)];

    protected override string GetPrefabPath() => ResourcesList.UiPlayerLevelUpWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        ShowStaticData();
        _towers = GetTowersAvailable();
    }

    protected override void OnShow()
    {
        base.OnShow();
        Layout.Sounds.Active = true;
        Layout.NextButton.Owner.Active = _towers.Count > 0;
        Layout.OkButton.Owner.Active = _towers.Count == 0;
    }

    protected override void OnHide()
    {
        Layout.Sounds.Active = false;
        base.OnHide();
    }

    protected virtual void OnOkClick() => Close();

    /// <summary>
    /// An unknown item counts as 0, so its labels show 0 and no gain.
    /// </summary>
    private static int Storage(string itemType, int level) =>
        StaticDataService.Instance.ItemsService.ItemForId(itemType)?.GetValueForPlayerLevel(level).MaxCount ?? 0;

    private static int Production(string itemType, int level) =>
        GeneratorBuildingService.Instance.GeneratorForItemType(itemType)?.GetQuantityPerHourInLevel(level) ?? 0;

    private void ShowStaticData()
    {
        Layout.Levels.SetText(_level.ToString());
        Layout.Towers.Text = (_level - 1).ToString();

        ShowGrowth(Storage, StaticItems.CurrencySoft, Layout.MoneyMaxStoradePrevious, Layout.MoneyMaxStoradeGained);
        ShowGrowth(Production, StaticItems.CurrencySoft, Layout.MoneyProductionPrevious, Layout.MoneyProductionGained);
        ShowGrowth(Storage, StaticItems.Fuel, Layout.FuelMaxStoradePrevious, Layout.FuelMaxStoradeGained);
        ShowGrowth(Production, StaticItems.Fuel, Layout.FuelProductionPrevious, Layout.FuelProductionGained);
    }

    /// <summary>
    /// With 500 at the level before and 650 now, the labels read 500 and +150. A gain of zero or
    /// less hides the gained label.
    /// </summary>
    private void ShowGrowth(Func<string, int, int> figure, string itemType, Label previous, Label gained)
    {
        var before = figure(itemType, _level - 1);
        var gain = figure(itemType, _level) - before;
        previous.Text = before.ToString();
        gained.Text = $"+{gain}";
        gained.Owner.Active = gain > 0;
    }

    /// <summary>
    /// Equality keeps out towers of earlier levels, and a tower with no requirement never matches.
    /// </summary>
    private List<TowerParameters> GetTowersAvailable() =>
    [
        .. StaticDataService.Instance.TowersService.Towers.Values
            .Where(tower => tower.ConstructionParameters is not null && tower.RequirementParameters?.PlayerLevel == _level),
    ];

    private void OnNextClick()
    {
        // This window is closed first because the next one removes towers from the very list it is
        // given.
        Close();
        WindowsService.Instance.ShowWindow<UnlockedNewTowerWindow>(WindowShowType.Default, _towers);
    }
}
