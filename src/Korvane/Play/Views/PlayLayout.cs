namespace Korvane.Play.Views;

/// <summary>The fixed parts of the battle scene.</summary>
public sealed class PlayLayout : Behaviour
{
    /// <summary>Its object carries the operator that the rig and the win sequence move it by.</summary>
    public required Camera Camera { get; init; }

    public required SceneObject VirtualCameraContainer { get; init; }
    public required SceneObject CameraTargetsContainer { get; init; }
    public required SceneObject HelicopterContainer { get; init; }
    public required SceneObject BuildingsContainer { get; init; }
    public required SceneObject BulletsContainer { get; init; }
    public required SceneObject EffectsContainer { get; init; }
    public required RenderObjectLayout ObjectRender { get; init; }
    public required SceneObject Music { get; init; }
}
