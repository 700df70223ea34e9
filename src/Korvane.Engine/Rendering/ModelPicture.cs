using System.Collections.Concurrent;

namespace Korvane.Engine.Rendering;

/// <summary>
/// A still of a model on a transparent ground, framed to fill it. The model is built only when the picture is first shown,
/// and never joins a scene, so none of its behaviours run and a run without a window pays nothing.
/// </summary>
public sealed class ModelPicture(Func<SceneObject> build, int width, int height) : RenderTarget(width, height)
{
    private const float Lens = 22;
    private const int FramingSteps = 4;

    // The share of the picture that the model spans.
    private const float Fill = 0.94f;

    private static readonly ConcurrentQueue<ModelPicture> Orders = [];

    static ModelPicture() => Statics.OnReset(Orders.Clear);

    /// <summary>The model's turn in degrees; at 180 it looks straight at the viewer, and at less towards the right.</summary>
    public float Yaw { get; init; } = 140;

    /// <summary>How steeply the camera looks down, in degrees.</summary>
    public float Pitch { get; init; } = 24;

    /// <summary>For the host: the next picture to be taken ahead, which leaves the list.</summary>
    public static ModelPicture? NextOrder() => Orders.TryDequeue(out var next) ? next : null;

    /// <summary>Has the picture taken while a loader shows, so that it is there at once when it is needed. Any thread may ask.</summary>
    public void Order() => Orders.Enqueue(this);

    /// <summary>Builds the model and a camera that frames it.</summary>
    public (Camera Camera, List<MeshRenderer> Renderers) Stage()
    {
        var camera = new Camera { Target = this, Background = Color.Clear, Lighting = Lighting.Studio, FieldOfView = Lens };
        var model = Template.BuildApart(() =>
        {
            new SceneObject().Turned(Pitch, 0, 0).Add(camera);
            return build().Turned(0, Yaw, 0);
        });

        var renderers = model.FindAllInChildren<MeshRenderer>(includeInactive: false).FindAll(renderer => renderer.Enabled);
        Frame(camera, [.. renderers.Where(IsSolid).SelectMany(Points)]);
        return (camera, renderers);
    }

    private static bool IsSolid(MeshRenderer renderer) => renderer.SharedMaterial?.Shader.Blending == Blending.Opaque;

    private static IEnumerable<Vector3> Points(MeshRenderer renderer) =>
        (renderer.Mesh?.Vertices.ToArray() ?? []).Select(vertex => renderer.Owner.ToWorld(vertex.Position));

    // Perspective makes the outline depend on the distance, so the fit is refined a few times.
    private void Frame(Camera camera, Vector3[] points)
    {
        if (points.Length == 0)
            return;

        var bounds = Bounds.Between(points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        var (focus, distance) = (bounds.Center, 3 * bounds.Size.Length());
        (camera.NearPlane, camera.FarPlane) = (distance / 20, distance * 4);
        for (var step = 0; step < FramingSteps; step++)
        {
            camera.Owner.Position = focus - camera.Owner.Forward * distance;
            var pixels = Array.ConvertAll(points, point => camera.WorldToScreen(point).XY);
            var outline = Rect.Between(pixels.Aggregate(Vector2.Min), pixels.Aggregate(Vector2.Max));
            focus = camera.ScreenToWorld(outline.Center.WithZ(distance));
            distance *= MathF.Max(outline.Width / Width, outline.Height / Height) / Fill;
        }

        camera.Owner.Position = focus - camera.Owner.Forward * distance;
    }
}
