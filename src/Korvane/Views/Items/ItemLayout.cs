namespace Korvane.Views;

/// <summary>The card of an item and its amount.</summary>
public sealed class ItemLayout : Behaviour
{
    public required IReadOnlyList<Image> Icons { get; init; }
    public required IReadOnlyList<Label> Values { get; init; }
    public required Button Button { get; init; }

    /// <summary>Covers <see cref="Button"/> while its object is active.</summary>
    public required Button TooltipButton { get; init; }

    public required UiGroup CanvasGroup { get; init; }

    public void SetIcon(ItemVisualSettings? visual)
    {
        if (visual is not null)
            Icons.SetSprite(visual.IconReward);
    }

    public void SetValue(int value) => Values.SetText(UiUtils.GetValueString(value));

    internal static ItemLayout Take(SceneObject parent) =>
        ResourceManager.PoolOf(ResourcesList.UiCommonItemReward).Take<ItemLayout>(parent);
}
