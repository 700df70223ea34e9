namespace Korvane.Engine.Particles;

/// <summary>A number, a range, a curve or the band between two curves: written <c>2</c>, <c>(1, 3)</c> or with curves.</summary>
public readonly struct Variation
{
    private readonly (float Min, float Max) _range;
    private readonly (Curve Min, Curve Max)? _curves;

    public Variation(float min, float max) => _range = (min, max);

    public Variation(Curve min, Curve max) => _curves = (min, max);

    public static implicit operator Variation(float value) => new(value, value);

    public static implicit operator Variation((float Min, float Max) range) => new(range.Min, range.Max);

    public static implicit operator Variation(Curve curve) => new(curve, curve);

    public static implicit operator Variation((Curve Min, Curve Max) band) => new(band.Min, band.Max);

    /// <summary>The value at a time from 0 to 1, that share of the way from the lower bound to the upper.</summary>
    public float Evaluate(float time, float blend) => _curves is var (min, max)
        ? Maths.Lerp(min.Evaluate(time), max.Evaluate(time), blend)
        : Maths.Lerp(_range.Min, _range.Max, blend);
}
