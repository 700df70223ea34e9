namespace Korvane.Effects;

/// <summary>The renderers that make up a model, for overlays, the highlight and the visibility test.</summary>
public sealed class RendererLayout : Behaviour
{
    public int RenderersIgnoreMask { get; init; }

    /// <summary>Left empty, it is filled with the renderers of the object and its active descendants.</summary>
    public List<Renderer> Renderers { get; init; } = [];

    public bool IsVisibleForCamera() => Renderers.Exists(static renderer => renderer.IsVisible);

    public bool IsValid(Renderer? renderer) => renderer.Exists() && !Layers.Includes(RenderersIgnoreMask, renderer.Owner.Layer);

    protected override void OnCreated()
    {
        if (Renderers.Count == 0)
            Renderers.AddRange(Owner.FindAllInChildren<Renderer>(includeInactive: false));
        Renderers.RemoveAll(renderer => !IsValid(renderer));
    }
}
