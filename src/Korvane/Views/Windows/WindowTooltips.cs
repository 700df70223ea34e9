namespace Korvane.Views;

/// <summary>Tooltips for buttons that a template may leave out. Each takes the place of whatever its button did before.</summary>
public static class WindowTooltips
{
    extension(TooltipsService tooltips)
    {
        public void SubscribeItemTooltip(Button? button, UserItem? item)
        {
            tooltips.UnsubscribeTooltips(button);
            if (button is not null && item?.Visual is { } visual)
                tooltips.SubscribeSimpleTooltip(button, visual.Name, visual.Description);
        }

        public void SubscribeTextTooltip(Button? button, string titleKey, string descriptionKey)
        {
            if (button is null)
                return;

            tooltips.UnsubscribeTooltip(button);
            tooltips.SubscribeSimpleTooltip(
                button, LocalizationService.StringWithKey(titleKey), LocalizationService.StringWithKey(descriptionKey));
        }

        public void UnsubscribeTooltips(params IEnumerable<Button?> buttons)
        {
            foreach (var button in buttons.OfType<Button>())
                tooltips.UnsubscribeTooltip(button);
        }
    }
}
