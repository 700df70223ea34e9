using Korvane.Meta.Views;

namespace Korvane.Content.Maps;

/// <summary>Tunes the speed of dragging to the window and the zoom, so that the ground keeps pace with the pointer.</summary>
public sealed class GroundGrip(CameraLayout rig, MetaCameraSettings settings) : Behaviour
{
    // The slanted view shortens the ground upwards but not sideways; this is half way between the two.
    private const float Slant = 1.18f;

    protected override void OnLateUpdate(float dt)
    {
        var distance = Vector3.Distance(rig.Camera.Owner.Position, rig.TargetLerp.Position);
        var viewHeight = 2 * distance * MathF.Tan(rig.Camera.FieldOfView * Maths.DegToRad / 2);
        settings.Speed = MetaCameraSettings.PixelsPerSpeed * Slant * viewHeight / Screen.Height;
    }
}
