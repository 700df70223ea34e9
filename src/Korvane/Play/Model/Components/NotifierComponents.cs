/*
 * Attaches notifiers to entities, with a component type of its own for each type of notifier. The
 * components only carry the reference and raise nothing themselves. Code that wants to report a
 * change has to find the matching component on the entity first, and an entity without it has no
 * such notifier to call.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Model;

public sealed class ActivatedChangedNotifierComponent : IComponent
{
    /// <summary>
    /// As in the other components here, the compiler rejects an object initializer that leaves the
    /// notifier out, so code that reads it need not expect a missing one.
    /// </summary>
    public required ActivatedChangedNotifier Notifier;
}

public sealed class AnimationChangedNotifierComponent : IComponent
{
    public required AnimationChangedNotifier Notifier;
}

public sealed class ArmorChangedNotifierComponent : IComponent
{
    public required ArmorChangedNotifier Notifier;
}

public sealed class CenterAimPositionChangedNotifierComponent : IComponent
{
    public required CenterAimPositionChangedNotifier Notifier;
}

/// <summary>
/// Holds a different notifier type from EnemyDeadNotifierComponent, so adding one of the two does
/// not provide the other.
/// </summary>
public sealed class DeathNotifierComponent : IComponent
{
    public required DeathNotifier Notifier;
}

/// <summary>
/// Separate from EnemyDetectedNotifierComponent, and code that needs both has to look up both.
/// </summary>
public sealed class DetectionChangedNotifierComponent : IComponent
{
    public required DetectionChangedNotifier Notifier;
}

public sealed class EnemyDeadNotifierComponent : IComponent
{
    public required EnemyDeadNotifier Notifier;
}

public sealed class EnemyDetectedNotifierComponent : IComponent
{
    public required EnemyDetectedNotifier Notifier;
}

public sealed class EnergyChangedNotifierComponent : IComponent
{
    public required EnergyChangedNotifier Notifier;
}

public sealed class HealthChangedNotifierComponent : IComponent
{
    public required HealthChangedNotifier Notifier;
}

public sealed class HitNotifierComponent : IComponent
{
    public required HitNotifier Notifier;
}

public sealed class MarkerVisibilityChangedNotifierComponent : IComponent
{
    public required MarkerVisibilityChangedNotifier Notifier;
}

public sealed class ParentChangedNotifierComponent : IComponent
{
    public required ParentChangedNotifier Notifier;
}

/// <summary>
/// The counterpart of StopAbilityCastEffectNotifierComponent. Nothing ties the two together, so an
/// entity whose cast effect is to be started and stopped needs both.
/// </summary>
public sealed class PlayAbilityCastEffectNotifierComponent : IComponent
{
    public required PlayAbilityCastEffectNotifier Notifier;
}

public sealed class PositionChangedNotifierComponent : IComponent
{
    public required PositionChangedNotifier Notifier;
}

public sealed class RotationChangedNotifierComponent : IComponent
{
    public required RotationChangedNotifier Notifier;
}

public sealed class SelectNotifierComponent : IComponent
{
    public required SelectNotifier Notifier;
}

public sealed class ShootActivateNotifierComponent : IComponent
{
    public required ShootActivateNotifier Notifier;
}

public sealed class ShotNotifierComponent : IComponent
{
    public required ShotNotifier Notifier;
}

public sealed class StopAbilityCastEffectNotifierComponent : IComponent
{
    public required StopAbilityCastEffectNotifier Notifier;
}

public sealed class TickNotifierComponent : IComponent
{
    public required TickNotifier Notifier;
}

public sealed class AimingNotifierComponent : IComponent
{
    public required AimingNotifier Notifier;
}
