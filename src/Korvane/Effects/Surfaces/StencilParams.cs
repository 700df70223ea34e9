/*
 * Groups a stencil value with the comparison and the operation to use with it, as one immutable
 * value.
 */
namespace Korvane.Effects;

/// <param name="Stencil">One of <see cref="ShaderConstants.StencilConstants"/>.</param>
public readonly record struct StencilParams(int Stencil, CompareFunction StencilComp, StencilOperation StencilOp);

public enum CompareFunction
{
    Never,
    Equal,
    NotEqual,
    Always,
}

public enum StencilOperation
{
    Keep,
    Zero,
    Replace,
}
