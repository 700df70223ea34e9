using Korvane.Services.StaticData.Items;

namespace Korvane.Views;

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
}
