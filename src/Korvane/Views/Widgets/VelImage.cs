/*
 * Draws an image with a material of its own, whose shader settings are written from the properties
 * here. PrepareMaterial writes the blend weight, the blend mode, the moving layer and the mask,
 * while Fill adds to the mesh what the mask needs. BlendOpacity and IsLayerEnabled can change
 * later and mark the material dirty when they do; the other settings are fixed at creation. Blend
 * modes reach the shader as keywords, of which one is on in each set.
 */
namespace Korvane.Views;

/// <summary>An image whose colour is blended in by a weight, with an optional layer that sweeps across it, and a mask.</summary>
public sealed class VelImage : Image
{
    public const string ShaderName = "Velmora/ui/ui_image";
    public const string ColorBlendOpPropertyName = "_ColorBlendOp";
    public const string LayerBlendOpPropertyName = "_LayerBlendOp";
    public const string AnimLayerKeyword = "ANIM_LAYER";

    private static readonly int ColorBlendFactorPropertyId = Shader.PropertyId("_ColorBlendFactor");
    private static readonly int LayerPropertyId = Shader.PropertyId("_Layer");
    private static readonly int LayerColorPropertyId = Shader.PropertyId("_LayerColor");
    private static readonly int LayerFillPropertyId = Shader.PropertyId("_LayerFill");
    private static readonly int LayerBlendFactorPropertyId = Shader.PropertyId("_LayerBlendFactor");
    private static readonly int VelocityPropertyId = Shader.PropertyId("_Velocity");
    private static readonly int IntervalPropertyId = Shader.PropertyId("_Interval");
    private static readonly int RandomOffsetPreoperyId = Shader.PropertyId("_RandomOffset");
    private static readonly int AlphaBalancePropertyId = Shader.PropertyId("_AlphaBalance");
    private static readonly int LayerCosPropertyId = Shader.PropertyId("_Cos");
    private static readonly int LayerSinPropertyId = Shader.PropertyId("_Sin");
    /// <summary>
    /// One keyword for each mode, in the order of the enum's values, such as _COLORBLENDOP_MULTIPLY
    /// for Multiply.
    /// </summary>
    private static readonly string[] ColorBlendKeywords = KeywordsOf(ColorBlendOpPropertyName);
    private static readonly string[] LayerBlendKeywords = KeywordsOf(LayerBlendOpPropertyName);

    private readonly MaskBinding _binding = new();

    /// <summary>
    /// The values serve as indexes into the keyword arrays, so they must run from 0 without gaps,
    /// and the names must match the shader's keywords apart from case.
    /// </summary>
    public enum ColorBlendMode
    {
        Multiply,
        LinearDodge,
        Normal,
    }

    public ColorBlendMode ColorBlend { get; init; }

    /// <summary>At 0 the picture shows plain, and only the colour's alpha counts.</summary>
    public float BlendOpacity { get; set => SetForMaterial(ref field, value); }

    /// <summary>
    /// The initial value goes straight to the backing field and doesn't mark the material dirty.
    /// </summary>
    public bool IsLayerEnabled { get; set => SetForMaterial(ref field, value); } = true;

    public Sprite? LayerSprite { get; init; }
    public Color LayerColor { get; init; } = Color.White;
    public ColorBlendMode LayerBlend { get; init; }
    public float LayerBlendOpacity { get; init; }
    public float LayerFill { get; init; }
    public float LayerAlphaBalance { get; init; }

    /// <summary>Sweeps a second.</summary>
    public float LayerVelocity { get; init; }

    /// <summary>Seconds of rest between two sweeps.</summary>
    public float LayerAnimInterval { get; init; }

    public bool LayerHasRandomOffset { get; init; }

    /// <summary>In degrees.</summary>
    public float LayerRotation { get; init; }

    /// <summary>Cuts the image even while it is switched off.</summary>
    public VelMask? Mask { get; init; }

    public bool InvertMask { get; init; }

    /// <summary>The image's own; assigning one has no effect.</summary>
    public override Material? Material
    {
        get => OwnMaterial;
        set { }
    }

    /// <summary>
    /// Created on first use and not shared, so keywords and values set for one image can't show on
    /// another.
    /// </summary>
    private Material OwnMaterial => field ??= new(ShaderName);

    protected override Material PrepareMaterial()
    {
        OwnMaterial.SetFloat(ColorBlendFactorPropertyId, BlendOpacity);
        SetBlendKeywords(ColorBlendKeywords, ColorBlend);
        // A layer that is switched off and one without a sprite are treated alike: both pass null,
        // which turns the layer's keyword off.
        WriteLayer(OwnMaterial, IsLayerEnabled ? LayerSprite?.Texture : null);
        MaskBinding.Write(OwnMaterial, Owner, Mask, InvertMask);
        return OwnMaterial;
    }

    protected override void Fill(GraphicMesh mesh)
    {
        base.Fill(mesh);
        // Has to follow the base call, since it copies the positions of the vertices made there.
        // It may also mark the material dirty, which is how a moved image or mask gets a new
        // matrix.
        _binding.Prepare(this, mesh, Mask);
    }

    private static string[] KeywordsOf(string property) =>
        [.. Enum.GetNames<ColorBlendMode>().Select(mode => $"{property}_{mode}".ToUpperInvariant())];

    /// <summary>
    /// With no layer the keyword goes off and the other layer values stay as they were. With one,
    /// all of them are written again, and a random offset is drawn anew.
    /// </summary>
    private void WriteLayer(Material material, Texture? layer)
    {
        material.SetKeyword(AnimLayerKeyword, layer is not null);
        if (layer is null)
            return;

        // Worked out once here and handed over as two numbers: 90 degrees gives a sine of 1 and a
        // cosine of about 0.
        var (sin, cos) = MathF.SinCos(LayerRotation * Maths.DegToRad);
        material.SetTexture(LayerPropertyId, layer);
        material.SetColor(LayerColorPropertyId, LayerColor);
        material.SetFloat(LayerFillPropertyId, LayerFill);
        material.SetFloat(LayerBlendFactorPropertyId, LayerBlendOpacity);
        material.SetFloat(VelocityPropertyId, LayerVelocity);
        material.SetFloat(IntervalPropertyId, LayerAnimInterval);
        material.SetFloat(AlphaBalancePropertyId, LayerAlphaBalance);
        material.SetFloat(LayerCosPropertyId, cos);
        material.SetFloat(LayerSinPropertyId, sin);

        // Not the seeded source: whether frames are drawn must not change how a game goes.
        material.SetFloat(RandomOffsetPreoperyId, LayerHasRandomOffset ? Random.Shared.NextSingle() : 0);
        SetBlendKeywords(LayerBlendKeywords, LayerBlend);
    }

    private void SetBlendKeywords(string[] keywords, ColorBlendMode mode)
    {
        // Goes through the whole set, because the material keeps its keywords between calls and an
        // earlier mode must be turned off.
        for (var i = 0; i < keywords.Length; i++)
            OwnMaterial.SetKeyword(keywords[i], i == (int)mode);
    }

    /// <summary>
    /// Takes the property's backing field by reference, so the comparison, the write and the dirty
    /// mark are in one place.
    /// </summary>
    private void SetForMaterial<T>(ref T setting, T value) where T : IEquatable<T>
    {
        // Setting the same value each frame costs no material update. The comparison is exact, so
        // even a tiny change in opacity counts.
        if (setting.Equals(value))
            return;

        setting = value;
        MarkMaterialDirty();
    }
}
