/*
 * Gives the consumables window its template objects: the parents for slot and list cells, the
 * description of the selection, and the buttons and labels that UpdateButton switches between.
 */
namespace Korvane.Meta.Windows.Consumables;

public sealed class ConsumablesWindowLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Button CloseBack { get; init; }

    public required UiObject SlotsContainer { get; init; }
    public required ScrollView ScrollRect { get; init; }

    // The description of the selected consumable.
    public required Image Icon { get; init; }
    public required Image GroupBack { get; init; }
    public required Label Count { get; init; }
    public required Label Name { get; init; }
    public required Label Description { get; init; }
    public required Label Group { get; init; }
    public required SceneObject Inactive { get; init; }
    public required SceneObject Inuse { get; init; }

    // One of these four is shown at a time.
    public required HierarchyButton UseButton { get; init; }
    public required Button RemoveButton { get; init; }
    public required SceneObject NoSlotsLabel { get; init; }
    public required SceneObject AlreadyInUseLabel { get; init; }

    /// <summary>
    /// Taken from the scroll view, so the cells are parented to the object that scrolls.
    /// </summary>
    public UiObject Content => ScrollRect.Content;

    /// <summary>
    /// Looked up on each read; the window needs its left padding to aim the scroll.
    /// </summary>
    public RowLayout ContentLayoutGroup => Content.Get<RowLayout>();
}
