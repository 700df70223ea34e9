namespace Korvane.Services;

public sealed partial class WindowsService
{
    private readonly List<WindowQueueTask> _taskToAdd = [];
    private readonly List<WindowQueueTask> _taskToRemove = [];
    private readonly Dictionary<int, WindowQueueTask> _idToTasks = [];
    private readonly Dictionary<WindowQueueTaskTypes, List<WindowQueueTask>> _tasks = [];
    private WindowQueueTask? _currentTask;

    /// <summary>Returns the task's id, or -1 for no task. The queue holds it from the end of the frame on.</summary>
    public int ScheduleWindow(WindowQueueTask? task)
    {
        if (task is not null)
            _taskToAdd.Add(task);
        return task?.Id ?? -1;
    }

    public void RemoveTask(int taskId) => RemoveTask(_idToTasks.GetValueOrDefault(taskId));

    /// <summary>Has no effect on a task that was scheduled in this same frame.</summary>
    public void RemoveTask(WindowQueueTask? task)
    {
        if (task is not null)
            _taskToRemove.Add(task);
    }

    public bool HasTaskForId(int taskId) => _idToTasks.ContainsKey(taskId);

    /// <summary>Applies the frame's removals, and then its additions.</summary>
    public void SyncWindowsScheduler()
    {
        foreach (var task in _taskToRemove)
        {
            _idToTasks.Remove(task.Id);
            _tasks.GetValueOrDefault(task.WindowQueueTaskType)?.Remove(task);
        }

        _taskToRemove.Clear();
        foreach (var task in _taskToAdd)
            Register(task);
        _taskToAdd.Clear();
    }

    /// <summary>Starts the most urgent task that can run, unless one is running or a window is open.</summary>
    public bool ShowNextWindow(WindowQueueTaskTypes taskType, Action<bool>? doneCallback = null)
    {
        if (_currentTask is { IsDone: false })
            return false;

        RetireCurrentTask();
        var queue = _tasks.GetValueOrDefault(taskType);
        if (_windows.Count > 0 || queue?.Find(static task => task.IsActive && task.CanRun) is not { } next)
            return false;

        _currentTask = next;
        next.OnDone += doneCallback;
        next.Run();
        return true;
    }

    private void Register(WindowQueueTask task)
    {
        if (!_idToTasks.TryAdd(task.Id, task))
            return;

        _tasks.TryAdd(task.WindowQueueTaskType, []);
        var queue = _tasks[task.WindowQueueTaskType];
        queue.Insert(queue.FindLastIndex(other => other.Priority <= task.Priority) + 1, task);
    }

    private void RetireCurrentTask()
    {
        if (_currentTask is not { } task)
            return;

        _currentTask = null;
        task.Cleanup();
        if (task.CanDestroy)
        {
            RemoveTask(task);
            task.Destroy();
        }
    }

    private void CleanupQueue()
    {
        Log.Guard(static task => task?.Destroy(), _currentTask);
        _currentTask = null;
        _taskToAdd.Clear();
        _taskToRemove.Clear();
        _idToTasks.Clear();
        _tasks.Clear();
    }
}
