/*
 * Links entities to the scene: the HUD, layout and object pool as unique components, and
 * positions, rotations, renderers and progress values on single entities. Start, finish and
 * current position are separate components, so moving an entity leaves the ends of its path
 * untouched.
 */
using Korvane.Play.Hud;
using Korvane.Play.Views;

namespace Korvane.Play.Model;

[Unique]
public sealed class BattleHudComponent : IComponent
{
    public required BattleHudView BattleHud;
}

[Unique]
public sealed class PlayLayoutComponent : IComponent
{
    /// <summary>
    /// Null is allowed here, unlike in the HUD and pool components, so check it even when the
    /// component exists.
    /// </summary>
    public PlayLayout? Layout;
}

[Unique]
public sealed class PoolComponent : IComponent
{
    public required GameObjectPool Pool;
}

[Observed]
public sealed class PositionCurrentComponent : IComponent
{
    public Vector3 Value;
}

public sealed class PositionFinishComponent : IComponent
{
    public Vector3 Value;
}

public sealed class PositionStartComponent : IComponent
{
    public Vector3 Value;
}

public sealed class BaseRotationComponent : IComponent
{
    /// <summary>
    /// A quaternion, whereas RotationComponent holds degrees; convert one before combining them.
    /// </summary>
    public Quaternion Rotation;
}

/// <summary>Euler angles in degrees.</summary>
[Observed]
public sealed class RotationComponent : IComponent
{
    public Vector3 Rotation;
}

public sealed class CameraTargetComponent : IComponent
{
    /// <summary>
    /// Two entities must not hold the same id, since it is a unique key.
    /// </summary>
    [UniqueKey]
    public int Id;
}

public sealed class HitProgressComponent : IComponent
{
    public float Value;
}

public sealed class ScanProgressComponent : IComponent
{
    public float Value;
}

public sealed class RenderersComponent : IComponent
{
    public required Renderer[] Renderers;
}

[Unique]
public sealed class VirtualCamerasComponent : IComponent;
