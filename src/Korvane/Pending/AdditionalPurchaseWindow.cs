/*
 * Purchase window with its own prefab key; Init accepts a null item beside the lacking amount.
 */
namespace Korvane.Meta.Windows.Shop;

public sealed class AdditionalPurchaseWindow : WindowView
{
    public void Init(UserItem? item, int lacking) { }

    protected override string GetPrefabPath() => ResourcesList.UiAdditionalPurchaseWindow;
}
