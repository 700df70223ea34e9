/*
 * Adds the guaranteed item to the table of drops. The base calls ShowProductVisualInfo at each
 * product update, and the override lets it fill the common part first. The prefab has to carry a
 * ChestInfoLayout, or the cast of Layout throws.
 */
namespace Korvane.Meta.Windows.Shop;

/// <summary>Also tells how much of the guaranteed item a chest holds at the least.</summary>
public sealed class ChestInfoWindow : DropInfoWindow
{
    private ChestInfoLayout ChestLayout => (ChestInfoLayout)Layout;

    protected override string GetPrefabPath() => ResourcesList.UiChestInfoWindow;

    protected override string GetUiInfoTableLinePath() => ResourcesList.UiChestInfoTableLine;

    protected override void ShowProductVisualInfo(UserBaseProduct.VisualParameters visual)
    {
        base.ShowProductVisualInfo(visual);
        var guaranteed = visual.VisualInfo?.GuaranteedDropItem;
        ChestLayout.GuaranteedItemIcon.Sprite = ProductLooks.FindItem(guaranteed?.ItemId)?.Icons?.IconRequirement;
        ChestLayout.GuaranteedItemCount.Text = guaranteed is null ? "" : AtLeast(guaranteed.MinCount);
    }
}
