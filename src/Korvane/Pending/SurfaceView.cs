/*
 * Accepts a renderer layout that may be null, and keeps no reference to it.
 */
namespace Korvane.Play.Effects;

public sealed class SurfaceView
{
    public SurfaceView(RendererLayout? rendererLayout) { }

    public void SetParams(Color color, float value) { }

    public void Clear() { }
}
