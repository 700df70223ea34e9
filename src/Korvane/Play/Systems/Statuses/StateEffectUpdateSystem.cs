using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Works one kind of status effect into the current value of a pair of a base and a current component.</summary>
public abstract class StateEffectUpdateSystem(
    Matcher<GameEntity> kind, Matcher<GameEntity> baseValue, Matcher<GameEntity> current) : IExecuteStep
{
    private readonly StatusTotals _totals = new(kind, baseValue, current);

    protected EntityGroup<GameEntity> Targets => _totals.Targets;

    public void Execute()
    {
        foreach (var (target, values) in _totals.Gather())
            Apply(target, values);
    }

    protected abstract void Apply(GameEntity target, StatusValues values);
}
