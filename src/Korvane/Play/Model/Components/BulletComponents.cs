/*
 * Holds the data of a bullet in two stages: a request that says who shoots, from where and at
 * what, and then the components of the bullet itself. The request gives a speed, whereas the
 * bullet keeps a full flight time and the seconds left.
 */
namespace Korvane.Play.Model;

public enum WhoShot
{
    None,
    Player,
    Enemy,
}

public sealed class BulletComponent : IComponent;

/// <summary>A request for one bullet. DamageArea is a squared radius.</summary>
public sealed class BulletCreateComponent : IComponent
{
    public WhoShot WhoShot;
    public int ShooterEntityId;
    public int TargetEntityId;
    public Vector3 StartPosition;
    public Vector3 TargetPosition;
    public float Speed;
    public float Damage;
    /// <summary>
    /// A radius of 3 is given as 9, so it is to be compared with a squared distance.
    /// </summary>
    public float DamageArea;
    public ResistType DamageType;
}

/// <summary>Seconds of flight left.</summary>
public sealed class BulletCurrentLifetimeComponent : IComponent
{
    public float Lifetime;
}

public sealed class BulletParametersComponent : IComponent
{
    public Vector3 StartPosition;
    public float Lifetime;
    public float Damage;
    public float DamageAreaSqr;
    public ResistType DamageType;
    public WhoShot WhoShot;
}

public sealed class BulletTargetComponent : IComponent
{
    /// <summary>
    /// An entity id, for which -1 stands for none; the default of 0 does not.
    /// </summary>
    public int TargetEntityId;
    public Vector3 TargetPosition;
}
