namespace Korvane.Play.Model;

// Each is a base value with the modifiers of this frame's status effects, which change it in place.

public sealed class HelicopterEnergyMaximum(int maximumEnergy)
{
    private readonly float _default = maximumEnergy;

    public float Add { get; set; }

    public float Mult { get; set; }

    public int EnergyMaximum => Math.Max(0, (int)Math.Round((_default + Add) * (Mult + 1), MidpointRounding.ToEven));

    public static HelicopterEnergyMaximum Create(int maximumEnergy) => new(maximumEnergy);

    public void Reset() => Add = Mult = 0;
}

/// <summary>Seconds for one recovery step. Modifiers can take it to zero or below.</summary>
public sealed class HelicopterEnergyRecoveryTime(float energyRecoveryTime)
{
    private readonly float _energyRecoveryTime = energyRecoveryTime;

    public float Add { get; set; }

    public float Mult { get; set; }

    public float Time => (_energyRecoveryTime + Add) * (Mult + 1);

    public void Reset() => Add = Mult = 0;
}

/// <summary>Energy that a recovery step brings on top of its one point.</summary>
public sealed class HelicopterEnergyPoint(float pointEnergy)
{
    private readonly float _default = pointEnergy is float.PositiveInfinity or float.NaN ? 0 : pointEnergy;

    public float Add { get; set; }

    public float EnergyPoint => _default + Add;

    public static HelicopterEnergyPoint Create(float pointEnergy) => new(pointEnergy);

    public void Reset() => Add = 0;
}
