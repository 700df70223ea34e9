using Korvane.Engine.Animation;
using Korvane.Engine.Rendering;

namespace Korvane.Engine.Video;

/// <summary>Shows a <see cref="VideoClip"/> in a render target. Deactivation stops it and takes the film's scene down.</summary>
public sealed class VideoPlayer(RenderTarget target) : Behaviour
{
    // Beyond the far plane of the game's own cameras, whatever layers they draw.
    private static readonly Vector3 StagePosition = new(3000, 0, 0);

    private (SceneObject Stage, Clip Action, Poser Poser)? _prepared;

    public RenderTarget TargetTexture => target;

    public VideoClip? Clip
    {
        get;
        set
        {
            Stop();
            field = value;
        }
    }

    /// <summary>Starts again at the end instead of holding the last picture.</summary>
    public bool Loops { get; init; }

    /// <summary>Seconds into the clip.</summary>
    public float Time { get; set; }

    /// <summary>The clip's seconds; 0 without one.</summary>
    public float Length => Clip?.Length ?? 0;

    public bool IsPrepared => _prepared is { Stage.IsDestroyed: false };

    public bool IsPlaying { get; private set; }

    private protected override FramePhase Phase => FramePhase.Animation;

    /// <summary>Sets the film's scene up, so that the target shows the picture at <see cref="Time"/>.</summary>
    public void Prepare()
    {
        if (IsPrepared || Clip is not { } clip)
            return;

        var action = new Clip();
        var stage = new Template("Film", () => BuildStage(clip, action)).Instantiate(active: IsRunning);
        _prepared = (stage, action, new());
        Pose();
    }

    public void Play()
    {
        Prepare();
        IsPlaying = IsPrepared;
        if (Time >= Length)
            Time = 0;
    }

    public void Stop()
    {
        _prepared?.Stage.Destroy();
        _prepared = null;
        IsPlaying = false;
        Time = 0;
    }

    protected override void OnEnabled() => _prepared?.Stage.Active = true;

    protected override void OnDisabled() => Stop();

    protected override void OnDestroyed() => Stop();

    protected override void OnUpdate(float dt)
    {
        var before = Time;
        if (IsPlaying)
            Time = MathF.Min(Time + dt, Length);
        Pose();
        _prepared?.Action.RunCues(before, Time);
        if (IsPlaying && Time >= Length)
            (IsPlaying, Time) = Loops ? (true, 0) : (false, Length);
    }

    private SceneObject BuildStage(VideoClip clip, Clip action)
    {
        var layer = Layers.Named("Video");
        var stage = new SceneObject().At(StagePosition).Holding(clip.Build(action)).OnLayer(layer);
        var camera = stage.FindInChildren<Camera>() ?? throw new InvalidOperationException("A film needs a camera.");
        camera.Target = target;
        camera.CullingMask = 1 << layer;
        return stage;
    }

    private void Pose()
    {
        if (_prepared is not var (_, action, poser))
            return;

        poser.Add(action, Time);
        poser.Apply();
    }
}
