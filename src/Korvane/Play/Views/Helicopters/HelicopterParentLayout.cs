namespace Korvane.Play.Views;

/// <summary>On the object that flies the route and carries the model.</summary>
public sealed class HelicopterParentLayout : Behaviour
{
    public required HelicopterLayout HelicopterLayout { get; init; }
}
