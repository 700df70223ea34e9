/*
 * Hands each Hit entity made by DoDamageSystem to the HUD and destroys it, so that it is shown
 * once.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class HitSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _hits = World.Group(GameMatcher.Hit);

    public void Execute()
    {
        foreach (var entity in _hits)
        {
            World.Hud.AddHit(entity.hit.Damage, entity.hit.State, entity.hit.Position);
            entity.Destroy();
        }
    }
}
