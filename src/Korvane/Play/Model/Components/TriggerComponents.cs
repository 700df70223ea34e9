namespace Korvane.Play.Model;

public sealed class TriggerTargetIdComponent : IComponent
{
    public int TargetId;
}

public sealed class TriggerTypeComponent : IComponent
{
    public EffectRequirementsType Value;
}

/// <summary>The threshold; for health, a share of the maximum structure.</summary>
public sealed class TriggerValueComponent : IComponent
{
    public float Value;
}

public sealed class TriggerBehaviourComponent : IComponent
{
    public EffectRequirementsBehaviour Value;
}

public sealed class TriggerRepeatBehaviourComponent : IComponent
{
    public EffectRequirementsRepeatBehaviour Value;
}

public sealed class TriggerDisabledComponent : IComponent;

/// <summary>Holds the counters of what has happened since the route last switched a block off.</summary>
[Unique]
public sealed class TriggerActiveBlockComponent : IComponent;

public sealed class TriggerNumberOfDestroyedTowersComponent : IComponent
{
    public int Value;
}

public sealed class TriggerNumberOfDestroyedDwellingsComponent : IComponent
{
    public int Value;
}

public sealed class TriggerNumberOfCritComponent : IComponent
{
    public int Value;
}

/// <summary>Casts the effect on its target when a condition on the battle is met.</summary>
public sealed class TriggerComponent : IComponent
{
    public required string EffectId;
}
