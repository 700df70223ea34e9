/*
 * Copies the frame time into the context, already at initialization, so later initializers can
 * read it.
 */
namespace Korvane.Play.Systems;

public sealed class UpdateDeltaTimeSystem : IInitializeStep, IExecuteStep
{
    public void Initialize() => Execute();

    public void Execute() => World.Game.ReplaceDeltaTime(Frame.DeltaTime);
}
