namespace Korvane.Content.Models;

/// <summary>Turns a gun back to how it was built, or its pool would hand it out still aiming at its last target.</summary>
internal sealed class RestPose : Behaviour
{
    private Quaternion? _rest;

    protected override void OnEnabled() => Owner.LocalRotation = _rest ??= Owner.LocalRotation;
}
