namespace Korvane.Content.Effects;

/// <summary>The fog of war: a bank of cloud over every block of the base, which the block's clearing takes away again.</summary>
public static class Fog
{
    /// <summary>The width to which a block stretches its mask: enough to leave nothing of its own bank.</summary>
    public const float ClearingWidth = 2 * BankRadius + 2;

    /// <summary>The width of a gap over something that stands in the cloud.</summary>
    public const float GapWidth = 17;

    private const float BankRadius = 36;
    private const float Height = 4;

    private static readonly RenderTarget Clearings = new(320, 180);

    public static Template Mask { get; } = new("fow_mask", () => new SceneObject().Holding(Clearing()));

    /// <summary>The cloud, switched off until the base turns it on.</summary>
    public static SceneObject Over(Vector2[] blocks) => new SceneObject("Fog") { Tag = FogOfWarService.Tag }
        .At(0, Height, 0)
        .With(new MeshRenderer(Mist.Banks(blocks, BankRadius), Mist.Over(Clearings, Color.Hex(0xF1F6FA)))
        {
            CastsShadows = false,
            Enabled = false,
        })
        .With(new FogOfWarLayout { RenderTexture = Clearings });

    /// <summary>Keeps a small gap in the cloud open over its parent.</summary>
    public static SceneObject Gap()
    {
        var clearing = Clearing().Scaled(GapWidth).Inactive();
        return new SceneObject("Gap").Holding(clearing).With(new Parting(clearing.Get<Renderer>()));
    }

    // The mask is read by screen position, so a clearing must lie in the plane of the cloud.
    private static SceneObject Clearing() => Mist.Clearing.ToObject("Clearing").At(0, Height, 0).Turned(90, 0, 0);

    private sealed class Parting(Renderer clearing) : Behaviour
    {
        protected override void OnEnabled() => FogOfWarService.Current?.AddRenderer(clearing);

        protected override void OnDisabled() => FogOfWarService.Current?.RemoveRenderer(clearing);
    }
}
