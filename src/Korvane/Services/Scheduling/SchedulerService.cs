namespace Korvane.Services;

/// <summary>Runs timed tasks. Their callbacks must not add or stop tasks.</summary>
public sealed class SchedulerService : Service<SchedulerService>
{
    private readonly List<ITask> _tasks = [];

    public void NewTask(ITask task) => _tasks.Add(task);

    public void StopTask(ITask? task)
    {
        if (task is not null)
            _tasks.Remove(task);
    }

    public void Update(float dt)
    {
        for (var i = 0; i < _tasks.Count; i++)
            _tasks[i].Update(dt);
        _tasks.RemoveAll(static task => task.IsComplete());
    }

    protected override void CleanupImpl()
    {
        foreach (var task in _tasks)
            task.Cleanup();
        _tasks.Clear();
    }
}
