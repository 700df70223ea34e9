using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Sums this frame's status effects of one kind for each target that has the components they change.</summary>
internal sealed class StatusTotals(Matcher<GameEntity> kind, params Matcher<GameEntity>[] targetComponents)
{
    private readonly EntityGroup<GameEntity> _statuses = World.Group(kind);
    private readonly Dictionary<GameEntity, StatusValues> _totals = [];

    public EntityGroup<GameEntity> Targets { get; } = World.Group(targetComponents);

    /// <summary>The table is used again by the next call.</summary>
    public Dictionary<GameEntity, StatusValues> Gather()
    {
        _totals.Clear();
        foreach (var status in _statuses)
        {
            if (World.Find(status.statusEffectTargetId.TargetId) is { } target && Targets.Contains(target))
                _totals[target] = _totals.GetValueOrDefault(target).With(status);
        }

        return _totals;
    }
}
