/*
 * Judges the detecting time that an enemy has gathered: at zero or less the attempt is forgotten,
 * and at the inverse of its signature radius the enemy becomes detected. Existing locks are
 * reviewed before new ones are made.
 */
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>Completes locks, and drops them when an enemy stops being activated or the route changes.</summary>
public sealed class EnemiesDetectSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _wayChanges = World.Group(GameMatcher.ChangeWay);
    private readonly EntityGroup<GameEntity> _detected = World.Group(GameMatcher.Enemy, GameMatcher.EnemyDetected);
    private readonly EntityGroup<GameEntity> _detecting = World.Game.GetGroup(GameMatcher
        .AllOf(GameMatcher.Enemy, GameMatcher.EnemyActivated, GameMatcher.EnemyDetecting)
        .NoneOf(GameMatcher.EnemyDetected));

    public void Execute()
    {
        if (World.Helicopter is not { } helicopter)
            return;

        var locksOn = helicopter.HasWeapon(ShotBehavior.target);
        foreach (var enemy in _detected)
        {
            // A route change drops locks whatever the weapon, while lost activation does so only
            // with the target weapon.
            if (_wayChanges.Count > 0 || locksOn && !enemy.isEnemyActivated)
                SetDetected(helicopter, enemy, false);
        }

        if (!locksOn)
            return;

        foreach (var enemy in _detecting)
        {
            // A larger signature locks sooner: a radius of 2 needs a detecting time of 0.5, a
            // radius of 4 only 0.25.
            if (enemy.enemyDetecting.Value <= 0)
                enemy.RemoveEnemyDetecting();
            else if (enemy.enemyDetecting.Value >= 1 / enemy.enemySignatureRadius.SignatureRadius)
                SetDetected(helicopter, enemy, true);
        }
    }

    private static void SetDetected(GameEntity helicopter, GameEntity enemy, bool isDetected)
    {
        // Cleared on release as well as on completion, so a later lock starts from nothing.
        if (enemy.hasEnemyDetecting)
            enemy.RemoveEnemyDetecting();

        enemy.isEnemyDetected = isDetected;
        enemy.detectionChangedNotifier.Notifier.Notify(isDetected);
        helicopter.enemyDetectedNotifier.Notifier.Notify(enemy.View<ActorView>(), isDetected);
    }
}
