namespace Korvane.Engine.Physics;

/// <summary>A shape that rays can hit while it is enabled on an active object, under that object's layer.</summary>
public abstract class Collider : Behaviour
{
    private Bounds _bounds;
    private int _boundsVersion = -1;

    /// <summary>In the world, as of the object's present pose.</summary>
    public Bounds Bounds
    {
        get
        {
            if (_boundsVersion != Owner.PoseVersion)
                (_bounds, _boundsVersion) = (LocalBounds.Transformed(Owner.LocalToWorld), Owner.PoseVersion);
            return _bounds;
        }
    }

    private protected abstract Bounds LocalBounds { get; }

    /// <summary>Where the ray enters the shape, if that is nearer than a limit. A ray that starts inside misses.</summary>
    internal RayHit? Cast(Ray ray, float limit)
    {
        var (entry, exit, _) = Slabs.Cross(Bounds, ray.Origin, ray.Direction);
        if (entry > exit || exit < 0 || entry > limit || !Matrix4x4.Invert(Owner.LocalToWorld, out var toLocal))
            return null;

        // The direction keeps its stretch, so that distances along it stay those of the world.
        var local = Meet(Vector3.Transform(ray.Origin, toLocal), Vector3.TransformNormal(ray.Direction, toLocal));
        if (local is not var (distance, normal) || distance > limit)
            return null;

        var worldNormal = Vector3.TransformNormal(normal, Matrix4x4.Transpose(toLocal)).Normalized;
        return new(this, ray.PointAt(distance), worldNormal, distance);
    }

    protected override void OnEnabled() => RayCaster.Colliders.Add(this);

    protected override void OnDisabled() => RayCaster.Colliders.Remove(this);

    /// <summary>The first meeting ahead of the origin, in the object's space and in lengths of the direction.</summary>
    private protected abstract (float Distance, Vector3 Normal)? Meet(Vector3 origin, Vector3 direction);
}
