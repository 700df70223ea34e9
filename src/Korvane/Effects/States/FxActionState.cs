/*
 * Runs its action on its one tick, then hands on the linked state, or null at the chain's end.
 */
namespace Korvane.Effects;

public sealed class FxActionState(Action? action) : IFxState
{
    private IFxState? _nextState;

    public IFxState? Update(float deltaTime)
    {
        action?.Invoke();
        return _nextState;
    }

    public IFxState Next(IFxState nextState) => _nextState = nextState;
}
