namespace Korvane.Engine;

/// <summary>
/// An ordered set that may change while it is walked: a removed item is not visited, an added one waits for the next walk.
/// </summary>
public sealed class ActiveSet<T> where T : class
{
    private readonly List<T?> _slots = [];
    private readonly Dictionary<T, int> _places = new(ReferenceEqualityComparer.Instance);
    private int _walks;

    public int Count => _places.Count;

    public void Add(T item)
    {
        if (_slots.Count > 2 * Count)
            Compact();
        if (_places.TryAdd(item, _slots.Count))
            _slots.Add(item);
    }

    public void Remove(T item)
    {
        if (_places.Remove(item, out var place))
            _slots[place] = null;
    }

    public void Clear()
    {
        foreach (var item in this)
            Remove(item);
    }

    public Enumerator GetEnumerator()
    {
        Compact();
        _walks++;
        return new(this, _slots.Count);
    }

    private void Compact()
    {
        if (_walks > 0 || _slots.Count == Count)
            return;

        _slots.RemoveAll(static item => item is null);
        for (var place = 0; place < _slots.Count; place++)
            _places[_slots[place]!] = place;
    }

    public struct Enumerator(ActiveSet<T> set, int end) : IDisposable
    {
        private int _place = -1;

        public readonly T Current => set._slots[_place]!;

        public bool MoveNext()
        {
            while (++_place < end)
            {
                if (set._slots[_place] is not null)
                    return true;
            }

            return false;
        }

        public readonly void Dispose() => set._walks--;
    }
}
