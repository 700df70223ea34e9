namespace Korvane.Play.Model;

public sealed class BlockActivateModifierComponent : IComponent
{
    public int BlockId;
    public bool Activate;
}

public sealed class DestroyEnemyBaseModifierComponent : IComponent;

/// <summary>Made for one frame when the helicopter passes a waypoint, together with the component of its type.</summary>
[Observed(FromAnyEntity = true)]
public sealed class ModifierComponent : IComponent
{
    public ModifierType Type;
    public float StartDistance;
}

public sealed class NextStepTutorialModifierComponent : IComponent;

public sealed class StopPointBlockModifierComponent : IComponent
{
    public int BlockId;
}

/// <summary>A negative target id stands for the helicopter.</summary>
public sealed class VirtualCameraModifierComponent : IComponent
{
    public required string State;
    public int BodyTargetId;
    public int AimTargetId;
}

/// <summary>An entity of its own, for the one frame in which a new route is taken.</summary>
public sealed class ChangeWayComponent : IComponent;

/// <summary>The block at which the route being flown starts.</summary>
[Unique]
public sealed class CurrentWayComponent : IComponent
{
    public int BlockId;
}

public sealed class PlayAnimationComponent : IComponent
{
    public required string Key;
    public float Value;
}

public sealed class StopAnimationComponent : IComponent;

/// <summary>The blended animations that a waypoint may start, named as in the level files.</summary>
public enum HelicopterAnimations
{
    Turn,
    YRoll,
}
