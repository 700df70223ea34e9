/*
 * Computes world poses lazily from the local position, rotation and scale. Setting a local value
 * marks the object and its descendants stale, and reading the matrix, world rotation or version
 * recomputes a stale pose, which pulls in the parent's. World setters convert into the parent's
 * space and store only local values, so children follow a parent that moves. Below a stale object
 * everything is stale, a rule that SetParent keeps by calling InvalidatePose.
 */
namespace Korvane.Engine;

public partial class SceneObject
{
    private Vector3 _localPosition;
    private Matrix4x4 _localToWorld;
    private Quaternion _rotation;
    private bool _poseStale = true;

    public virtual Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value)
                return;

            _localPosition = value;
            InvalidatePose();
        }
    }

    public Quaternion LocalRotation
    {
        get;
        set
        {
            field = Quaternion.Normalize(value);
            InvalidatePose();
        }
    } = Quaternion.Identity;

    public Vector3 LocalScale
    {
        get;
        set
        {
            field = value;
            InvalidatePose();
        }
    } = Vector3.One;

    public Vector3 LocalEulerAngles
    {
        get => LocalRotation.EulerAngles;
        set => LocalRotation = Quaternion.Euler(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        // Under an unturned, unscaled parent at (5, 0, 0), a value of (7, 0, 0) is stored as (2,
        // 0, 0).
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            RefreshPose();
            return _rotation;
        }
        // World rotation is parent times local, so the parent's inverse goes on the left. The
        // conjugate equals the inverse only for unit quaternions, hence the normalising in
        // LocalRotation.
        set => LocalRotation = Parent is null ? value : Quaternion.Conjugate(Parent.Rotation) * value;
    }

    public Vector3 EulerAngles
    {
        get => Rotation.EulerAngles;
        set => Rotation = Quaternion.Euler(value);
    }

    /// <summary>The product of the scales up the hierarchy: exact unless a turned object lies under a stretched one.</summary>
    public Vector3 WorldScale => Parent is null ? LocalScale : Parent.WorldScale * LocalScale;

    public Vector3 Forward => Rotation.Rotate(Vector3.Forward);

    public Vector3 Right => Rotation.Rotate(Vector3.Right);

    public Vector3 Up => Rotation.Rotate(Vector3.Up);

    /// <summary>For row vectors, as everywhere in <see cref="System.Numerics"/>.</summary>
    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            RefreshPose();
            return ref _localToWorld;
        }
    }

    /// <summary>All zeroes for an object scaled to nothing.</summary>
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : default;

    /// <summary>Grows whenever the world pose has changed, so that what is derived from the pose can be cached.</summary>
    public int PoseVersion
    {
        get
        {
            RefreshPose();
            return field;
        }
        private set;
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, LocalToWorld);

    public Vector3 ToLocal(Vector3 worldPoint) => Vector3.Transform(worldPoint, WorldToLocal);

    public void LookAt(Vector3 point) => Rotation = Quaternion.LookAlong(point - Position);

    private void PlaceInWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        (Position, Rotation) = (position, rotation);
        // Dividing undoes the inherited scale: 2 under a parent of 4 becomes 0.5. If an inherited
        // axis is zero, LocalScale stays as it was.
        var inherited = Parent?.WorldScale ?? Vector3.One;
        if (inherited.X * inherited.Y * inherited.Z != 0)
            LocalScale = scale / inherited;
    }

    private void InvalidatePose()
    {
        // The descendants of a stale object are stale already.
        if (_poseStale)
            return;

        _poseStale = true;
        foreach (var child in _children)
            child.InvalidatePose();
    }

    private void RefreshPose()
    {
        if (!_poseStale)
            return;

        // Cleared before PoseVersion++, whose read goes through the getter and back into this
        // method; with the flag still set that would recurse without end.
        _poseStale = false;
        PoseVersion++;
        _rotation = LocalRotation;
        _localToWorld = Matrix4x4.CreateScale(LocalScale) * Matrix4x4.CreateFromQuaternion(LocalRotation);
        _localToWorld.Translation = _localPosition;
        if (Parent is not null)
        {
            _localToWorld *= Parent.LocalToWorld;
            // Reading the parent's field directly is enough, because Parent.LocalToWorld has just
            // refreshed it.
            _rotation = Parent._rotation * _rotation;
        }
    }
}
