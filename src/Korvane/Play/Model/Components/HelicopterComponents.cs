namespace Korvane.Play.Model;

/// <summary>On the player, while the entry animation plays.</summary>
public sealed class HelicopterEnterComponent : IComponent;

/// <summary>On the player: the sortie is to end.</summary>
public sealed class HelicopterLeaveComponent : IComponent;

/// <summary>How far along the route the helicopter is, and on which segment.</summary>
public sealed class HelicopterMoveDataComponent : IComponent
{
    public int WaypointIndex;
    public float CurrentDistance;
}

[Unique]
public sealed class HelicopterSpeedComponent : IComponent
{
    public float Speed;
}

public sealed class HelicopterStopComponent : IComponent;

/// <summary>In play: from activation until the helicopter starts to leave.</summary>
public sealed class HelicopterActiveComponent : IComponent;

public sealed class HelicopterAim : IComponent
{
    public int TargetId;
}

[Unique]
public sealed class HelicopterAnimationSpeedComponent : IComponent
{
    public float Speed;
}

public sealed class HelicopterCanAttackComponent : IComponent;

/// <summary>Has not flown in this battle yet.</summary>
public sealed class HelicopterCanSelectComponent : IComponent;

public sealed class HelicopterComponent : IComponent;

public sealed class HelicopterCurrentComponent : IComponent;

/// <summary>Seconds left of the regeneration delay that follows damage.</summary>
public sealed class HelicopterDoDamageTickerComponent : IComponent
{
    public float Value;
}

[Observed]
public sealed class HelicopterIdComponent : IComponent
{
    [UniqueKey]
    public required string Id;
}

public sealed class HelicopterLevelComponent : IComponent
{
    public int Level;
}

/// <summary>The helicopter's place, from 0, among those sent in.</summary>
public sealed class HelicopterSelectedOrder : IComponent
{
    public int Value;
}

/// <summary>Locks still available.</summary>
public sealed class HelicopterTargetCount : IComponent
{
    public int Targets;
}

public sealed class TargetComponent : IComponent
{
    public SceneObject? Transform;
}
