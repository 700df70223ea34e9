/*
 * Removes the bullets that BulletMoveSystem has marked with isDeath, taking down any view they
 * still hold before the entity itself goes.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class BulletDeathSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _spent = World.Group(GameMatcher.Bullet, GameMatcher.Death);

    public void Execute()
    {
        foreach (var bullet in _spent)
        {
            bullet.DestroyView();
            bullet.Destroy();
        }
    }
}
