/*
 * Builds the two special offer windows and the small tile for a helicopter's ability, and
 * registers them with the asset library. Both windows come from Offer, which sets a poster beside
 * a column of terms in a dialog and returns the pieces to fill in as an OfferParts record. Each
 * builder then attaches its own layout component to the root; the helicopter's also supplies
 * content for the poster and a backdrop.
 */
using Korvane.Content.Sounds;
using Korvane.Meta.Windows.Offers;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The windows of special offers: a poster at the left, and the terms at the right.</summary>
internal static class OfferTemplates
{
    private static readonly Vector2 PosterSize = new(720, 624);

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiLimitedOfferItems, Items);
        library.AddTemplate(ResourcesList.UiLimitedOfferHelicopter, Helicopter);
        library.AddTemplate(ResourcesList.UiOfferHelicopterAbility, Ability);
    }

    private static UiObject Items() => Offer(out var parts).With(new SpecialOfferItemsLayout
    {
        CloseButton = parts.Window.Close,
        TitleText = parts.Window.Title,
        Background = parts.Poster,
        TimerText = parts.Timer,
        DescriptionRect = parts.Description.Element,
        DescriptionText = parts.Description,
        DicountValueObject = parts.Sale,
        DicountValueText = parts.SaleText,
        RewardItems = parts.Rewards,
        BuyHardButton = parts.Buy,
    });

    private static UiObject Helicopter()
    {
        // The strip of facts covers the poster from 16 to 128 above its bottom edge, while the
        // model stops at 96. They overlap by 32, and the strip shows in front because it is passed
        // to Offer after the model.
        var model = ModelPreview().Stretched(new(0, 24, 0, 96));
        var facts = Shape(Skins.Rounded(16), Palette.Ink.WithAlpha(0.72f))
            .Pinned(Align.Bottom, 0, 16).Sized(PosterSize.X - 32, 112)
            .AsRow(padding: new(24, 0, 12, 0))
            .Holding(
                Icon(Icons.Power, 64),
                Figure("offer_max_power", TextStyle.Title, out var power),
                Row(12, Align.Right).As(out var abilities));

        // The base is not drawn behind this window.
        var root = Offer(out var parts, model, facts);
        root.Holding(Shape(Skins.Backdrop, Color.White).Stretched().As(out var backdrop));
        // Holding appends the backdrop after the dialog's own children, where it would cover them.
        // Index 1 moves it back, so that just the dialog's first child stays beneath it.
        backdrop.SiblingIndex = 1;

        return root.With(new SpecialOfferHelicopterLayout
        {
            CloseButton = parts.Window.Close,
            TitleText = parts.Window.Title,
            Background = parts.Poster,
            TimerText = parts.Timer,
            DescriptionRect = parts.Description.Element,
            DescriptionText = parts.Description,
            DicountValueObject = parts.Sale,
            DicountValueText = parts.SaleText,
            RewardItems = parts.Rewards,
            BuyHardButton = parts.Buy,
            HelicopterImage = model.Get<StageImage>(),
            MaxAttackText = power,
            Abilities = abilities,
        });
    }

    private static UiObject Ability() => Card(Icon(null, 72, out var icon)).Sized(88, 88).Pressable(out var button)
        .With(new OfferHelicopterAbilityLayout { AbilityIcon = icon, TooltipButton = button });

    private static UiObject Offer(out OfferParts parts, params IEnumerable<SceneObject> onPoster)
    {
        // The caller's content goes in before the sale tag, so the tag stays on top of it. Items
        // passes none, and its poster holds the tag alone.
        var poster = Shape(null, Color.White, out var picture).Sized(PosterSize.X, PosterSize.Y)
            .Holding(onPoster)
            .Holding(SlotTemplates.SaleTag(out var saleText, scale: 1.4f).Pinned(Align.TopLeft, -12, -20).As(out var sale));
        // As tall as the poster, so both end on one line. The two spacers share the height left
        // over, which keeps the timer and the buy button at the foot however short the description
        // is.
        var terms = Column(Gap, Align.Top,
                Caption("offer_special", TextStyle.Heading.Left.In(Palette.Coins)).Sized(0, 48),
                Text(TextStyle.Body.At(32).Wrapped.TopLeft, out var description),
                Spacer(),
                Caption("offer_contents", TextStyle.Tag.Left),
                Row(Gap, Align.Left).Sized(0, 176).As(out var rewards),
                Spacer(),
                Row(12, Align.Left,
                    Icon(Icons.Clock, 56),
                    Figure("offer_ends_in", TextStyle.Number, out var timer),
                    BuyButton("shop_buy", Tone.Go, out var buy)).Sized(0, ButtonHeight))
            .Sized(0, PosterSize.Y).Flexible();

        // No title key is given, because the layouts receive the title label themselves. Of the
        // width of 1504, the poster and the gap leave the terms at most 1504 - 720 - 40 = 744.
        var root = Dialog(null, new(1504, 0), out var window, Row(40, Align.Top, poster, terms))
            .With(new SoundSource(SoundNames.Chime));
        parts = new(window, picture, timer, description, sale, saleText, rewards, buy);
        return root;
    }

    private static UiObject Figure(string key, TextStyle style, out Label value) =>
        Column(0, Align.Left, Caption(key, TextStyle.Tag.Left), Text(style.Left, out value)).Flexible();

    /// <summary>
    /// Filled by position in Offer: the three labels, like the two objects, can be swapped there
    /// without a compile error.
    /// </summary>
    private sealed record OfferParts(
        WindowParts Window, Image Poster, Label Timer, Label Description, UiObject Sale, Label SaleText, UiObject Rewards,
        ButtonBuyLayout Buy);
}
