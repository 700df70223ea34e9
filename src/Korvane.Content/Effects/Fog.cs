namespace Korvane.Content.Effects;

/// <summary>The fog of war over the base.</summary>
public static class Fog
{
    /// <summary>A block's clearing, 1 across until its block scales it.</summary>
    public static Template Mask { get; } = new("fow_mask", () =>
        new SceneObject().Holding(Mist.Clearing.ToObject().Turned(90, 0, 0)));
}
