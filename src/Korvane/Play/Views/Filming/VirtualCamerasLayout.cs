namespace Korvane.Play.Views;

/// <summary>The root of the battle's camera rig.</summary>
public sealed class VirtualCamerasLayout : Behaviour
{
    public required Animator Animator { get; init; }
    public required StateDrivenCamera StateDrivenCamera { get; init; }

    /// <summary>Shown during the win sequence.</summary>
    public required SceneObject WinObject { get; init; }

    public required Timeline PlayableDirector { get; init; }

    /// <summary>Carries the helicopter's model through the win sequence.</summary>
    public required SceneObject HelicopterParentWin { get; init; }
}
