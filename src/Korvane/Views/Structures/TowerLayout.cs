namespace Korvane.Views;

public sealed class TowerLayout : StructureLayout
{
    /// <summary>Turned towards the target in battle.</summary>
    public SceneObject? Barrel { get; init; }

    /// <summary>Raised towards the target in battle.</summary>
    public SceneObject? Cannon { get; init; }

    public AnimationLayout? AnimationLayout { get; init; }

    /// <summary>Shown while the tower fires.</summary>
    public SceneObject? Machinegun { get; init; }

    /// <summary>The player's tower that the model stands for in the base.</summary>
    public int TowerId { get; set; }
}
