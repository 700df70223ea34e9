/*
 * Component with no members of its own, told apart only by its type.
 */
namespace Korvane.Play.Views;

public sealed class EnemyDetectLayout : Behaviour;
