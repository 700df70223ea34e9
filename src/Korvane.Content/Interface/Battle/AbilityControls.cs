/*
 * Builds the row of ability buttons and the energy bar of the battle HUD, both in the same width
 * so that they line up. Each public method first creates its layouts, then places the objects that
 * own them, and returns the layouts in screen order through an out array. Parts that change are
 * stacked: a button holds three faces of which HierarchyButton shows one, and an energy bar holds
 * several fills over each other. The code that reads the layouts sets the icons, moves the sliders
 * and switches the objects.
 */
using Korvane.Play.Hud;
using static Korvane.Content.Interface.BattleHud;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The ability buttons of the battle HUD, and the energy that pays for them.</summary>
internal static class AbilityControls
{
    private const float ButtonSize = 136;
    /// <summary>
    /// The 3 is the number of key caps and the 2 the gaps between them, so another key means
    /// changing this too. The buttons alone take 3 * 136 = 408.
    /// </summary>
    private const float Width = 3 * ButtonSize + 2 * Gap;
    private const int UsualBars = 4;
    /// <summary>
    /// Each button gets this many cost markers, so a higher cost couldn't be shown in full.
    /// </summary>
    private const int DearestAbility = 4;

    private static readonly string[] KeyCaps = ["Q", "W", "E"];

    public static UiObject Buttons(out AbilityLayout[] layouts)
    {
        // Spreading into an array runs Ability once per key. A lazy sequence would build a second
        // set of buttons when it was enumerated again below.
        layouts = [.. KeyCaps.Select(Ability)];
        // An anchor at 136 / 2 = 68, the middle of the first button, so the tutorial's arrow
        // points there and not at the whole row. Floating keeps it from being laid out as a fourth
        // item.
        var firstButton = new UiObject("TutorialAnchor").Pinned(Align.Left, ButtonSize / 2).Floating();
        return Row(Gap, Align.Left, layouts.Select(layout => layout.Owner))
            .Holding(firstButton)
            .Sized(Width, ButtonSize)
            .With(new TutorialComponent { Arrow = firstButton });
    }

    public static UiObject Energy(out EnergySlotLayout[] bars)
    {
        // Gives indexes 0 to 4, of which the last, 4, is the spare bar.
        bars = [.. Enumerable.Range(0, UsualBars + 1).Select(index => EnergyBar(isSpare: index == UsualBars))];
        return Plate(
                Layer(bars.Select(bar => bar.Owner))
                    .With(new RowLayout { Spacing = 6, Padding = new(40, 12, 12, 12), Stretch = true, ShareEqually = true }),
                Icon(Icons.Energy, 64).Pinned(Align.Left, -20))
            .Sized(Width, 48)
            .TutorialTarget(Align.Left);
    }

    private static AbilityLayout Ability(string key)
    {
        AbilityEnergySlotLayout[] cost = [.. Enumerable.Range(0, DearestAbility).Select(_ => CostMarker())];
        // Each face has its own icon image without a sprite, so an ability's picture has to be set
        // on all three, or it is missing in one of the states.
        var ready = Face(Palette.Select.Darker(0.35f), Color.White, out var iconNormal).Holding(ReadyFrame());
        var held = Face(Palette.Select, Color.White, out var iconDown).Holding(Shape(Skins.Frame(), Color.White).Stretched());
        var waiting = Face(Palette.Panel, Color.Hex(0x7C8896, 0.6f), out var iconUnavailable);

        // The cost markers and the key cap lie outside the faces, so they stay visible in each
        // state. Two faces start inactive to match a button that is ready.
        var root = Group(
                ready.With(new PopIn(1.15f)),
                held.Inactive(),
                waiting.Inactive(),
                Row(6, Align.Center, cost.Select(marker => marker.Owner)).Pinned(Align.Bottom, 0, 10).Sized(ButtonSize, 16),
                KeyCap(key).Pinned(Align.TopLeft, -8, 12))
            .Sized(ButtonSize, ButtonSize)
            .With(new HierarchyButton { Normal = ready, Pressed = held, Disabled = waiting }, out var button)
            .With(new PointerEvents(), out var events)
            .With(new PressFeedback());

        return root.Add(new AbilityLayout
        {
            Button = button,
            EventTrigger = events,
            IconNormal = iconNormal,
            IconUnavailable = iconUnavailable,
            IconDown = iconDown,
            AbilityEnergySlotsLayout = cost,
        });
    }

    private static UiObject Face(Color ground, Color tint, out Image icon)
    {
        // The ground colour goes into the sprite, and the image stays white so as not to tint it a
        // second time.
        var face = Shape(Skins.CardIn(ground), Color.White).Stretched()
            .Holding(Icon(null, 96, out icon).Pinned(Align.Center, 0, 10));
        icon.Color = tint;
        return face;
    }

    /// <summary>
    /// The opacity goes from 1 to 0.45 at 0.7 and is back at 1 at 1.4, so the loop repeats without
    /// a jump.
    /// </summary>
    private static UiObject ReadyFrame() =>
        Shape(Skins.Frame(), Crosshairs.AbilityColor, out var frame).Stretched()
            .With(new ClipPlayer(new Clip { Loops = true }.Alpha(frame, (0, 1), (0.7f, 0.45f), (1.4f, 1))));

    /// <summary>
    /// The light face is inset by 5 on one side and 2 on the others. The letter is inset by the
    /// difference, 3, on that same side, which keeps it in the middle of the face.
    /// </summary>
    private static UiObject KeyCap(string key) =>
        Shape(Skins.Rounded(10), Palette.Ink).Sized(40, 40).Holding(
            Shape(Skins.Rounded(8), Palette.Text).Stretched(new(2, 2, 2, 5)),
            Sign(key, TextStyle.Heading.At(24).In(Palette.Ink)).Stretched(new(0, 0, 0, 3)));

    private static AbilityEnergySlotLayout CostMarker() =>
        Shape(Skins.Pill, Palette.Ink).Sized(28, 16)
            .Holding(
                Shape(Skins.Pill, Palette.Line).Stretched(3),
                Shape(Skins.Gloss, Palette.Coins).Stretched(3).Inactive().As(out var full))
            .Add(new AbilityEnergySlotLayout { FullSlot = full });

    /// <param name="isSpare">Only a perk makes room for the last bar, so it appears only once it holds anything.</param>
    private static EnergySlotLayout EnergyBar(bool isSpare)
    {
        // The order is what makes the bar readable: progress covers the white fill, so white shows
        // only where that one reaches further, and the full look covers both.
        var bar = Shape(Skins.Pill, Palette.Ink).Holding(
            Shape(Skins.Pill, Palette.Card).Stretched(3).As(out var lit),
            Fill(Color.White, out var spent, value: 0),
            Fill(Palette.Coins.Darker(0.42f), out var progress, value: 0),
            Shape(Skins.Gloss, Palette.Coins).Stretched(3).Inactive().As(out var full),
            Shape(Skins.Pill, Color.White.WithAlpha(0), out var flash).Stretched());
        // The flash is transparent at rest; the clip sets it to full opacity, then fades it out
        // while it grows by a quarter.
        var blick = new Clip(EnergyView.BlickAnimState)
            .Alpha(flash, (0, 1), (0.45f, 0))
            .Scale(flash.Owner, (0, 1), (0.45f, 1.25f));
        bar.Active = !isSpare;

        // For the spare bar the shadow is the whole bar, so switching the shadow on is what makes
        // the bar appear. For the others it is only the base under the fills.
        return bar.Add(new EnergySlotLayout
        {
            Progress = progress,
            ProgressVision = spent,
            Full = full,
            FullAnimator = bar.Add(new Animator(new Clip("Idle"), blick)),
            Shadow = isSpare ? bar : lit,
        });
    }
}
