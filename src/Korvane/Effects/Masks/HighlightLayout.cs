/*
 * Holds the render target into which HighlightService draws its mask.
 */
namespace Korvane.Effects;

public sealed class HighlightLayout : Behaviour
{
    public required RenderTarget RenderTexture { get; init; }
}
