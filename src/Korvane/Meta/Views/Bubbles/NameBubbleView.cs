/*
 * Floats a name over a tower or a building, while the base class takes the widget from its pool
 * and returns it. Both kinds share one template: towers fill in its level line, buildings switch
 * it off. Before Init and after Cleanup the Layout is null, and updates to it do nothing.
 */
namespace Korvane.Meta.Views;

/// <summary>The name of a tower or a building, which fades in while the player holds the map.</summary>
public abstract class NameBubbleView(SceneObject parent, Vector3 position)
    : BubbleView<TowerBubbleLayout>(parent, ResourcesList.UiTowerBubblePrefab)
{
    /// <summary>
    /// A copy of its own, because SetPosition can move the bubble after construction.
    /// </summary>
    private Vector3 _position = position;

    public void UpdateName(string? name) => Layout?.NameText.Text = name ?? "";

    public void UpdateVisualState(bool hasShow) => Layout?.AnimateBubble.SetActive(hasShow, animate: true);

    public void SetPosition(Vector3 position)
    {
        _position = position;
        UpdatePosition();
    }

    public override void UpdatePosition() => Layout?.FollowAndScale(_position);
}

public sealed class TowerBubbleView(SceneObject parent, Vector3 position) : NameBubbleView(parent, position)
{
    public void UpdateLevel(int level) =>
        Layout?.LevelText.Text = LocalizationService.FormattedStringWithKey("ui_tower_bubble_lvl_pattern", level);
}

public sealed class BuildingBubbleView(SceneObject parent, Vector3 position) : NameBubbleView(parent, position)
{
    public override void Init()
    {
        // Must run first, since it is what sets Layout.
        base.Init();
        Layout?.Level.Active = false;
    }
}

public sealed class TowerBubbleLayout : BubbleLayout
{
    public required AnimateAlphaLayout AnimateBubble { get; init; }
    public required SceneObject Level { get; init; }
    public required Label LevelText { get; init; }
    public required Label NameText { get; init; }
}
