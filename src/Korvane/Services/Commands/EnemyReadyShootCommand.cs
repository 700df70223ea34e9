using Korvane.Play.Model;

namespace Korvane.Services;

/// <summary>Tells the simulation whether an enemy's view has turned far enough to fire.</summary>
public sealed class EnemyReadyShootCommand(int entityId, bool isReadyShoot) : ICommand
{
    private readonly int _entityId = entityId;
    private readonly bool _isReadyShoot = isReadyShoot;

    public void Execute()
    {
        if (Contexts.sharedInstance.game.GetEntityWithEntityId(_entityId) is { isEnabled: true } enemy)
            enemy.isEnemyReadyShoot = _isReadyShoot;
    }
}
