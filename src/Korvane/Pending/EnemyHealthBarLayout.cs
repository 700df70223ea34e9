/*
 * Component type for enemy health bars that adds nothing to Behaviour.
 */
namespace Korvane.Play.Views;

public sealed class EnemyHealthBarLayout : Behaviour;
