/*
 * Listens to one event of a group from construction on and retains each entity it reports, until
 * Clear releases them. Deactivate also stops listening; Activate resumes.
 */
namespace Korvane.Engine.Entities;

public enum GroupChange
{
    Added,
    Removed,
}

/// <summary>Gathers, once each, the entities that join or leave a group, and retains them until it is cleared.</summary>
public sealed class Collector<TEntity> where TEntity : Entity
{
    private readonly EntityGroup<TEntity> _group;
    private readonly GroupChange _change;

    public Collector(EntityGroup<TEntity> group, GroupChange change)
    {
        _group = group;
        _change = change;
        Activate();
    }

    public EntitySet<TEntity> Entities { get; } = new();

    public void Activate()
    {
        // Keeps a repeated call from subscribing Collect twice.
        Unsubscribe();
        if (_change == GroupChange.Added)
            _group.Added += Collect;
        else
            _group.Removed += Collect;
    }

    public void Deactivate()
    {
        Unsubscribe();
        Clear();
    }

    public void Clear()
    {
        foreach (var entity in Entities)
        {
            // Leaves the set first, because releasing the last owner recycles the entity.
            Entities.Remove(entity);
            entity.Release(this);
        }
    }

    private void Unsubscribe()
    {
        _group.Added -= Collect;
        _group.Removed -= Collect;
    }

    private void Collect(TEntity entity, IComponent component)
    {
        // Retain throws for an owner that already holds the entity, so a repeated event must not
        // reach it.
        if (Entities.Add(entity))
            entity.Retain(this);
    }
}
