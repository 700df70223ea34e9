namespace Korvane.Engine.Rendering;

/// <summary>One mesh with the pose, the main texture and the matrices that held when it was recorded.</summary>
public readonly record struct RecordedDraw(
    Mesh Mesh, Matrix4x4 LocalToWorld, Material Material, Texture? MainTexture, Matrix4x4 ViewProjection);

/// <summary>An optional clear followed by draws, all into one target.</summary>
public sealed class RecordedPass
{
    public Color? ClearColor { get; private set; }

    public List<RecordedDraw> Draws { get; } = [];

    public bool IsEmpty => ClearColor is null && Draws.Count == 0;

    /// <summary>Forgets what was recorded: a clear hides it anyway, so nothing piles up when no platform draws.</summary>
    public void Restart(Color? clearColor = null)
    {
        ClearColor = clearColor;
        Draws.Clear();
    }
}

/// <summary>Draws single renderers, active or not, into a target with a material and matrices of the caller's choice.</summary>
public sealed class CommandList
{
    private readonly RecordedPass _pass = new();
    private RenderTarget? _target;
    private Matrix4x4 _viewProjection = Matrix4x4.Identity;

    /// <summary>Empties the list for reuse.</summary>
    public void Clear()
    {
        _target = null;
        _pass.Restart();
    }

    public void SetTarget(RenderTarget target) => _target = target;

    /// <summary>Clears the target's depth and colour.</summary>
    public void ClearTarget(Color color) => _pass.Restart(color);

    public void SetMatrices(in Matrix4x4 view, in Matrix4x4 projection) => _viewProjection = view * projection;

    /// <summary>The material's main texture is captured now, so one material can serve many textures.</summary>
    public void Draw(Renderer renderer, Material material)
    {
        if (renderer is MeshRenderer { IsDestroyed: false, Mesh: { } mesh })
            _pass.Draws.Add(new(mesh, renderer.Owner.LocalToWorld, material, material.MainTexture, _viewProjection));
    }

    public void Execute()
    {
        var pending = (_target ?? throw new InvalidOperationException("The command list has no target.")).Pending;
        if (_pass.ClearColor is not null)
            pending.Restart(_pass.ClearColor);
        pending.Draws.AddRange(_pass.Draws);
    }
}
