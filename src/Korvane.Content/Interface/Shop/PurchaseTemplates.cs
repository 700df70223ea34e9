/*
 * Builds the dialogs for a shortage of currency, for a drop and for a chest, with the table line
 * the last two list their contents in, and registers them all. The drop and the chest share
 * Information, which lays out a picture beside a table and returns the pieces through WindowParts
 * and InformationParts for each builder to wire into its own layout component. The shortage dialog
 * is laid out by itself, but takes its showcase and its buy button from the same helpers.
 */
using Korvane.Meta.Windows.Shop;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The dialogs that sell one product: the pack for a shortage, a drop and a chest.</summary>
internal static class PurchaseTemplates
{
    private const float LineHeight = 72;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiAdditionalPurchaseWindow, AdditionalPurchase);
        library.AddTemplate(ResourcesList.UiDropInfoWindow, DropInfo);
        library.AddTemplate(ResourcesList.UiChestInfoWindow, ChestInfo);
        library.AddTemplate(ResourcesList.UiDropInfoTableLine, TableLine);
        // Drop and chest tables share one builder, so a change to the line shows in both.
        library.AddTemplate(ResourcesList.UiChestInfoTableLine, TableLine);
    }

    /// <summary>
    /// Both states are built into the dialog, one with the pack on sale and one for when there is
    /// none, and the layout receives each as a whole. The buy button sits in the footer, outside
    /// both, so hiding a state doesn't hide it.
    /// </summary>
    private static UiObject AdditionalPurchase()
    {
        var pack = Column(24, Align.Top,
            Caption("shop_lacking_pack", TextStyle.Body.Wrapped),
            Showcase(Palette.Coins, 300,
                    Icon(null, 168, out var icon).Pinned(Align.Center, 0, 36),
                    Text(TextStyle.Display.Outlined, out var amount).Pinned(Align.Bottom, 0, 16).Sized(400, 76))
                .Sized(0, 320));
        var noPack = Row(32, Align.Left,
            Icon(Icons.Shop, 128), Caption("shop_lacking_other", TextStyle.Body.Wrapped.Left).Flexible());

        return Dialog("shop_lacking_title", new(840, 0), out var parts, pack, noPack, Buying(out var buy))
            .Holding(CornerCurrencyPlate(out var plate))
            .With(new AdditionalPurchaseLayout
            {
                CloseBack = parts.Backdrop,
                CancelButton = parts.Close,
                BuyHardButton = buy,
                NormalState = pack,
                NoPackState = noPack,
                NeedItemIcon = icon,
                NeedItemValue = amount,
                ItemsPlateLayout = plate,
            });
    }

    private static UiObject DropInfo() => Information(out var parts, out var info).With(new DropInfoLayout
    {
        CloseBack = parts.Backdrop,
        CancelButton = parts.Close,
        Title = parts.Title,
        BuyHardButton = info.Buy,
        NormalState = info.Product,
        Icon = info.Picture,
        PossibleItems = info.Table,
        ItemsPlateLayout = info.Plate,
    });

    /// <summary>
    /// Differs from the drop's dialog by one card under the picture, 72 + 8 = 80 high, which names
    /// the guaranteed item and its count.
    /// </summary>
    private static UiObject ChestInfo()
    {
        var guaranteed = Card(
                Caption("shop_guaranteed", TextStyle.Tag.Left).Flexible(),
                Amount(null, out var icon, out var count, 56))
            .AsRow(padding: new(24, 0)).Sized(0, LineHeight + 8);
        return Information(out var parts, out var info, guaranteed).With(new ChestInfoLayout
        {
            CloseBack = parts.Backdrop,
            CancelButton = parts.Close,
            Title = parts.Title,
            BuyHardButton = info.Buy,
            NormalState = info.Product,
            Icon = info.Picture,
            PossibleItems = info.Table,
            ItemsPlateLayout = info.Plate,
            GuaranteedItemIcon = icon,
            GuaranteedItemCount = count,
        });
    }

    /// <summary>
    /// Anything passed as underPicture is stacked below the showcase in the left column; with
    /// nothing passed, the showcase has that column to itself.
    /// </summary>
    private static UiObject Information(
        out WindowParts parts, out InformationParts info, params IEnumerable<SceneObject> underPicture)
    {
        // The icon's size of 0 is only a placeholder, replaced at once by 432 by 352. The showcase
        // is at least 420 high and takes up spare height, so it grows along with a long table.
        var showcase = Showcase(Palette.Select, 420, Icon(null, 0, out var picture).Sized(432, 352))
            .With(new LayoutItem { MinHeight = 420, FlexibleHeight = 1 });
        var product = Row(32, Align.Top,
            Column([showcase, .. underPicture]).Sized(520, 0),
            Column(8, Align.Top,
                Caption("shop_may_hold", TextStyle.Tag.Left).Sized(0, 32),
                Column(8, Align.Top).As(out var table),
                Caption("ui_text_spares", TextStyle.Note.Wrapped.Left)).Flexible());
        // Gives both columns the full height of the row. Without it the left column would keep its
        // own height, and the showcase would have no spare height to grow into.
        product.Get<RowLayout>().Stretch = true;

        // The title key is null because both callers pass the title label on to their layouts.
        var root = Dialog(null, new(1280, 0), out parts, product, Buying(out var buy))
            .Holding(CornerCurrencyPlate(out var plate));
        info = new(product, picture, table, buy, plate);
        return root;
    }

    /// <summary>
    /// The name is flexible and takes the free width, which pushes the amount to the right edge.
    /// Chest lines carry the drop's layout component as well.
    /// </summary>
    private static UiObject TableLine() => Card(
            Icon(null, 64, out var icon),
            Text(TextStyle.Strong.Left, out var name).Flexible(),
            Text(TextStyle.Number.Right.In(Palette.Coins), out var amount))
        .AsRow(padding: new(12, 0, 24, 0)).Sized(0, LineHeight)
        .With(new DropInfoWindowTableLineLayout { icon = icon, text = name, amount = amount });

    /// <summary>
    /// The content is added after the glow and the rays, and so appears in front of them.
    /// </summary>
    private static UiObject Showcase(Color color, float raysSize, params IEnumerable<SceneObject> content) =>
        Surface(Skins.Showcase,
                Shape(Skins.Glow, color.WithAlpha(0.5f)).Stretched(4),
                Rays(color.Lighter(0.3f).WithAlpha(0.5f), raysSize))
            .Holding(content);

    private static UiObject Buying(out ButtonBuyLayout layout) => Footer(BuyButton("shop_buy", Tone.Go, out layout));

    /// <summary>
    /// Product is the whole row of picture and table, without the footer; the layouts get it as
    /// their NormalState.
    /// </summary>
    private sealed record InformationParts(
        UiObject Product, Image Picture, UiObject Table, ButtonBuyLayout Buy, ItemsPlateLayout Plate);
}
