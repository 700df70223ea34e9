using Korvane.Engine.Animation;

namespace Korvane.Engine.Cameras;

/// <summary>From a time of a <see cref="Timeline"/> on, this camera films, taking over in that many seconds.</summary>
public sealed record CameraShot(float Start, VirtualCamera Camera, float Blend = 0);

/// <summary>
/// A cut scene: a clip that moves objects, and shots that take the camera from the rig. Its end is held until it is
/// stopped.
/// </summary>
public sealed class Timeline(Clip clip, params CameraShot[] shots) : Behaviour
{
    private readonly Poser _poser = new();
    private CameraOperator? _operator;

    public bool IsPlaying { get; private set; }

    public float Time { get; private set; }

    internal CameraShot? CurrentShot { get; private set; }

    private protected override FramePhase Phase => FramePhase.Animation;

    /// <summary>Names the operator that the shots are for; without one only the clip plays.</summary>
    public void BindCameraTrack(CameraOperator cameraOperator) => _operator = cameraOperator;

    public void Play()
    {
        IsPlaying = true;
        Time = 0;
        Show();
    }

    /// <summary>Puts back what the clip has moved and returns the camera to the rig.</summary>
    public void Stop()
    {
        IsPlaying = false;
        Time = 0;
        CurrentShot = null;
        _poser.Apply();
    }

    protected override void OnDisabled() => Stop();

    protected override void OnUpdate(float dt)
    {
        if (!IsPlaying)
            return;

        var (before, after) = (Time, Time += dt);
        Show();
        clip.RunCues(before, after);
    }

    private void Show()
    {
        foreach (var shot in shots)
        {
            if (shot.Start <= Time)
                CurrentShot = shot;
        }

        _operator?.Director = this;
        _poser.Add(clip, clip.TimeAfter(Time));
        _poser.Apply();
    }
}
