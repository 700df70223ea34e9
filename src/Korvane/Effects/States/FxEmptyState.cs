namespace Korvane.Effects;

/// <summary>Never ends: what is linked after it is reached only by killing the effect.</summary>
public sealed class FxEmptyState : IFxState
{
    public IFxState Update(float deltaTime) => this;

    public IFxState Next(IFxState nextState) => nextState;
}
