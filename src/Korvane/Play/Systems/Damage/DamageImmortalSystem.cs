/*
 * Marks the targets of immortality effects for one frame. Execute sets the flag anew while a
 * status exists and Cleanup takes it off everyone, so it lapses by itself with the last status and
 * needs no count of overlapping ones.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class DamageImmortalSystem : IExecuteStep, ICleanupStep
{
    private readonly EntityGroup<GameEntity> _statuses =
        World.Group(GameMatcher.StatusEffectImmortal, GameMatcher.StatusEffectTargetId);
    private readonly EntityGroup<GameEntity> _immortals = World.Group(GameMatcher.Immortal);

    public void Execute()
    {
        foreach (var status in _statuses)
            World.Find(status.statusEffectTargetId.TargetId)?.isImmortal = true;
    }

    public void Cleanup()
    {
        foreach (var entity in _immortals)
            entity.isImmortal = false;
    }
}
