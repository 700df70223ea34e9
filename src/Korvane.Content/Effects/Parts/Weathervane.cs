namespace Korvane.Content.Effects;

/// <summary>Points its object the way it is moving, so that a missile's nose follows its curve.</summary>
internal sealed class Weathervane : Behaviour
{
    private Vector3 _lastPosition;

    protected override void OnEnabled()
    {
        _lastPosition = Owner.Position;
        Owner.LocalRotation = Quaternion.Identity;
    }

    protected override void OnLateUpdate(float dt)
    {
        var heading = (Owner.Position - _lastPosition).Normalized;
        if (heading != Vector3.Zero)
            Owner.Rotation = Quaternion.LookAlong(heading);
        _lastPosition = Owner.Position;
    }
}
