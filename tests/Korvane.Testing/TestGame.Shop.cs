using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Shop;

namespace Korvane.Testing;

// Shopping.
public sealed partial class TestGame
{
    public ShopWindow OpenShop()
    {
        Tap<MetaHudLayout>(hud => hud.ShopButton);
        return WaitForWindow<ShopWindow>();
    }

    /// <summary>The slot of a product in the shop, once that is the top window.</summary>
    public ProductView ShopSlot(string productId) => WaitForWindow<ShopWindow>().GetGroupViews()
        .SelectMany(group => group.GetProducts())
        .Single(slot => slot.GetProduct().Id == productId);

    public void TapProduct(string productId) => Tap(ShopSlot(productId).Layout.Button);

    /// <summary>Taps the notice that comes next away.</summary>
    /// <returns>What it said.</returns>
    public string DismissNotice()
    {
        var notice = WaitForWindow<WarningWindow>();
        var text = notice.Layout.WarningText.Text;
        Tap(notice.Layout.CloseButton);
        WaitUntil(() => !notice.IsOpen);
        return text;
    }
}
