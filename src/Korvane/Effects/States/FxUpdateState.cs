namespace Korvane.Effects;

/// <summary>Works on every tick and never ends: what is linked after it is reached only by killing the effect.</summary>
public sealed class FxUpdateState(Action<float>? update) : IFxState
{
    public IFxState Update(float deltaTime)
    {
        update?.Invoke(deltaTime);
        return this;
    }

    public IFxState Next(IFxState nextState) => nextState;
}
