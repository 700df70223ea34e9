using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Sends each new helicopter along the route of the first block that still stands.</summary>
public sealed class ChangeWaySystem() : CurrentHelicopterSystem(GroupChange.Added), ICleanupStep
{
    private readonly EntityGroup<GameEntity> _wayChanges = World.Group(GameMatcher.ChangeWay);
    private readonly int _mapId = World.BattleData.MapId;
    private string? _currentHelicopterKey;

    public void Cleanup() => _wayChanges.DestroyAll();

    protected override void Execute(GameEntity helicopter)
    {
        if (helicopter.helicopterId.Id == _currentHelicopterKey)
            return;

        _currentHelicopterKey = helicopter.helicopterId.Id;
        var blocks = World.Maps.AllBlocksForMapId(_mapId) ?? [];
        var start = blocks.FirstOrDefault(block => World.IsBlockAlive(block.Id));
        if (start is null && !World.Game.hasCurrentWay)
        {
            // A base without defenders: the helicopter still needs a place from which to leave.
            start = blocks.FirstOrDefault(block => World.Maps.WayForBlockId(block.Id) is not null);
        }

        if (start is not null)
        {
            World.Game.CreateEntity().isChangeWay = true;
            World.Game.ReplaceCurrentWay(start.Id);
        }
    }
}
