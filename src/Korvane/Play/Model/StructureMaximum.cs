namespace Korvane.Play.Model;

/// <summary>Maximum structure with the modifiers of this frame's status effects, which change it in place.</summary>
public sealed class StructureMaximum(float maximum)
{
    private readonly float _default = maximum;

    public float Add { get; set; }

    public float Mult { get; set; }

    public float Maximum => Math.Max(0, (_default + Add) * (Mult + 1));

    public static StructureMaximum Create(float maximum) => new(maximum);

    public void Reset() => Add = Mult = 0;

    /// <summary>The structure as a share of the maximum, from 0 to 1.</summary>
    public float FractionOf(float structure) => Maximum > 0 ? Math.Clamp(structure / Maximum, 0, 1) : 0;
}
