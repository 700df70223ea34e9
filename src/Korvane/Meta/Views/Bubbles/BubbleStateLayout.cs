namespace Korvane.Meta.Views;

/// <summary>One state of a block's or a slot's bubble.</summary>
public sealed class BubbleStateLayout : Behaviour
{
    public required Button Button { get; init; }

    public SceneObject? Oblect { get; init; }

    /// <summary>Says what the button does while the player holds the map.</summary>
    public AnimateAlphaLayout? Label { get; init; }

    public void SetActive(bool active) => Oblect?.Active = active;

    public void UpdateLabel(bool hasShow) => Label?.SetActive(hasShow, animate: true);
}
