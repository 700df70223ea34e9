/*
 * Component type that the SurfaceView constructor accepts, null included.
 */
namespace Korvane.Play.Effects;

public sealed class RendererLayout : Behaviour;
