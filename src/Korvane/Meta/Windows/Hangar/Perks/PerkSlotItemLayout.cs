/*
 * Holds the parts of one perk item and writes the perk's data into them. Icon, levels and
 * interactivity go to all three states alike, so whichever PerkSlotView then activates is already
 * up to date; price and the affordable mark concern the Available state alone. Nothing here
 * chooses the state: Clear switches all three off, and the caller switches one on.
 */
namespace Korvane.Meta.Windows.Hangar;

public sealed class PerkSlotItemStateLayout : Behaviour
{
    public required Button ActionButton { get; init; }
    public required Image Icon { get; init; }
    public required AbilityLevelsLayout AbilityLevelsLayout { get; init; }
    public ButtonBuyLayout? Price { get; init; }

    /// <summary>Marks a perk whose next level the player can pay for.</summary>
    public SceneObject? EnoughResourceContainer { get; init; }
}

/// <summary>A perk in the tree, in at most one of its three looks.</summary>
public sealed class PerkSlotItemLayout : Behaviour
{
    /// <summary>Turns the icon of an ability that is not researched into a silhouette.</summary>
    public static readonly Color UnresearchedTint = Color.Black.WithAlpha(0.5f);

    public required PerkSlotItemStateLayout Available { get; init; }
    public required PerkSlotItemStateLayout Unavailable { get; init; }
    public required PerkSlotItemStateLayout Max { get; init; }
    public required SceneObject Selected { get; init; }

    /// <summary>
    /// Built at first use, because the required properties are set only after field initialisers
    /// have run.
    /// </summary>
    private PerkSlotItemStateLayout[] States => field ??= [Available, Unavailable, Max];

    public void ShowIcon(Sprite? sprite, int levelIndex)
    {
        foreach (var state in States)
            state.Icon.Sprite = sprite;

        // Only this state changes its tint: level 0 gives the silhouette, level 1 and up the plain
        // icon. The other two keep the colour they have.
        Available.Icon.Color = levelIndex == 0 ? UnresearchedTint : Color.White;
    }

    public void ShowLevel(int levelsCount, int levelIndex)
    {
        foreach (var state in States)
            state.AbilityLevelsLayout.Show(levelsCount, levelIndex);
    }

    /// <summary>
    /// Has to run before RefreshEnoughResource, which reads the shortage from this same Price.
    /// </summary>
    public void SetPrice(NewCostParameters cost) => Available.Price?.ShowRequirements(cost);

    /// <summary>
    /// The mark lights for an unlocked perk when the shortage is 0 or less; a shortage of 3 keeps
    /// it dark. Without a Price the comparison is with null and gives false.
    /// </summary>
    public void RefreshEnoughResource(bool unlocked) =>
        Available.EnoughResourceContainer?.Active = unlocked && Available.Price?.GetNotEnoughItem() <= 0;

    /// <summary>
    /// Leaves icons, levels and the selection mark alone, so it can run in the middle of a redraw.
    /// </summary>
    public void Clear()
    {
        foreach (var state in States)
            state.Owner.Active = false;
    }

    public void SetEnabled(bool value)
    {
        foreach (var state in States)
            state.ActionButton.Interactable = value;
    }
}
