using Korvane.Play.Views;

namespace Korvane.Play.Model;

/// <summary>Seconds until the tower next casts its ability.</summary>
public sealed class EnemyAbilityCooldownComponent : IComponent
{
    public float Value;
}

public sealed class EnemyAbilityCooldownHasReset : IComponent;

/// <summary>In range, on an active block and in view: only then does an enemy shoot or take damage.</summary>
public sealed class EnemyActivatedComponent : IComponent;

public sealed class EnemyActiveLayoutComponent : IComponent
{
    public required SceneObject Active;
}

/// <summary>The enemy turns towards the helicopter.</summary>
public sealed class EnemyAimComponent : IComponent;

public sealed class EnemyBuildingComponent : IComponent;

/// <summary>A tower, building or dwelling; the key is its id in the catalogue of its kind.</summary>
public sealed class EnemyComponent : IComponent
{
    public required string Key;
    public int BlockId;
}

/// <summary>The lock-on launcher has locked on to this enemy.</summary>
[Observed]
public sealed class EnemyDetectedComponent : IComponent;

/// <summary>Seconds of lock-on gathered so far.</summary>
[Observed]
public sealed class EnemyDetectingComponent : IComponent
{
    public float Value;
}

public sealed class EnemyDetectLayoutComponent : IComponent
{
    public required EnemyDetectLayout Layout;
}

public sealed class EnemyHealthBarComponent : IComponent
{
    public float MaxHealth;
    public float MaxArmor;
    public float DeltaTime;
    public required EnemyHealthBarLayout Layout;
    public Vector3 Position;
}

public sealed class EnemyLevelComponent : IComponent
{
    public int Level;
}

public sealed class EnemyRadiusComponent : IComponent
{
    public float Radius;
    public float RadiusSqr;
}

/// <summary>The tower's view reports that its gun points at the helicopter.</summary>
public sealed class EnemyReadyShootComponent : IComponent;

/// <summary>A rate despite its name: locking on takes 1 / SignatureRadius seconds.</summary>
public sealed class EnemySignatureRadiusComponent : IComponent
{
    public float SignatureRadius;
}

/// <summary>The enemy that the launcher is locking on to in this frame.</summary>
public sealed class EnemyTargetComponent : IComponent;

public sealed class EnemyTowerComponent : IComponent;

public sealed class EnemyTowerDeleteEffectsAfterDeathComponent : IComponent;

public sealed class EnemyTowerHasUseAbilityComponent : IComponent;

public sealed class EnemyTowerPowerComponent : IComponent
{
    public int Power;
}

public sealed class DwellingComponent : IComponent;
