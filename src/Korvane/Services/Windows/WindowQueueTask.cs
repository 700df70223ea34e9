namespace Korvane.Services;

public enum WindowQueueTaskTypes
{
    ShowInMetaScene,
}

/// <summary>A window that waits until nothing else is open. Until it calls <see cref="Done"/>, no other task runs.</summary>
public abstract class WindowQueueTask(int priority, WindowQueueTaskTypes windowQueueTaskType)
{
    private static int _indexer;

    static WindowQueueTask() => Runtime.OnReset(() => _indexer = 0);

    public event Action<bool>? OnDone;

    public int Id { get; } = ++_indexer;

    /// <summary>Smaller values run first.</summary>
    public int Priority => priority;

    public WindowQueueTaskTypes WindowQueueTaskType => windowQueueTaskType;

    /// <summary>False once destroyed.</summary>
    public bool IsActive { get; set; } = true;

    public bool IsRun { get; set; }

    /// <summary>Stays set when a recurring task runs again.</summary>
    public bool IsDone { get; set; }

    public bool CanRun => CanRunImpl();

    public bool CanDestroy => CanDestroyImpl();

    public void Run()
    {
        IsRun = true;
        RunImpl();
    }

    public void Done(bool result)
    {
        IsDone = true;
        OnDone?.Invoke(result);
    }

    public void Cleanup()
    {
        IsRun = false;
        CleanupImpl();
    }

    public void Destroy()
    {
        Cleanup();
        IsActive = false;
        OnDone = null;
        DestroyImpl();
    }

    protected virtual bool CanRunImpl() => true;

    protected abstract void RunImpl();

    /// <summary>A recurring task answers false, and stays in the queue when it is done.</summary>
    protected virtual bool CanDestroyImpl() => true;

    protected virtual void CleanupImpl() { }

    protected virtual void DestroyImpl() { }
}
