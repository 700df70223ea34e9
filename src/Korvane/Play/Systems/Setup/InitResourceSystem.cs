/*
 * Gives the game context its GameObjectPool, which TearDownResourceSystem clears later.
 */
namespace Korvane.Play.Systems;

public sealed class InitResourceSystem : IInitializeStep
{
    public void Initialize() => World.Game.ReplacePool(new GameObjectPool());
}
