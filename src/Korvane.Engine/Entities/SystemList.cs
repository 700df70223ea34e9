/*
 * Runs each pass over the systems in the order they were added, skipping those that lack the
 * pass's interface. Nested lists join the four ordinary passes through the interfaces they
 * implement, whereas the reactive passes have to descend into them explicitly.
 */
namespace Korvane.Engine.Entities;

/// <summary>Systems in a fixed order. A list is a system itself, so a nested one takes part in every pass.</summary>
public class SystemList : IInitializeStep, IExecuteStep, ICleanupStep, ITearDownStep
{
    private readonly List<ISystem> _systems = [];

    public void Add(ISystem system) => _systems.Add(system);

    public void Initialize() => Run<IInitializeStep>(static system => system.Initialize());

    public void Execute() => Run<IExecuteStep>(static system => system.Execute());

    public void Cleanup() => Run<ICleanupStep>(static system => system.Cleanup());

    public void TearDown() => Run<ITearDownStep>(static system => system.TearDown());

    public void ActivateReactiveSystems() => RunReactive(static system => system.Activate());

    public void DeactivateReactiveSystems() => RunReactive(static system => system.Deactivate());

    public void ClearReactiveSystems() => RunReactive(static system => system.Clear());

    private void Run<TStep>(Action<TStep> step)
    {
        // Adding a system to this list during a pass makes the enumeration throw.
        foreach (var system in _systems)
        {
            if (system is TStep member)
                step(member);
        }
    }

    private void RunReactive(Action<IReactiveStep> step)
    {
        Run(step);
        // SystemList is no IReactiveStep, so Run(step) passes over nested lists; they follow after
        // this list's own reactive systems.
        Run<SystemList>(nested => nested.RunReactive(step));
    }
}
