namespace Korvane.Meta.Windows.Common;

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

    /// <summary>Takes a card from the pool, where its last user may have left it faded out.</summary>
    internal static ItemLayout Take(SceneObject parent)
    {
        var layout = ResourceManager.PoolOf(ResourcesList.UiCommonItemReward).Take<ItemLayout>(parent);
        layout.CanvasGroup.Alpha = 1;
        layout.Owner.LocalScale = Vector3.One;
        return layout;
    }
}
