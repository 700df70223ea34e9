namespace Korvane.Content.Interface;

/// <summary>Turns a flat element for ever, anticlockwise for a positive speed.</summary>
public sealed class Spin(float degreesPerSecond) : Behaviour
{
    protected override void OnUpdate(float dt) => Owner.LocalRotation *= Quaternion.Euler(0, 0, degreesPerSecond * dt);
}
