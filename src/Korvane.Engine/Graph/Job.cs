using System.Collections;

namespace Korvane.Engine;

/// <summary>Something that a job can wait for by yielding it.</summary>
public interface IOperation
{
    bool IsDone { get; }

    /// <summary>Called as the waiting job resumes, so that it fails with what it cannot do without.</summary>
    void ThrowIfFailed() { }
}

/// <summary>
/// A routine resumed on the main thread. It yields null to wait a frame, an <see cref="IOperation"/> to wait until that
/// is done, or another routine to run that one to its end. An exception is logged and ends the whole job.
/// </summary>
public sealed class Job : IOperation
{
    private static readonly ActiveSet<Job> Running = new();

    private readonly Stack<IEnumerator> _routines = new();
    private readonly Behaviour? _owner;
    private IOperation? _awaited;
    private int _lastFrame;
    private bool _stepping;

    private Job(IEnumerator steps, Behaviour? owner)
    {
        _routines.Push(steps);
        _owner = owner;
    }

    public bool IsDone { get; private set; }

    /// <summary>The exception that ended the job, if one did.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>Runs the first step inside this call.</summary>
    public static Job Start(IEnumerator steps, Behaviour? owner = null)
    {
        var job = new Job(steps, owner);
        Running.Add(job);
        job.Step();
        return job;
    }

    /// <summary>An operation that is done once that much frame time has passed.</summary>
    public static IOperation Wait(float seconds) => new Delay(Frame.Time + seconds);

    /// <summary>Ends the job; its pending finally blocks run.</summary>
    public void Stop()
    {
        IsDone = true;
        Running.Remove(this);
        while (!_stepping && _routines.TryPop(out var routine))
            Log.Guard(static ended => ended?.Dispose(), routine as IDisposable);
    }

    internal static void ResumeAll()
    {
        foreach (var job in Running)
        {
            if (job._lastFrame != Frame.Count && job._awaited is not { IsDone: false })
                job.Step();
        }
    }

    /// <summary>Stops one behaviour's jobs, or with null everyone's.</summary>
    internal static void StopAll(Behaviour? owner)
    {
        foreach (var job in Running)
        {
            if (owner is null || job._owner == owner)
                job.Stop();
        }
    }

    private void Step()
    {
        _lastFrame = Frame.Count;
        _stepping = true;
        try
        {
            _awaited?.ThrowIfFailed();
            IsDone |= !RunUntilWait();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            Failure = exception;
            IsDone = true;
        }

        _stepping = false;
        if (IsDone)
            Stop();
    }

    private bool RunUntilWait()
    {
        while (!IsDone && _routines.TryPeek(out var routine))
        {
            if (!routine.MoveNext())
            {
                _routines.Pop();
            }
            else if (routine.Current is IEnumerator nested)
            {
                _routines.Push(nested);
            }
            else
            {
                _awaited = (IOperation?)routine.Current;
                return !IsDone;
            }
        }

        return false;
    }

    private sealed class Delay(double until) : IOperation
    {
        public bool IsDone => Frame.Time >= until;
    }
}
