namespace Korvane.Meta.Windows.Shop;

public sealed class ShopLayout : Behaviour
{
    public required Button CloseButton { get; init; }

    /// <summary>The strip's content, with its pivot at the left; its children are the columns.</summary>
    public required RowLayout ProductsLayoutGroup { get; init; }

    public required ScrollView ProductScroll { get; init; }

    /// <summary>Keeps the pointer off the strip while it scrolls to a tab.</summary>
    public required SceneObject LockProductScroll { get; init; }

    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
    public required UiObject TabsRect { get; init; }
    public required LayoutGroup TabsLayoutGroup { get; init; }
    public required ContentFitter TabsContentSizeFitter { get; init; }

    /// <summary>The share of the remaining way that a scroll to a tab covers in a second.</summary>
    public float ScrollSpeedForTab { get; init; } = 8;
}
