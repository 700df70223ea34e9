namespace Korvane.Play.Views;

/// <summary>On the root of an enemy's model; leads from a struck collider back to the view.</summary>
public sealed class EnemyLayout : Behaviour
{
    public const int NoView = -1;

    public int ViewId { get; set; } = NoView;
}
