namespace Korvane.Play.Hud;

public sealed class EnergySlotLayout : Behaviour
{
    public required Slider Progress { get; init; }

    /// <summary>Behind <see cref="Progress"/>: the energy just spent, draining away.</summary>
    public required Slider ProgressVision { get; init; }

    public required SceneObject Full { get; init; }
    public required Animator FullAnimator { get; init; }

    /// <summary>Shown while the bar holds anything.</summary>
    public required SceneObject Shadow { get; init; }
}
