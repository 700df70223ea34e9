/*
 * Passes a notification to the registered observers through the pass inherited from
 * ObserversCollection. Notify gives that pass the notifier and its arguments as state, and a
 * static lambda hands them to NotifyImpl for the observer at hand. A subclass supplies NotifyImpl,
 * which decides what is called on the observer. The variants differ only in the number of
 * arguments. An exception from an observer leaves Notify at once, so those after it are not
 * called.
 */
namespace Korvane.Utilities;

/// <summary>Carries one kind of change from the battle's systems to the views that show it, synchronously.</summary>
public abstract class NotifierBase<TObserver> : ObserversCollection<TObserver>
{
    /// <summary>
    /// A static lambda cannot capture this, so the notifier travels as the state.
    /// </summary>
    public void Notify() => Action(this, static (observer, notifier) => notifier.NotifyImpl(observer));

    protected abstract void NotifyImpl(TObserver observer);
}

public abstract class NotifierBase<TObserver, TArg> : ObserversCollection<TObserver>
{
    /// <summary>
    /// The tuple carries both notifier and argument, as the pass takes a single state value.
    /// </summary>
    public void Notify(TArg arg) =>
        Action((notifier: this, arg), static (observer, call) => call.notifier.NotifyImpl(observer, call.arg));

    protected abstract void NotifyImpl(TObserver observer, TArg arg);
}

public abstract class NotifierBase<TObserver, TArg0, TArg1> : ObserversCollection<TObserver>
{
    public void Notify(TArg0 arg0, TArg1 arg1) =>
        Action((notifier: this, arg0, arg1), static (observer, call) => call.notifier.NotifyImpl(observer, call.arg0, call.arg1));

    protected abstract void NotifyImpl(TObserver observer, TArg0 arg0, TArg1 arg1);
}

public abstract class NotifierBase<TObserver, TArg0, TArg1, TArg2> : ObserversCollection<TObserver>
{
    public void Notify(TArg0 arg0, TArg1 arg1, TArg2 arg2) =>
        Action((notifier: this, arg0, arg1, arg2),
            static (observer, call) => call.notifier.NotifyImpl(observer, call.arg0, call.arg1, call.arg2));

    protected abstract void NotifyImpl(TObserver observer, TArg0 arg0, TArg1 arg1, TArg2 arg2);
}

public abstract class NotifierBase<TObserver, TArg0, TArg1, TArg2, TArg3> : ObserversCollection<TObserver>
{
    public void Notify(TArg0 arg0, TArg1 arg1, TArg2 arg2, TArg3 arg3) =>
        Action((notifier: this, arg0, arg1, arg2, arg3),
            static (observer, call) => call.notifier.NotifyImpl(observer, call.arg0, call.arg1, call.arg2, call.arg3));

    /// <summary>
    /// Runs once for each observer reached, with the same four arguments, so a change made to a
    /// shared object is seen by later observers.
    /// </summary>
    protected abstract void NotifyImpl(TObserver observer, TArg0 arg0, TArg1 arg1, TArg2 arg2, TArg3 arg3);
}
