using System.Runtime.CompilerServices;

namespace Korvane.Platform.Graphics;

/// <summary>The driver's copies of engine objects: made on first use, and freed once the game has let go of them.</summary>
internal sealed class GpuCache<TKey, TCopy>(Func<TKey, TCopy> upload)
    where TKey : class
    where TCopy : class, IDisposable
{
    private readonly ConditionalWeakTable<TKey, TCopy> _copies = [];
    private readonly List<(WeakReference<TKey> Original, TCopy Copy)> _entries = [];

    public TCopy this[TKey original]
    {
        get
        {
            if (!_copies.TryGetValue(original, out var copy))
            {
                copy = upload(original);
                _copies.Add(original, copy);
                _entries.Add((new(original), copy));
            }

            return copy;
        }
    }

    public bool Has(TKey original) => _copies.TryGetValue(original, out _);

    /// <summary>Frees a copy without waiting for its original to be collected.</summary>
    public void Drop(TKey original)
    {
        if (_copies.TryGetValue(original, out var copy))
            Sweep(idle => idle == copy);
    }

    /// <summary>Frees the copies of what has been collected, and any that are idle.</summary>
    public void Sweep(Func<TCopy, bool>? isIdle = null)
    {
        for (var i = _entries.Count - 1; i >= 0; i--)
        {
            if (_entries[i].Original.TryGetTarget(out var original))
            {
                if (isIdle?.Invoke(_entries[i].Copy) != true)
                    continue;
                _copies.Remove(original);
            }

            _entries[i].Copy.Dispose();
            _entries.RemoveAt(i);
        }
    }
}
