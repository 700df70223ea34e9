/*
 * Links a scene object to a game entity by id, which is zero until set.
 */
namespace Korvane.Play.Views;

public sealed class GameEntityLayout : Behaviour
{
    public int EntityId { get; set; }
}
