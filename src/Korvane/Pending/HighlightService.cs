/*
 * Takes a camera and a highlight layout, and keeps neither between calls.
 */
namespace Korvane.Play.Effects;

public sealed class HighlightService : Service<HighlightService>
{
    public void Update() { }

    public void SetRenderContext(Camera camera, HighlightLayout layout) { }
}
