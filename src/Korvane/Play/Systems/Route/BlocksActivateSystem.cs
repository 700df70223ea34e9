/*
 * Switches blocks on and off as the route asks. A new route turns all of them off, then the
 * activation modifiers of the frame are applied, so they win over that reset.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class BlocksActivateSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _blocks = World.Group(GameMatcher.Block);
    private readonly EntityGroup<GameEntity> _modifiers = World.Group(GameMatcher.BlockActivateModifier);
    private readonly EntityGroup<GameEntity> _wayChanges = World.Group(GameMatcher.ChangeWay);

    public void Execute()
    {
        if (_wayChanges.Count > 0)
        {
            foreach (var block in _blocks)
                block.ReplaceBlockActive(false);
        }

        foreach (var entity in _modifiers)
        {
            var modifier = entity.blockActivateModifier;
            // Switching a block off also restarts the counts of crits and destroyed enemies.
            if (!modifier.Activate)
                UpdateTriggerSystem.ResetCounters();

            // An id without a block entity is ignored.
            World.Game.GetEntityWithBlock(modifier.BlockId)?.ReplaceBlockActive(modifier.Activate);
        }
    }
}
