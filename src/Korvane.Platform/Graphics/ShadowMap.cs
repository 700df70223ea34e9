using Silk.NET.OpenGL;
using Shader = Korvane.Engine.Rendering.Shader;

namespace Korvane.Platform.Graphics;

/// <summary>
/// The depth of the world as the sun sees it. The map is fixed to the scenery rather than to the camera, so it is kept from
/// frame to frame: where something has moved, the scenery's own depth is copied back and only the casters there are redrawn.
/// </summary>
internal sealed unsafe class ShadowMap
{
    // Room round the scenery for the shadows of what flies beyond its edge.
    private const float Margin = 1.15f;
    private const float LowestSun = 0.1f;

    // In world units: more than filtering and the lift off a surface can spread a shadow.
    private const float Penumbra = 1;

    private static readonly int YOffsetId = Shader.PropertyId("_YOffset");

    private readonly GraphicsDevice _device;
    private readonly GL _gl;
    private readonly int _size;
    private readonly Material _material = new("shadow");
    private readonly Material _restore = new("restore");
    private readonly DepthImage _map;
    private readonly List<Caster> _scenery = [];
    private readonly List<PixelRegion> _erased = [];
    private DepthImage? _sceneryMap;
    private Dictionary<MeshRenderer, Caster> _movable = [];
    private Dictionary<MeshRenderer, Caster> _drawn = [];
    private int? _sceneryHash;
    private float _lowestGround;

    public ShadowMap(GraphicsDevice device, int size)
    {
        _device = device;
        _gl = device.Gl;
        _size = size;
        _map = NewImage(GLEnum.CompareRefToTexture);
    }

    /// <summary>To the map's texture coordinates and depth, each from 0 to 1.</summary>
    public Matrix4x4 WorldToMap { get; private set; }

    /// <summary>In world units.</summary>
    public float TexelSize { get; private set; }

    /// <summary>Brings the map up to date and leaves it bound for the shaders.</summary>
    public void Update(Camera camera, List<MeshRenderer> renderers)
    {
        var hash = Collect(camera, renderers);
        var isNew = hash != _sceneryHash;
        if (isNew)
        {
            _sceneryHash = hash;
            _drawn.Clear();
            Fit(camera.Lighting.ToSun);
        }

        _device.Bind(GlProgram.ShadowUnit, 0);
        _device.SetView(ViewBlock.Of(camera, new(_size), this));
        _gl.Viewport(0, 0, (uint)_size, (uint)_size);
        if (isNew)
            DrawScenery();
        DrawMovable(camera);
        _device.BeginFilling();
        _device.Bind(GlProgram.ShadowUnit, _map.Texture);
    }

    /// <summary>How far a shadow moves over the ground for each unit of height.</summary>
    private static Vector2 Slide(Vector3 toSun) => -toSun.Normalized.XZ / MathF.Max(toSun.Normalized.Y, LowestSun);

    private int Collect(Camera camera, List<MeshRenderer> renderers)
    {
        _scenery.Clear();
        _movable.Clear();
        if (!camera.Lighting.HasShadows)
            return 0;

        // A software renderer draws no shadow anew before the map can show that it has moved.
        var tolerance = _device.IsSoftware ? TexelSize : 0;
        foreach (var renderer in renderers)
        {
            if (renderer is not { CastsShadows: true, Mesh: { } mesh, SharedMaterial: { } material })
                continue;
            if (!material.Shader.CastsShadows || camera.Target is not null && !renderer.IsStatic && !camera.Sees(renderer))
                continue;

            var caster = new Caster(mesh, renderer.Owner.LocalToWorld, material.GetFloat(YOffsetId));
            if (renderer.IsStatic)
                _scenery.Add(caster);
            else if (_drawn.TryGetValue(renderer, out var drawn) && drawn.IsNear(caster, tolerance))
                _movable[renderer] = drawn;
            else
                _movable[renderer] = caster;
        }

        // A model on its own is all the scenery there is.
        if (_scenery.Count == 0)
        {
            _scenery.AddRange(_movable.Values);
            _movable.Clear();
        }

        var hash = camera.Lighting.ToSun.GetHashCode();
        foreach (var caster in _scenery)
            hash += caster.GetHashCode();
        return hash;
    }

    private void Fit(Vector3 toSun)
    {
        // Points slide down the sun's rays onto level ground, where the texels are then square; depth is height, negated.
        var slide = Slide(toSun);
        var worldToSun = new Matrix4x4(1, 0, 0, 0, slide.X, slide.Y, -1, 0, 0, 1, 0, 0, 0, 0, 0, 1);
        var bounds = _scenery.Count == 0 ? default : _scenery[0].BoundsIn(worldToSun);
        foreach (var caster in _scenery)
            bounds = bounds.Including(caster.BoundsIn(worldToSun));

        _lowestGround = -bounds.Max.Z;
        var size = Vector3.Max(bounds.Size * Margin, new(0.1f));
        size.Z += MathF.Max(size.X, size.Y) / 2;
        WorldToMap = worldToSun
            * Matrix4x4.CreateTranslation(size / 2 - bounds.Center)
            * Matrix4x4.CreateScale(Vector3.One / size);
        TexelSize = MathF.Max(size.X, size.Y) / _size;
    }

    private void DrawScenery()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _map.Framebuffer);
        _device.ClearDepth();
        BeginCasting();
        foreach (var caster in _scenery)
            Draw(caster);
        EndCasting();

        if (_sceneryMap is { } kept)
            Copy(_map, kept);
    }

    private void DrawMovable(Camera camera)
    {
        if (_movable.Count + _drawn.Count == 0)
            return;

        if (_sceneryMap is not { } scenery)
        {
            _sceneryMap = scenery = NewImage(GLEnum.None);
            Copy(_map, scenery);
        }

        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _map.Framebuffer);
        EraseMoved(scenery);
        BeginCasting();
        foreach (var (renderer, caster) in _movable)
        {
            var wasDrawn = IsIn(_drawn, renderer, caster);
            if (wasDrawn && !WasErased(Footprint(caster)))
                continue;

            // A newcomer that is left out counts as not drawn, so it is drawn as soon as its shadow may be seen.
            if (wasDrawn || camera.Sees(Shade(caster, camera.Lighting.ToSun)))
                Draw(caster);
            else
                _movable.Remove(renderer);
        }

        EndCasting();
        (_drawn, _movable) = (_movable, _drawn);
    }

    // A blit for each would have a software renderer finish all its work first, every time.
    private void EraseMoved(DepthImage scenery)
    {
        _erased.Clear();
        _device.Bind(GlProgram.ShadowUnit, scenery.Texture);
        _gl.Enable(EnableCap.ScissorTest);
        _gl.DepthFunc(DepthFunction.Always);
        foreach (var (renderer, caster) in _drawn)
        {
            if (!IsIn(_movable, renderer, caster) && Footprint(caster) is { IsEmpty: false } region)
            {
                _erased.Add(region);
                _gl.Scissor(region.X, region.Y, (uint)region.Width, (uint)region.Height);
                _device.Cover(_restore);
            }
        }

        _gl.DepthFunc(DepthFunction.Lequal);
    }

    private static bool IsIn(Dictionary<MeshRenderer, Caster> casters, MeshRenderer renderer, Caster caster) =>
        casters.TryGetValue(renderer, out var found) && found == caster;

    /// <summary>A box round all that the caster can darken.</summary>
    private Bounds Shade(Caster caster, Vector3 toSun)
    {
        var bounds = caster.BoundsIn(Matrix4x4.Identity);
        var fall = MathF.Max(0, bounds.Max.Y - _lowestGround);
        var slide = Slide(toSun) * fall;
        bounds = bounds.Including(bounds with { Center = bounds.Center + new Vector3(slide.X, -fall, slide.Y) });
        return bounds with { Size = bounds.Size + new Vector3(2 * Penumbra) };
    }

    private bool WasErased(PixelRegion footprint)
    {
        foreach (var region in _erased)
        {
            if (region.Overlaps(footprint))
                return true;
        }

        return false;
    }

    private PixelRegion Footprint(Caster caster)
    {
        var bounds = caster.BoundsIn(WorldToMap);
        var min = Vector2.Clamp(bounds.Min.XY * _size - Vector2.One, Vector2.Zero, new(_size));
        var max = Vector2.Clamp(bounds.Max.XY * _size + new Vector2(2), Vector2.Zero, new(_size));
        return new((int)min.X, (int)min.Y, (int)max.X - (int)min.X, (int)max.Y - (int)min.Y);
    }

    private void BeginCasting()
    {
        // The rim stays empty, since its texels stand for all the world outside the map.
        _gl.Enable(EnableCap.ScissorTest);
        _gl.Scissor(1, 1, (uint)_size - 2, (uint)_size - 2);
        _gl.Enable(EnableCap.PolygonOffsetFill);
        _gl.PolygonOffset(1.5f, 4);
    }

    private void EndCasting()
    {
        _gl.Disable(EnableCap.ScissorTest);
        _gl.Disable(EnableCap.PolygonOffsetFill);
    }

    private void Draw(Caster caster)
    {
        _device.Use(_material);
        _device.SetPose(caster.Pose);
        _device.Uploaded(caster.Mesh).Draw();
    }

    private void Copy(DepthImage from, DepthImage to)
    {
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from.Framebuffer);
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to.Framebuffer);
        _gl.BlitFramebuffer(
            0, 0, _size, _size, 0, 0, _size, _size, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
    }

    private DepthImage NewImage(GLEnum comparison)
    {
        var image = new DepthImage(_gl.GenTexture(), _gl.GenFramebuffer());
        _gl.ActiveTexture(GlTexture.ScratchUnit);
        _gl.BindTexture(TextureTarget.Texture2D, image.Texture);
        _gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.DepthComponent16, (uint)_size, (uint)_size, 0,
            PixelFormat.DepthComponent, PixelType.UnsignedShort, null);
        Set(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureCompareMode, comparison);

        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, image.Framebuffer);
        _gl.FramebufferTexture(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, image.Texture, 0);
        _gl.DrawBuffer(DrawBufferMode.None);
        _gl.ReadBuffer(ReadBufferMode.None);
        return image;

        void Set(TextureParameterName name, GLEnum value) => _gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }

    private readonly record struct DepthImage(uint Texture, uint Framebuffer);

    /// <summary>A mesh where it stands; one that has moved is no longer equal to what was drawn.</summary>
    private readonly record struct Caster(Mesh Mesh, Matrix4x4 Pose)
    {
        public Caster(Mesh mesh, Matrix4x4 pose, float lift) : this(mesh, pose with { M42 = pose.M42 + lift }) { }

        /// <summary>Whether every point of the mesh lies within a distance of where the other has it.</summary>
        public bool IsNear(Caster other, float distance)
        {
            var (shift, bounds) = (other.Pose - Pose, Mesh.Bounds);
            var turn = new Vector3(shift.X.AsVector3().Length(), shift.Y.AsVector3().Length(), shift.Z.AsVector3().Length());
            var farthest = Vector3.Transform(bounds.Center, shift).Length() + Vector3.Dot(bounds.Extents, turn);
            return Mesh == other.Mesh && farthest <= distance;
        }

        public Bounds BoundsIn(in Matrix4x4 worldToSpace) => Mesh.Bounds.Transformed(Pose * worldToSpace);
    }
}
