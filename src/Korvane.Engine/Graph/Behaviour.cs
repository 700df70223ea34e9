using System.Collections;
using System.Reflection;

namespace Korvane.Engine;

/// <summary>
/// Data or logic attached to a <see cref="SceneObject"/>. An exception in a callback is logged and the frame goes on.
/// </summary>
public abstract class Behaviour
{
    private static readonly Dictionary<Type, (bool Start, bool Update, bool Late)> Overrides = [];

    private SceneObject? _owner;
    private bool _created;
    private bool _started;

    public SceneObject Owner => _owner ?? throw new InvalidOperationException($"{GetType().Name} is not on an object yet.");

    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Enabled, on an object that is active with all its parents.</summary>
    public bool IsRunning { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>False while an object initializer is still setting the behaviour up.</summary>
    protected bool IsAttached => _owner is not null;

    /// <summary>Where in the frame <see cref="OnUpdate"/> runs.</summary>
    private protected virtual FramePhase Phase => FramePhase.Behaviours;

    /// <summary>Runs the job's first step now and the rest frame by frame, until the object is deactivated.</summary>
    public Job StartJob(IEnumerator steps) => Job.Start(steps, this);

    public void StopJobs() => Job.StopAll(this);

    /// <summary>Takes the behaviour off its object for good.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;

        IsDestroyed = true;
        Refresh();
        StopJobs();
        if (_created)
            Call(static self => self.OnDestroyed());
        _owner?.Forget(this);
    }

    /// <summary>Once, when the whole tree is built, whether or not the object is active.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Once, before the first update.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnUpdate(float dt) { }

    protected virtual void OnLateUpdate(float dt) { }

    protected virtual void OnEnabled() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>The live object has been moved under another parent.</summary>
    protected internal virtual void OnParentChanged() { }

    protected internal virtual void OnApplicationFocus(bool hasFocus) { }

    protected internal virtual void OnApplicationPause(bool paused) { }

    protected internal virtual void OnApplicationQuit() { }

    internal void Attach(SceneObject owner) =>
        _owner = _owner is null ? owner : throw new InvalidOperationException($"{GetType().Name} is already on {_owner}.");

    internal void Create()
    {
        if (_created || IsDestroyed)
            return;

        _created = true;
        Call(static self => self.OnCreated());
    }

    internal void Refresh()
    {
        var running = _created && Enabled && !IsDestroyed && Owner.IsActiveInHierarchy;
        if (running == IsRunning)
            return;

        IsRunning = running;
        var (start, update, late) = OverridesOf(GetType());
        if (start && !_started)
            Schedule.Set(this, FramePhase.Start, running);
        if (update)
            Schedule.Set(this, Phase, running);
        if (late)
            Schedule.Set(this, FramePhase.Late, running);
        Call(running ? static self => self.OnEnabled() : static self => self.OnDisabled());
    }

    internal void Run(FramePhase phase, float dt)
    {
        try
        {
            if (!_started)
            {
                _started = true;
                Schedule.Set(this, FramePhase.Start, false);
                OnStart();
            }

            if (phase == FramePhase.Late && IsRunning)
                OnLateUpdate(dt);
            else if (phase != FramePhase.Start && IsRunning)
                OnUpdate(dt);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    internal void Call(Action<Behaviour> callback) => Log.Guard(callback, this);

    // Most behaviours only hold references; the frame should not have to visit those.
    private static (bool Start, bool Update, bool Late) OverridesOf(Type type)
    {
        if (!Overrides.TryGetValue(type, out var found))
            Overrides[type] = found = (Has(nameof(OnStart)), Has(nameof(OnUpdate)), Has(nameof(OnLateUpdate)));
        return found;

        bool Has(string name) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)?.DeclaringType != typeof(Behaviour);
    }
}
