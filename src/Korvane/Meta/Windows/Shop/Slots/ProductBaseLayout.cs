namespace Korvane.Meta.Windows.Shop;

public class ProductBaseLayout : Behaviour
{
    public required HierarchyButton Button { get; init; }

    /// <summary>The product's pictures; their layer is the highlight.</summary>
    public required IReadOnlyList<VelImage> Icon { get; init; }

    public required IReadOnlyList<SceneObject> PriceContainer { get; init; }
}
