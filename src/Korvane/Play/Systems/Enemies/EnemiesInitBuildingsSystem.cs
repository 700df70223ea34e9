/*
 * Creates the enemy's buildings from the battle data. An entry needs a slot, a catalogue record
 * and visual settings; the first of these that is missing is logged and the entry is skipped.
 * Create then marks the entity as a building, gives it health and notifiers, and has its model and
 * health bar made.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Notifiers;

namespace Korvane.Play.Systems;

public sealed class EnemiesInitBuildingsSystem : IInitializeStep
{
    private readonly EnemyBuildings _buildings = World.BattleData.EnemyParameters.EnemyBuildings;

    public void Initialize()
    {
        var catalogue = World.Catalogues.BuildingsService.Buildings;
        foreach (var entry in _buildings.Buildings)
        {
            if (EnemySetup.FindSlot(entry.SlotId) is { } slot
                && EnemySetup.Expect(catalogue.GetValueOrDefault(entry.Id), "Building", entry.Id) is { } record
                && EnemySetup.FindVisual<BuildingVisualSettings>(record.VisualParameters?.VisualKey) is { } visual)
            {
                Create(EnemySetup.Create(entry.Id, slot.BlockId, slot.Position, slot.Rotation), record, visual);
            }
        }
    }

    private static void Create(GameEntity building, BuildingParameters record, BuildingVisualSettings visual)
    {
        building.isEnemyBuilding = true;
        EnemySetup.AddHealth(building, record.HealthParameters);

        var views = ViewService.Instance;
        var notifiers = EnemySetup.AddNotifiers(building);
        // The bar is given the building's own notifiers, so a single notification of health,
        // position or death serves both the model and the bar.
        var bar =
            new HealthBarNotifiers(notifiers.HealthChangedNotifier, notifiers.PositionChangedNotifier, notifiers.DeathNotifier);
        EnemySetup.Show(
            building,
            views.CreateBuildingView(visual, World.Layout.BuildingsContainer, notifiers, new BuildingNotifiers(), true),
            views.CreateHealthBarView(EnemySetup.MarkerContainer, bar, visual.HealthBarOffsetY, true));
    }
}
