namespace Korvane.Effects;

/// <summary>Runs an effect's chain of states, and cuts it short when it is killed or the object it is bound to dies.</summary>
public abstract class FxView(float delay, float duration, DeathNotifier? deathNotifier) : IFxView, IDeathObserver
{
    private IFxState? _state;

    public bool IsCompleted { get; private set; }

    protected float Duration { get; private set; } = duration;

    protected bool IsInfinite => Duration == 0;

    public virtual void SetDuration(float duration) => Duration = duration;

    public virtual void Init()
    {
        var start = new FxWaitState(delay);
        InitStates(start.Next(new FxActionState(Play)));
        SetState(start);
        IsCompleted = false;
        deathNotifier?.Register(this);
    }

    public void Update(float dt) => _state = _state?.Update(dt);

    public void Kill()
    {
        // By now the instance of a completed effect may be playing another one.
        if (!IsCompleted)
            Interrupt();
    }

    public void OnDeath() => Kill();

    public void Cleanup()
    {
        if (IsCompleted)
            return;

        deathNotifier?.Unregister(this);
        Release();
        _state = null;
        IsCompleted = true;
    }

    /// <summary>Links the rest of the chain to the state that starts the effect. It must end in <see cref="Cleanup"/>.</summary>
    protected abstract void InitStates(IFxState played);

    protected abstract void Play();

    /// <summary>Jumps to the part of the chain that winds the effect up.</summary>
    protected abstract void Interrupt();

    protected abstract void Release();

    protected void SetState(IFxState? state) => _state = state?.Reset();

    /// <summary>A state that works on every tick of the duration, or for ever if that is 0.</summary>
    protected IFxState Running(Action<float> update) =>
        IsInfinite ? new FxUpdateState(update) : new FxWaitState(Duration, update);
}
