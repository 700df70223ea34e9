using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>A block dies for good with its last tower or building. Dwellings do not keep it alive.</summary>
public sealed class BlocksAliveSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _blocks = World.Group(GameMatcher.Block, GameMatcher.BlockAlive);
    private readonly EntityGroup<GameEntity> _defenders =
        World.Game.GetGroup(GameMatcher.Enemy.NoneOf(GameMatcher.Dwelling, GameMatcher.Death));

    public void Execute()
    {
        foreach (var block in _blocks)
            block.isBlockAlive = IsDefended(block.block.Id);
    }

    private bool IsDefended(int blockId)
    {
        foreach (var defender in _defenders)
        {
            if (defender.enemy.BlockId == blockId)
                return true;
        }

        return false;
    }
}
