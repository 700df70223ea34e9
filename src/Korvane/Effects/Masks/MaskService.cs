namespace Korvane.Effects;

/// <summary>Draws chosen renderers, as a scene's camera sees them, into a mask that is otherwise black.</summary>
public abstract class MaskService<T> : Service<T> where T : MaskService<T>
{
    private readonly CommandList _commandBuffer = new();
    private (Camera Camera, RenderTarget Target)? _context;

    /// <summary>In the order of registration; a renderer may stand in it more than once.</summary>
    protected List<Renderer> Renderers { get; } = [];

    protected abstract void Draw(CommandList commands, Renderer renderer);

    protected void SetRenderContext(Camera camera, RenderTarget target) => _context = (camera, target);

    protected void Render()
    {
        if (_context is not var (camera, target))
            return;

        _commandBuffer.Clear();
        _commandBuffer.SetTarget(target);
        _commandBuffer.ClearTarget(Color.Black);
        _commandBuffer.SetMatrices(camera.ViewMatrix, camera.ProjectionMatrix);
        foreach (var renderer in Renderers)
            Draw(_commandBuffer, renderer);
        _commandBuffer.Execute();
    }

    protected void ClearTarget() => _context?.Target.Pending.Restart(Color.Black);

    protected override void CleanupImpl()
    {
        _commandBuffer.Clear();
        Renderers.Clear();
        _context = null;
    }
}
