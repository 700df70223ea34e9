namespace Korvane.Play.Model;

public sealed class HelicopterEnergyMaximumComponent : IComponent
{
    public required HelicopterEnergyMaximum Value;
}

public sealed class HelicopterEnergyCurrentComponent : IComponent
{
    public int EnergyCurrent;
}

public sealed class HelicopterEnergyTimeByOneComponent : IComponent
{
    public required HelicopterEnergyRecoveryTime Value;
}

/// <summary>Seconds gathered towards the next recovery step.</summary>
public sealed class HelicopterEnergyRecoveryTimeComponent : IComponent
{
    public float Value;
}

/// <summary>A one-off grant, on an entity of its own.</summary>
public sealed class HelicopterAddEnergyComponent : IComponent
{
    public int Energy;
}

public sealed class HelicopterEnergyPointComponent : IComponent
{
    public required HelicopterEnergyPoint Value;
}
