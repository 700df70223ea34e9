/*
 * Shows a stashed tower by its icon and level. The base constructor gets the tower's static data
 * as Tower, and the constructor body then writes that to both looks.
 */
namespace Korvane.Meta.Windows.Hud;

public sealed class TowerStashItemLayout : TowerItemLayout<TowerStashItemStateLayout>;

public sealed class TowerStashItemStateLayout : TowerItemStateLayout
{
    public required Label LevelValue { get; init; }

    public override void RefreshTower(TowerParameters tower)
    {
        base.RefreshTower(tower);
        // Empty for a tower without leveling parameters.
        LevelValue.Text = $"{tower.LevelingParameters?.Level}";
    }
}

/// <summary>One of the player's towers that waits in the stash.</summary>
public sealed class TowerStashItemView : TowerItemView<TowerStashItemStateLayout>
{
    public TowerStashItemView(UserTowerParameters userTower, SceneObject parent)
        : base(ResourcesList.UiTowerStashItem, userTower.GetStaticData(), parent)
    {
        UserTower = userTower;
        Refresh(state => state.RefreshTower(Tower));
    }

    public UserTowerParameters UserTower { get; }
}
