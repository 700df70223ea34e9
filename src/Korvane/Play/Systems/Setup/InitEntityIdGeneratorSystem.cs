/*
 * Stores the given id generator in the game context, where other code can reach it.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class InitEntityIdGeneratorSystem(EntityIdGenerator entityIdGenerator) : IInitializeStep
{
    public void Initialize() => World.Game.ReplaceEntityIdGenerator(entityIdGenerator);
}
