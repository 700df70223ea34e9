namespace Korvane.Engine.Rendering;

/// <summary>Something that cameras draw.</summary>
public abstract class Renderer : Behaviour
{
    private Material? _ownCopy;

    /// <summary>Every renderer that is enabled on an active object.</summary>
    public static ActiveSet<Renderer> Running { get; } = new();

    /// <summary>The box round what is drawn, in the world.</summary>
    public virtual Bounds Bounds => new(Owner.Position, Vector3.Zero);

    /// <summary>A mesh is drawn once for each filled slot, which is how overlays work. The array is not copied.</summary>
    public Material?[] SharedMaterials { get; set; } = [];

    /// <summary>The first slot's material, which other renderers may be using too.</summary>
    public Material? SharedMaterial
    {
        get => SharedMaterials is [var first, ..] ? first : null;
        set => SharedMaterials = [value, .. SharedMaterials.Skip(1)];
    }

    /// <summary>The first slot's material, replaced on first use by a copy that only this renderer has.</summary>
    public Material Material
    {
        get => _ownCopy is not null && _ownCopy == SharedMaterial ? _ownCopy : Material = new(SharedMaterial ?? Materials.Lit);
        set => SharedMaterial = _ownCopy = value;
    }

    /// <summary>Whether any camera has the renderer in view now; needs no window.</summary>
    public bool IsVisible
    {
        get
        {
            if (!IsRunning)
                return false;

            foreach (var camera in Camera.Running)
            {
                if (camera.Sees(this))
                    return true;
            }

            return false;
        }
    }

    protected override void OnEnabled() => Running.Add(this);

    protected override void OnDisabled() => Running.Remove(this);
}
