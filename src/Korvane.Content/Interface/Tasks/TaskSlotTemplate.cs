/*
 * Builds one task slot with its four states all present as children: a clock notice, a lock
 * notice, a running card and a finished card. Build makes the two cards first, because both the
 * well and TaskSlotLayout need their wrapper objects, and then publishes the labels, buttons and
 * slider through that layout. Running and Complete start from a TaskCard, add their own controls
 * to its face and finish with Animated, which returns the info layout whose Owner is the wrapper.
 */
using Korvane.Meta.Windows.Tasks;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>A sunken slot into which a task's card drops, and from which it lifts off when it is collected.</summary>
internal static class TaskSlotTemplate
{
    /// <summary>
    /// TasksTemplate takes the height of the slot row and of the chest panel from Y, so a change
    /// here resizes the window's content too. X less a margin on both sides gives the inner width
    /// for texts, gauge and button: 408 - 2 * 32 = 344.
    /// </summary>
    public static readonly Vector2 Size = new(408, 832);

    private const float Margin = 32;
    /// <summary>
    /// How far the emblem's middle lies above the slot's middle. At 288 high the emblem covers 28
    /// to 316, which keeps it clear of the texts placed around and below the middle.
    /// </summary>
    private const float EmblemY = 172;

    public static UiObject Build()
    {
        var running = Running(out var delete, out var progress, out var target, out var slider, out var explain);
        var complete = Complete(out var collect);
        return Well(
                Notice(Icons.Clock, "tasks_next", out var time).As(out var reloading),
                Notice(Icons.Lock, "tasks_locked", out var require).As(out var locked),
                running.Owner,
                complete.Owner)
            .Named("TaskSlot").Sized(Size.X, Size.Y)
            .With(new TaskSlotLayout
            {
                InProgressStatus = running.Owner,
                CompleteStatus = complete.Owner,
                ReloadingStatus = reloading,
                LockedStatus = locked,
                InfoInProgress = running,
                InfoComplete = complete,
                CloseButton = delete,
                TooltipButton = explain,
                CurrentProgress = progress,
                TargetProgress = target,
                ProgressSlider = slider,
                CollectButton = collect,
                Time = time,
                Require = require,
            });
    }

    /// <summary>
    /// The icon is fixed, so its image is discarded; the value label goes out to Build, which
    /// stores it as Time or Require to be filled in later.
    /// </summary>
    private static UiObject Notice(Sprite icon, string key, out Label value) => Layer(
        Emblem(Palette.Card, icon, 128, out _),
        Caption(key, TextStyle.Tag.At(24)).Sized(Size.X - 2 * Margin, 40).Pinned(Align.Center, 0, -32),
        Text(TextStyle.Number.At(48), out value).Sized(Size.X - 2 * Margin, 64).Pinned(Align.Center, 0, -88));

    private static TaskSlotInfoLayout Running(
        out Button delete, out Label progress, out Label target, out Slider slider, out Button explain)
    {
        var card = new TaskCard(Palette.Card, Palette.Select, "tasks_in_progress");
        // The gap is zero so that the two numbers and the slash read as one figure, such as 3/5.
        // They are outlined because the row is stretched over the gauge, whose fill passes behind
        // them.
        var count = Row(0, Align.Center,
            Text(TextStyle.Number.Outlined, out progress),
            Sign("/", TextStyle.Number.Outlined),
            Text(TextStyle.Number.Outlined, out target));
        // The award pill doubles as the button that Build publishes as TooltipButton.
        card.Award.Pressable(out explain);
        card.Face.Holding(
            IconButton(Icons.Trash, Tone.Quiet, out delete, 64).Pinned(Align.TopRight, -16, -16),
            Gauge(Palette.Select, out slider, 52).Holding(count.Stretched())
                .Sized(Size.X - 2 * Margin, 52).Pinned(Align.Bottom, 0, Margin + 18));

        // The card drops in from 120 above, dips to 8 below at 0.3 s and settles at 0.45 s. The
        // picture is held at half size until 0.2 s, so its pop to 1.15 comes as the card lands.
        // The first clip switches off the face and not the wrapper, which carries the animator.
        return card.Animated(
            new Clip(TaskSlotView.InvisibleClip).Active(card.Face, (0, false)),
            new Clip(TaskSlotView.EnterClip)
                .Alpha(card.Group, (0, 0), (0.18f, 1))
                .MoveY(card.Face, (0, 120), (0.3f, -8), (0.45f, 0))
                .Scale(card.Face, (0, 1.12f), (0.3f, 0.985f), (0.45f, 1))
                .TurnZ(card.Face, (0, 5), (0.3f, 0))
                .Scale(card.Picture, (0, 0.5f), (0.2f, 0.5f), (0.38f, 1.15f), (0.5f, 1)));
    }

    private static TaskSlotInfoLayout Complete(out Button collect)
    {
        var card = new TaskCard(Color.Hex(0x24503A), Palette.Go, "tasks_done");
        // Kept in a variable because the taking clip scales it on its own. As a child of the
        // picture it still follows the emblem.
        var stamp = Icon(Icons.Check, 96).Pinned(Align.BottomRight, 8, -8);
        card.Picture.Holding(stamp);
        card.Face.Holding(Button("tasks_collect", Tone.Go, out collect)
            .Sized(Size.X - 2 * Margin, ButtonHeight).Pinned(Align.Bottom, 0, Margin).TutorialTarget(Align.Right));

        // The two clips join up: the first shrinks the award to zero by 0.4 s, and the second
        // holds it at zero, so the award does not reappear while the card dips by 12, rises to 200
        // and fades. Change the end of one together with the start of the other.
        return card.Animated(
            new Clip(TaskSlotView.TakingClip)
                .Scale(card.Face, (0, 1), (0.1f, 0.97f), (0.3f, 1.03f), (0.55f, 1))
                .Scale(card.Award, (0, 1), (0.12f, 1.3f), (0.4f, 0))
                .Scale(stamp, (0, 1), (0.25f, 1.7f), (0.45f, 1)),
            new Clip(TaskSlotView.IdleClip)
                .Scale(card.Award, (0, 0))
                .Alpha(card.Group, (0, 1), (0.1f, 1), (0.35f, 0))
                .MoveY(card.Face, (0, 0), (0.1f, -12), (0.5f, 200))
                .Scale(card.Face, (0, 1), (0.5f, 0.85f)));
    }

    /// <summary>
    /// Stretched(6) insets the inner disc by 6 on each side, leaving a dark rim and a width of 288
    /// - 12 = 276. The frame's radius of 138 is half of that, which closes it to a circle, so the
    /// size, the inset and the radius must change together.
    /// </summary>
    private static UiObject Emblem(Color color, Sprite? picture, float size, out Image image) =>
        Shape(Skins.Disc, Palette.Ink).Sized(288, 288).Pinned(Align.Center, 0, EmblemY).Holding(
            Shape(Skins.Disc, color.Darker(0.55f)).Stretched(6),
            Shape(Skins.Glow, color).Stretched(-8),
            Shape(Skins.Frame(138, 6), color.Lighter(0.1f)).Stretched(6),
            Icon(picture, size, out image));

    /// <summary>What a running and a finished task's cards have in common.</summary>
    private sealed class TaskCard
    {
        /// <summary>
        /// These three are filled by the constructor and handed on by Animated, so the subclasses
        /// of state, running and finished, need not pass them along.
        /// </summary>
        private readonly Image _icon;
        private readonly Label _description;
        private readonly Label _points;

        public TaskCard(Color ground, Color accent, string statusKey)
        {
            // No picture is known yet; the image is published as Icon in the info layout so that
            // it can be set for the task at hand.
            Picture = Emblem(accent, null, 192, out _icon);
            Award = Shape(Skins.Pill, Palette.Ink.WithAlpha(0.6f)).AsRow(padding: new(24, 0, 32, 0))
                .Holding(Amount(Icons.Reputation, out _, out _points, 60))
                .Sized(0, 80).Pinned(Align.Center, 0, -208).Fitted();
            Face = Surface(Skins.CardIn(ground),
                    Caption(statusKey, TextStyle.Tag.At(24).Left.In(accent.Lighter(0.35f)))
                        .Sized(260, 64).Pinned(Align.TopLeft, Margin, -14),
                    Picture,
                    Text(TextStyle.Number.At(36).Wrapped, out _description)
                        .Sized(Size.X - 2 * Margin, 160).Pinned(Align.Center, 0, -68),
                    Award)
                .Stretched();
            // Sits on the face, so one alpha track fades the card with all that it holds,
            // including controls added after construction.
            Group = Face.Add<UiGroup>();
        }

        public UiObject Face { get; }
        public UiGroup Group { get; }
        public UiObject Picture { get; }
        public UiObject Award { get; }

        /// <summary>Wraps the card in an object that stays active while the clips hide the card itself.</summary>
        public TaskSlotInfoLayout Animated(params IEnumerable<Clip> clips) => Layer(Face)
            .With(new Animator([new Clip("rest"), .. clips]), out var animator)
            .Add(new TaskSlotInfoLayout { Icon = _icon, Description = _description, Points = [_points], Animator = animator });
    }
}
