namespace Korvane.Engine.Rendering;

public sealed class MeshRenderer : Renderer
{
    private Bounds _bounds;
    private int _boundsVersion = -1;

    /// <summary>Without a material the mesh is drawn <see cref="Materials.Lit"/>.</summary>
    public MeshRenderer(Mesh? mesh, Material? material = null)
    {
        Mesh = mesh;
        SharedMaterials = [material ?? Materials.Lit];
    }

    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            _boundsVersion = -1;
        }
    }

    public bool CastsShadows { get; set; } = true;

    /// <summary>Marks scenery: its shadow is drawn once and kept, and the sun's shadows cover the ground that it spans.</summary>
    public bool IsStatic { get; init; }

    public override Bounds Bounds
    {
        get
        {
            if (_boundsVersion != Owner.PoseVersion)
                (_bounds, _boundsVersion) = ((Mesh?.Bounds ?? default).Transformed(Owner.LocalToWorld), Owner.PoseVersion);
            return _bounds;
        }
    }
}
