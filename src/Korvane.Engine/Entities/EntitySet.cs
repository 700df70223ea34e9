using System.Collections;

namespace Korvane.Engine.Entities;

/// <summary>
/// Entities in the order in which they joined. The set may change while it is walked: a walk skips those that have
/// left and does not reach those that joined after it began. Walking allocates nothing.
/// </summary>
public class EntitySet<TEntity> : IReadOnlyCollection<TEntity> where TEntity : Entity
{
    // An entity that leaves becomes a gap, so that the positions of running walks stay valid.
    private readonly List<TEntity?> _order = [];
    private readonly Dictionary<TEntity, int> _positions = [];
    private int _walks;

    public int Count => _positions.Count;

    /// <summary>The entity that has been in the set longest.</summary>
    public TEntity? Oldest
    {
        get
        {
            using var walk = GetEnumerator();
            return walk.MoveNext() ? walk.Current : null;
        }
    }

    public bool Contains(TEntity entity) => _positions.ContainsKey(entity);

    public TEntity[] GetEntities() => [.. this];

    public void DestroyAll()
    {
        foreach (var entity in this)
        {
            entity.Destroy();
        }
    }

    public Enumerator GetEnumerator()
    {
        CloseGaps();
        return new Enumerator(this);
    }

    IEnumerator<TEntity> IEnumerable<TEntity>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal bool Add(TEntity entity)
    {
        if (Contains(entity))
        {
            return false;
        }

        if (_order.Count == _order.Capacity && Count <= _order.Count / 2)
        {
            CloseGaps();
        }

        _positions.Add(entity, _order.Count);
        _order.Add(entity);
        return true;
    }

    internal bool Remove(TEntity entity)
    {
        if (!_positions.Remove(entity, out var position))
        {
            return false;
        }

        _order[position] = null;
        return true;
    }

    private void CloseGaps()
    {
        if (_walks > 0 || _order.Count == Count)
        {
            return;
        }

        var kept = 0;
        for (var position = 0; position < _order.Count; position++)
        {
            if (_order[position] is { } entity)
            {
                _positions[entity] = kept;
                _order[kept++] = entity;
            }
        }

        _order.RemoveRange(kept, _order.Count - kept);
    }

    public struct Enumerator : IEnumerator<TEntity>
    {
        private readonly EntitySet<TEntity> _set;
        private readonly int _end;
        private int _next;
        private TEntity? _current;
        private bool _disposed;

        internal Enumerator(EntitySet<TEntity> set)
        {
            _set = set;
            _end = set._order.Count;
            set._walks++;
        }

        public readonly TEntity Current => _current ?? throw new InvalidOperationException("The walk is not at an entity.");

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            _current = null;
            while (_current is null && _next < _end)
            {
                _current = _set._order[_next++];
            }

            return _current is not null;
        }

        public void Reset() => _next = 0;

        public void Dispose()
        {
            if (!_disposed)
            {
                _disposed = true;
                _set._walks--;
            }
        }
    }
}
