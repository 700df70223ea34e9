/*
 * Builds the battle's unit markers and tutorial hints as trees of UI objects. While a tree is put
 * together, its parts are caught in out variables, and where a marker has a layout component, that
 * component on the root receives them so that other code can drive the marker without searching
 * the tree. Simple motion is attached as a looping or one-shot clip. The methods keep nothing
 * between calls, so two markers of the same kind share no parts; BattleTemplates registers them as
 * factories.
 */
using Korvane.Play.Hud;
using Korvane.Play.Views;
using static Korvane.Content.Interface.BattleHud;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>What the battle shows over its units. The origin of each is the point that it marks.</summary>
internal static class BattleMarkers
{
    public static UiObject HealthBar()
    {
        // Children added later are drawn over earlier ones, so the white fill shows only where it
        // is longer than the structure fill. The cast bar is 14 high and its foot is 14 below the
        // bar, so it touches the bar's lower edge. The effects row has its top 44 above the bar
        // and is 40 high, which leaves a gap of 4.
        var root = Shape(Skins.Pill, Palette.Ink).Sized(120, 18).Holding(
            Fill(Color.White, out var before, value: 0),
            Fill(Palette.Danger, out var structure),
            Gauge(Palette.Gems, out var cast, height: 14).Sized(96, 14).Pinned(Align.Bottom, 0, -14).Inactive(),
            Row(4, Align.Bottom).Pinned(Align.Top, 0, 44).Sized(120, 40).As(out var effects));

        return root.With(new EnemyHealthBarLayout
        {
            StructurePre = before,
            Structure = structure,
            CastBar = cast,
            Transform = root,
            EffectsContainer = effects,
        });
    }

    public static UiObject DwellingHealthBar() =>
        Gauge(Palette.Attack, out var structure, height: 12).Sized(72, 12)
            .With(new HealthBarDwellingLayout { Structure = structure });

    /// <summary>
    /// The clip works on the inner shape and leaves the root alone, so whoever places the root does
    /// not fight it. It runs once: from double size and a quarter turn to size 1 and upright in
    /// 0.18 seconds.
    /// </summary>
    public static UiObject Lock() =>
        Group(Shape(Crosshairs.Picture("lock"), Crosshairs.LockedColor).Sized(96, 96).As(out var diamond))
            .With(new ClipPlayer(new Clip().Scale(diamond, (0, 2), (0.18f, 1)).TurnZ(diamond, (0, 90), (0.18f, 0))))
            .With(new EnemyDetectLayout());

    public static UiObject EffectIcon()
    {
        var style = TextStyle.Strong.Outlined.At(22);
        // The dark disc is 40 across and the white one is inset by 2 on each side, so what is left
        // of the dark one forms the rim. White is only a start, because EffectBadge recolours the
        // disc in its late update.
        return Shape(Skins.Disc, Palette.Ink, out var rim).Sized(40, 40)
            .Holding(
                Shape(Skins.Disc, Color.White, out var disc).Stretched(2),
                Icon(null, 32, out var icon),
                Row(0, Align.Right, Sign("×", style.In(Palette.Select), out var times), Text(style, out var stacks))
                    .Pinned(Align.BottomRight, 6, -6).Sized(48, 26).As(out var count))
            .With(new EffectIconLayout { Icon = icon, XText = times, CountText = stacks, Count = count })
            .With(new EffectBadge(icon, times, disc, rim));
    }

    public static UiObject Hit(Color color, float size) =>
        Text(TextStyle.Heading.Outlined.In(color).At(size), out var value).With(new HitLayout { Value = value });

    /// <summary>
    /// Both shapes fill the same rectangle with the full one on top, so the dim one shows when the
    /// full one is hidden.
    /// </summary>
    public static UiObject Pip(Sprite shape, Vector2 size, Color color) =>
        Group(Shape(shape, Palette.Ink.WithAlpha(0.6f), out var empty).Stretched(), Shape(shape, color, out var full).Stretched())
            .Sized(size.X, size.Y)
            .With(new TargetLayout { Empty = empty, Full = full });

    /// <summary>
    /// One loop lasts a second. The ring is invisible at both ends of it, which hides the jump in
    /// scale from 0.7 back to 1.1, and the arrow ends where it began.
    /// </summary>
    public static UiObject TutorialTarget() =>
        Group(
                Shape(Crosshairs.Picture("ring"), Palette.Coins, out var ripple).Sized(168, 168),
                Icon(Icons.Named("tutorial_arrow"), 0).Sized(56, 70).Pinned(Align.Bottom, 0, 88).As(out var arrow))
            .With(new ClipPlayer(new Clip { Loops = true }
                .MoveY(arrow, (0, 0), (0.5f, 20), (1, 0))
                .Scale(ripple.Owner, (0, 1.1f), (1, 0.7f))
                .Alpha(ripple, (0, 0), (0.3f, 1), (0.7f, 1), (1, 0))));

    /// <summary>A hand that presses on a mark and drags away from it, over a line that says so.</summary>
    public static UiObject AimingHint()
    {
        // The hand's path: it rests until 0.4 seconds, reaches this vector at 1.4 and stays there
        // until 2. It has faded out by then, so its return to the start is not seen.
        var drag = new Vector3(-160, 16, 0);
        return Group(
                Shape(Skins.Ring, Color.White.WithAlpha(0.8f)).Sized(72, 72).As(out var mark),
                Icon(Icons.Named("tutorial_hand"), 0, out var hand).Sized(112, 128).Pinned(Align.TopLeft, -40, 8),
                Plate(Caption("battle_hud_aiming_hint", TextStyle.Strong.Wrapped).Stretched(new(20, 8)))
                    .Sized(440, 96).Pinned(Align.Top, 56, -136))
            .Pinned(Align.Bottom, 400, 288)
            .With(new ClipPlayer(new Clip { Loops = true }
                .Move(hand.Owner, (0.4f, Vector3.Zero), (1.4f, drag), (2, drag))
                .Alpha(hand, (0, 0), (0.2f, 1), (1.7f, 1), (2, 0))
                .Scale(mark, (0, 1.3f), (0.3f, 0.9f), (1.7f, 0.9f), (2, 1.3f))))
            .With(new AimingTutorialLayuot { Aiming = mark });
    }

    /// <summary>Only an effect's count is given its colour, and that is seldom shown: the disc repeats it.</summary>
    private sealed class EffectBadge(Image icon, Label count, Image disc, Image rim) : Behaviour
    {
        /// <summary>
        /// Runs late so that a colour or alpha set during the frame's ordinary updates is picked up
        /// in the same frame.
        /// </summary>
        protected override void OnLateUpdate(float dt)
        {
            // The colour comes from the count and the alpha from the icon, so the disc fades with
            // the icon even when the count's alpha differs.
            disc.Color = count.Color.Darker(0.2f).WithAlpha(icon.Alpha);
            rim.Alpha = icon.Alpha;
        }
    }
}
