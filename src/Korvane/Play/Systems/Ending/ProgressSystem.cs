/*
 * Reports the share of destroyed towers and buildings to the HUD in each frame.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class ProgressSystem : IExecuteStep
{
    /// <summary>
    /// Dwellings are left out to match the total below, which counts only towers and buildings.
    /// With 10 in total and 7 left, 3 of 10 are reported.
    /// </summary>
    private readonly EntityGroup<GameEntity> _groupEnemy = World.Game.GetGroup(GameMatcher.Enemy.NoneOf(GameMatcher.Dwelling));
    private readonly int _enemiesCount =
        World.BattleData.EnemyParameters.EnemyTowers.Towers.Count
        + World.BattleData.EnemyParameters.EnemyBuildings.Buildings.Count;

    public void Execute() => World.Hud.UpdateProgress(World.Progress(_enemiesCount - _groupEnemy.Count, _enemiesCount));
}
