/*
 * Gathers the blocks that hold the enemy's towers and buildings, then walks the map's dwelling
 * sites and creates those that lie on such a block. Sites without a catalogue record or visual
 * settings are logged and skipped.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Notifiers;

namespace Korvane.Play.Systems;

/// <summary>Puts up the map's dwellings, but only on the blocks where the enemy has built.</summary>
public sealed class EnemiesInitDwellingsSystem : IInitializeStep
{
    private readonly BattleParameters _battle = World.BattleData;
    private readonly HashSet<int> _availableBlocksId = [];

    /// <summary>Dwellings grow with the level of the player who attacks them.</summary>
    internal static float LevelBonus(float perLevel) => perLevel * (PlayerStateService.Instance.UserService.Level - 1);

    public void Initialize()
    {
        var enemy = _battle.EnemyParameters;
        var slotIds = enemy.EnemyTowers.Towers.Select(tower => tower.SlotId)
            .Concat(enemy.EnemyBuildings.Buildings.Select(building => building.SlotId));
        // OfType drops the nulls of unknown slots. With slots on blocks 2, 2 and 5 the set holds 2
        // and 5, and a dwelling on block 3 is left out.
        _availableBlocksId.UnionWith(
            slotIds.Select(World.Maps.SlotParametersForSlotId).OfType<SlotParameters>().Select(slot => slot.BlockId));

        var catalogue = World.Catalogues.DwellingsService.Dwellings;
        foreach (var site in World.Maps.AllDwellingsForMapId(_battle.MapId) ?? [])
        {
            if (_availableBlocksId.Contains(site.BlockId)
                && EnemySetup.Expect(catalogue.GetValueOrDefault(site.Id), "Dwelling", site.Id) is { } record
                && EnemySetup.FindVisual<DwellingVisualSettings>(record.VisualParameters?.VisualKey) is { } visual)
            {
                Create(EnemySetup.Create(site.Id, site.BlockId, site.Position, site.Rotation), record, visual);
            }
        }
    }

    private static void Create(GameEntity dwelling, DwellingStaticParameters record, DwellingVisualSettings visual)
    {
        dwelling.isDwelling = true;
        // Holds until EnemiesActivatedSystem works the flag out again. A dwelling gets no attack
        // distance here and is exempt from the block check, so there it depends on the camera
        // seeing it.
        dwelling.isEnemyActivated = true;
        // AddNotifiers does not supply this one, and NotifyShield passes over an entity that lacks
        // it.
        dwelling.ReplaceArmorChangedNotifier(new());
        // The bonus is added to the structure: a factor of 10 at level 4 adds 30, and level 1 adds
        // nothing.
        EnemySetup.AddHealth(dwelling, record.HealthParameters, LevelBonus(World.Parameters.DwellingHealthFactor));

        var views = ViewService.Instance;
        var notifiers = EnemySetup.AddNotifiers(dwelling);
        var bar = new HealthBarDwellingNotifiers(
            notifiers.HealthChangedNotifier, notifiers.PositionChangedNotifier, notifiers.DeathNotifier);
        EnemySetup.Show(
            dwelling,
            views.CreateDwellingView(visual, World.Layout.BuildingsContainer, notifiers, new DwellingNotifiers(), true),
            views.CreateHealthBarDwellingView(EnemySetup.MarkerContainer, bar, visual.HealthBarOffsetY, true));
    }
}
