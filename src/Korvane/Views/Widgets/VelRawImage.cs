namespace Korvane.Views;

/// <summary>A whole texture that a <see cref="VelMask"/> cuts for as long as that is running.</summary>
public sealed class VelRawImage : TargetImage
{
    private readonly MaskBinding _binding = new();
    private Material? _defaultMaterial;

    public VelMask? Mask { get; init; }

    public bool InvertMask { get; init; }

    protected override Material PrepareMaterial()
    {
        var material = Material ?? (_defaultMaterial ??= new(MaskBinding.DefaultShader));
        MaskBinding.Write(material, Owner, Mask is { IsRunning: true } ? Mask : null, InvertMask);
        return material;
    }

    protected override void Fill(GraphicMesh mesh)
    {
        base.Fill(mesh);
        _binding.Prepare(this, mesh, Mask);
    }
}
