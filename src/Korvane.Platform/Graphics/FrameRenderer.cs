using Korvane.Engine.Ui;
using Silk.NET.OpenGL;
using Shader = Korvane.Engine.Rendering.Shader;
using Texture = Korvane.Engine.Rendering.Texture;

namespace Korvane.Platform.Graphics;

/// <summary>Draws a whole frame: first the targets, then the main camera's world, then the interface over it.</summary>
internal sealed class FrameRenderer
{
    private const int ScreenShadowSize = 3072;

    // A software renderer holds the map in the game's own memory, and copies it for each frame.
    private const int SoftwareShadowSize = 2048;
    private const int TargetShadowSize = 1024;
    private const int FramesBetweenSweeps = 120;
    private const uint Opaque = 0xFF000000;

    // As many as eight cores fill well within a sixtieth of a second. Over a larger window their picture is stretched.
    private const float SoftwarePixels = 1280 * 720;

    private static readonly Color Backdrop = Color.Hex(0x0E1620);
    private static readonly int ColorMaskId = Shader.PropertyId("_ColorMask");

    private readonly GraphicsDevice _device;
    private readonly GL _gl;
    private readonly WorldPass _world;
    private readonly GlGeometry _interface;
    private readonly GpuCache<RenderTarget, GlSurface> _surfaces;
    private readonly GlSurface _screenSurface;
    private readonly ShadowMap _screenShadows;
    private readonly ShadowMap _targetShadows;
    private readonly RenderTarget _screen = new(1, 1);
    private readonly RenderTarget _softened = new(1, 1);
    private readonly Material _present = new("present");
    private readonly Material _stretch = new("stretch");
    private readonly Material _plainInterface = new("ui");
    private readonly List<MeshRenderer> _renderers = [];
    private readonly EffectBatch _effects = new();
    private readonly FrameBudget _budget = new();
    private readonly Dissolve _dissolve;
    private (UiDrawList Ui, Color? Ground, Vector2 Size, int Frame)? _shown;
    private int _frames;

    public FrameRenderer(GraphicsDevice device)
    {
        _device = device;
        _gl = device.Gl;
        _world = new(device);
        _interface = GlGeometry.ForInterface(_gl);
        _surfaces = new(_ => new(device, isMultisampled: true));
        _screenShadows = new(device, device.IsSoftware ? SoftwareShadowSize : ScreenShadowSize);
        _targetShadows = new(device, TargetShadowSize);
        _dissolve = new(device);

        // Several samples a pixel would double a software renderer's frame. Without them the last pass softens the edges.
        _screenSurface = new(device, isMultisampled: !device.IsSoftware);
        if (!_screenSurface.IsMultisampled)
            _present.EnableKeyword("SOFTEN_EDGES");
    }

    /// <param name="inFull">Leaves no picture for a later frame, however long this one gets.</param>
    public void Draw(bool inFull = false)
    {
        _gl.Disable(EnableCap.ScissorTest);

        // The frame that changes the screen is long enough already, so the next is the first to draw what is new.
        if (_dissolve.TakeNewPicture() is { } old && !inFull)
        {
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            _gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
            _device.Cover(_stretch, old);
            return;
        }

        _budget.BeginFrame(inFull);
        var ui = UiDrawList.Build();

        // What a window films is what it is about, so its first picture comes before those of the icons. Films that go on
        // have kept their surface; to make one for another takes long.
        foreach (var camera in Camera.Running)
        {
            if (camera.Target is { } target && (_surfaces.Has(target) || _budget.TrySpend()))
                Film(camera, target, _surfaces[target]);
        }

        foreach (var batch in ui.Batches)
            Prepare(batch.Texture);

        // Several samples a pixel take too much memory to be kept for a window that has closed.
        _surfaces.Sweep(static surface => surface.LastUsed != Frame.Count);

        _dissolve.Advance(mayShow: !_budget.IsExhausted);
        TakeOrderedPicture();
        var ground = _dissolve.HidesAll ? Backdrop : FilmWorld(Camera.Main);
        _dissolve.Cover(ui);
        _interface.Upload(ui.Vertices, [], BufferUsageARB.StreamDraw);
        Show(ui, ground, framebuffer: 0);
        _shown = (ui, ground, Screen.Size, Frame.Count);

        if (++_frames % FramesBetweenSweeps == 0)
            _device.Sweep();
    }

    /// <summary>Lets the last frame fade over the next ones, or only its interface.</summary>
    public void Dissolve(bool isSceneKept)
    {
        // Of several changes in one frame the first of the whole screen has seen to it, and a host that skips frames has
        // nothing to soften.
        if (_shown is { } last && last.Size == Screen.Size && Frame.Count - last.Frame <= 1)
            _dissolve.Begin(framebuffer => Show(last.Ui, isSceneKept ? Color.Clear : last.Ground, framebuffer), isSceneKept);
        if (!isSceneKept)
            _shown = null;
    }

    /// <summary>Frees at once the copies of whatever has been collected, and of the meshes that are not being drawn.</summary>
    public void Tidy()
    {
        _device.DropIdleMeshes();
        _device.Sweep();
    }

    /// <summary>The frame just drawn.</summary>
    public Texture ReadScreen()
    {
        var picture = new Texture(Screen.Width, Screen.Height);
        var pixels = picture.Pixels.AsSpan();
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.ReadPixels(0, 0, (uint)picture.Width, (uint)picture.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        foreach (ref var pixel in pixels)
            pixel |= Opaque;
        return picture;
    }

    /// <returns>The colour to show in place of a world that is not to be seen.</returns>
    private Color? FilmWorld(Camera? camera)
    {
        if (camera is not { CullingMask: not 0 })
            return camera?.Background ?? Backdrop;

        var scale = _device.IsSoftware ? MathF.Min(1, MathF.Sqrt(SoftwarePixels / Screen.Width / Screen.Height)) : 1;
        _screen.Resize(Maths.RoundToInt(Screen.Width * scale), Maths.RoundToInt(Screen.Height * scale));
        Film(camera, _screen, _screenSurface);
        if (_screen.Size != Screen.Size)
        {
            // Softened before it is stretched, the picture has fewer pixels and wider edges.
            _softened.Resize(_screen.Width, _screen.Height);
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _device.Uploaded(_softened).Framebuffer);
            _device.Cover(_present, _screen);
        }

        return null;
    }

    private void Show(UiDrawList ui, Color? ground, uint framebuffer)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        _gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
        _gl.Disable(EnableCap.ScissorTest);
        _device.SetView(ViewBlock.Flat(Screen.Size, Matrix4x4.Identity));
        if (ground is { } color)
            _device.Clear(color);
        else if (_screen.Size == Screen.Size)
            _device.Cover(_present, _screen);
        else
            _device.Cover(_stretch, _softened);

        _gl.Enable(EnableCap.ScissorTest);
        foreach (var batch in ui.Batches)
        {
            var material = batch.Material ?? _plainInterface;
            if (batch.Scissor.IsEmpty || material.Has(ColorMaskId) && material.GetFloat(ColorMaskId) == 0)
                continue;
            if (batch.Texture is ModelPicture && !_device.Uploaded(batch.Texture).HasPicture)
                continue;

            _gl.Scissor((int)batch.Scissor.X, (int)batch.Scissor.Y, (uint)batch.Scissor.Width, (uint)batch.Scissor.Height);
            _device.Use(material, batch.Texture);
            _interface.DrawUnindexed(batch.FirstVertex, batch.VertexCount);
        }
    }

    private void Film(Camera camera, RenderTarget target, GlSurface surface)
    {
        Prepare(camera.Outline?.Mask);
        _renderers.Clear();
        foreach (var renderer in Renderer.Running)
        {
            if (renderer is not MeshRenderer mesh || !Layers.Includes(camera.CullingMask, mesh.Owner.Layer))
                continue;

            _renderers.Add(mesh);
            if (mesh.SharedMaterial?.MainTexture is RenderTarget { Pending.IsEmpty: false } mask)
                Replay(mask);
        }

        target.Pending.Restart();
        Expose(camera, target, surface, _renderers, _effects);
        _renderers.Clear();
    }

    private void Expose(Camera camera, RenderTarget target, GlSurface surface, List<MeshRenderer> renderers, EffectBatch? effects)
    {
        var shadows = target == _screen ? _screenShadows : _targetShadows;
        var texture = _device.Uploaded(target);
        shadows.Update(camera, renderers);
        effects?.Gather(camera);
        surface.Begin(target, texture);
        _world.Draw(camera, target.Size, renderers, effects, shadows);
        if (target == _screen)
            _world.Rehearse();
        surface.End(texture);
        texture.HasPicture = true;
    }

    /// <summary>Does whatever drawing a texture still awaits, before the pass that reads it begins.</summary>
    private void Prepare(Texture? texture)
    {
        if (texture is null)
            return;

        var uploaded = _device.Uploaded(texture);
        if (texture is ModelPicture picture && !uploaded.HasPicture && _budget.TrySpend())
            Photograph(picture, uploaded);
        else if (texture is RenderTarget { Pending.IsEmpty: false } target)
            Replay(target);
    }

    private void TakeOrderedPicture()
    {
        if (!Loading.IsUnderWay || ModelPicture.NextOrder() is not { } picture)
            return;

        // A step of the loading may have made this frame long enough.
        Prepare(picture);
        if (!_device.Uploaded(picture).HasPicture)
            picture.Order();
    }

    private void Photograph(ModelPicture picture, GlTexture texture)
    {
        // Whatever goes wrong with the model must not go wrong again in every frame.
        texture.HasPicture = true;
        var (camera, renderers) = picture.Stage();
        using var surface = new GlSurface(_device, isMultisampled: true);
        Expose(camera, picture, surface, renderers, effects: null);
        if (_device.IsSoftware)
            texture.BuildMipmaps(() => _device.Cover(_stretch, picture));
        else
            texture.BuildMipmaps();
    }

    // Masks are flat shapes: they need neither depth nor smooth edges.
    private void Replay(RenderTarget target)
    {
        var texture = _device.Uploaded(target);
        var pass = target.Pending;
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, texture.Framebuffer);
        _gl.Viewport(0, 0, (uint)target.Width, (uint)target.Height);
        if (pass.ClearColor is { } color)
            _device.Clear(color);

        foreach (var draw in pass.Draws)
        {
            _device.SetView(ViewBlock.Flat(target.Size, draw.ViewProjection));
            _device.Use(draw.Material, draw.MainTexture);
            _device.SetPose(draw.LocalToWorld);
            _device.Uploaded(draw.Mesh).Draw();
        }

        texture.HasPicture = pass.Draws.Count > 0;
        pass.Restart();
    }
}
