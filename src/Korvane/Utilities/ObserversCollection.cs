namespace Korvane.Utilities;

/// <summary>Observers in the order of their registration. They may register and unregister while being notified.</summary>
public class ObserversCollection<TObserver>
{
    private readonly List<TObserver> _observers = [];
    private int _index;

    public void Register(TObserver observer) => _observers.Add(observer);

    public void Unregister(TObserver observer)
    {
        var position = _observers.IndexOf(observer);
        if (position < 0)
            return;

        _observers.RemoveAt(position);
        if (position <= _index)
            _index--;
    }

    public void Action(Action<TObserver> action) => Action(action, static (observer, call) => call(observer));

    /// <summary>One pass that hands its state to the action, so that a notification needs no closure.</summary>
    protected void Action<TState>(TState state, Action<TObserver, TState> action)
    {
        for (_index = 0; _index < _observers.Count; _index++)
            action(_observers[_index], state);
    }
}
