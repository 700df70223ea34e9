namespace Korvane.Meta.Views;

public sealed class CameraLayout : Behaviour
{
    public required Camera Camera { get; init; }

    /// <summary>The point on the ground that input moves.</summary>
    public required SceneObject TargetMain { get; init; }

    /// <summary>Trails the main target; the camera looks at this one.</summary>
    public required SceneObject TargetLerp { get; init; }
}
