/*
 * Builds the aiming cursor: one cross for each way of aiming, and a message for when there is no
 * target. Cursor puts four crosses and the message under one root and gives their layouts to an
 * AimCursorLayout, through which they are switched. Cross makes a picture and its brackets for
 * each of three states, all hidden at first, and Mark tints the white pictures. The colours and
 * Picture are also used by the battle's other markers.
 */
using Korvane.Play.Hud;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The battle's cursor. Its pictures are white, and take the colour of the state that they show.</summary>
internal static class Crosshairs
{
    /// <summary>
    /// Also colours the lock marker, the target pips and the threatening ground ring, so a change
    /// here reaches them too.
    /// </summary>
    public static readonly Color LockedColor = Color.Hex(0xFF5340);
    public static readonly Color AbilityColor = Color.Hex(0x6FDCFF);

    private const float CrossSize = 88;
    private const float AssistSize = 120;

    private static readonly Color UnavailableColor = Palette.Muted.WithAlpha(0.75f);

    /// <summary>
    /// Adds the folder to the name: "ring" is looked up as "aim/ring".
    /// </summary>
    public static Sprite Picture(string name) => Icons.Named($"aim/{name}");

    public static UiObject Cursor(out AimCursorLayout layout) =>
        Group(
                Cross("gun", Color.White, Palette.Coins, out var machinegun),
                Cross("rockets", Color.White, Palette.Coins, out var nonTarget),
                Cross("seeker", Color.White, Palette.Coins, out var target, showsLock: true),
                Cross("ability", AbilityColor.Lighter(0.4f), AbilityColor, out var ability),
                Message(out var message))
            .Named("Cursor")
            .With(
                new AimCursorLayout
                {
                    Machinegun = machinegun,
                    NonTarget = nonTarget,
                    Target = target,
                    Ability = ability,
                    Message = message,
                },
                out layout);

    /// <summary>
    /// Both the root and its six marks start inactive, so a cross is seen only once the root and
    /// the marks of one state have been switched on.
    /// </summary>
    private static UiObject Cross(string picture, Color normal, Color locked, out AimCrossLayout layout, bool showsLock = false)
    {
        // The brackets come before the pictures, so the pictures are drawn over them.
        var root = Group(
            Mark("brackets", normal.WithAlpha(0.6f), AssistSize).As(out var assistNormal),
            Mark("brackets", LockedColor, AssistSize).With(new PopIn(1.5f)).As(out var assistLocked),
            Mark("brackets", UnavailableColor.WithAlpha(0.3f), AssistSize).As(out var assistUnavailable),
            Mark(picture, normal, CrossSize).As(out var crossNormal),
            Mark(picture, locked, CrossSize).As(out var crossLocked),
            Mark(picture, UnavailableColor, CrossSize).As(out var crossUnavailable));

        // The animator exists only where showsLock is set, which the seeker's cross alone does.
        // Code that reads the layout must expect null for the others.
        layout = root.Add(new AimCrossLayout
        {
            CrossNormal = crossNormal,
            AssistNormal = assistNormal,
            CrossLocked = crossLocked,
            AssistLocked = assistLocked,
            CrossUnavailable = crossUnavailable,
            AssistUnavailable = assistUnavailable,
            Animator = showsLock ? root.Add(LockProgress(assistLocked)) : null,
        });
        return root.Inactive();
    }

    private static UiObject Mark(string picture, Color color, float size) =>
        Shape(Picture(picture), color).Sized(size, size).Inactive();

    /// <summary>A ring round the brackets that closes as the lock is made.</summary>
    private static Animator LockProgress(UiObject brackets)
    {
        // As a child of the locked brackets the ring is hidden whenever they are. The negative
        // inset makes it larger than they are: 120 + 2 × 24 = 168 across.
        brackets.Holding(Shape(Picture("ring"), LockedColor, out var ring).Stretched(-24));
        (ring.FillMode, ring.FillAmount) = (FillMode.Radial, 0);
        // Idle holds the ring empty. The second clip is linear, so the fill follows its progress
        // evenly: half the ring at half the time. Its name must stay the view's constant, since
        // clips are told apart by name.
        return new(
            new Clip("Idle").Value(share => ring.FillAmount = share, (0, 0)),
            new Clip(AimView.AimAnimState) { Linear = true }.Value(share => ring.FillAmount = share, (0, 0), (1, 1)));
    }

    private static UiObject Message(out MessageHudLayout layout)
    {
        var message = Caption("battle_hud_no_target", TextStyle.Heading.Outlined.In(Palette.Coins), out var label)
            .Pinned(Align.Center, 0, 96).Fitted();
        // The text is fully visible from 0.1 to 1.2 seconds and gone at 1.6. Meanwhile it rises
        // quickly into place and then drifts 12 further.
        var show = new Clip("Show")
            .Alpha(label, (0, 0), (0.1f, 1), (1.2f, 1), (1.6f, 0))
            .MoveY(message, (0, -16), (0.2f, 0), (1.6f, 12));
        message.With(new MessageHudLayout { Message = label, Animator = message.Add(new Animator(show)) }, out layout);
        return Group(message).With(new KeptOnScreen(message));
    }
}
