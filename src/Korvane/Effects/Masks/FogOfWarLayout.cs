/*
 * Holds the render target into which FogOfWarService draws its mask.
 */
namespace Korvane.Effects;

public sealed class FogOfWarLayout : Behaviour
{
    public required RenderTarget RenderTexture { get; init; }
}
