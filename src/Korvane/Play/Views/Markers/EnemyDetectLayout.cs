namespace Korvane.Play.Views;

/// <summary>The root of the marker over an enemy that is locked.</summary>
public sealed class EnemyDetectLayout : Behaviour;
