/*
 * Builds two looping tutorial pointers, each a named group whose picture moves inside it, so the
 * group itself can be placed without disturbing the animation.
 */
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface.Overlays;

/// <summary>The tutorial's pointers. The tip of each lies on its object's origin.</summary>
public static class TutorialPointers
{
    public static UiObject Arrow() =>
        Group(Icon(Icons.Named("tutorial_arrow"), 0).Sized(96, 120).Pinned(Align.Bottom).As(out var arrow))
            .Named("tutorial_arrow")
            .With(new ClipPlayer(new Clip { Loops = true }.MoveY(arrow, (0, 0), (0.4f, 28), (0.8f, 0))));

    /// <summary>
    /// The hand reaches its resting place at 0.35, stays until 0.6 and is back at its start by 1.1.
    /// The ripple begins to show at 0.3, as the hand lands, and has faded by 0.9.
    /// </summary>
    public static UiObject Hand() =>
        Group(
                Shape(Skins.Ring, Palette.Coins, out var ripple).Sized(128, 128),
                Icon(Icons.Named("tutorial_hand"), 0).Sized(112, 128).Pinned(Align.TopLeft, -40, 8).As(out var hand))
            .Named("tutorial_hand")
            .With(new ClipPlayer(new Clip { Loops = true }
                .Move(hand, (0, new(16, -20, 0)), (0.35f, Vector3.Zero), (0.6f, Vector3.Zero), (1.1f, new(16, -20, 0)))
                .Scale(ripple.Owner, (0.35f, 0.3f), (0.9f, 1))
                .Alpha(ripple, (0.3f, 0), (0.4f, 1), (0.9f, 0))));
}
