namespace Korvane.Play.Views;

/// <summary>Ties the root of a model to the entity that it shows.</summary>
public sealed class GameEntityLayout : Behaviour
{
    public int EntityId { get; set; } = -1;

    protected override void OnDestroyed() => EntityId = -1;
}
