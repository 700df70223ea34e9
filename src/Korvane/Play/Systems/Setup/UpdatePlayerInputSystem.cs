/*
 * Publishes the current touches each frame, starting from an empty list at initialization.
 */
namespace Korvane.Play.Systems;

public sealed class UpdatePlayerInputSystem : IInitializeStep, IExecuteStep
{
    public void Initialize() => World.Game.ReplacePlayerTouch([]);

    public void Execute() => World.Game.ReplacePlayerTouch(TouchService.Instance.Touches);
}
