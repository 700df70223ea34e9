/*
 * Builds two card templates and hands their builder methods to the asset library. Both cards are
 * made alike: several complete looks of one size lie in a single group, and nothing here switches
 * between them. Each look starts from Face, gets its numbers, bars and marks laid over it, and
 * passes its own layout out, so that the card's layout can refer to every look. Bars and rows are
 * placed by OnBottom and AboveBar, whose offsets depend on each other.
 */
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The cards of owned helicopters and of those still to be built. Each look is a whole card, shown alone.</summary>
public static class HelicopterCardTemplates
{
    /// <summary>
    /// HelicopterList takes its height from Y, so a taller card also makes a taller list: 200 gives
    /// 232.
    /// </summary>
    public static readonly Vector2 Size = new(240, 200);

    private static readonly Color Chosen = Color.Hex(0x27557F);
    private static readonly Color Drawing = Color.Hex(0x6FB6F0);

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiHelicopterNormalItem, Owned);
        library.AddTemplate(ResourcesList.UiHelicopterConstructionItem, Unbuilt);
    }

    /// <summary>
    /// The looks are built as arguments of Card, so their out variables are already set when the
    /// layout initializer further down the chain reads them.
    /// </summary>
    private static UiObject Owned() => Card(
            OwnedLook(selected: true, out var selected),
            OwnedLook(selected: false, out var unselected),
            UsedLook(out var used))
        .With(new UiGroup(), out var group)
        .With(new HelicopterNormalItemLayout { Selected = selected, Unselected = unselected, Used = used, CanvasGroup = group });

    /// <summary>
    /// One look for each pairing of the two flags. In UnbuiltLook, enough decides the colours, the
    /// corner mark and the tint of the picture, while selected only reaches Face.
    /// </summary>
    private static UiObject Unbuilt() => Card(
            UnbuiltLook(enough: true, selected: true, out var enoughSelected),
            UnbuiltLook(enough: true, selected: false, out var enoughUnselected),
            UnbuiltLook(enough: false, selected: true, out var notEnoughSelected),
            UnbuiltLook(enough: false, selected: false, out var notEnoughUnselected))
        .With(new HelicopterConstructionItemLayout
        {
            EnoughSelected = enoughSelected,
            EnoughUnselected = enoughUnselected,
            NotEnoughSelected = notEnoughSelected,
            NotEnoughUnselected = notEnoughUnselected,
        });

    /// <summary>
    /// Within this class the name Card means this method, since a class's own members are found
    /// before those of a static using.
    /// </summary>
    private static UiObject Card(params IEnumerable<SceneObject> looks) => Group(looks).Sized(Size.X, Size.Y).TutorialTarget();

    private static UiObject OwnedLook(bool selected, out HelicopterNormalItemStateLayout layout)
    {
        // Two bars share one trough. The earned gauge is listed first and the experience fill, 2
        // smaller on each side, after it; each has its own slider, so the two amounts are set
        // independently.
        var earned = OnBottom(Gauge(Palette.Go, out var earnedSlider, 14));
        var experience = OnBottom(Shape(Skins.Gloss, Palette.Select, out var fill), inset: 2);
        fill.FillMode = FillMode.Horizontal;
        var gain = Shape(Skins.Pill, Palette.Go.Darker(0.25f)).AsRow(padding: new(12, 0)).Sized(0, 34)
            .Holding(Text(TextStyle.Strong.At(24).Outlined, out var gainValue)).Pinned(Align.TopRight, -8, -8).Fitted();
        var notifiers = Row(4, Align.Right,
                Mark(Icons.Research, 48).As(out var ability),
                Mark(Icons.Upgrade, 48).As(out var upgrade))
            .Pinned(Align.TopRight, 10, 10).Fitted();

        // The order of the children matters: the dark pill is the trough and comes first, ready
        // has the same inset as the experience bar and so covers exactly that bar, and the gain
        // plate and marks come last to stay on top.
        return Face(selected, out var icon).Pressable(out var button)
            .Holding(
                Figures(out var level, out var power),
                OnBottom(Shape(Skins.Pill, Palette.Ink)),
                earned,
                experience.With(new Slider { Fill = experience }, out var slider),
                OnBottom(Shape(Skins.Gloss, Palette.Coins), inset: 2).As(out var ready),
                gain,
                notifiers)
            .With(
                new HelicopterNormalItemStateLayout
                {
                    ActionButton = button,
                    Power = power,
                    Level = level,
                    Icon = icon,
                    ExperienceSlider = slider,
                    ExperienceAchievedSlider = earnedSlider,
                    ExperienceAchievedPlate = gain,
                    ExperienceAchievedValue = gainValue,
                    LevelUpContainer = ready,
                    NotifierContainer = notifiers,
                    LevelUpNotifier = upgrade,
                    AbilityNotifier = ability,
                },
                out layout);
    }

    /// <summary>
    /// Leaves the achieved experience, level-up and notifier members of the layout unassigned, so
    /// code that fills these layouts must allow for that. The dark veil follows the figures and the
    /// gauge in order to dim them, and the stamp follows the veil to stay bright.
    /// </summary>
    private static UiObject UsedLook(out HelicopterNormalItemStateLayout layout) => Face(selected: false, out var icon)
        .With(new Button(), out var button)
        .Holding(
            Figures(out var level, out var power),
            OnBottom(Gauge(Palette.Muted, out var slider, 14)),
            Shape(Skins.Rounded(16), Palette.Ink.WithAlpha(0.66f)).Stretched(),
            Shape(Skins.Rounded(8), Palette.Danger.Darker(0.2f)).Sized(168, 42).Pinned(Align.Center, 0, 28).Turned(0, 0, 8)
                .Holding(Caption("helicopter_card_used", TextStyle.Heading.At(26)).Stretched(new(8, 0))))
        .With(
            new HelicopterNormalItemStateLayout
            {
                ActionButton = button,
                Power = power,
                Level = level,
                Icon = icon,
                ExperienceSlider = slider,
            },
            out layout);

    private static UiObject UnbuiltLook(bool enough, bool selected, out HelicopterConstructionItemStateLayout layout)
    {
        var face = Face(selected, out var icon, enough ? null : Tintable(Drawing.WithAlpha(0.7f), 0.7f));
        // Row spacing is 0, so the empty group is the only gap, 8 wide, and the current and
        // required numbers touch.
        var count = Row(0, Align.Center,
            Icon(Icons.Blueprint, 36),
            Group().Sized(8, 0),
            Text(TextStyle.Strong.In(enough ? Palette.Go.Lighter(0.3f) : Palette.Text), out var current),
            Text(TextStyle.Strong.In(Palette.Muted), out var required));
        // The build mark sticks out of the corner by 10, while the lock sits 10 inside it.
        var mark = enough
            ? Mark(Icons.Build, 48).Pinned(Align.TopRight, 10, 10)
            : Icon(Icons.Lock, 36).Pinned(Align.TopRight, -10, -10);

        return face.Pressable(out var button)
            .Holding(AboveBar(count), OnBottom(Gauge(enough ? Palette.Go : Drawing, out var progress, 14)), mark)
            .With(
                new HelicopterConstructionItemStateLayout
                {
                    ActionButton = button,
                    ItemCurrent = current,
                    ItemRequired = required,
                    Progress = progress,
                    Icon = icon,
                },
                out layout);
    }

    /// <summary>
    /// The image handed out is the very one on the picture, whether passed in or made here, so each
    /// face needs an image of its own.
    /// </summary>
    private static UiObject Face(bool selected, out Image icon, Image? tinted = null)
    {
        icon = tinted ?? Tintable();
        var face = Surface(selected ? Skins.CardIn(Chosen) : Skins.Card,
            Shape(Skins.Glow, Palette.Select.Lighter(0.3f).WithAlpha(selected ? 0.75f : 0.4f))
                .Pinned(Align.Top, 0, 4).Sized(232, 148),
            new UiObject("Picture").With(icon).Pinned(Align.Top, 0, -4).Sized(224, 132));
        // The outline goes in before callers add their content, which keeps figures, bars and
        // marks above it.
        return face.Stretched().Holding(selected ? [Selection()] : []);
    }

    private static UiObject Figures(out Label level, out Label power) => AboveBar(Row(6, Align.Left,
        Caption("helicopter_card_level", TextStyle.Tag),
        Text(TextStyle.Strong, out level),
        Spacer(),
        Icon(Icons.Power, 32),
        Text(TextStyle.Strong, out power)));

    /// <summary>
    /// Spans 30 to 68 above the card's bottom edge, which leaves 2 free above a bar that ends at
    /// 28.
    /// </summary>
    private static UiObject AboveBar(UiObject row) => row.Spanning(Vector2.Zero, Vector2.UnitX, new(16, -68, 16, 30));

    /// <summary>
    /// The bar runs from 14 + inset to 28 - inset above the bottom edge, so its height is 14 - 2 *
    /// inset: 14 without an inset, 10 with an inset of 2. On a card 240 wide the widths are 212 and
    /// 208.
    /// </summary>
    private static UiObject OnBottom(UiObject bar, float inset = 0) =>
        bar.Spanning(Vector2.Zero, Vector2.UnitX, new(14 + inset, inset - 28, 14 + inset, 14 + inset));
}
