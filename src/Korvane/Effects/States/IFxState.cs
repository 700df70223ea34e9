namespace Korvane.Effects;

/// <summary>One link in the chain that an effect runs through, at one link a tick at most.</summary>
public interface IFxState
{
    /// <summary>Returns the state for the next tick: itself to stay, null at the end of the chain.</summary>
    IFxState? Update(float deltaTime);

    /// <summary>Links a successor and returns it, so that a chain is written in a row.</summary>
    IFxState Next(IFxState nextState);

    /// <summary>Prepares the state to be entered again.</summary>
    IFxState Reset() => this;
}
