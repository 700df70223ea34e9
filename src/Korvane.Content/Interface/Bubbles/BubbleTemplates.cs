/*
 * Builds the bubbles over the base: slots, blocks, names, generators, timers and the waiting dial.
 * A bubble with several states holds them all on the same point, and its layout component receives
 * each state so that one can be shown at a time. State, Countdown and TimerState build such states
 * from the shared Pin and Plate, and Hovering or an Animator brings them in and keeps them moving.
 * Scaling and bobbing are put on different objects of the tree, so that they do not overwrite each
 * other or the scale that a view gives the root.
 */
using Korvane.Meta.Views;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>What floats over the base. A bubble's root has no size: it is the point that the bubble stands on.</summary>
public static class BubbleTemplates
{
    /// <summary>
    /// Falls evenly from 1.05 at 0 to 0.8 at 1, so halfway it gives 0.925.
    /// </summary>
    private static readonly Curve Perspective = Curve.Linear((0, 1.05f), (1, 0.8f));

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiSlotBubblePrefab, Slot);
        library.AddTemplate(ResourcesList.UiBlockBubblePrefab, Block);
        library.AddTemplate(ResourcesList.UiTowerBubblePrefab, Name);
        library.AddTemplate(ResourcesList.UiGeneratorPrefab, Generator);
        // Both timers come from one builder and differ only in the icon shown while the work goes
        // on.
        library.AddTemplate(ResourcesList.UiTimingPrefab, () => Timer(Icons.Build));
        library.AddTemplate(ResourcesList.UiTimingBlockPrefab, () => Timer(Icons.Builder));
        library.AddTemplate(ResourcesList.UiWaitingPrefab, Waiting);
    }

    /// <summary>
    /// The anchor at 104 clears the tallest of the three pins, which is 0.85 × 116 = 98.6 high.
    /// </summary>
    private static UiObject Slot() => Group(
            State(Icons.Named("clear"), Palette.Attack, "ui_bubble_slot_locked", 0.8f, out var locked),
            State(Icons.Plus, Palette.Go, "ui_bubble_slot_empty", 0.85f, out var empty),
            State(Icons.Lock, Palette.Card, "ui_bubble_unavailable", 0.68f, out var unavailable))
        .PointedAt(height: 104)
        .With(new SlotBubbleLayout { Locked = locked, Empty = empty, Unavailable = unavailable, ScaleAnimation = Perspective });

    private static UiObject Block() => Group(
            State(Icons.Named("explore"), Palette.Attack, "ui_bubble_block_available", 1.1f, out var available),
            State(Icons.Lock, Palette.Line, "ui_bubble_unavailable", 0.95f, out var unavailable))
        .With(new BlockBubbleLayout { Empty = available, Unavailable = unavailable });

    private static UiObject State(Sprite icon, Color color, string labelKey, float scale, out BubbleStateLayout layout)
    {
        // The label is a sibling of the pin, not its child, so it stays still while the pin bobs.
        // It hangs from 6 below the point.
        var label = Plate(out var fade, Caption(labelKey, TextStyle.Strong.At(24))).Pinned(Align.Top, 0, -6);
        var state = Group(Pin(color, scale, out var button, Icon(icon, 54 * scale)).As(out var pin), label);
        // Hovering reads the pin's parent, so it can be called only after the pin has been put
        // into its group.
        return state
            .With(Hovering(pin, reach: 5))
            .With(new BubbleStateLayout { Button = button, Oblect = state, Label = fade }, out layout);
    }

    private static UiObject Name()
    {
        var level = Text(TextStyle.Strong.At(22).In(Palette.Coins), out var levelText);
        // The level is kept both as an object and as a label, so the layout can hide it or change
        // its text.
        var plate = Plate(out var fade, Text(TextStyle.Strong.At(24), out var name), level).Pinned(Align.Top, 0, -28);
        return Group(plate).With(new TowerBubbleLayout
        {
            AnimateBubble = fade,
            Level = level,
            LevelText = levelText,
            NameText = name,
        });
    }

    private static UiObject Generator()
    {
        // Inset by 9 within the head, and filled radially, so that progress runs round the coin.
        // The slider added below sits on this same object.
        var ring = Shape(Skins.Ring, Palette.Coins, out var fill).Stretched(9);
        fill.FillMode = FillMode.Radial;
        // The count is 40 high and raised by 40, so its foot rests on the pin's top edge.
        var pin = Pin(Palette.Card, 1.05f, out var button, ring, Icon(Icons.Coin, 56, out var icon))
            .Holding(Text(TextStyle.Number.Outlined.In(Palette.Coins), out var count).Pinned(Align.Top, 0, 40).Sized(180, 40));
        ring.With(new Slider { Fill = ring }, out var progress);

        // The inner group springs up; the view scales the root.
        return Group(Group(pin)).With(Hovering(pin, reach: 8)).With(new GeneratorLayout
        {
            ItemButton = button,
            Progress = [progress],
            ItemIcon = icon,
            ItemCountText = count,
            ScaleAnimation = Perspective,
        });
    }

    private static UiObject Timer(Sprite work)
    {
        var progress = Countdown(Palette.Card, work, null, out var progressLayout);
        var free = Countdown(Palette.Go, Icons.Clock, "ui_bubble_free", out var freeLayout);
        var pin = Pin(Palette.Text, 1, out var button, Icon(Icons.Check, 60));
        // Nothing is left to count, so this state has no clock and its layout's TimeText is null.
        var done = TimerState(pin, button, time: null, beckons: true, out var doneLayout);
        // The anchor clears each state at the top of its bob: the pin reaches 116 + 10 = 126, and
        // the free plate 14 + 92 + 10 = 116.
        return Group(progress, free, done).PointedAt(height: 132).With(new TimingLayout
        {
            ProgressStateLayout = progressLayout,
            FreeStateLayout = freeLayout,
            DoneStateLayout = doneLayout,
            ScaleAnimation = Perspective,
        });
    }

    /// <summary>
    /// The heading key decides the form. Without one the clock stands alone at size 32 on a plate
    /// 76 high, and keeps still; with one it shrinks to 24 under the heading, on a plate 92 high
    /// that beckons.
    /// </summary>
    private static UiObject Countdown(Color color, Sprite icon, string? headingKey, out TimingStateLayout layout)
    {
        // The plate is raised by this much so that the tail's tip stands on the point. The tail
        // itself is one unit taller and overlaps the plate, which hides the seam.
        const float tail = 14;
        var clock = Text(TextStyle.Number.Outlined.At(headingKey is null ? 32 : 24), out var time);
        var lines = headingKey is null ? clock : Column(0, Align.Center, Caption(headingKey, TextStyle.Button.At(28)), clock);
        var plate = Surface(Skins.Button(color), Icon(icon, 48), lines)
            .AsRow(8, padding: new(14, 8, 20, 14))
            .Pinned(Align.Bottom, 0, tail).Sized(0, headingKey is null ? 76 : 92).Fitted()
            .Holding(Shape(BubbleSkins.Tail, Palette.Ink).Pinned(Align.Bottom, 0, -tail).Sized(28, tail + 1).Floating())
            .Pressable(out var button);
        return TimerState(plate, button, time, beckons: headingKey is not null, out layout);
    }

    /// <summary>
    /// The opening and closing clips scale the outer state and the idle one moves the body inside
    /// it, so they never write to the same property of one object.
    /// </summary>
    private static UiObject TimerState(UiObject body, Button button, Label? time, bool beckons, out TimingStateLayout layout)
    {
        var state = Group(body).With(new UiGroup(), out var group);
        var appear = new Clip("Appear").Scale(state, (0, 0.5f), (0.14f, 1.1f), (0.24f, 1));
        // A state that does not beckon still gets this clip, with a rise of 0, so that the opening
        // clip has one to pass on to.
        var idle = new Clip("Idle") { Loops = true }.MoveY(body, (0, 0), (0.4f, beckons ? 10 : 0), (0.8f, 0));
        // Named by the view's constant, so the name must not be changed here alone. It has no
        // successor, and leaves the state shrunk and transparent.
        var close = new Clip(TimingView.ClickAnimationKey).Scale(state, (0, 1), (0.15f, 0.6f)).Alpha(group, (0, 1), (0.15f, 0));
        return state
            .With(new Animator(appear, idle, close).After(appear.Name, idle.Name), out var animator)
            .With(new TimingStateLayout { TimeText = time, Button = button, Animator = animator }, out layout);
    }

    private static UiObject Waiting()
    {
        // The arc covers 0.7 of the circle, since a closed ring would look the same at every
        // angle.
        var dial = Shape(Skins.Disc, Palette.Ink.WithAlpha(0.8f)).Sized(68, 68)
            .Holding(Shape(Skins.Ring, Palette.Select.Lighter(0.3f), out var arc).Stretched(10));
        (arc.FillMode, arc.FillAmount) = (FillMode.Radial, 0.7f);

        // Most answers come before it has faded in, which saves the player a flicker.
        return Group(dial)
            .With(new UiGroup(), out var group)
            .With(new ClipPlayer(new Clip().Alpha(group, (0.12f, 0), (0.3f, 1))))
            .With(new WaitingLayout { WaitingImage = arc });
    }

    /// <summary>A pin that stands on its parent's point, with its content in its head.</summary>
    private static UiObject Pin(Color color, float scale, out Button button, params IEnumerable<SceneObject> content)
    {
        // The content gets a square as wide as the pin, which is the head, so it is centred there
        // and not on the whole sprite. At a scale of 0.85 the pin is 81.6 by 98.6 and the square
        // 81.6 each way.
        var size = BubbleSkins.PinSize * scale;
        return Surface(BubbleSkins.Pin(color), Group(content).Pinned(Align.Top).Sized(size.X, size.X))
            .Pinned(Align.Bottom).Sized(size.X, size.Y)
            .Pressable(out button);
    }

    /// <summary>A line of text on a dark pill, unseen until it is faded in. It lets the pointer through.</summary>
    private static UiObject Plate(out AnimateAlphaLayout fade, params IEnumerable<SceneObject> texts) =>
        Shape(Skins.Pill, Palette.Ink.WithAlpha(0.82f)).AsRow(10, padding: new(16, 0)).Holding(texts).Sized(0, 40).Fitted()
            .With(new UiGroup { Alpha = 0 }, out var look)
            .With(new AnimateAlphaLayout(), out fade)
            .With(new NamePlate(look, fade));

    /// <summary>
    /// Springs up the pin's parent, or the pin itself if it has none yet, then lifts the pin by
    /// reach and lowers it again every 1.8 seconds.
    /// </summary>
    private static Animator Hovering(UiObject pin, float reach) => new Animator(
            new Clip("Appear").Scale(pin.Parent ?? pin, (0, 0.4f), (0.16f, 1.12f), (0.28f, 1)),
            new Clip("Hover") { Loops = true }.MoveY(pin, (0, 0), (0.9f, reach), (1.8f, 0)))
        .After("Appear", "Hover");

    /// <summary>Lets the tutorial's arrow rest on the bubble, that far above its point.</summary>
    private static UiObject PointedAt(this UiObject root, float height) => root
        .Holding(new UiObject("TutorialAnchor").Pinned(Align.Center, 0, height).As(out var anchor))
        .With(new TutorialComponent { Arrow = anchor });
}
