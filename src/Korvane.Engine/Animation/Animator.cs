namespace Korvane.Engine.Animation;

/// <summary>
/// A state machine in which every clip is a state of the same name. Parameters need no declaring. Each activation starts
/// afresh in the first state; what an inactive animator is told counts only if it is activated in the same frame.
/// </summary>
public sealed class Animator : Behaviour
{
    private const string LayerPrefix = "Base Layer.";

    private readonly List<AnimatorState> _states = [];
    private readonly List<Clip> _clips = [];
    private readonly List<Transition> _transitions = [];
    private readonly List<(int Parameter, Action<float> Set)> _driven = [];
    private readonly Dictionary<int, float> _parameters = [];
    private readonly Poser _poser = new();
    private AnimatorState? _state;
    private double _time;
    private float _fadeTime;
    private float _fadeLength;
    private int _toldInFrame = -1;

    public Animator(params IEnumerable<Clip> clips)
    {
        foreach (var clip in clips)
            AddState(new(clip.Name, 0, [(0, clip)]));
    }

    private enum Condition
    {
        End,
        Trigger,
        True,
        False,
    }

    public float Speed { get; set; } = 1;

    public IReadOnlyList<Clip> Clips => _clips;

    public string StateName => _state?.Name ?? "";

    /// <summary>The <see cref="FullHash"/> of the current state.</summary>
    public int StateFullHash => _state?.FullHash ?? 0;

    /// <summary>How many times the current state has played through; it goes on growing past 1.</summary>
    public float NormalizedTime => _state is { Lead.Length: > 0 and var length } ? (float)(_time / length) : 1;

    private protected override FramePhase Phase => FramePhase.Animation;

    /// <summary>The id of a state or a parameter, the same in every run.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;

        // Callers keep -1 for "none".
        return (int)(hash >> 1);
    }

    /// <summary>The hash of a state's name with the layer's name, "Base Layer.", before it.</summary>
    public static int FullHash(string state) => Hash(LayerPrefix + state);

    /// <summary>Adds a state that is named differently from its clip.</summary>
    public Animator State(string state, Clip clip) => AddState(new(state, 0, [(0, clip)]));

    /// <summary>Adds a state that mixes the two clips between which a float parameter lies.</summary>
    public Animator Blend(string state, string parameter, params (float At, Clip Clip)[] clips) =>
        AddState(new(state, Hash(parameter), clips));

    /// <summary>Hands a parameter's value to a setter every frame, in whatever state.</summary>
    public Animator Drive(string parameter, Action<float> set)
    {
        _driven.Add((Hash(parameter), set));
        return this;
    }

    /// <summary>Goes on to another state when one has played through, fading over that many seconds.</summary>
    public Animator After(string from, string to, float fade = 0) => AddTransition(from, to, fade, Condition.End);

    /// <summary>Changes state when a trigger is set; without <paramref name="from"/>, out of any state.</summary>
    public Animator OnTrigger(string trigger, string to, string? from = null, float fade = 0) =>
        AddTransition(from, to, fade, Condition.Trigger, trigger);

    /// <summary>Changes state while a bool has a value; without <paramref name="from"/>, out of every other state.</summary>
    public Animator OnBool(string parameter, bool value, string to, string? from = null, float fade = 0) =>
        AddTransition(from, to, fade, value ? Condition.True : Condition.False, parameter);

    public bool HasState(string state) => FindState(Hash(state)) is not null;

    /// <summary>Whether a transition, a blend or a setter reads that parameter.</summary>
    public bool HasParameter(string parameter) =>
        _transitions.Select(transition => transition.Parameter)
            .Concat(_states.Select(state => state.Parameter))
            .Concat(_driven.Select(driven => driven.Parameter))
            .Contains(Hash(parameter));

    /// <summary>The seconds of the clip of that name; 0 when there is none.</summary>
    public float ClipLength(string clip) => _clips.Find(candidate => candidate.Name == clip)?.Length ?? 0;

    public void Play(string state, float normalizedTime = 0)
    {
        if (!TryPlay(Hash(state), normalizedTime))
            Log.Error($"The animator of {Owner} has no state \"{state}\".");
    }

    public void Play(int state, float normalizedTime = 0)
    {
        if (!TryPlay(state, normalizedTime))
            Log.Error($"The animator of {Owner} has no state with the hash {state}.");
    }

    /// <summary>Plays the current state again from its beginning.</summary>
    public void Restart() => TryPlay(StateFullHash, 0);

    public float GetFloat(int parameter) => _parameters.GetValueOrDefault(parameter);

    public float GetFloat(string parameter) => GetFloat(Hash(parameter));

    public bool GetBool(string parameter) => GetFloat(parameter) != 0;

    public void SetFloat(int parameter, float value)
    {
        NoteBeingTold();
        _parameters[parameter] = value;
    }

    public void SetFloat(string parameter, float value) => SetFloat(Hash(parameter), value);

    public void SetBool(int parameter, bool value) => SetFloat(parameter, value ? 1 : 0);

    public void SetBool(string parameter, bool value) => SetBool(Hash(parameter), value);

    /// <summary>A trigger stays set until a transition uses it up.</summary>
    public void SetTrigger(int trigger) => SetBool(trigger, true);

    public void SetTrigger(string trigger) => SetBool(trigger, true);

    public void ResetTrigger(string trigger) => SetBool(trigger, false);

    protected override void OnEnabled()
    {
        if (_toldInFrame != Frame.Count)
            Reset();
        Pose();
    }

    protected override void OnDisabled() => _toldInFrame = -1;

    protected override void OnUpdate(float dt)
    {
        foreach (var (parameter, set) in _driven)
            set(GetFloat(parameter));
        TakeTransition();
        if (_state is not { } state)
            return;

        var before = _time;
        var wasFading = _fadeTime < _fadeLength;
        var after = _time += dt * Speed;
        _fadeTime += dt;
        if (wasFading || state.MovesAfter(before))
            Pose();
        state.Lead.RunCues(before, after);
    }

    private Animator AddState(AnimatorState state)
    {
        _states.Add(state);
        _clips.AddRange(state.Clips);
        _state ??= state;
        return this;
    }

    private Animator AddTransition(string? from, string to, float fade, Condition when, string parameter = "")
    {
        _transitions.Add(new(from is null ? null : Named(from), Named(to), fade, when, Hash(parameter)));
        return this;

        AnimatorState Named(string state) =>
            FindState(Hash(state)) ?? throw new ArgumentException($"A transition names the unknown state \"{state}\".");
    }

    private AnimatorState? FindState(int hash)
    {
        foreach (var state in _states)
        {
            if (state.Hash == hash || state.FullHash == hash)
                return state;
        }

        return null;
    }

    private bool TryPlay(int hash, float normalizedTime)
    {
        if (FindState(hash) is not { } state)
            return false;

        NoteBeingTold();
        Enter(state, fade: 0);
        _time = MathF.Min(normalizedTime, 1) * state.Lead.Length;
        return true;
    }

    private void NoteBeingTold()
    {
        if (IsRunning || _toldInFrame == Frame.Count)
            return;

        Reset();
        _toldInFrame = Frame.Count;
    }

    private void Reset()
    {
        _parameters.Clear();
        if (_states.Count > 0)
            Enter(_states[0], fade: 0);
    }

    private void Enter(AnimatorState state, float fade)
    {
        _state = state;
        _time = 0;
        _fadeTime = 0;
        _fadeLength = fade;
        _poser.BeginFade();
    }

    private void TakeTransition()
    {
        foreach (var transition in _transitions)
        {
            if (!IsDue(transition))
                continue;

            if (transition.When == Condition.Trigger)
                _parameters.Remove(transition.Parameter);
            Enter(transition.To, transition.Fade);
            return;
        }
    }

    private bool IsDue(Transition transition) => (transition.From ?? _state) == _state && transition.When switch
    {
        Condition.End => _time > _state?.Lead.Length,
        Condition.Trigger => GetFloat(transition.Parameter) != 0,
        Condition.True => transition.To != _state && GetFloat(transition.Parameter) != 0,
        _ => transition.To != _state && GetFloat(transition.Parameter) == 0,
    };

    private void Pose()
    {
        _state?.Pose(_poser, _time, GetFloat(_state.Parameter));
        _poser.Apply(_fadeTime < _fadeLength ? Maths.SmoothStep(_fadeTime / _fadeLength) : 1);
    }

    private sealed record Transition(AnimatorState? From, AnimatorState To, float Fade, Condition When, int Parameter);
}
