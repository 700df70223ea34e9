/*
 * Destroys the view of a helicopter once it has stopped being current.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class DeactivateCurrentHelicopterSystem() : CurrentHelicopterSystem(GroupChange.Removed)
{
    protected override void Execute(GameEntity helicopter) => helicopter.DestroyView();
}
