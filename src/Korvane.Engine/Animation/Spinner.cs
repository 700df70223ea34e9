namespace Korvane.Engine.Animation;

/// <summary>Turns its object about one of its own axes for as long as it is active.</summary>
public sealed class Spinner(Vector3 axis, float degreesPerSecond) : Behaviour
{
    private protected override FramePhase Phase => FramePhase.Animation;

    protected override void OnUpdate(float dt) => Owner.LocalRotation *= Quaternion.About(axis, degreesPerSecond * dt);
}
