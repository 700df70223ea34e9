namespace Korvane.Engine.Entities;

/// <summary>Finds entities by a key that one of their components holds.</summary>
public abstract class EntityIndex<TEntity>(string name) where TEntity : Entity
{
    public string Name { get; } = name;

    /// <summary>Follows the group of a single component, beginning with the entities that are in it already.</summary>
    private protected void Follow(EntityGroup<TEntity> group, Action<TEntity, IComponent> add, Action<TEntity, IComponent> remove)
    {
        var slot = group.Matcher.Indices.Single();
        foreach (var entity in group)
            add(entity, entity.GetComponent(slot));

        group.Added += add;
        group.Removed += remove;
    }
}

/// <summary>One entity for each key.</summary>
public sealed class UniqueIndex<TEntity, TKey> : EntityIndex<TEntity> where TEntity : Entity where TKey : notnull
{
    private readonly Dictionary<TKey, TEntity> _entities = [];
    private readonly Func<IComponent, TKey> _keyOf;

    public UniqueIndex(string name, EntityGroup<TEntity> group, Func<IComponent, TKey> keyOf) : base(name)
    {
        _keyOf = keyOf;
        Follow(group, Add, Remove);
    }

    public TEntity? Find(TKey key) => _entities.GetValueOrDefault(key);

    private void Add(TEntity entity, IComponent component)
    {
        var key = _keyOf(component);
        if (!_entities.TryAdd(key, entity))
            throw new EntityException($"{Name} {key} already belongs to {_entities[key]}.", "Keys of this index are unique.");
    }

    private void Remove(TEntity entity, IComponent component)
    {
        // An entity that was refused must not take the key's rightful holder with it.
        var key = _keyOf(component);
        if (Find(key) == entity)
            _entities.Remove(key);
    }
}

/// <summary>Any number of entities for each key.</summary>
public sealed class SharedIndex<TEntity, TKey> : EntityIndex<TEntity> where TEntity : Entity where TKey : notnull
{
    private readonly Dictionary<TKey, EntitySet<TEntity>> _sets = [];

    public SharedIndex(string name, EntityGroup<TEntity> group, Func<IComponent, TKey> keyOf) : base(name) =>
        Follow(group, (entity, component) => Find(keyOf(component)).Add(entity),
            (entity, component) => Find(keyOf(component)).Remove(entity));

    /// <summary>The live set of the key, empty when no entity has it.</summary>
    public EntitySet<TEntity> Find(TKey key)
    {
        if (!_sets.TryGetValue(key, out var set))
            _sets[key] = set = new EntitySet<TEntity>();

        return set;
    }
}
