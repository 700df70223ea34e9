namespace Korvane.Services;

/// <summary>Timed work on the server's clock, run by <see cref="SchedulerService"/>.</summary>
public interface ITask
{
    void Update(float dt);

    bool IsComplete();

    void MarkCompleted();

    /// <summary>In seconds.</summary>
    float GetTimeLeft();

    /// <summary>Drops the callbacks.</summary>
    void Cleanup();
}
