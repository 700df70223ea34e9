/*
 * Clears the pool and releases the layout, so both must have been set before.
 */
namespace Korvane.Play.Systems;

public sealed class TearDownResourceSystem : ITearDownStep
{
    public void TearDown()
    {
        World.Game.pool.Pool.ClearAllGameObjects();
        World.Game.playLayout.Layout = null;
    }
}
