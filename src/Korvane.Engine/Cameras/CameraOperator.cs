using System.Runtime.InteropServices;
using Korvane.Engine.Rendering;

namespace Korvane.Engine.Cameras;

/// <summary>
/// Moves the camera on its object to the viewpoint of a timeline or else of the live rig, blending and shaking it.
/// With neither the camera stands still, and it cuts to whichever comes next.
/// </summary>
public sealed class CameraOperator : Behaviour
{
    // Each viewpoint fades in over those before it, so a blend that is interrupted goes on without a jump.
    private readonly List<Take> _takes = [];
    private CameraPose? _steady;

    public VirtualCamera? LiveCamera => _takes is [.., var last] ? last.Camera : null;

    public bool IsBlending => _takes.Count > 1;

    internal Timeline? Director { get; set; }

    private protected override FramePhase Phase => FramePhase.CameraRig;

    protected override void OnDisabled()
    {
        _takes.Clear();
        _steady = null;
    }

    protected override void OnUpdate(float dt)
    {
        if (Director?.CurrentShot is { } shot)
            SwitchTo(shot.Camera, shot.Blend);
        else if (StateDrivenCamera.Live?.Choose() is { } instruction)
            SwitchTo(instruction.Camera, instruction.Blend);
        else
            _takes.Clear();

        if (_takes.Count > 0)
            _steady = Blend(dt);
        if (_steady is not { } pose)
            return;

        Owner.Position = pose.Position + pose.Rotation.Rotate(ImpulseSource.Shake());
        Owner.Rotation = pose.Rotation;
        Owner.Get<Camera>().FieldOfView = pose.FieldOfView;
    }

    private void SwitchTo(VirtualCamera camera, float seconds)
    {
        if (camera != LiveCamera)
            _takes.Add(new(camera, seconds, Elapsed: 0));
    }

    private CameraPose Blend(float dt)
    {
        var takes = CollectionsMarshal.AsSpan(_takes);
        var pose = default(CameraPose);
        var hidden = 0;
        for (var i = 0; i < takes.Length; i++)
        {
            ref var take = ref takes[i];
            take.Elapsed += dt;
            var seen = take.Camera.Track(dt);
            if (i == 0 || take.Elapsed >= take.Seconds)
            {
                pose = seen;
                hidden = i;
            }
            else
            {
                pose = CameraPose.Lerp(pose, seen, Maths.SmoothStep(take.Elapsed / take.Seconds));
            }
        }

        _takes.RemoveRange(0, hidden);
        return pose;
    }

    private record struct Take(VirtualCamera Camera, float Seconds, float Elapsed);
}
