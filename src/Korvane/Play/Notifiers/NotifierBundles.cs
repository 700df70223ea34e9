/*
 * Groups notifiers into typed packets, so that a view can be handed its event sources in one
 * argument. The notifier instance is the only link between the code that raises an event and the
 * view that listens, so putting a new instance into a bundle would cut that view off. A default
 * value of one of the struct bundles holds null notifiers, even where the types are not nullable.
 */
namespace Korvane.Play.Notifiers;

// Each bundle carries the notifiers of one entity to one view. The notifiers are shared, never copied.

public sealed record EnemyNotifiers(
    HitNotifier HitNotifier,
    SelectNotifier SelectNotifier,
    PositionChangedNotifier PositionChangedNotifier,
    RotationChangedNotifier RotationChangedNotifier,
    DeathNotifier DeathNotifier,
    HealthChangedNotifier HealthChangedNotifier);

/// <summary>
/// Firing has two signals: ShotNotifier brings the target and speed of a shot,
/// ShootActivateNotifier the two ends of a burst.
/// </summary>
public readonly record struct TowerNotifiers(
    AimingNotifier AimingNotifier,
    ActivatedChangedNotifier ActivatedChangedNotifier,
    ShotNotifier ShotNotifier,
    ShootActivateNotifier ShootActivateNotifier);

/// <summary>
/// Has no members, so any two instances are equal.
/// </summary>
public sealed record BuildingNotifiers;

/// <summary>
/// Empty too, but a separate type, so it cannot be passed where BuildingNotifiers is expected.
/// </summary>
public sealed record DwellingNotifiers;

/// <summary>Only towers cast abilities, so a building's bar has no cast notifiers.</summary>
public readonly record struct HealthBarNotifiers(
    HealthChangedNotifier HealthChangedNotifier,
    PositionChangedNotifier PositionChangedNotifier,
    DeathNotifier DeathNotifier,
    PlayAbilityCastEffectNotifier? PlayAbilityCastEffectNotifier = null,
    StopAbilityCastEffectNotifier? StopAbilityCastEffectNotifier = null);

/// <summary>
/// The same three notifiers as a health bar's required ones, with no place for cast effects.
/// </summary>
public readonly record struct HealthBarDwellingNotifiers(
    HealthChangedNotifier HealthChangedNotifier,
    PositionChangedNotifier PositionChangedNotifier,
    DeathNotifier DeathNotifier);

/// <summary>
/// The flag and the position arrive separately, so either can change without the other.
/// </summary>
public readonly record struct EnemyDetectNorifiers(
    DetectionChangedNotifier DetectionChangedNotifier,
    CenterAimPositionChangedNotifier CenterAimPositionChangedNotifier,
    DeathNotifier DeathNotifier);

/// <summary>
/// Differs from EnemyDetectNorifiers only in its flag, which is marker visibility instead of
/// detection.
/// </summary>
public readonly record struct TargetTutorialNotifiers(
    MarkerVisibilityChangedNotifier MarkerVisibilityChangedNotifier,
    CenterAimPositionChangedNotifier CenterAimPositionChangedNotifier,
    DeathNotifier DeathNotifier);

/// <summary>What the HUD shows of the helicopter.</summary>
public sealed record HelicopterNotifiers(
    HealthChangedNotifier HealthChangedNotifier,
    EnergyChangedNotifier EnergyChangedNotifier,
    DeathNotifier DeathNotifier);

/// <summary>What the helicopter's model shows.</summary>
public readonly record struct HelicopterParentNotifiers(
    PositionChangedNotifier PositionNotifier,
    RotationChangedNotifier RotationNotifier,
    AnimationChangedNotifier AnimationNotifier,
    ShotNotifier ShotNotifier,
    AimingNotifier AimingNotifier,
    ParentChangedNotifier ParentNotifier,
    HitNotifier HitNotifier,
    EnemyDetectedNotifier EnemyDetectedNotifier,
    EnemyDeadNotifier EnemyDeadNotifier,
    DeathNotifier DeathNotifier,
    HealthChangedNotifier HealthNotifier);
