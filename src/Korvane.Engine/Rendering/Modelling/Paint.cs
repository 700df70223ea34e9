namespace Korvane.Engine.Rendering;

/// <summary>A surface's colour and finish. A plain <see cref="Engine.Color"/> will do wherever one is asked for.</summary>
/// <param name="Glow">From 0 to 1: how far the surface shows its own colour whatever the light.</param>
/// <param name="Gloss">From 0 to 1: how much sky and sun it mirrors.</param>
public readonly record struct Paint(Color Color, float Glow = 0, float Gloss = 0)
{
    public static implicit operator Paint(Color color) => new(color);

    public static Paint Glowing(Color color, float glow = 1) => new(color, Glow: glow);

    public static Paint Glossy(Color color, float gloss = 1) => new(color, Gloss: gloss);

    public static Paint Lerp(Paint from, Paint to, float t) =>
        new(Color.Lerp(from.Color, to.Color, t), Maths.Lerp(from.Glow, to.Glow, t), Maths.Lerp(from.Gloss, to.Gloss, t));

    public Paint Lighter(float amount) => this with { Color = Color.Lighter(amount) };

    public Paint Darker(float amount) => this with { Color = Color.Darker(amount) };
}
