/*
 * Carries an enemy's view id on a scene object; it is zero until set.
 */
namespace Korvane.Play.Views;

public class EnemyLayout : Behaviour
{
    public int ViewId { get; set; }
}
