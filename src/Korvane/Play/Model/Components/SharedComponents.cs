using Korvane.Play.Views;

namespace Korvane.Play.Model;

[Unique]
public sealed class DeltaTimeComponent : IComponent
{
    public float DeltaTime;
}

[Unique]
public sealed class PlayerTouchComponent : IComponent
{
    public required IReadOnlyList<TouchData> Touches;
}

/// <summary>On a damage request that comes from an ability.</summary>
public sealed class AbilityDamageComponent : IComponent;

public sealed class AttackDistanceComponent : IComponent
{
    public int AttackDistance;
    public int SqrAttackDistance;
}

public sealed class CanShootComponent : IComponent;

/// <summary>On a damage request that ignores resists.</summary>
public sealed class DamageDirectionComponent : IComponent;

/// <summary>Holds for one frame.</summary>
public sealed class DamageTakenComponent : IComponent;

/// <summary>A status effect has switched the tower off.</summary>
public sealed class DeactivationComponent : IComponent;

/// <summary>Finished, and waiting for the system that removes its kind.</summary>
public sealed class DeathComponent : IComponent;

/// <summary>A damage request, on an entity of its own. Every loss of structure by an attack goes through one.</summary>
public sealed class DoDamageComponent : IComponent
{
    public int TargetId;
    public float Damage;
    public ResistType DamageType;
}

public sealed class EffectViewIdComponent : IComponent
{
    public int EffectViewId;
}

/// <summary>
/// Unique within a battle; -1 stands for none wherever an id is held. A helicopter gets a new one for each flight.
/// </summary>
public sealed class EntityIdComponent : IComponent
{
    [UniqueKey]
    public int Id;
}

[Unique]
public sealed class EntityIdGeneratorComponent : IComponent
{
    public required EntityIdGenerator EntityIdGenerator;
}

/// <summary>On the player: the battle is to end now.</summary>
public sealed class FinishComponent : IComponent;

public sealed class HealthBarViewIdComponent : IComponent
{
    public int HealthBarViewId;
}

/// <summary>A damage number to be shown; the position is a screen point.</summary>
public sealed class HitComponent : IComponent
{
    public float Damage;
    public HitLayout.HitState State;
    public Vector3 Position;
}

/// <summary>May not be aimed at.</summary>
public sealed class NonTargetComponent : IComponent;

/// <summary>The tower is in a burst.</summary>
public sealed class ShootingComponent : IComponent;

public sealed class ViewIdComponent : IComponent
{
    [UniqueKey]
    public int ViewId;
}
