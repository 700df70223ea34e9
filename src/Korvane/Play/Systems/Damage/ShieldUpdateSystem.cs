/*
 * Ends shields whose time has run out. The Shield component stays at 0 and only the duration is
 * removed: the entity leaves this group but keeps hasShield, which StateEffectShieldUpdateSystem
 * requires to raise it again.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class ShieldUpdateSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _shielded = World.Group(GameMatcher.Shield, GameMatcher.ShieldDuration);

    public void Execute()
    {
        foreach (var entity in _shielded)
        {
            var left = entity.shieldDuration.Value - World.DeltaTime;
            if (left > 0)
            {
                entity.ReplaceShieldDuration(left);
            }
            else
            {
                entity.ReplaceShield(0);
                entity.RemoveShieldDuration();
                entity.NotifyShield(0);
            }
        }
    }
}
