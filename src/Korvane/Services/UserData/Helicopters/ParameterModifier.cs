namespace Korvane.Services.UserData;

/// <summary>A base value with what abilities add to it and the share by which they then raise it.</summary>
public sealed class ParameterModifier<T, T1, T2>(T value)
    where T : INumber<T>
    where T1 : INumber<T1>
    where T2 : INumber<T2>
{
    public T Value => value;

    public T1 Add { get; set; } = T1.Zero;

    public T2 Mult { get; set; } = T2.Zero;

    /// <summary>The sum is taken in the base value's type, the product in single precision.</summary>
    public float Effective => float.CreateTruncating(Value + T.CreateTruncating(Add)) * (1 + float.CreateTruncating(Mult));

    public void ClearModifier() => (Add, Mult) = (T1.Zero, T2.Zero);
}
