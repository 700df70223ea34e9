namespace Korvane.Play.Model;

public sealed class EffectIdComponent : IComponent
{
    public required string Value;
}

/// <summary>The effect's id again, as the key of its presentation.</summary>
public sealed class EffectTypeComponent : IComponent
{
    public required string Type;
}

public sealed class EffectTargetIdComponent : IComponent
{
    [SharedKey]
    public int TargetId;
}

/// <summary>The full duration; on a shield's status effect, the seconds that its effect had left.</summary>
public sealed class EffectDurationBaseComponent : IComponent
{
    public float Value;
}

/// <summary>Seconds left. An effect without it lasts as long as its target.</summary>
public sealed class EffectDurationCurrentComponent : IComponent
{
    public float Value;
}

public sealed class EffectTickComponent : IComponent
{
    public float Value;
}

/// <summary>Seconds to the next tick. An effect without it applies in every frame.</summary>
public sealed class EffectTickCurrentComponent : IComponent
{
    public float Value;
}

public sealed class EffectValueComponent : IComponent
{
    public float Value;
}

public sealed class EffectStatusTypeComponent : IComponent
{
    public StatusEffectTypes Value;
}

public sealed class EffectBehaviourComponent : IComponent
{
    public EffectBehaviourTypes Value;
}

public sealed class EffectDelayComponent : IComponent
{
    public float Value;
}

public sealed class EffectBuffComponent : IComponent;

public sealed class EffectDeBuffComponent : IComponent;

public sealed class EffectCasterIdComponent : IComponent
{
    [SharedKey]
    public int CasterId;
}

/// <summary>Damage that is announced but not yet dealt; the mask holds the bits of its kind.</summary>
public sealed class EffectDamagePredictionComponent : IComponent
{
    public float DamageValue;
    public byte DamageMask;
    public bool HasDirectDamage;
}

public sealed class EffectComponent : IComponent;
