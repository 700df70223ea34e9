namespace Korvane.Effects;

/// <summary>The parts of a projectile's template. Layouts that are not given are looked for on the same object.</summary>
public sealed class FxLayout : Behaviour
{
    /// <summary>The visible part, shown only in flight; a trail stays outside it.</summary>
    public SceneObject? Container { get; init; }

    public AnimatorLayout? AnimatorLayout { get; set; }
    public ParticleLayout? ParticleLayout { get; set; }

    protected override void OnCreated()
    {
        AnimatorLayout ??= Owner.Find<AnimatorLayout>();
        ParticleLayout ??= Owner.Find<ParticleLayout>();
    }
}
