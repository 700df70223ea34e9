/*
 * Sets the helicopter's stop flag from the stop points fired along the route. The block id is
 * remembered across frames, because a stop point entity lasts for one frame only.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Holds the helicopter at a stop point until the block that it names is destroyed.</summary>
public sealed class HelicopterStopSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _wayChanges = World.Group(GameMatcher.ChangeWay);
    private readonly EntityGroup<GameEntity> _stopPoints = World.Group(GameMatcher.StopPointBlockModifier);
    private int? _stopBlockId;

    public void Execute()
    {
        if (World.Helicopter is not { } helicopter)
            return;

        // A new route cancels the old stop first, so that a stop point fired in this same frame
        // still counts.
        if (_wayChanges.Count > 0)
        {
            helicopter.isHelicopterStop = false;
            _stopBlockId = null;
        }

        // With several stop points, the last one wins.
        foreach (var stopPoint in _stopPoints)
            _stopBlockId = stopPoint.stopPointBlockModifier.BlockId;

        if (_stopBlockId is { } blockId)
        {
            helicopter.isHelicopterStop = World.IsBlockAlive(blockId);
            _stopBlockId = helicopter.isHelicopterStop ? blockId : null;
        }
    }
}
