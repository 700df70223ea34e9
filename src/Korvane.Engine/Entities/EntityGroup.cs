namespace Korvane.Engine.Entities;

/// <summary>The entities of a context that satisfy a matcher, kept current as their components change.</summary>
public sealed class EntityGroup<TEntity> : EntitySet<TEntity> where TEntity : Entity
{
    internal EntityGroup(Matcher<TEntity> matcher, EntitySet<TEntity> existing)
    {
        Matcher = matcher;
        foreach (var entity in existing)
        {
            if (matcher.Matches(entity))
                Add(entity);
        }
    }

    /// <summary>
    /// Raised with the component that made the entity join. Replacing a matched component raises
    /// <see cref="Removed"/> with the old instance and then this with the new one; the entity keeps its place.
    /// </summary>
    public event Action<TEntity, IComponent>? Added;

    public event Action<TEntity, IComponent>? Removed;

    public Matcher<TEntity> Matcher { get; }

    public TEntity? GetSingleEntity() =>
        Count <= 1 ? Oldest : throw new EntityException($"{Count} entities match {Matcher}.", "At most one was expected.");

    internal void OnAddedOrRemoved(TEntity entity, IComponent component)
    {
        // An entity that is being emptied must not pass through the groups that exclude its components.
        if (entity.isEnabled && Matcher.Matches(entity))
        {
            if (Add(entity))
                Added?.Invoke(entity, component);
        }
        else if (Remove(entity))
        {
            Removed?.Invoke(entity, component);
        }
    }

    internal void OnReplaced(TEntity entity, IComponent previous, IComponent current)
    {
        if (Contains(entity))
        {
            Removed?.Invoke(entity, previous);
            Added?.Invoke(entity, current);
        }
    }
}
