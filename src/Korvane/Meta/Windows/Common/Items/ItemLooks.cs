using Korvane.Services.StaticData.Items;

namespace Korvane.Meta.Windows.Common;

/// <summary>How the windows present one of the player's items.</summary>
public static class ItemLooks
{
    extension(UserItem item)
    {
        /// <summary>The name and the description; null for an item that the catalogue does not know.</summary>
        public VisualParameters? Visual => item.GetStaticData()?.VisualParameters;

        public ItemVisualSettings? Icons => item.Visual?.VisualSettings;
    }

    /// <summary>Shows the icon that stands beside a price; an item without one leaves the image as it is.</summary>
    public static void ShowRequirementIcon(this Image image, UserItem item)
    {
        if (item.Icons is { } icons)
            image.Sprite = icons.IconRequirement;
    }

    /// <summary>Makes the button explain the item, in place of whatever it did before.</summary>
    public static void SubscribeItemTooltip(this TooltipsService tooltips, Button? button, UserItem? item)
    {
        if (button is null)
            return;

        tooltips.UnsubscribeTooltip(button);
        if (item?.Visual is { } visual)
            tooltips.SubscribeSimpleTooltip(button, visual.Name, visual.Description);
    }

    /// <summary>Skips the buttons that a template leaves out.</summary>
    public static void UnsubscribeTooltips(this TooltipsService tooltips, params IEnumerable<Button?> buttons)
    {
        foreach (var button in buttons.OfType<Button>())
            tooltips.UnsubscribeTooltip(button);
    }
}
