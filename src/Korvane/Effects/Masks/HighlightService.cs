/*
 * Draws the registered renderers in flat red on black, skipping those that are not visible, each
 * time Update is called. Nothing is drawn until SetRenderContext has given it a camera and a
 * target.
 */
namespace Korvane.Effects;

/// <summary>Keeps the mask from which the battle's camera outlines the highlighted enemies.</summary>
public sealed class HighlightService : MaskService<HighlightService>
{
    private readonly Material _material = new(ShaderConstants.Shaders.UnlitColor) { Color = new(1, 0, 0, 0) };

    public void SetRenderContext(Camera camera, HighlightLayout layout) => SetRenderContext(camera, layout.RenderTexture);

    public void AddRenderers(IEnumerable<Renderer> renderers) => Renderers.AddRange(renderers);

    public void RemoveRenderers(IEnumerable<Renderer> renderers)
    {
        // Takes out one entry per renderer, so one that was added twice stays highlighted until it
        // is removed twice.
        foreach (var renderer in renderers)
            Renderers.Remove(renderer);
    }

    public void Update() => Render();

    public void ClearRT() => ClearTarget();

    protected override void Draw(CommandList commands, Renderer renderer)
    {
        if (renderer.IsVisible)
            commands.Draw(renderer, _material);
    }

    protected override void CleanupImpl()
    {
        // Must come before the base cleanup, which drops the context that holds the target to
        // clear.
        ClearRT();
        base.CleanupImpl();
    }
}
