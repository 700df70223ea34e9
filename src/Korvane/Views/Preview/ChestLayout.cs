namespace Korvane.Views;

public sealed class ChestLayout : Behaviour
{
    /// <summary>Has the bool "opened", the trigger "skip_open" and a clip "open".</summary>
    public required Animator Animator { get; init; }
}
