/*
 * Keeps items in a list in the order they were added, with a dictionary from each item to its
 * slot, so that Remove needs one lookup and no shifting. Gaps are squeezed out only while no
 * enumerator is open, which _walks counts. Each enumerator must therefore be disposed, as foreach
 * does, or the gaps stay and the list keeps growing.
 */
using System.Collections;

namespace Korvane.Engine;

/// <summary>
/// An ordered set that may change while it is walked: a removed item is not visited, an added one waits for the next walk.
/// Walking allocates nothing.
/// </summary>
public sealed class ActiveSet<T> where T : class
{
    // An item that leaves becomes a gap, so that the places of running walks stay valid.
    private readonly List<T?> _slots = [];
    private readonly Dictionary<T, int> _places = new(ReferenceEqualityComparer.Instance);
    private int _walks;

    public int Count => _places.Count;

    public bool Contains(T item) => _places.ContainsKey(item);

    public bool Add(T item)
    {
        // Runs before TryAdd, which records the list's length as the new item's place; closing
        // gaps afterwards would make that place wrong. Five slots holding two items trigger it,
        // four do not.
        if (_slots.Count > 2 * Count)
            CloseGaps();
        if (!_places.TryAdd(item, _slots.Count))
            return false;

        _slots.Add(item);
        return true;
    }

    public bool Remove(T item)
    {
        if (!_places.Remove(item, out var place))
            return false;

        _slots[place] = null;
        return true;
    }

    public void Clear()
    {
        foreach (var item in this)
            Remove(item);
    }

    public Enumerator GetEnumerator()
    {
        CloseGaps();
        _walks++;
        return new(this, _slots.Count);
    }

    private void CloseGaps()
    {
        if (_walks > 0 || _slots.Count == Count)
            return;

        // Slides later items down over the first gap, in order: [A, null, B, null, C] becomes [A,
        // B, C], then the last two slots are cut off.
        var kept = _slots.IndexOf(null);
        for (var place = kept + 1; place < _slots.Count; place++)
        {
            if (_slots[place] is { } item)
            {
                _places[item] = kept;
                _slots[kept++] = item;
            }
        }

        _slots.RemoveRange(kept, _slots.Count - kept);
    }

    public struct Enumerator : IEnumerator<T>
    {
        private readonly ActiveSet<T> _set;
        /// <summary>
        /// Slot count when the walk began; items added later land at or beyond it.
        /// </summary>
        private readonly int _end;
        private int _next;
        private T? _current;
        private bool _disposed;

        internal Enumerator(ActiveSet<T> set, int end)
        {
            _set = set;
            _end = end;
        }

        public readonly T Current => _current ?? throw new InvalidOperationException("The walk is not at an item.");

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            _current = null;
            while (_current is null && _next < _end)
                _current = _set._slots[_next++];
            return _current is not null;
        }

        public void Reset() => _next = 0;

        public void Dispose()
        {
            if (!_disposed)
                _set._walks--;
            _disposed = true;
        }
    }
}
