/*
 * Fills a tooltip once, in its constructor, from texts that the caller supplies; showing and
 * hiding are inherited from TooltipView.
 */
namespace Korvane.Views;

public sealed class InfoTooltipLayout : TooltipLayout
{
    public required Label Title { get; init; }
    public required Label Description { get; init; }
    public required Label EnableText { get; init; }
    public required Label DisableText { get; init; }
}

/// <summary>A title and a description, with a line that says whether the thing is in effect.</summary>
public sealed class InfoTooltipView : TooltipView
{
    public InfoTooltipView(
        InfoTooltipLayout layout, string title, string description, string enableText, string disableText, bool enable)
        : base(TooltipType.Info, layout)
    {
        layout.Title.Text = title;
        layout.Description.Text = description;
        layout.EnableText.Text = enableText;
        // The two status lines are switched in opposition, so exactly one is active. Both texts
        // are set regardless, which leaves no old text in the layout.
        layout.EnableText.Owner.Active = enable;
        layout.DisableText.Text = disableText;
        layout.DisableText.Owner.Active = !enable;
    }
}
