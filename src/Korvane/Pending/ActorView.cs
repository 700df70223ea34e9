/*
 * Common abstract base of the enemy and helicopter views, with no members of its own.
 */
namespace Korvane.Play.Views;

public abstract class ActorView : View;
