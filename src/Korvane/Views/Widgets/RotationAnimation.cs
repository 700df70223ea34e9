namespace Korvane.Views;

/// <summary>Spins its object about the vertical axis.</summary>
public sealed class RotationAnimation : Behaviour
{
    /// <summary>Degrees in a thirtieth of a second.</summary>
    public float Speed { get; set; }

    protected override void OnUpdate(float dt) => Owner.LocalEulerAngles += new Vector3(0, Speed * 30 * dt, 0);
}
