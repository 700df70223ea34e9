namespace Korvane.Play.Model;

/// <summary>Rockets in the pool; fractions build up while it reloads.</summary>
[Observed]
public sealed class PlayerWeaponAmmoPoolComponent : IComponent
{
    public float Value;
}

/// <summary>Cleared when the pool runs dry, and set again once it has refilled to its border.</summary>
public sealed class PlayerWeaponChargedComponent : IComponent;

public sealed class PlayerWeaponHitTargetIdComponent : IComponent
{
    public int TargetId;
}

public sealed class PlayerWeaponShootBehaviorComponent : IComponent
{
    public ShotBehavior Value;
}

/// <summary>Shots that are due and wait to become bullets.</summary>
public sealed class PlayerWeaponShootToDirectionComponent : IComponent
{
    public int Count;
    public Vector2 Position;
}

[Observed]
public sealed class PlayerWeaponTargetCountComponent : IComponent
{
    public float Value;
}

/// <summary>What the ability being aimed points at. Open ground has no target.</summary>
public sealed class AimAbilityReadyComponent : IComponent
{
    public SceneObject? CurrentTarget;
    public Vector3 HitPoint;
}

public sealed class AimAssistProcessingComponent : IComponent;

/// <summary>On an ability, while the player holds it to aim.</summary>
public sealed class AimingAbilityComponent : IComponent;

/// <summary>Where on the screen the aim is locked, in pixels.</summary>
public sealed class AimPositionComponent : IComponent
{
    public Vector2 Position;
}

/// <summary>The aim rests on something that may be shot. Open ground, under an area ability, has no target.</summary>
public sealed class AimReadyComponent : IComponent
{
    public SceneObject? CurrentTarget;
    public Vector3 HitPoint;
}

/// <summary>Flights that the battle still allows.</summary>
public sealed class AttemptsComponent : IComponent
{
    public int Count;
}

/// <summary>The server time, in Unix seconds, after which the battle times out.</summary>
public sealed class BattleTtlComponent : IComponent
{
    public int Value;
}

/// <summary>The player is to pick the next helicopter.</summary>
public sealed class ChangeHelicopterComponent : IComponent;

[Observed]
public sealed class CurrentHelicopterIdComponent : IComponent
{
    public required string Id;
}

public sealed class EfficiencyComponent : IComponent
{
    public float Value;
}

/// <summary>What a point of tower power, a building and a point of dwelling structure earn, and what a switch costs.</summary>
public sealed class EfficiencyParametersComponent : IComponent
{
    public float TowerPowerEfficiency;
    public float BuildingEfficiency;
    public float DwellingStructureEfficiency;
    public float SwitchHelicopterEfficiency;
    public float MaxEfficiency;
}

public sealed class EnemyBaseDestroyed : IComponent;

[Unique]
public sealed class PlayerComponent : IComponent;

public sealed class PlayerEnergyAddToDestroyTowerComponent : IComponent
{
    public int Energy;
}
