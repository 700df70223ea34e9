namespace Korvane.Meta.Windows.Hud;

public sealed class TowerLockedItemLayout : TowerItemLayout<TowerLockedItemStateLayout>;

public sealed class TowerLockedItemStateLayout : TowerItemStateLayout;

/// <summary>A type of tower whose requirements the player does not meet yet.</summary>
public sealed class TowerLockedItemView : TowerItemView<TowerLockedItemStateLayout>
{
    public TowerLockedItemView(TowerParameters tower, SceneObject parent)
        : base(ResourcesList.UiTowerLockedItem, tower, parent) =>
        Refresh(state => state.RefreshTower(tower));
}
