using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Shader = Korvane.Engine.Rendering.Shader;

namespace Korvane.Platform.Graphics;

/// <summary>Draws a camera's view into the bound framebuffer: solids near to far, the sky, then the rest far to near.</summary>
internal sealed class WorldPass(GraphicsDevice device)
{
    private const int TrianglesToFill = 8000;

    private static readonly int RightId = Shader.PropertyId("_Right");
    private static readonly int UpId = Shader.PropertyId("_Up");
    private static readonly int ForwardId = Shader.PropertyId("_Forward");
    private static readonly Mesh Speck = new([Vector3.Zero], [0, 0, 0]);

    private readonly List<Item> _solid = [];
    private readonly List<Item> _blended = [];
    private readonly GlGeometry _stream = GlGeometry.ForWorld(device.Gl);
    private readonly Material _sky = new("sky");
    private readonly Material _particles = new("particles") { MainTexture = EffectShapes.Atlas };
    private readonly Material _outline = new("outline");
    private int _shadersRehearsed;

    /// <param name="size">Of the picture, in pixels.</param>
    public void Draw(Camera camera, Vector2 size, List<MeshRenderer> renderers, EffectBatch? effects, ShadowMap shadows)
    {
        Sort(camera, renderers);
        device.SetView(ViewBlock.Of(camera, size, shadows));
        device.Clear(camera.Background ?? camera.Lighting.Horizon);

        Draw(effects?.Debris, Materials.Lit);
        Draw(camera, CollectionsMarshal.AsSpan(_solid));
        if (camera.Background is null)
            DrawSky(camera);

        var blended = CollectionsMarshal.AsSpan(_blended);
        var late = _blended.FindIndex(static item => item.Order > 0) is >= 0 and var found ? found : blended.Length;
        Draw(camera, blended[..late]);
        Draw(effects?.Sprites, _particles);
        Draw(camera, blended[late..]);

        if (camera.Outline is { } outline && device.Uploaded(outline.Mask).HasPicture)
        {
            _outline.Color = outline.Color;
            device.Cover(_outline, outline.Mask);
        }
    }

    /// <summary>
    /// Draws nothing with the see-through shaders whenever the game has loaded another. A driver compiles a shader when it is
    /// first drawn with, and these would first be drawn with in the middle of a fight.
    /// </summary>
    public void Rehearse()
    {
        if (_shadersRehearsed == Shader.Known.Count)
            return;

        _shadersRehearsed = Shader.Known.Count;
        var shaders = Shader.Known.Where(shader => shader is { Blending: not Blending.Opaque, IgnoresDepth: false });
        foreach (var material in shaders.Select(shader => shader == _particles.Shader ? _particles : new(shader)).ToList())
        {
            device.Use(material);
            device.SetPose(Matrix4x4.Identity);
            device.Uploaded(Speck).Draw();
        }
    }

    private void Sort(Camera camera, List<MeshRenderer> renderers)
    {
        _solid.Clear();
        _blended.Clear();
        var eye = camera.Owner.Position;
        foreach (var renderer in renderers)
        {
            if (renderer.Mesh is not { } mesh || !camera.Sees(renderer.Bounds))
                continue;

            var distance = Vector3.Distance(eye, renderer.Bounds.Center);
            foreach (var material in renderer.SharedMaterials)
            {
                if (material is null)
                    continue;

                // Scenery lies behind what stands on it, however near its centre is; and the flatter, the farther behind.
                // It still goes first where the processor fills its many pixels while this thread transforms the rest.
                var scenery = device.IsSoftware ? 0 : camera.FarPlane;
                var solidDistance = renderer.IsStatic ? scenery - renderer.Bounds.Max.Y : distance;
                var (list, depth) = material.Shader.Blending == Blending.Opaque ? (_solid, solidDistance) : (_blended, -distance);
                list.Add(new(material.Shader.Order, depth, list.Count, renderer.Owner, mesh, material));
            }
        }

        _solid.Sort();
        _blended.Sort();
    }

    private void Draw(Camera camera, ReadOnlySpan<Item> items)
    {
        Material? inUse = null;
        var unfilled = 0;
        foreach (var item in items)
        {
            if (item.Material != inUse)
                device.Use(inUse = item.Material);
            device.SetPose(item.Owner.LocalToWorld);
            device.Uploaded(item.Mesh).Draw(item.Owner.LocalToWorld, camera.ViewProjection);

            unfilled += item.Mesh.TriangleCount;
            if (unfilled >= TrianglesToFill)
            {
                device.BeginFilling();
                unfilled = 0;
            }
        }
    }

    private void Draw(DynamicMesh? mesh, Material material)
    {
        if (mesh is null || mesh.Indices.IsEmpty)
            return;

        device.Use(material);
        device.SetPose(Matrix4x4.Identity);
        _stream.Upload(mesh.Vertices, mesh.Indices, BufferUsageARB.StreamDraw);
        _stream.Draw(0, mesh.Indices.Length);
    }

    private void DrawSky(Camera camera)
    {
        var projection = camera.ProjectionMatrix;
        var (right, up, forward) = (camera.Owner.Right / projection.M11, camera.Owner.Up / projection.M22, camera.Owner.Forward);

        // Below the horizon the sky is the colour that the view was cleared to.
        if (forward.Y + MathF.Abs(up.Y) + MathF.Abs(right.Y) <= 0)
            return;

        _sky.SetVector(RightId, new(right, 0));
        _sky.SetVector(UpId, new(up, 0));
        _sky.SetVector(ForwardId, new(forward, 0));
        device.Cover(_sky);
    }

    private readonly record struct Item(int Order, float Depth, int Arrival, SceneObject Owner, Mesh Mesh, Material Material)
        : IComparable<Item>
    {
        public int CompareTo(Item other) => (Order, Depth, Arrival).CompareTo((other.Order, other.Depth, other.Arrival));
    }
}
