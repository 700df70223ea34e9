namespace Korvane.DevTools;

/// <summary>The box of water that the editor films its brushes in, and the mask that it paints from them.</summary>
public sealed class FlowmaskLayout : Behaviour
{
    public Texture? Flowmask { get; set; }

    public int FlowmapResolution { get; set; } = 1024;

    public float Width { get; set; } = 20;
    public float Height { get; set; } = 20;
    public float Depth { get; set; } = 20;

    /// <summary>A mask of the layers that the brushes are on.</summary>
    public int Layer { get; set; }

    public FlowmaskPalette? Palette { get; set; }
}

public sealed class FlowmaskPalette : SettingsAsset
{
    public List<FlowmaskBrush> Brushes { get; } = [];
}
