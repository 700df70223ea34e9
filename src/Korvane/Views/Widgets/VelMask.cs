namespace Korvane.Views;

/// <summary>A rectangle whose texture cuts the <see cref="VelImage"/>s and <see cref="VelRawImage"/>s that point to it.</summary>
public sealed class VelMask : Graphic
{
    private const int LastVersion = 256;
    private const int AllChannels = 15;

    private static readonly int ColorMaskPropertyId = Shader.PropertyId("_ColorMask");

    private int _poseVersion;

    public Texture? Texture { get; init; }

    public bool ShowMaskGraphic { get; init; }

    /// <summary>Changes whenever the images that use the mask have to look at it again.</summary>
    public int Version { get; private set; }

    /// <summary>From a world point to the mask's texture, which runs from 0 to 1 across its rectangle.</summary>
    public Matrix4x4 WorldToUvMatrix { get; private set; }

    public Texture MainTexture => Texture ?? Texture.White;

    public override Vector2? NativeSize => MainTexture.Size;

    /// <summary>The mask's own; assigning one has no effect.</summary>
    public override Material? Material
    {
        get => OwnMaterial;
        set { }
    }

    private Material OwnMaterial => field ??= new(MaskBinding.DefaultShader);

    /// <summary>Catches up with a move. The images ask for this, because a layout can move the mask after its update.</summary>
    internal void Refresh()
    {
        if (_poseVersion != Owner.PoseVersion)
            CalculateMaskMatrix();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        CalculateMaskMatrix();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        IncrementVersion();
    }

    protected override void OnUpdate(float dt) => Refresh();

    protected override void OnResized() => CalculateMaskMatrix();

    protected override Material PrepareMaterial()
    {
        OwnMaterial.SetFloat(ColorMaskPropertyId, ShowMaskGraphic ? AllChannels : 0);
        IncrementVersion();
        return OwnMaterial;
    }

    protected override void Fill(GraphicMesh mesh) => mesh.AddQuad(Element.Rect, MainTexture, new(0, 0, 1, 1), Color);

    private void CalculateMaskMatrix()
    {
        var rect = Element.Rect;
        WorldToUvMatrix = Owner.WorldToLocal
            * Matrix4x4.CreateTranslation(-rect.Min.WithZ())
            * Matrix4x4.CreateScale(1 / rect.Width, 1 / rect.Height, 0);
        _poseVersion = Owner.PoseVersion;
        IncrementVersion();
    }

    private void IncrementVersion() => Version = Version < LastVersion ? Version + 1 : 0;
}
