using System.Collections;

namespace Korvane.Engine.Entities;

/// <summary>Entities in the order in which they joined. The set may change while it is walked.</summary>
public class EntitySet<TEntity> : IReadOnlyCollection<TEntity> where TEntity : Entity
{
    private readonly ActiveSet<TEntity> _members = new();

    public int Count => _members.Count;

    /// <summary>The entity that has been in the set longest.</summary>
    public TEntity? Oldest
    {
        get
        {
            using var walk = GetEnumerator();
            return walk.MoveNext() ? walk.Current : null;
        }
    }

    public bool Contains(TEntity entity) => _members.Contains(entity);

    public TEntity[] GetEntities() => [.. this];

    public void DestroyAll()
    {
        foreach (var entity in this)
            entity.Destroy();
    }

    public ActiveSet<TEntity>.Enumerator GetEnumerator() => _members.GetEnumerator();

    IEnumerator<TEntity> IEnumerable<TEntity>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal bool Add(TEntity entity) => _members.Add(entity);

    internal bool Remove(TEntity entity) => _members.Remove(entity);
}
