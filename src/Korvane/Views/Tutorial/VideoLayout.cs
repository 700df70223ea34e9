/*
 * Holds the widgets of a window that presents either a video or an animated scene under a title,
 * with buttons to play and close.
 */
namespace Korvane.Views;

public sealed class VideoLayout : Behaviour
{
    public required Label Title { get; init; }
    public required Button PlayButton { get; init; }
    public required Button CloseButton { get; init; }
    public required VideoPlayer VideoPlayer { get; init; }

    /// <summary>Shows the player's picture.</summary>
    public required SceneObject Video { get; init; }

    /// <summary>Receives an animated scene.</summary>
    public required SceneObject Animation { get; init; }
}
