/*
 * Creates, tracks and recycles entities, and tells groups when a component slot changes. The
 * untyped base holds the pools of spare components, while the generic class holds the entities,
 * the groups cached by matcher and the named indices. GetGroup registers a new group under each
 * slot its matcher uses, and OnSlotChanged passes a change only to the groups under that slot. The
 * context retains an entity on creation and releases it at the end of Destroy; Recycle fills the
 * queue from which CreateEntity draws first.
 */
namespace Korvane.Engine.Entities;

/// <summary>
/// A name's position in ComponentNames is its slot index, and the pools and per-slot group lists
/// are sized from that list.
/// </summary>
public sealed record ContextInfo(string Name, IReadOnlyList<string> ComponentNames, IReadOnlyList<Type> ComponentTypes);

/// <summary>A world of entities, seen without their type. It owns the pools of spare components.</summary>
public abstract class EntityContext(ContextInfo info)
{
    private readonly Stack<IComponent>[] _spares = [.. info.ComponentNames.Select(_ => new Stack<IComponent>())];

    public ContextInfo Info { get; } = info;

    public int TotalComponents => _spares.Length;

    /// <summary>Destroys every entity and counts from zero again. Groups, indices and pools stay.</summary>
    public abstract void Reset();

    public abstract void RemoveAllEventHandlers();

    public override string ToString() => Info.Name;

    /// <summary>
    /// Gives null when the slot's pool is empty, which the caller must handle.
    /// </summary>
    internal IComponent? TakeSpare(int index) => _spares[index].TryPop(out var spare) ? spare : null;

    internal void ReturnSpare(int index, IComponent component) => _spares[index].Push(component);

    internal abstract void OnSlotChanged(Entity entity, int index, IComponent? previous, IComponent? current);

    internal abstract void Destroy(Entity entity);

    internal abstract void Recycle(Entity entity);
}

public class EntityContext<TEntity>(ContextInfo info) : EntityContext(info) where TEntity : Entity, new()
{
    private readonly EntitySet<TEntity> _entities = new();
    private readonly Queue<TEntity> _recycled = [];
    private readonly Dictionary<Matcher<TEntity>, EntityGroup<TEntity>> _groups = [];
    /// <summary>
    /// A group whose matcher uses slots 1 and 4 stands in both of those lists.
    /// </summary>
    private readonly List<EntityGroup<TEntity>>[] _groupsBySlot =
        [.. info.ComponentNames.Select(_ => new List<EntityGroup<TEntity>>())];
    private readonly Dictionary<string, EntityIndex<TEntity>> _indices = [];
    private int _nextCreationIndex;

    public event Action<TEntity>? EntityCreated;

    public event Action<TEntity>? EntityDestroying;

    public event Action<TEntity>? EntityDestroyed;

    public event Action<EntityGroup<TEntity>>? GroupCreated;

    public EntitySet<TEntity> Entities => _entities;

    public TEntity CreateEntity()
    {
        var entity = _recycled.TryDequeue(out var recycled) ? recycled : new TEntity();
        entity.Enable(this, _nextCreationIndex++);
        // This is the context's own hold on the entity, given up by the last step of Destroy.
        entity.Retain(this);
        _entities.Add(entity);
        EntityCreated?.Invoke(entity);
        return entity;
    }

    /// <summary>The one group for this matcher, made on the first request from the entities that exist by then.</summary>
    public EntityGroup<TEntity> GetGroup(Matcher<TEntity> matcher)
    {
        // Matchers compare by their slots, so equal ones built separately share one group.
        if (_groups.TryGetValue(matcher, out var group))
            return group;

        group = new EntityGroup<TEntity>(matcher, _entities);
        _groups.Add(matcher, group);
        foreach (var index in matcher.Indices)
            _groupsBySlot[index].Add(group);

        GroupCreated?.Invoke(group);
        return group;
    }

    /// <summary>
    /// Throws when the name is already taken.
    /// </summary>
    public void AddEntityIndex(EntityIndex<TEntity> index) => _indices.Add(index.Name, index);

    public TIndex GetEntityIndex<TIndex>(string name) where TIndex : EntityIndex<TEntity> => (TIndex)_indices[name];

    public override void Reset()
    {
        _entities.DestroyAll();
        _nextCreationIndex = 0;
    }

    public override void RemoveAllEventHandlers()
    {
        EntityCreated = null;
        EntityDestroying = null;
        EntityDestroyed = null;
        GroupCreated = null;
    }

    internal override void OnSlotChanged(Entity entity, int index, IComponent? previous, IComponent? current)
    {
        var groups = _groupsBySlot[index];
        // Counted rather than enumerated, because a handler may request a new group and so
        // lengthen this list, which would make a foreach throw.
        for (var i = 0; i < groups.Count; i++)
        {
            // Two components mean a replacement, and a single one means the slot was just filled
            // or emptied.
            if (previous is not null && current is not null)
                groups[i].OnReplaced((TEntity)entity, previous, current);
            else if ((previous ?? current) is { } component)
                groups[i].OnAddedOrRemoved((TEntity)entity, component);
        }
    }

    internal override void Destroy(Entity entity)
    {
        var destroyed = (TEntity)entity;
        // Handlers here still find the entity in the set and not yet disabled; those of
        // EntityDestroyed run after both steps.
        EntityDestroying?.Invoke(destroyed);
        _entities.Remove(destroyed);
        destroyed.Disable();
        EntityDestroyed?.Invoke(destroyed);
        destroyed.Release(this);
    }

    internal override void Recycle(Entity entity) => _recycled.Enqueue((TEntity)entity);
}
