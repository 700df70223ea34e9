/*
 * Takes a reward card from the pool on construction, fills it with the item's icon and an amount,
 * and gives the card back in Cleanup, after which the view must not use it.
 */
namespace Korvane.Views;

/// <summary>The card of a reward.</summary>
public sealed class ItemView(UserItem item, SceneObject parent) : IView<ItemLayout>
{
    public ItemLayout Layout { get; } = ItemLayout.Take(parent);

    public UserItem Item => item;

    public string Type => item.Type;

    /// <summary>The amount last shown.</summary>
    public int Value { get; private set; }

    public void Init()
    {
        // SetIcon ignores null, so an item the catalogue does not know leaves the card's icon
        // unchanged.
        Layout.SetIcon(item.Icons);
        Layout.TooltipButton.Owner.Active = true;
        Layout.Button.Owner.Active = true;
    }

    public void Show(int value)
    {
        Value = value;
        Layout.SetValue(value);
    }

    public void Update(float dt) { }

    public void Cleanup() => ResourceManager.Release(Layout.Owner);
}
