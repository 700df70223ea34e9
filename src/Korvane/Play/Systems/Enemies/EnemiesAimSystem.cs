/*
 * Sends the helicopter's view to the activated enemies that aim. With no helicopter, or one
 * without a view, the notifiers get null instead.
 */
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

public sealed class EnemiesAimSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _aiming =
        World.Group(GameMatcher.Enemy, GameMatcher.EnemyAim, GameMatcher.EnemyActivated);

    public void Execute()
    {
        var target = World.Helicopter?.View<HelicopterView>();
        foreach (var tower in _aiming)
            tower.aimingNotifier.Notifier.Notify(target);
    }
}
