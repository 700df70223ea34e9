/*
 * Builds the two kinds of perk item and the chest for the asset library, and offers the plate,
 * icon and pips as public helpers. An item stacks a selection ring and three complete looks
 * (available, unavailable and max) in one place. Item hands references to them over in
 * PerkSlotItemLayout, and the reader of that layout decides which one shows. Look assembles what
 * the three have in common, while its callers choose the plate, the icon and the extras. The
 * active flag picks the outline through Radius, and Size also sets the slots of the perk tree.
 */
using Korvane.Meta.Windows.Hangar;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>What the game puts into the perk tree. Active abilities are square, and passive ones round.</summary>
internal static class PerkItemTemplates
{
    public const float Size = 112;

    private const int PipCount = 3;

    private static readonly Color ActiveFace = Color.Hex(0xE8863A);
    private static readonly Color PassiveFace = Color.Hex(0x4AA3E0);

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiPerkActiveAbilityItem, () => Item(active: true));
        library.AddTemplate(ResourcesList.UiPerkPassiveAbilityItem, () => Item(active: false));
        library.AddTemplate(ResourcesList.UiPerkChest, Chest);
    }

    /// <summary>The plate under an ability's icon. It is bright, because the icon of an unresearched ability is dark.</summary>
    public static UiObject Plate(bool active, float size) => Plate(active, size, FaceOf(active), FaceOf(active).Lighter(0.45f));

    /// <summary>The game blackens it until the ability is researched; a third of that will do to tell.</summary>
    public static VelImage AbilityIcon() => Tintable(blend: 0.35f, darkens: true);

    /// <summary>A pill of level pips on the bottom edge of its parent.</summary>
    public static UiObject Pips(float size, out AbilityLevelsLayout layout)
    {
        // Kept as an array because it is read twice, for the row's children and for the layout's
        // Levels. A lazy sequence would run Pip again on the second pass, and the layout would
        // then hold pips that are not on the screen.
        AbilityLevelItemLayout[] pips = [.. Enumerable.Range(0, PipCount).Select(_ => Pip())];
        // At size 12 the pill is 22 high and hangs 6 below the parent's edge. The width of 0 is a
        // placeholder, since Fitted takes it from the pips.
        return Shape(Skins.Pill, Palette.Ink).AsRow(4, padding: new(5, 0)).Holding(pips.Select(pip => pip.Owner))
            .Sized(0, size + 10).Pinned(Align.Bottom, 0, -size / 2).Fitted()
            .With(new AbilityLevelsLayout { Levels = pips }, out layout);

        AbilityLevelItemLayout Pip() => Shape(Skins.Pill, Palette.Line).Sized(size * 1.7f, size)
            .Holding(Shape(Skins.Gloss, Palette.Coins).Stretched().As(out var full))
            .Add(new AbilityLevelItemLayout { Full = full });
    }

    private static Color FaceOf(bool active) => active ? ActiveFace : PassiveFace;

    /// <summary>
    /// At 112 an active plate gets corners of 22.4, and a passive one gets 56, half its side, which
    /// makes a full circle.
    /// </summary>
    private static float Radius(bool active, float size) => active ? size * 0.2f : size / 2;

    private static UiObject Plate(bool active, float size, Color face, Color rim)
    {
        var radius = Radius(active, size);
        // The inner corners lose the same 3 units as the inset, so the ink rim stays evenly wide
        // around the bend. An active plate must therefore be larger than 15, or radius - 3 is no
        // longer positive.
        return Shape(Skins.Rounded(radius), Palette.Ink).Sized(size, size).Holding(
            Shape(Skins.Rounded(radius - 3), face.Darker(0.22f)).Stretched(3),
            Shape(Skins.Glow, face.Lighter(0.3f)).Stretched(-2),
            Shape(Skins.Frame(radius - 3, 4), rim).Stretched(3));
    }

    private static UiObject Item(bool active)
    {
        const float ring = 7;
        // Later children draw over earlier ones, so the ring lies beneath the looks and shows
        // where it sticks out by 7. Its corner radius grows by the same 7 to stay parallel to the
        // plate.
        return Layer(
                Shape(Skins.Rounded(Radius(active, Size) + ring), Palette.Text).Stretched(-ring).As(out var selected),
                Available(active, out var available),
                Unavailable(active, out var unavailable),
                Look(Plate(active, Size, FaceOf(active), Palette.Coins), new Image(), new Button(), out var max).Holding(
                    Footnote(Caption("hangar_perk_max", TextStyle.Tag.In(Palette.Coins)))))
            .With(new PerkSlotItemLayout { Available = available, Unavailable = unavailable, Max = max, Selected = selected });
    }

    private static UiObject Available(bool active, out PerkSlotItemStateLayout layout)
    {
        // One button serves both the price tag and the look, so it has to exist before either is
        // built.
        var button = new Button();
        var price = Footnote(PriceTag(button, out var cost, 32));
        var affordable = Mark(Icons.Research, 40).Pinned(Align.TopRight, 10, 8);
        // Look merely records the price and the mark in the layout; Holding is what puts them on
        // the item.
        return Look(Plate(active, Size), AbilityIcon(), button, out layout, cost, affordable).Holding(price, affordable);
    }

    private static UiObject Unavailable(bool active, out PerkSlotItemStateLayout layout)
    {
        var faded = Tintable(Palette.Line, 0.68f);
        // Price and EnoughResourceContainer stay null here, as in the max look, so code that reads
        // the layout has to allow for that.
        return Look(Plate(active, Size, Palette.Card, Palette.Line), faded, new Button(), out layout)
            .Holding(Icon(Icons.Lock, 34).Pinned(Align.TopRight, 6, 4));
    }

    private static UiObject Look(
        UiObject plate, Image icon, Button button, out PerkSlotItemStateLayout layout,
        ButtonBuyLayout? price = null, SceneObject? affordable = null)
    {
        icon.KeepAspect = true;
        icon.DrawsWithoutSprite = false;
        // Leaves the pointer to the button on the layer around the icon.
        icon.TakesPointer = false;
        return Layer(plate, new UiObject("Icon").Sized(72, 72).Pinned(Align.Center, 0, 2).With(icon), Pips(12, out var pips))
            .With(button)
            .With(new PressFeedback())
            .With(
                new PerkSlotItemStateLayout
                {
                    ActionButton = button,
                    Icon = icon,
                    AbilityLevelsLayout = pips,
                    Price = price,
                    EnoughResourceContainer = affordable,
                },
                out layout);
    }

    /// <summary>
    /// The pill spans from 10 to 44 below the parent's bottom edge, which clears the level pips, as
    /// they reach 6 below it.
    /// </summary>
    private static UiObject Footnote(UiObject content) => Shape(Skins.Pill, Palette.Ink).AsRow(padding: new(10, 0, 12, 0))
        .Holding(content).Sized(0, 34).Pinned(Align.Bottom, 0, -44).Fitted();

    private static UiObject Chest()
    {
        var picture = Icon(Icons.Chest, 64);
        // The movement ends at 0.55 but the clip lasts 1.6, so the chest rests for 1.05 between
        // two shakes.
        var beckon = new Clip { Loops = true }
            .TurnZ(picture, (0, 0), (0.1f, 9), (0.25f, -9), (0.4f, 6), (0.55f, 0))
            .Scale(picture, (0, 1), (0.25f, 1.14f), (0.55f, 1))
            .Lasting(1.6f);
        var ready = Layer(Rays(Palette.Coins, 136), picture).With(new ClipPlayer(beckon)).Pressable(out var collect);
        // The waiting chest has a picture of its own, so muting it leaves the ready one bright.
        // Each state also has its own button, one to collect and one for the hint.
        var waiting = Layer(Icon(Icons.Chest, 52, out var dimmed)).Pressable(out var hint);
        dimmed.Color = Palette.Muted;
        return Group(waiting, ready).Sized(64, 72)
            .With(new PerkChestLayout { Unavailable = waiting, Available = ready, Button = collect, UnavailableButton = hint });
    }
}
