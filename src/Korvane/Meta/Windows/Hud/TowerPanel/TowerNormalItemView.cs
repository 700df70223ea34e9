/*
 * Shows a type of tower with its owned count, build limit and stashed count. The constructor reads
 * both counts once and writes them to both looks, so the card does not follow later changes.
 */
namespace Korvane.Meta.Windows.Hud;

public sealed class TowerNormalItemLayout : TowerItemLayout<TowerNormalItemStateLayout>;

public sealed class TowerNormalItemStateLayout : TowerItemStateLayout
{
    public required Image IconLocked { get; init; }
    public required Label MaxText { get; init; }
    public required Label BuildCurrentValue { get; init; }
    public required Label BuildLimitValue { get; init; }
    public required Label InStashValue { get; init; }
    public required SceneObject InStashOblect { get; init; }

    /// <summary>
    /// An overload, not an override: the inherited version with one argument sets Icon, and the
    /// rest is set here. With 5 owned and 2 stashed, the labels read 5 and 2 and the stash mark
    /// shows; with 0 stashed, the mark is hidden.
    /// </summary>
    public void RefreshTower(TowerParameters tower, int allValue, int inStashValue)
    {
        RefreshTower(tower);
        ShowIcon(IconLocked, tower);
        MaxText.Owner.Active = false;
        BuildCurrentValue.Text = allValue.ToString();
        // Empty for a tower without construction parameters.
        BuildLimitValue.Text = $"{tower.ConstructionParameters?.BuildLimit}";
        InStashValue.Text = inStashValue.ToString();
        InStashOblect.Active = inStashValue > 0;
    }
}

/// <summary>A type of tower that the player may build, with how many are owned, stashed ones included.</summary>
public sealed class TowerNormalItemView : TowerItemView<TowerNormalItemStateLayout>
{
    public TowerNormalItemView(TowerParameters tower, SceneObject parent)
        : base(ResourcesList.UiTowerNormalItem, tower, parent)
    {
        var towers = PlayerStateService.Instance.UserTowersService;
        var (owned, stashed) = (towers.TowersForType(tower.Type).Count, towers.TowersInStash(tower.Type));
        Refresh(state => state.RefreshTower(tower, owned, stashed));
    }
}
