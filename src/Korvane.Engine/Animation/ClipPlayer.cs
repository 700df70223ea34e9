namespace Korvane.Engine.Animation;

/// <summary>Plays one clip at a time, by name. A clip given to the constructor starts by itself at each activation.</summary>
public sealed class ClipPlayer(Clip? automatic = null) : Behaviour
{
    private readonly Dictionary<string, Clip> _clips = [];
    private readonly Poser _poser = new();
    private double _time;

    /// <summary>Null once a clip that does not loop has ended.</summary>
    public Clip? Playing { get; private set; }

    private protected override FramePhase Phase => FramePhase.Animation;

    public void AddClip(Clip clip, string name) => _clips[name] = clip;

    /// <summary>Replaces whatever plays; false, and nothing changes, for an unknown name.</summary>
    public bool Play(string name, float normalizedTime = 0)
    {
        if (!_clips.TryGetValue(name, out var clip))
            return false;

        Playing = clip;
        _time = normalizedTime * clip.Length;
        return true;
    }

    public void Stop() => Playing = null;

    protected override void OnEnabled()
    {
        if (Playing is null)
        {
            Playing = automatic;
            _time = 0;
        }

        Pose();
    }

    protected override void OnDisabled() => Stop();

    protected override void OnUpdate(float dt)
    {
        if (Playing is not { } clip)
            return;

        var (before, after) = (_time, _time += dt);
        Pose();
        if (!clip.Loops && after > clip.Length)
            Stop();
        clip.RunCues(before, after);
    }

    private void Pose()
    {
        if (Playing is not null)
            _poser.Add(Playing, Playing.TimeAfter(_time));
        _poser.Apply();
    }
}
