namespace Korvane.Engine.Rendering;

/// <summary>A line round whatever is red in a mask that was drawn from the same camera.</summary>
public sealed record MaskOutline(RenderTarget Mask, Color Color);

/// <summary>A perspective view along its object's +Z, onto the screen or into a <see cref="Target"/>.</summary>
public sealed class Camera : Behaviour
{
    private (int Pose, float FieldOfView, float Aspect, float Near, float Far) _cachedFor;
    private Matrix4x4 _viewProjection;
    private Frustum _frustum;

    /// <summary>Every camera that is enabled on an active object, in the order they became so.</summary>
    public static ActiveSet<Camera> Running { get; } = new();

    /// <summary>The camera that the screen shows: the one enabled last among those without a target.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? main = null;
            foreach (var camera in Running)
                main = camera.Target is null ? camera : main;
            return main;
        }
    }

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 40;

    /// <summary>A picture narrower than this, as width over height, sees as much from left to right as one that is not.</summary>
    public float LeastAspect { get; init; }

    public float NearPlane { get; set; } = 0.5f;

    public float FarPlane { get; set; } = 1000;

    /// <summary>The layers that are drawn; with 0 not even the sky is.</summary>
    public int CullingMask { get; set; } = Layers.Everything;

    public RenderTarget? Target { get; set; }

    /// <summary>A plain colour behind everything, which may be transparent; null for the sky.</summary>
    public Color? Background { get; set; }

    public Lighting Lighting { get; set; } = Lighting.Day;

    public MaskOutline? Outline { get; set; }

    public Vector2 PixelSize => Target?.Size ?? Screen.Size;

    public float Aspect => PixelSize.X / PixelSize.Y;

    /// <summary>From the world to the camera's own axes, whatever its scale.</summary>
    public Matrix4x4 ViewMatrix =>
        Matrix4x4.CreateTranslation(-Owner.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Owner.Rotation));

    /// <summary>Depth runs from 0 at the near plane to 1 at the far one.</summary>
    public Matrix4x4 ProjectionMatrix =>
        Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(HalfAngle * 2, Aspect, NearPlane, FarPlane);

    public ref readonly Matrix4x4 ViewProjection
    {
        get
        {
            RefreshMatrices();
            return ref _viewProjection;
        }
    }

    private float HalfAngle
    {
        get
        {
            var half = Maths.Clamp(FieldOfView, 1, 179) * Maths.DegToRad / 2;
            return Aspect < LeastAspect ? MathF.Atan(MathF.Tan(half) * LeastAspect / Aspect) : half;
        }
    }

    /// <summary>Pixels from the bottom left, and in z the depth in world units, which is negative behind the camera.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var clip = Vector4.Transform(point, ViewProjection);
        return clip.W == 0 ? Vector3.Zero : new((new Vector2(clip.X, clip.Y) / clip.W + Vector2.One) / 2 * PixelSize, clip.W);
    }

    /// <summary>The point under a pixel at the depth given in z.</summary>
    public Vector3 ScreenToWorld(Vector3 point) =>
        Owner.Position + Owner.Rotation.Rotate(LocalPoint(point.XY / PixelSize, point.Z));

    /// <summary>The ray through a pixel, starting on the near plane.</summary>
    public Ray ScreenPointToRay(Vector2 point)
    {
        var offset = Owner.Rotation.Rotate(LocalPoint(point / PixelSize, NearPlane));
        return new(Owner.Position + offset, offset);
    }

    /// <summary>The view's corners at a depth, in the camera's own axes: clockwise from the bottom left.</summary>
    public Vector3[] FrustumCorners(float depth) =>
        [LocalPoint(new(0, 0), depth), LocalPoint(new(0, 1), depth), LocalPoint(new(1, 1), depth), LocalPoint(new(1, 0), depth)];

    public bool Sees(Renderer renderer) => Layers.Includes(CullingMask, renderer.Owner.Layer) && Sees(renderer.Bounds);

    public bool Sees(Bounds bounds)
    {
        RefreshMatrices();
        return _frustum.Intersects(bounds);
    }

    protected override void OnEnabled() => Running.Add(this);

    protected override void OnDisabled() => Running.Remove(this);

    private Vector3 LocalPoint(Vector2 viewport, float depth) =>
        new Vector3((viewport * 2 - Vector2.One) * new Vector2(Aspect, 1) * MathF.Tan(HalfAngle), 1) * depth;

    private void RefreshMatrices()
    {
        var state = (Owner.PoseVersion, FieldOfView, Aspect, NearPlane, FarPlane);
        if (state == _cachedFor)
            return;

        _cachedFor = state;
        _viewProjection = ViewMatrix * ProjectionMatrix;
        _frustum = new(_viewProjection);
    }
}
