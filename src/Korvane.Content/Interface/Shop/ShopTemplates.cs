using Korvane.Meta.Windows.Shop;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The shop, and with it everything else that sells.</summary>
public static class ShopTemplates
{
    private const float ColumnGap = 32;
    private const float TabHeight = 72;

    /// <summary>Round the strip's slots, for their shadows and for a slot that swells under the pointer.</summary>
    private const float Leeway = 20;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiShopWindow, Window);
        library.AddTemplate(ResourcesList.UiShopTab, Tab);
        library.AddTemplate(ResourcesList.SlotsVerticalContainerPrefab, SlotColumn);
        SlotTemplates.Register(library);
        PurchaseTemplates.Register(library);
        OfferTemplates.Register(library);
    }

    private static UiObject Window()
    {
        var root = FullScreen("ui_text_shop", out var parts);
        parts.Header.Holding(CurrencyPlate(out var plate));

        // Unlike the stage, the strip runs from one edge of the screen to the other, and its tabs start where it does.
        var tabs = Row(Gap, Align.Left).Pinned(Align.Left, ColumnGap, 360).Sized(0, TabHeight).Fitted();
        var strip = HorizontalList(out var scroll, ColumnGap, new(ColumnGap, Leeway))
            .Spanning(Align.Left.Point, Align.Right.Point);
        (strip.SizeDelta, strip.AnchoredPosition) = (new(0, SlotTemplates.Big.Y + 2 * Leeway), new(0, -108));
        strip.Holding(Layer().With(new Image { Color = Color.Clear }).Inactive().As(out var shield));
        return root.Holding(Layer(tabs, strip).With(new KeptReadable(1440)))
            .With(new ShopLayout
            {
                CloseButton = parts.Close,
                ProductsLayoutGroup = scroll.Content.Get<RowLayout>(),
                ProductScroll = scroll,
                LockProductScroll = shield,
                ItemsPlateLayout = plate,
                TabsRect = tabs,
                TabsLayoutGroup = tabs.Get<RowLayout>(),
                TabsContentSizeFitter = tabs.Get<ContentFitter>(),
                ScrollSpeedForTab = 22, // the tabs are locked meanwhile
            });
    }

    private static UiObject Tab() => Group(
            Button(null, Tone.Select, out var lit, out var litText).Stretched().Inactive(),
            Button(null, Tone.Quiet, out var unlit, out var unlitText).Stretched())
        .Sized(264, TabHeight)
        .With(new ShopTabLayout { OnButton = lit, OnText = litText, OffButton = unlit, OffText = unlitText });

    private static UiObject SlotColumn() => Column(SlotTemplates.Big.Y - 2 * SlotTemplates.Small.Y, Align.Top)
        .Sized(SlotTemplates.Big.X, SlotTemplates.Big.Y);
}
