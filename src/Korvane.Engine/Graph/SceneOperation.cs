/*
 * Starts a job on construction and hands its steps this operation, through which they can report
 * progress.
 */
using System.Collections;
using System.Runtime.ExceptionServices;

namespace Korvane.Engine;

public sealed class SceneOperation : IOperation
{
    private readonly Job _job;

    internal SceneOperation(Func<SceneOperation, IEnumerator> steps) => _job = Job.Start(steps(this));

    public bool IsDone => _job.IsDone;

    public float Progress
    {
        get => IsDone ? 1 : field;
        internal set;
    }

    public void ThrowIfFailed()
    {
        // Rethrows the job's exception with its first stack trace kept.
        if (_job.Failure is { } failure)
            ExceptionDispatchInfo.Throw(failure);
    }
}
