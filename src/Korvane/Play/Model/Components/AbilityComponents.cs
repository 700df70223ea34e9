namespace Korvane.Play.Model;

/// <summary>The key of the ability's visuals.</summary>
public sealed class AbilityTypeComponent : IComponent
{
    public required string Value;
}

public sealed class AbilityBehaviourAreaComponent : IComponent;

public sealed class AbilityBehaviourSelfComponent : IComponent;

public sealed class AbilityBehaviourTargetComponent : IComponent;

public sealed class AbilityEnergyComponent : IComponent
{
    public int Energy;
}

/// <summary>To be applied in this frame.</summary>
public sealed class AbilityApplyComponent : IComponent;

/// <summary>Activated by the player; its target or point is still to be found.</summary>
public sealed class AbilitySelectedComponent : IComponent;

public sealed class AbilityCasterEnemyComponent : IComponent;

public sealed class AbilityCasterIdComponent : IComponent
{
    [SharedKey]
    public int CasterId;
}

public sealed class AbilityCasterPlayerComponent : IComponent;

public sealed class AbilityTargetIdComponent : IComponent
{
    public int TargetId;
}

public sealed class AbilityTargetPositionComponent : IComponent
{
    public Vector3 Value;
}

public sealed class AbilityActivationTypeActiveComponent : IComponent;

public sealed class AbilityActivationTypePassiveComponent : IComponent;

public sealed class AbilityIdComponent : IComponent
{
    public required string Value;
}

public sealed class AbilityDelayComponent : IComponent
{
    public required AbilityDelay Value;
}

public sealed class AbilityComponent : IComponent;

/// <summary>An ability waits for its target or area to be found.</summary>
[Input]
[Unique]
public sealed class InputAbilitySelectedComponent : IComponent;
