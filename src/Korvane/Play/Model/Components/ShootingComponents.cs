namespace Korvane.Play.Model;

// Most values come in pairs: a base, and a current one that the status effects of the frame are worked into.

public sealed class AmmoReloadRateComponent : IComponent
{
    public float Value;
}

public sealed class AmmoReloadRateCurrentComponent : IComponent
{
    public float Value;
}

public sealed class BulletSpeedComponent : IComponent
{
    public float Value;
}

public sealed class BulletSpeedCurrentComponent : IComponent
{
    public float Value;
}

public sealed class DamageComponent : IComponent
{
    public float Value;
}

public sealed class DamageCriticalComponent : IComponent;

public sealed class DamageCurrentComponent : IComponent
{
    public float Value;
}

public sealed class DamageTypeComponent : IComponent
{
    public ResistType Value;
}

/// <summary>The machine gun's heat.</summary>
public sealed class OverheatPoolCurrentComponent : IComponent
{
    public float Value;
}

public sealed class OverheatPoolMaximumComponent : IComponent
{
    public float Value;
}

/// <summary>An overheated gun fires again below this heat.</summary>
public sealed class OverheatBorderComponent : IComponent
{
    public float Value;
}

/// <summary>The heat of one shot, the same however long the frame in which it falls.</summary>
public sealed class OverheatRateComponent : IComponent
{
    public float Value;
}

public sealed class OverheatDownRateComponent : IComponent
{
    public float Value;
}

public sealed class OverheatDownRateCurrentComponent : IComponent
{
    public float Value;
}

public sealed class OverheatedComponent : IComponent;

/// <summary>Seconds between two shots.</summary>
public sealed class OneShotTimeComponent : IComponent
{
    public float Value;
}

public sealed class RateOfFireComponent : IComponent
{
    public float Value;
}

public sealed class RateOfFireCurrentComponent : IComponent
{
    public float Value;
}

public sealed class TimeSinceLastShotComponent : IComponent
{
    public float Value;
}

public sealed class CritChanceBaseComponent : IComponent
{
    public float Value;
}

public sealed class CritChanceCurrentComponent : IComponent
{
    public float Value;
}

public sealed class CritMultBaseComponent : IComponent
{
    public float Value;
}

public sealed class CritMultCurrentComponent : IComponent
{
    public float Value;
}

/// <summary>Seconds left of the pause before a tower's next burst.</summary>
public sealed class AttackDelayCurrentComponent : IComponent
{
    public float Value;
}

public sealed class AttackDelayDefaultComponent : IComponent
{
    public float Value;
}

/// <summary>Seconds left of a tower's burst.</summary>
public sealed class AttackDurationCurrentComponent : IComponent
{
    public float Value;
}

public sealed class AttackDurationDefaultComponent : IComponent
{
    public float Value;
}
