/*
 * Builds the cards that the shop's strip is made of, and registers a builder for each kind, along
 * with the sale tag that offer windows share. Each builder first makes its content, collecting the
 * labels and images it will need, then passes the content to Slot, which adds the glow, the
 * outline and the highlight, and last attaches the layout component that exposes those pieces. One
 * overload of Slot turns the whole card into a button; packs use the other, and keep the button on
 * their price.
 */
using Korvane.Content.SettingsAssets;
using Korvane.Meta.Windows.Shop;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The shop's seven kinds of slot. Each is a card that is one large button, except a pack.</summary>
internal static class SlotTemplates
{
    /// <summary>
    /// Two small slots stacked in a column match one big slot: 2 * 388 leaves 24 of the 800, which
    /// the shop's column uses as its gap. Both sizes must stay equally wide, since helpers shared
    /// by both measure with Small.X.
    /// </summary>
    public static readonly Vector2 Small = new(440, 388);
    public static readonly Vector2 Big = new(440, 800);

    /// <summary>
    /// Six icons of 64 take 384 of the shelf's 440 - 48 = 392, so a seventh would not fit without
    /// smaller icons.
    /// </summary>
    private const int MostDrops = 6;

    /// <summary>
    /// A single template serves all the offers: each offer's layout receives it as the prefab for
    /// its reward items.
    /// </summary>
    private static readonly Template OfferReward = new("OfferReward", () => Well(Icon(null, 64, out var icon)).Sized(88, 88)
        .With(new ProductOfferRewardItemLayout { itemIcon = icon }));

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.SlotGiftPrefab, Gift);
        library.AddTemplate(ResourcesList.SlotDropPrefab, Drop);
        library.AddTemplate(ResourcesList.SlotChestPrefab, Chest);
        // Packs differ just in colour, so a lambda supplies it; the other builders need no
        // arguments and are passed as they are.
        library.AddTemplate(ResourcesList.SlotSoftPrefab, () => Pack(Palette.Coins));
        library.AddTemplate(ResourcesList.SlotHardPrefab, () => Pack(Palette.Gems));
        library.AddTemplate(ResourcesList.SlotFuelPrefab, () => Pack(Palette.Fuel));
        library.AddTemplate(ResourcesList.SlotSpecialOfferPrefab, Offer);
    }

    /// <summary>A tilted red tag for a discount.</summary>
    public static UiObject SaleTag(out Label label, float scale = 1) => Shape(Skins.CardIn(Palette.Danger), Color.White)
        .Sized(168 * scale, 60 * scale).Turned(0, 0, 8)
        .Holding(Text(TextStyle.Heading.At(32 * scale).Outlined, out label).Stretched(new(8, 0)));

    /// <summary>
    /// Holds two complete looks, one with the gift to take and one with the time until the next.
    /// The name, the picture and the price belong to the first, so they disappear with it while the
    /// slot waits.
    /// </summary>
    private static UiObject Gift()
    {
        var ready = Layer(
            Rays(Palette.Go.Lighter(0.5f).WithAlpha(0.6f), 340),
            Name(out var title),
            Picture(150, 150, out var picture).Pinned(Align.Center, 0, 24),
            Text(TextStyle.Title.Outlined, out var count).Pinned(Align.Center, 0, -64).Sized(240, 56),
            Key(Palette.Go, Caption("shop_free", TextStyle.Button)).As(out var price));
        var waiting = Layer(
            Shape(Skins.Rounded(16), Palette.Ink.WithAlpha(0.45f)).Stretched(),
            Caption("shop_next_gift", TextStyle.Heading.In(Palette.Muted)).Pinned(Align.Top, 0, -16).Sized(Small.X - 48, 48),
            Icon(ProductPictures.SupplyDrop, 208).Pinned(Align.Center, 0, 12),
            Shape(Skins.Rounded(16), Palette.Ink).Pinned(Align.Bottom, 0, 20).Sized(Small.X - 48, 68).AsRow(12)
                .Holding(Icon(Icons.Clock, 40), Text(TextStyle.Number, out var timer)));

        // The button would hide its normal look while pressed, so the two are kept apart by hand.
        var button = new HierarchyButton { Disabled = waiting };
        // The button itself shows the waiting look when disabled, and this handler covers the
        // other half. Any state but Disabled leaves the ready look on, pressed included.
        button.StateChanged += state => ready.Active = state != ControlState.Disabled;
        return Slot(Small, Palette.Go, button, picture, ready, waiting).With(new ProductGiftLayout
        {
            Button = button,
            Icon = [picture],
            PriceContainer = [price],
            Title = [title],
            Count = [count],
            Timer = timer,
        });
    }

    private static UiObject Drop()
    {
        var button = new HierarchyButton();
        var key = Price(out var price);
        // Made before the call to Slot, because the picture is assigned here and Slot takes it as
        // an argument ahead of the content.
        SceneObject[] content = [Name(out var title), SmallPicture(out var picture), key, InfoMark()];
        return Slot(Small, Palette.Select, button, picture, content).With(new ProductDropLayout
        {
            Button = button,
            Icon = [picture],
            PriceContainer = [key],
            Title = [title],
            Price = [price],
        });
    }

    /// <summary>A pack is paid for at once, with no window in between, so only its price is a button.</summary>
    private static UiObject Pack(Color color)
    {
        var button = new HierarchyButton();
        var amount = Currency(60, out var reward).Pinned(Align.Top, 0, -12).Sized(Small.X - 48, 60);
        // The button goes on the key, not on the card, so a click elsewhere on the pack buys
        // nothing.
        var key = AtFoot(Button(button, Tone.Go, Currency(52, out var price)));
        SceneObject[] content = [amount, SmallPicture(out var picture), key];
        // With no button among the arguments, this picks the overload that adds neither a button
        // nor press feedback to the card.
        return Slot(Small, color, picture, content).With(new ProductPurchaseLayout
        {
            Button = button,
            Icon = [picture],
            PriceContainer = [key],
            Reward = [reward],
            Price = [price],
        });
    }

    private static UiObject Chest()
    {
        var button = new HierarchyButton();
        // Made into a list at once because the shelf and the layout must share the same icons; a
        // lazy sequence would create a second set for the layout.
        var drops = Enumerable.Range(0, MostDrops).Select(_ => Icon(null, 64)).ToList();
        var guaranteed = Shelf(
            Icon(null, 56, out var guaranteedIcon),
            Text(TextStyle.Strong.Left, out var guaranteedName).Flexible(),
            Text(TextStyle.Number.Right.In(Palette.Coins), out var guaranteedCount));
        // The height is an exact sum: 32 + 80 + 44 + 80 for the rows and 3 * 8 for the gaps make
        // 260. Starting at 112, it clears the price key, which ends 16 + 76 = 92 above the bottom
        // edge.
        var contents = Column(8, Align.Top,
                Caption("shop_at_least", TextStyle.Tag).Sized(0, 32),
                guaranteed.AsRow(12, padding: new(16, 0, 24, 0)),
                Caption("shop_may_hold", TextStyle.Tag).Sized(0, 44),
                Shelf(drops).AsRow(0))
            .Pinned(Align.Bottom, 0, 112).Sized(Big.X - 48, 260);
        SceneObject[] content =
        [
            Name(out var name),
            Picture(376, 312, out var picture).Pinned(Align.Top, 0, -84),
            contents,
            Price(out var price).As(out var key),
            InfoMark(),
        ];

        return Slot(Big, Palette.Select, button, picture, content).With(new ProductChestLayout
        {
            Button = button,
            Icon = [picture],
            PriceContainer = [key],
            slotName = name,
            guaranteedItemIcon = guaranteedIcon,
            guaranteedItemText = guaranteedName,
            guaranteedItemCount = guaranteedCount,
            additionalSlots = drops.ConvertAll(drop => drop.Get<Image>()),
            currencyIcon = [price.Icon],
            currencyCount = [price.Value],
            Layouts = [contents, key],
        });
    }

    private static UiObject Offer()
    {
        var button = new HierarchyButton();
        // Later entries appear in front of earlier ones. From the foot up, the key ends at 92, the
        // time takes 112 to 160 and the rewards 184 to 272, so a change in one height means moving
        // those above it.
        SceneObject[] content =
        [
            Rays(Palette.Coins.WithAlpha(0.7f), 436).Pinned(Align.Center, 0, 90),
            Shape(Skins.Frame(16, 4), Palette.Coins).Stretched(),
            Text(TextStyle.Heading.At(38).Wrapped.Outlined, out var name).Pinned(Align.Top, 0, -20).Sized(Big.X - 64, 100),
            Picture(400, 328, out var picture).Pinned(Align.Center, 0, 76),
            SaleTag(out var saleText).Pinned(Align.TopRight, -16, -124).As(out var sale),
            Row(12, Align.Center).Pinned(Align.Bottom, 0, 184).Sized(Big.X - 48, 88).As(out var rewards),
            Row(8, Align.Center, Icon(Icons.Clock, 36), Text(TextStyle.Strong.Outlined, out var timeText))
                .Pinned(Align.Bottom, 0, 112).Sized(Big.X - 48, 48).As(out var time),
            Price(out var price).As(out var key),
        ];

        return Slot(Big, Palette.Gems, button, picture, content).With(new ProductOfferLayout
        {
            Button = button,
            Icon = [picture],
            PriceContainer = [key],
            label = name,
            timeFrame = time,
            timeLabel = timeText,
            saleFrame = sale,
            saleLabel = saleText,
            currencyIcon = [price.Icon],
            currencyCount = [price.Value],
            additionalFrame = rewards,
            itemPrefab = OfferReward,
        });
    }

    /// <summary>
    /// Puts the button on the card itself, so the card reacts as a whole and the key in it is only
    /// a picture.
    /// </summary>
    private static UiObject Slot(
        Vector2 size, Color color, Button button, VelImage picture, params IEnumerable<SceneObject> content) =>
        Slot(size, color, picture, content).With(button).With(new PressFeedback());

    /// <summary>
    /// The glow is as high as a small slot even on a big one, where it is lowered by 64. The
    /// content goes between the glow and the outline, so the outline is never covered by it. The
    /// outline starts hidden and follows the picture from then on.
    /// </summary>
    private static UiObject Slot(Vector2 size, Color color, VelImage picture, IEnumerable<SceneObject> content) =>
        Card()
            .Holding(Shape(Skins.Glow, color.WithAlpha(0.75f)).Sized(size.X, Small.Y).Pinned(Align.Top, 0, size == Big ? -64 : 0))
            .Holding(content)
            .Holding(Selection().Inactive().As(out var outline))
            .Sized(size.X, size.Y).With(new Highlight(picture, outline));

    /// <summary>
    /// The width of 440 - 108 = 332 leaves 54 free on each side. The info mark takes 14 + 36 = 50
    /// of that at the right, so a long name doesn't run into it.
    /// </summary>
    private static UiObject Name(out Label label) =>
        Text(TextStyle.Heading.At(28).Outlined, out label).Pinned(Align.Top, 0, -16).Sized(Small.X - 108, 48);

    private static UiObject InfoMark() => Icon(Icons.Info, 36).Pinned(Align.TopRight, -14, -20);

    /// <summary>
    /// The fixed height of 80 is part of the sum behind the height of the chest's contents.
    /// </summary>
    private static UiObject Shelf(params IEnumerable<SceneObject> content) => Well(content).Sized(0, 80);

    private static UiObject SmallPicture(out VelImage image) => Picture(272, 221, out image).Pinned(Align.Center, 0, 10);

    /// <summary>While it is highlighted, a gleam keeps passing over it.</summary>
    private static UiObject Picture(float width, float height, out VelImage image) => Group().Sized(width, height).With(
        new VelImage
        {
            KeepAspect = true,
            TakesPointer = false,
            DrawsWithoutSprite = false,
            LayerSprite = Skins.Glow,
            LayerBlend = VelImage.ColorBlendMode.LinearDodge,
            LayerBlendOpacity = 0.9f,
            LayerFill = 0.4f,
            LayerVelocity = 0.9f,
            LayerAnimInterval = 0.4f,
        },
        out image);

    private static UiObject Currency(float size, out CurrencyLayout layout) =>
        Amount(null, out var icon, out var value, size).With(new CurrencyLayout { Icon = icon, Value = value }, out layout);

    /// <summary>The price of what is sold in a window of its own, which a click on the card opens.</summary>
    private static UiObject Price(out CurrencyLayout layout) => Key(Palette.Select, Currency(52, out layout));

    /// <summary>Looks like a key, but the whole card is the button.</summary>
    private static UiObject Key(Color color, UiObject content) =>
        AtFoot(Shape(Skins.Button(color), Color.White)).Holding(content.Stretched(new(0, 0, 0, Skins.ButtonLip)));

    /// <summary>
    /// Measured by the small slot, yet right for big ones too, as both are 440 wide.
    /// </summary>
    private static UiObject AtFoot(UiObject key) => key.Pinned(Align.Bottom, 0, 16).Sized(Small.X - 48, 76);

    /// <summary>Outlines a slot while its picture is highlighted.</summary>
    private sealed class Highlight(VelImage picture, SceneObject outline) : Behaviour
    {
        /// <summary>
        /// Copied at every late update, so the outline can't be switched on or off from elsewhere
        /// for longer than a frame; change the picture's layer instead.
        /// </summary>
        protected override void OnLateUpdate(float dt) => outline.Active = picture.IsLayerEnabled;
    }
}
