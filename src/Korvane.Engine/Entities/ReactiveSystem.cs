namespace Korvane.Engine.Entities;

/// <summary>A system that runs only on the entities that have joined, or left, a group since its last turn.</summary>
public abstract class ReactiveSystem<TEntity>(EntityGroup<TEntity> group, GroupChange change) : IReactiveStep
    where TEntity : Entity
{
    private readonly Collector<TEntity> _collector = new(group, change);
    private readonly List<TEntity> _selected = [];

    public void Activate() => _collector.Activate();

    public void Deactivate() => _collector.Deactivate();

    public void Clear() => _collector.Clear();

    public void Execute()
    {
        foreach (var entity in _collector.Entities)
        {
            if (Filter(entity))
            {
                entity.Retain(this);
                _selected.Add(entity);
            }
        }

        // Cleared first, so that what the run itself changes is gathered for the next one.
        _collector.Clear();
        if (_selected.Count == 0)
            return;

        try
        {
            Execute(_selected);
        }
        finally
        {
            foreach (var entity in _selected)
                entity.Release(this);

            _selected.Clear();
        }
    }

    protected abstract bool Filter(TEntity entity);

    protected abstract void Execute(List<TEntity> entities);
}
