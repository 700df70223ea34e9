namespace Korvane.Utilities;

public readonly record struct Notification<T>(T Name, object? Data) where T : struct, Enum;

/// <summary>
/// An event hub. An observer's owner is its delegate's target, so register instance methods: a lambda that captures a
/// local belongs to its closure, and removal by owner would miss it.
/// </summary>
public sealed class NotificationCenter<T> where T : struct, Enum
{
    private readonly List<NotificationObject> _observers = [];

    public delegate void NotificationDelegate(Notification<T> notification);

    public void AddObserver(NotificationDelegate? function, T name)
    {
        if (function is not null)
            _observers.Add(new(name, function));
    }

    /// <summary>Calls the newest observer first. Those added or removed meanwhile are not called.</summary>
    public void PostNotification(T name, object? data = null)
    {
        var listeners = _observers.FindAll(observer => observer.ListensTo(name));
        for (var i = listeners.Count - 1; i >= 0; i--)
        {
            if (_observers.Contains(listeners[i]))
                listeners[i].Function(new(name, data));
        }
    }

    public void RemoveAllObserver(object obj) => _observers.RemoveAll(observer => observer.BelongsTo(obj));

    public void RemoveAllObserver(object obj, T name) =>
        _observers.RemoveAll(observer => observer.ListensTo(name) && observer.BelongsTo(obj));

    /// <summary>Without a function, removes every observer of the key.</summary>
    public void RemoveAllObserver(T name, NotificationDelegate? function) =>
        _observers.RemoveAll(observer => observer.ListensTo(name) && (function is null || observer.Function == function));

    public void Empty() => _observers.Clear();

    private sealed class NotificationObject(T name, NotificationDelegate function)
    {
        public NotificationDelegate Function => function;

        public bool ListensTo(T posted) => EqualityComparer<T>.Default.Equals(name, posted);

        public bool BelongsTo(object owner) => ReferenceEquals(function.Target, owner);
    }
}
