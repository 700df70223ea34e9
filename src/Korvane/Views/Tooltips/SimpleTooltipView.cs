/*
 * Puts a given title and description into a tooltip, and leaves its showing, hiding and cleanup to
 * TooltipView.
 */
namespace Korvane.Views;

public sealed class SimpleTooltipLayout : TooltipLayout
{
    public required Label Title { get; init; }
    public required Label Description { get; init; }
}

public sealed class SimpleTooltipView : TooltipView
{
    public SimpleTooltipView(SimpleTooltipLayout layout, string title, string description) : base(TooltipType.Simple, layout)
    {
        layout.Title.Text = title;
        layout.Description.Text = description;
    }
}
