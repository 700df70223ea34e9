/*
 * Works out how much efficiency one unit of each enemy kind brings and stores it on the player,
 * whose own efficiency starts at 0. Towers are shared by power, buildings by number and dwellings
 * by structure. The dwelling entities must exist before this runs, as their structure is summed
 * from the group.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Shares the efficiency that each kind of enemy is worth in total among the enemies of this base.</summary>
public sealed class InitEfficiencySystem : IInitializeStep
{
    private readonly EntityGroup<GameEntity> _group = World.Group(GameMatcher.Dwelling);
    private readonly EnemyParameters _enemy = World.BattleData.EnemyParameters;

    public void Initialize()
    {
        var worth = World.Parameters.EfficiencyParameters;
        var towers = World.Catalogues.TowersService.Towers;
        // A tower missing from the catalogue adds no power.
        var power = _enemy.EnemyTowers.Towers.Sum(tower => towers.GetValueOrDefault(tower.Id)?.GetPower() ?? 0);
        var structure = _group.Sum(dwelling => dwelling.DwellingRecord?.HealthParameters?.Structure ?? 0);

        World.Player.ReplaceEfficiencyParameters(
            Share(worth?.Tower ?? 0, power),
            Share(worth?.Building ?? 0, _enemy.EnemyBuildings.Buildings.Count),
            Share(worth?.Dwellings ?? 0, structure),
            worth?.HelicopterSwitch ?? 0,
            worth?.Building + worth?.Tower ?? 0);
        World.Player.ReplaceEfficiency(0);
    }

    /// <summary>
    /// The floor of 1 avoids division by zero: 300 over 4 parts gives 75, over none 300.
    /// </summary>
    private static float Share(float total, int parts) => total / Math.Max(1, parts);
}
