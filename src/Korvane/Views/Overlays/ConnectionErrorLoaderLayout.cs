using System.Collections;

namespace Korvane.Views;

/// <summary>Shows while the game waits to try a lost connection again.</summary>
public sealed class ConnectionErrorLoaderLayout : Behaviour
{
    public float reconnectionDelaySec { get; init; } = 30;

    /// <summary>Runs the action after the delay, and stays up until hidden.</summary>
    public void Show(Action? action)
    {
        StopJobs();
        Owner.Active = true;
        StartJob(Reconnect(action));
    }

    /// <summary>Drops an action that is still waiting.</summary>
    public void Hide()
    {
        StopJobs();
        Owner.Active = false;
    }

    private IEnumerator Reconnect(Action? action)
    {
        yield return Job.Wait(reconnectionDelaySec);
        action?.Invoke();
    }
}
