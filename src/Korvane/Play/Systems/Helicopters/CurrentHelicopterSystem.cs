using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Runs when a helicopter has become the current one, or has stopped being it.</summary>
public abstract class CurrentHelicopterSystem(GroupChange change)
    : ReactiveSystem<GameEntity>(World.Group(GameMatcher.HelicopterCurrent), change)
{
    protected sealed override bool Filter(GameEntity entity) => entity.isHelicopter;

    protected sealed override void Execute(List<GameEntity> entities) => Execute(entities[0]);

    protected abstract void Execute(GameEntity helicopter);
}
