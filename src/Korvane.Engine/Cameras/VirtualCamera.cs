namespace Korvane.Engine.Cameras;

internal readonly record struct CameraPose(Vector3 Position, Quaternion Rotation, float FieldOfView)
{
    /// <summary>Blends the direction of the view rather than the whole turn, which would tip the horizon on the way.</summary>
    public static CameraPose Lerp(CameraPose from, CameraPose to, float t)
    {
        var (a, b) = (from.Rotation.EulerAngles, to.Rotation.EulerAngles);
        return new(
            Maths.Lerp(from.Position, to.Position, t),
            Quaternion.Euler(Maths.LerpAngle(a.X, b.X, t), Maths.LerpAngle(a.Y, b.Y, t), Maths.LerpAngle(a.Z, b.Z, t)),
            Maths.Lerp(from.FieldOfView, to.FieldOfView, t));
    }
}

/// <summary>
/// A viewpoint that a <see cref="CameraOperator"/> can take. Its object is moved to follow and to look at its targets;
/// without them it stays as it is placed or animated.
/// </summary>
public sealed class VirtualCamera : Behaviour
{
    private const int Never = -2;

    private int _lastFrame = Never;
    private Vector3 _anchor;
    private float _heading;

    public SceneObject? Follow { get; set; }

    public SceneObject? LookAt { get; set; }

    /// <summary>From the followed object to the camera. Both offsets turn with that object's heading.</summary>
    public Vector3 Offset { get; set; }

    /// <summary>From the watched object to the point in the middle of the picture.</summary>
    public Vector3 AimOffset { get; set; }

    public float FieldOfView { get; set; } = 40;

    /// <summary>The seconds by which the camera's place trails the followed object.</summary>
    public float Lag { get; init; }

    /// <summary>The seconds by which the offsets trail a change of heading.</summary>
    public float TurnLag { get; init; }

    /// <summary>Catches up with the targets, once a frame; a camera that followed nothing in the last frame jumps.</summary>
    internal CameraPose Track(float dt)
    {
        if (_lastFrame != Frame.Count)
            CatchUp(_lastFrame == Frame.Count - 1 ? dt : float.PositiveInfinity);
        _lastFrame = Follow.Exists() ? Frame.Count : Never;
        return new(Owner.Position, Owner.Rotation, FieldOfView);
    }

    protected override void OnDisabled() => _lastFrame = Never;

    private static float Share(float lag, float dt) => lag > 0 ? Maths.Approach(1 / lag, dt) : 1;

    private void CatchUp(float dt)
    {
        if (Follow.Exists())
        {
            _anchor = Maths.Lerp(_anchor, Follow.Position, Share(Lag, dt));
            _heading = Maths.LerpAngle(_heading, Follow.EulerAngles.Y, Share(TurnLag, dt));
            Owner.Position = _anchor + Turned(Offset);
        }

        if (LookAt.Exists())
            Owner.LookAt(LookAt.Position + Turned(AimOffset));
    }

    private Vector3 Turned(Vector3 offset) => Quaternion.Euler(0, _heading, 0).Rotate(offset);
}
