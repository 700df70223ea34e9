namespace Korvane.Meta.Windows.Shop;

/// <summary>A line of the table of what a product may hold.</summary>
public sealed class DropInfoWindowTableLineLayout : Behaviour
{
    public required Image icon { get; init; }
    public required Label text { get; init; }
    public required Label amount { get; init; }

    public void Set(Sprite? sprite, string description, string amountText)
    {
        icon.ShowAtNativeSize(sprite);
        text.Text = description;
        amount.Text = amountText;
    }
}
