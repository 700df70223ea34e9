/*
 * Puts the battle HUD together in one expression and attaches a BattleHudLayout that exposes its
 * moving parts. The helpers return their subtree and pass labels, sliders and animators out, and
 * these are read by the layout once the whole tree exists. What is needed only at times, such as
 * the red vignette, the joystick and the notice of a loss, starts inactive and is switched on
 * through the layout. Plate and Fill also serve the energy bar in AbilityControls, which keeps the
 * two gauges alike.
 */
using Korvane.Content.Sounds;
using Korvane.Play.Hud;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>
/// The hull at the top left, the progress at the top right and the abilities at the bottom right, which leaves the middle
/// to the fight. Only the buttons take the pointer: a drag that aims may start anywhere else.
/// </summary>
internal static class BattleHud
{
    /// <summary>
    /// Offsets are positive from the bottom and negative from the top. Below, the energy bar of 48
    /// reaches from 32 to 80 and the buttons start at 96. Above, the hull and the lock counter,
    /// both 72 high, end at 104, the statuses start at 116 and the notice of a loss at 144.
    /// Changing one of these heights means checking its neighbour's offset.
    /// </summary>
    private const float Margin = 32;

    /// <summary>
    /// Child order is stacking order, so the vignette comes first and stays behind the rest. The
    /// marker layer has a group that doesn't block the pointer, since it covers the fight.
    /// KeptReadable is put on the inner layer alone, which leaves the ability buttons and the
    /// energy bar out of its effect. The outer group is exposed as Look, so the HUD can be changed
    /// as a whole.
    /// </summary>
    public static UiObject Build() =>
        Layer(
                Vignette().As(out var vignette),
                Layer().Named("Markers").With(new UiGroup { BlocksPointer = false }).As(out var markers),
                Joystick(out var joystick),
                Crosshairs.Cursor(out var cursor),

                // These keep their size in a tall window, because the tutorial explains them from a panel beside them.
                AbilityControls.Buttons(out var abilities).Pinned(Align.BottomRight, -Margin, Margin + 64).As(out var buttons),
                AbilityControls.Energy(out var energy).Pinned(Align.BottomRight, -Margin, Margin).As(out var energyBar),

                Layer(
                        Hull(out var structure, out var vision, out var hullValue, out var hullAnimator, out var hullWarning)
                            .Pinned(Align.TopLeft, Margin + 16, -Margin),
                        Row(8, Align.Left)
                            .Pinned(Align.TopLeft, Margin + 64, -Margin - 84).Sized(400, 40).Scaled(1.4f).As(out var statuses),
                        Progress(out var progress).Pinned(Align.TopRight, -Margin, -Margin),
                        LossNotice().Pinned(Align.Top, 0, -Margin - 112).As(out var lossNotice),
                        LockCounter(out var locks, out var maxLocks).Pinned(Align.Top, 0, -Margin).As(out var lockCounter),
                        Layer().Named("Top").As(out var top))
                    .With(new KeptReadable(1440)),
                Group().Pinned(Align.BottomLeft).Sized(160, 160).With(new Button(), out var cheatButton))
            .With(new UiGroup(), out var look)
            .With(new BattleHudLayout
            {
                Look = look,
                Aim = cursor,
                Joystick = joystick,
                Structure = structure,
                StructureVision = vision,
                StructureValue = hullValue,
                StructureWarning = hullWarning,
                LossNotice = lossNotice,
                StructureAnimator = hullAnimator,
                EnergyContainer = energyBar,
                Energy = energy,
                ProgressValue = progress,
                HealthBarContainer = markers,
                AbilitiesContainer = buttons,
                Abilities = abilities,
                StatusEffectContainer = statuses,
                TopContainer = top,
                AimsCount = lockCounter,
                AimsCurrentCountText = locks,
                AimsMaxCountText = maxLocks,
                VignetteBlood = vignette,
                CheatButton = cheatButton,
            });

    /// <summary>A plate of dark glass that lets the pointer through.</summary>
    public static UiObject Plate(params IEnumerable<SceneObject> children) => Shape(Skins.Glass, Color.White).Holding(children);

    /// <summary>One of the fills that lie over each other in a bar.</summary>
    public static UiObject Fill(Color color, out Slider slider, float value = 1, float inset = 3)
    {
        var fill = Shape(Skins.Gloss, color, out var image).Stretched(inset);
        // Horizontal filling cuts the sprite off at the slider's value instead of squeezing it.
        // The fill starts full unless told otherwise; the energy bars pass 0.
        image.FillMode = FillMode.Horizontal;
        return fill.With(new Slider { Fill = fill, Value = value }, out slider);
    }

    /// <summary>
    /// The green structure fill covers the red one, so red shows only where `vision` is the higher
    /// of the two, as the part just lost. The warning is a child of the heart and grows with it
    /// when the hit clip plays. That clip is named by a constant of BattleHudView, which has to
    /// stay the same on both sides, and the empty idle clip leaves the hull at rest.
    /// </summary>
    private static UiObject Hull(
        out Slider structure, out Slider vision, out Label value, out Animator animator, out UiObject warning) =>
        Plate(
                Shape(Skins.Pill, Palette.Ink).Stretched(new(60, 18, 20, 18)).Holding(
                    Fill(Palette.Danger.Lighter(0.15f), out vision),
                    Fill(Palette.Go, out structure),
                    Shape(Skins.Pill, Color.White.WithAlpha(0), out var flash).Stretched(3),
                    Text(TextStyle.Strong.Outlined, out value).Stretched()),
                Icon(Icons.Structure, 84).Pinned(Align.Left, -24).As(out var heart)
                    .Holding(FailingHeart(84).Inactive().As(out warning)))
            .Sized(500, 72)
            .With(
                new Animator(
                    new Clip("idle"),
                    new Clip(BattleHudView.GlowBlobAnimState)
                        .Alpha(flash, (0, 0.2f), (0.2f, 0))
                        .Scale(heart, (0, 1.12f), (0.25f, 1))),
                out animator);

    /// <summary>A cracked heart that races.</summary>
    private static UiObject FailingHeart(float size)
    {
        var heart = Icon(Icons.StructureFailing, size);
        // Two beats, to 1.3 at 0.08 and to 1.2 at 0.28, then a rest from 0.45 to 0.7. The last key
        // repeats the size only to hold that rest; without it the next beat would follow at once.
        var beat = new Clip { Loops = true }
            .Scale(heart, (0, 1), (0.08f, 1.3f), (0.2f, 1.05f), (0.28f, 1.2f), (0.45f, 1), (0.7f, 1));
        return heart.With(new ClipPlayer(beat));
    }

    /// <summary>
    /// The red fill floats, so the row doesn't count it as an item and it can cover the pill behind
    /// the heart and the words. The alarm and the pop-in sit on the notice itself, which stays
    /// inactive until the battle is lost.
    /// </summary>
    private static UiObject LossNotice() =>
        Shape(Skins.Pill, Palette.Ink)
            .Holding(
                Shape(Skins.Gloss, Palette.Danger.Darker(0.15f)).Stretched(4).Floating(),
                FailingHeart(88),
                Column(0, Align.Left,
                    Caption("battle_hud_lost", TextStyle.Title.Left.Outlined),
                    Caption("battle_hud_lost_retreat", TextStyle.Strong.Left.Outlined)))
            .AsRow(20, padding: new(32, 8, 48, 8))
            .Fitted()
            .With(new PopIn(1.4f))
            .With(new SoundSource(SoundNames.Alarm))
            .Inactive();

    /// <summary>
    /// The percent sign is a separate text in its own style, so the value label takes the bare
    /// number.
    /// </summary>
    private static UiObject Progress(out Label value) =>
        Plate(
                Icon(Icons.Tower, 56),
                Caption("battle_hud_destroyed", TextStyle.Tag.Left).Flexible(),
                Row(2, Align.Right, Text(TextStyle.Title.Right, out value), Sign("%", TextStyle.Number.In(Palette.Attack))))
            .AsRow(12, padding: new(12, 0, 20, 0))
            .Sized(360, 72);

    /// <summary>
    /// The current and the greatest number of locks are separate labels, so each can be written
    /// without composing a text such as "2/5".
    /// </summary>
    private static UiObject LockCounter(out Label locks, out Label maximum) =>
        Plate(
                Shape(Crosshairs.Picture("lock"), Crosshairs.LockedColor).Sized(56, 56),
                Text(TextStyle.Title, out locks),
                Sign("/", TextStyle.Number.In(Palette.Muted)),
                Text(TextStyle.Number.In(Palette.Muted), out maximum))
            .AsRow(8)
            .Sized(192, 72);

    /// <summary>
    /// The layout component has no members set here; it is found through the object it sits on. The
    /// ring and its disc are mostly transparent so as not to hide the fight.
    /// </summary>
    private static UiObject Joystick(out JoystickLayout layout) =>
        Shape(Skins.Ring, Color.White.WithAlpha(0.22f)).Sized(56, 56)
            .Holding(Shape(Skins.Disc, Color.White.WithAlpha(0.22f)).Sized(20, 20))
            .With(new JoystickLayout(), out layout)
            .Inactive();

    /// <summary>
    /// The pulse rises from 0.3 to 0.6 within 0.2 and takes until 0.9 to sink back, ending where it
    /// began so that the loop is smooth.
    /// </summary>
    private static UiObject Vignette() =>
        Shape(Skins.Vignette, Color.Hex(0xD01010), out var blood).Stretched()
            .With(new ClipPlayer(new Clip { Loops = true }.Alpha(blood, (0, 0.3f), (0.2f, 0.6f), (0.9f, 0.3f))))
            .Inactive();
}
