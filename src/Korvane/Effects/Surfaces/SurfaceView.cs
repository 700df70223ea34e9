namespace Korvane.Effects;

/// <summary>Lays one more material over every renderer of a model. Made without a layout, it does nothing.</summary>
public sealed class SurfaceView(RendererLayout? rendererLayout)
{
    private readonly bool _isInited = rendererLayout is not null;
    private readonly List<RendererParams> _renderersParams =
        [.. (rendererLayout?.Renderers ?? []).Where(renderer => renderer.Exists())
            .Select(renderer => new RendererParams(renderer))];

    private Material? _material;

    /// <summary>The surface effects that are playing, in the order they started. The overlay shows the last.</summary>
    internal List<FxSurfaceView> Painters { get; } = [];

    private static Material DefaultMaterial => field ??= new(ShaderConstants.Shaders.SurfaceEffect) { Color = new(1, 0, 1) };

    /// <summary>Installs a copy of the material as the overlay, in place of the present one.</summary>
    public void SetMaterial(Material? material)
    {
        if (!_isInited || material is null)
            return;

        _material = new(material);
        foreach (var renderer in _renderersParams)
            renderer.Cover(_material);
    }

    public void SetDefaultMaterial() => SetMaterial(DefaultMaterial);

    /// <summary>Sets the overlay's colour and strength, installing the default overlay if there is none.</summary>
    public void SetParams(Color color, float value)
    {
        if (_material is null)
            SetDefaultMaterial();

        _material?.SetColor(ShaderConstants.FxColor, color);
        _material?.SetFloat(ShaderConstants.FxValue, value);
    }

    public void Clear()
    {
        _material = null;
        foreach (var renderer in _renderersParams)
            renderer.Restore();
    }

    /// <summary>The overlay is added to a single material, and takes the place of the last of several.</summary>
    private readonly struct RendererParams(Renderer renderer)
    {
        private readonly Material?[] _baseMaterials = renderer.SharedMaterials;
        private readonly Material?[] _materials =
            renderer.SharedMaterials.Length <= 1 ? [.. renderer.SharedMaterials, null] : [.. renderer.SharedMaterials];

        public void Cover(Material overlay)
        {
            _materials[^1] = overlay;
            renderer.SharedMaterials = _materials;
        }

        public void Restore() => renderer.SharedMaterials = _baseMaterials;
    }
}

public readonly record struct SurfaceParams(Color Color, float RimPower);
