using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Brings down one building, chosen at random, in a frame in which a waypoint asks for it.</summary>
public sealed class CheckDestroyEnemyBaseModifierSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _modifiers = World.Group(GameMatcher.DestroyEnemyBaseModifier);
    private readonly EntityGroup<GameEntity> _buildings =
        World.Game.GetGroup(GameMatcher.EnemyBuilding.NoneOf(GameMatcher.Death));

    public void Execute()
    {
        if (_modifiers.Count == 0 || _buildings.Count == 0)
            return;

        var building = _buildings.ElementAt(Rng.Range(0, _buildings.Count));
        var request = World.RequestDamage(building.entityId.Id, building.structureMaximum.Value.Maximum, ResistType.none);
        request.isDamageDirection = true;
    }
}
