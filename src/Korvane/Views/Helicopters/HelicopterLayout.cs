namespace Korvane.Views;

/// <summary>On the root of every helicopter model. The battle places that root, so clips move a child of it.</summary>
public sealed class HelicopterLayout : Behaviour
{
    public SceneObject? ShootPoint { get; init; }

    public required Animator Animator { get; init; }

    /// <summary>Turned towards the target about the vertical.</summary>
    public SceneObject? Barrel { get; init; }

    /// <summary>A child of the barrel, lowered towards the target.</summary>
    public SceneObject? Cannon { get; init; }

    /// <summary>Shown while the helicopter has a target.</summary>
    public SceneObject? Machinegun { get; init; }
}
