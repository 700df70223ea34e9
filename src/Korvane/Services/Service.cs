using System.Diagnostics.CodeAnalysis;

namespace Korvane.Services;

/// <summary>A part of the game with a life cycle, which its owner drives.</summary>
public abstract class Service
{
    protected bool IsInit { get; private set; }

    public bool Init() => IsInit = InitImpl();

    /// <summary>A failure is logged, so that the owner goes on to its other services.</summary>
    public void Cleanup() => Log.Guard(CleanupImpl);

    public virtual void TearDown()
    {
        IsInit = false;
        Cleanup();
        Log.Guard(TearDownImpl);
    }

    /// <summary>Runs once for the whole run: what it subscribes to survives a restart.</summary>
    protected virtual bool InitImpl() => true;

    /// <summary>Forgets what the server sent. It may run twice in a row, and on an empty service.</summary>
    protected virtual void CleanupImpl() { }

    /// <summary>Undoes <see cref="InitImpl"/> at quit.</summary>
    protected virtual void TearDownImpl() { }
}

/// <summary>A service that everyone reaches through its type, from its construction to its tear-down.</summary>
public abstract class Service<T> : Service where T : Service<T>
{
    static Service() => Runtime.OnReset(() => Current = null);

    protected Service() => Current = (T)this;

    public static T Instance => Current ?? throw new InvalidOperationException($"{typeof(T).Name} is not running.");

    /// <summary>The instance, for code that can also run before start-up or after quit.</summary>
    public static T? Current { get; private set; }

    [MemberNotNullWhen(true, nameof(Current))]
    public static bool HasInstance => Current is not null;

    public sealed override void TearDown()
    {
        base.TearDown();
        Current = null;
    }
}
