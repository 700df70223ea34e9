/*
 * Draws small scenes in a real window and checks single pixels, found by projecting a world point
 * through the camera or by searching for a colour. Watch sets up a camera before a black
 * background, so black means that nothing was drawn there. Play runs whole frames, while the tests
 * of fading and flowing step the runtime themselves to compare one picture with the next. Tests
 * with a CommandList fill a mask first, as the mist or the outline reads it when the scene is
 * drawn. Pixel coordinates count from the bottom left.
 */
using SDL;
using GL = Silk.NET.OpenGL.GL;

namespace Korvane.Platform.Tests;

public sealed class RenderingTests : WindowTest
{
    private static readonly Color Red = new(1, 0, 0);
    private static readonly Color Blue = new(0, 0, 1);
    /// <summary>
    /// One unit across, so that Scaled(3) makes a ball 3 units wide.
    /// </summary>
    private static readonly Mesh Ball = MeshBuilder.Sphere(0.5f, Color.White, sides: 16).Build();
    /// <summary>
    /// Lowered by half its thickness, so that its top lies at y = 0, where the shadows are probed.
    /// </summary>
    private static readonly Mesh Floor = MeshBuilder.Box(40, 1, 40, new Color(0.7f, 0.7f, 0.7f)).At(0, -0.5f, 0).Build();

    [Fact]
    public void The_diorama_shows_sea_land_fire_and_its_previews_and_a_steady_frame_allocates_nothing()
    {
        var diorama = new Diorama();
        Play(frames: 16);

        var picture = Look();
        Assert.True(Seen(new(-40, 0, 50)) is { B: > 0.6f, R: < 0.4f }, "No deep water.");
        Assert.True(Seen(new(4, DioramaIsland.Plateau, -2)) is { G: > 0.6f, B: < 0.4f }, "No sunlit grass.");
        Assert.True(Seen(Diorama.Blast + Vector3.Up) is { R: > 0.9f, G: > 0.5f }, "No fire.");
        // The card is 300 by 200 and stands 16 off the bottom right corner. On a screen 1280 wide
        // it covers x 964 to 1264 and y 16 to 216, with this point near its middle.
        Assert.True(ColorAt(picture, new(1130, 116)).G > 0.25f, "No helicopter in the preview.");
        Assert.True(ColorAt(picture, new(100, 55)).G > 0.6f, "No tower on the icon.");

        // Early frames may allocate while lists grow and code runs for the first time. Only the 60
        // frames after these are measured, and only on this thread.
        Play(frames: 130);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(frames: 60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        Color Seen(Vector3 point) => ColorAt(picture, diorama.Camera.WorldToScreen(point).XY);
    }

    [Fact]
    public void What_is_drawn_lies_where_the_camera_says_and_the_nearer_hides_the_farther()
    {
        var camera = Watch();
        var near = Ball.ToObject(material: Unlit(Red)).At(4, 1, -3);
        // The blue ball lies on the line from the camera through the red one, 1.5 times as far
        // away. At four times the size it looks 4 / 1.5 = 2.7 times as wide, so it shows all round
        // the red one, which must still hide its middle.
        Ball.ToObject(material: Unlit(Blue)).At(near.Position + (near.Position - camera.Owner.Position) / 2).Scaled(4);

        var picture = Look();

        Assert.True(Vector2.Distance(camera.WorldToScreen(near.Position).XY, Find(Red, picture).Center) < 1.5f);
        Assert.True(Find(Blue, picture).Width > 2 * Find(Red, picture).Width);

        camera.CullingMask = 0;
        AssertColor(Color.Black, Look(), camera.WorldToScreen(near.Position).XY);
    }

    [Fact]
    public void A_shadow_follows_its_caster_and_leaves_the_others_in_place()
    {
        var camera = Watch();
        camera.Lighting = Lighting.Day with { ToSun = Vector3.Up };
        Floor.ToScenery();
        Ball.ToScenery().At(-6, 3, 0).Scaled(2);
        Ball.ToObject().At(0, 3, 0).Scaled(2);
        var mover = Ball.ToObject().At(-3, 5, 0).Scaled(7);
        // The sun stands straight overhead, so casters shade the floor beneath them. The mover has
        // a radius of 7 / 2 = 3.5 and shades x from -6.5 to 0.5, over the shadows of both other
        // balls, which must still be there once it has moved on.
        Assert.Equal([true, true, true, false], Shadows());

        mover.At(6, 3, 0).Scaled(2);
        Assert.Equal([true, false, true, true], Shadows());

        mover.Active = false;
        Assert.Equal([true, false, true, false], Shadows());

        IEnumerable<bool> Shadows()
        {
            var picture = Look();
            return new[] { -6, -3, 0, 6 }.Select(x => ColorAt(picture, camera.WorldToScreen(new(x, 0, 0)).XY).R < 0.6f);
        }
    }

    [Fact]
    public void A_caster_out_of_view_shades_what_is_seen_also_when_the_camera_only_turns_to_it_later()
    {
        var camera = Watch();
        camera.Lighting = Lighting.Day with { ToSun = new(1, 0.5f, 0) };
        Floor.ToScenery();
        // Light falls along (-1, -0.5, 0), so from (24, 12, 0) the shadow lands 24 to the left and
        // 12 down, at the origin. The point (0, 0, 4) lies outside it, as the ball's radius is
        // 1.5.
        var caster = Ball.ToObject().At(24, 12, 0).Scaled(3);
        var home = camera.Owner.Position;

        camera.Owner.Position = home - Vector3.Right * 200;
        // This picture is not looked at. It makes the renderer draw from 200 units away first, so
        // that shadows kept from there would be wrong after the return.
        Look();
        camera.Owner.Position = home;
        var picture = Look();

        Assert.False(camera.Sees(caster.Get<MeshRenderer>()));
        Assert.True(Brightness(Vector3.Zero) < Brightness(new(0, 0, 4)) - 0.05f);

        float Brightness(Vector3 point) => ColorAt(picture, camera.WorldToScreen(point).XY).R;
    }

    [Fact]
    public void A_second_material_coats_the_mesh_and_a_lift_sinks_it_under_the_floor()
    {
        Watch();
        var renderer = Ball.ToObject().At(0, 0, 0).Scaled(3).Get<MeshRenderer>();
        var plain = ColorAt(Look(), Screen.Size / 2);
        var coat = new Material("Velmora/fx/surface_effect");
        coat.SetColor("_FxColor", Blue);
        renderer.SharedMaterials = [Materials.Lit, coat];
        // Until _FxValue is set, the second material must leave the ball looking as it did.
        AssertColor(plain, Look(), Screen.Size / 2);

        coat.SetFloat("_FxValue", 1);
        Assert.True(ColorAt(Look(), Screen.Size / 2) is { B: > 0.95f, R: < 0.8f });

        renderer.SharedMaterials = [Materials.Lit];
        renderer.Material.SetFloat("_YOffset", -6);
        // The shift has taken the ball off the centre, where the black background shows now.
        AssertColor(Color.Black, Look(), Screen.Size / 2);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2400, 1200)]
    public void Mist_parts_where_inactive_patches_were_drawn_into_its_mask_each_with_its_own_texture(int width, int height)
    {
        Window.Resize(width, height);
        Window.PumpEvents(Runtime);
        var (camera, mask, commands) = (Watch(), new RenderTarget(320, 180), new CommandList());
        var brush = new Material("Velmora/fow_mask");
        Mist.Banks([Vector2.Zero], radius: 40).ToObject(material: Mist.Over(mask, Color.White));
        MeshBuilder.Box(2, 2, 2, Color.Black).At(5, 0, 2).Build().ToObject("Taller than the mist");
        commands.SetTarget(mask);
        commands.ClearTarget(Color.Black);
        commands.SetMatrices(camera.ViewMatrix, camera.ProjectionMatrix);
        foreach (var (x, texture) in new[] { (-5, Texture.White), (5, new Texture(1, 1)) })
        {
            // One brush serves both draws and its texture changes in between, so each recorded
            // draw must keep the texture of its own moment until Execute.
            brush.MainTexture = texture;
            // The patch is inactive so that the camera does not draw it as part of the scene; the
            // command draws it all the same.
            commands.Draw(Mist.Clearing.ToObject().At(x, 0, 2).Turned(90, 0, 0).Scaled(6).Inactive().Get<Renderer>(), brush);
        }

        // Has to come before Look, because the mist reads the mask while the scene is drawn.
        commands.Execute();
        var picture = Look();

        AssertColor(Color.Black, picture, camera.WorldToScreen(new(-5, 0, 2)).XY);
        // The mist must still be bright here although a black box stands in the same place.
        Assert.True(ColorAt(picture, camera.WorldToScreen(new(5, 0, 2)).XY).R > 0.6f);
    }

    [Fact]
    public void An_outline_surrounds_what_its_mask_holds_until_the_mask_is_cleared()
    {
        var (camera, mask, commands) = (Watch(), new RenderTarget(640, 360), new CommandList());
        camera.Outline = new(mask, Red);
        var ball = Ball.ToObject(material: Unlit(Blue)).At(3, 2, 0).Scaled(3).Get<Renderer>();
        var shape = Find(Blue, Look());
        // Two pixels below the ball's lower edge, where only an outline can bring in red.
        var beside = new Vector2(shape.Center.X, shape.Y - 2);

        commands.SetTarget(mask);
        commands.ClearTarget(Color.Black);
        commands.SetMatrices(camera.ViewMatrix, camera.ProjectionMatrix);
        commands.Draw(ball, Unlit(Red.WithAlpha(0)));
        commands.Execute();
        Assert.True(ColorAt(Look(), beside).R > 0.5f);

        // No SetTarget comes before this clear, so it relies on the mask still being the target.
        commands.ClearTarget(Color.Black);
        commands.Execute();
        AssertColor(Color.Black, Look("cleared"), beside + new Vector2(0, -1));
    }

    /// <summary>
    /// The colours follow from grey 0x80, red for the image and blue for the layer: multiplied by
    /// red, grey gives 0x800000, and added to it 0xFF8080. Halfway from 0x80 to 0xFF the plain mean
    /// would be 0xC0; the expected 0xCA is the root of the mean square, sqrt((0.502² + 1) / 2) =
    /// 0.791, so the mix is not made on the stored values.
    /// </summary>
    [Theory]
    [InlineData("_COLORBLENDOP_MULTIPLY", 0, 0x808080)]
    [InlineData("_COLORBLENDOP_MULTIPLY", 1, 0x800000)]
    [InlineData("_COLORBLENDOP_LINEARDODGE", 1, 0xFF8080)]
    [InlineData("_COLORBLENDOP_NORMAL", 0.5f, 0xCA5B5B)]
    [InlineData("ANIM_LAYER _LAYERBLENDOP_MULTIPLY", 0, 0x000080)]
    [InlineData("ANIM_LAYER _LAYERBLENDOP_LINEARDODGE", 0, 0x8080FF)]
    [InlineData("ANIM_LAYER _LAYERBLENDOP_NORMAL", 0, 0x0000FF)]
    [InlineData("MASKABLE", 0, 0x000000)]
    public void The_image_shader_blends_by_its_keywords(string keywords, float weight, uint expected)
    {
        Watch();
        var material = new Material("Velmora/ui/ui_image");
        Array.ForEach(keywords.Split(' '), material.EnableKeyword);
        material.SetFloat("_ColorBlendFactor", weight);
        material.SetColor("_LayerColor", Blue);
        material.SetFloat("_LayerBlendFactor", 1);
        // Set in each case, but only the one with MASKABLE expects the bare background, so without
        // that keyword the property must have no effect.
        material.SetFloat("_InvertMask", 1);
        var grey = new Sprite(Texture.Painted(2, 2, _ => Color.Hex(0x808080)));
        new UiObject().With(new Canvas()).Holding(
            new UiObject().Pinned(Align.Center).Sized(100, 100)
                .With(new Image { Sprite = grey, Color = Red, Material = material }));

        AssertColor(Color.Hex(expected), Look(), Screen.Size / 2);
    }

    [Fact]
    public void What_the_screen_showed_fades_over_what_comes_next_through_further_changes_too()
    {
        Watch();
        var window = new UiObject().Sized(200, 200).With(new Image { Color = Red });
        new UiObject().With(new Canvas()).Holding(window);
        Play(frames: 1);

        Screen.Dissolve();
        window.Active = false;
        // ToList runs these four frames now; left lazy, they would run only after the second
        // Dissolve.
        var fading = Enumerable.Range(0, 4).Select(_ => Brightness()).ToList();
        // Begins while the first fade is under way, so it must start from the mixed picture.
        // Between entries 3 and 4 red may therefore fall by a normal step, but neither jump nor
        // stand still.
        Screen.Dissolve();
        fading.AddRange(Enumerable.Range(0, 9).Select(_ => Brightness()));

        Assert.InRange(fading[0], 0.6f, 0.9f);
        Assert.Equal(fading.OrderDescending(), fading);
        Assert.InRange(fading[3] - fading[4], 0.01f, 0.15f);
        Assert.Equal(0, fading[^1]);

        float Brightness()
        {
            Runtime.Step(Tick);
            return ColorAt(Window.Capture(), Screen.Size / 2).R;
        }
    }

    [Fact]
    public void After_days_water_clouds_and_shine_still_flow_also_when_the_shaders_time_starts_over()
    {
        const double startsOver = 55 * 5200;
        Watch();
        DioramaIsland.Water.ToObject(material: Materials.Water).At(-90, 0, 0);
        Mist.Banks([Vector2.Zero], radius: 20).ToObject(material: Mist.Over(new(16, 16), Color.White)).At(22, 1, 0);
        var shine = new Material("Velmora/ui/ui_image");
        shine.EnableKeyword("ANIM_LAYER");
        shine.SetTexture("_Layer", Texture.Painted(64, 64, at => new(at.X, at.X, at.X)));
        shine.SetColor("_LayerColor", Color.White);
        shine.SetFloat("_LayerBlendFactor", 1);
        shine.SetFloat("_Velocity", 0.9f);
        shine.SetFloat("_Interval", 0.4f);
        shine.SetFloat("_RandomOffset", 0.37f);
        new UiObject().With(new Canvas()).Holding(
            new UiObject().Pinned(Align.Center).Sized(200, 200).With(new Image { Material = shine }));
        // Reflection reaches a setter that the test cannot call. The film starts 6.5 ticks early
        // so that it spans the restart, and the half tick puts that moment between two frames and
        // not on one.
        typeof(Frame).GetProperty(nameof(Frame.Time))!.SetValue(null, startsOver - 6.5 * Tick);

        var film = Enumerable.Range(0, 13).Select(_ => Next()).ToList();

        // From left to right the squares lie over the water, the shine and the mist.
        foreach (var subject in new Rect[] { new(100, 260, 200, 200), new(540, 260, 200, 200), new(980, 260, 200, 200) })
        {
            var changes = film.Zip(film.Skip(1), (last, next) => Change(last, next, subject)).ToList();
            // Thirteen pictures give twelve changes. One far below the average would be a
            // standstill and one far above it a jump, as a restart that does not join up would
            // cause.
            Assert.All(changes, change => Assert.InRange(change, 0.5 * changes.Average(), 1.5 * changes.Average()));
        }

        Texture Next()
        {
            Runtime.Step(Tick);
            return Look();
        }

        static float Change(Texture last, Texture next, Rect area) => (
            from x in Enumerable.Range((int)area.X, (int)area.Width)
            from y in Enumerable.Range((int)area.Y, (int)area.Height)
            select MathF.Abs(ColorAt(next, new(x, y)).G - ColorAt(last, new(x, y)).G)).Sum();
    }

    [Fact]
    public void The_interface_can_fade_alone_over_a_scene_that_goes_on_unless_that_changes_too()
    {
        var camera = Watch();
        var panel = new UiObject().Sized(200, 200).With(new Image { Color = Red });
        new UiObject().With(new Canvas()).Holding(panel);
        Play(frames: 1);

        Screen.Dissolve(isSceneKept: true);
        (panel.Active, camera.Background) = (false, Blue);
        Runtime.Step(Tick);
        var picture = Window.Capture();

        // A quarter of the way in lies outside the panel and shows the scene, which must be blue
        // at once; the centre lies in the panel, which still fades.
        AssertColor(Blue, picture, Screen.Size / 4);
        Assert.InRange(ColorAt(picture, Screen.Size / 2).R, 0.6f, 0.9f);

        Screen.Dissolve(isSceneKept: true);
        // The plain call must prevail over the one just before it, so the scene's blue fades now
        // too. The red goes on from where it was and is let down to between 0.4 and 0.7.
        Screen.Dissolve();
        camera.Background = Color.Black;
        Runtime.Step(Tick);
        picture = Window.Capture();

        Assert.InRange(ColorAt(picture, Screen.Size / 4).B, 0.6f, 0.9f);
        Assert.InRange(ColorAt(picture, Screen.Size / 2).R, 0.4f, 0.7f);
    }

    [Fact]
    public void Changes_of_the_interface_that_follow_closely_do_not_pile_up_their_pictures()
    {
        Watch();
        Play(frames: 1);
        var gl = GL.GetApi(name => SDL3.SDL_GL_GetProcAddress(name));
        var before = Textures();

        for (var change = 0; change < 20; change++)
        {
            Screen.Dissolve(isSceneKept: true);
            Screen.Dissolve(isSceneKept: true);
            Play(frames: 1);
        }

        // Forty dissolves may leave just one texture more than before, so the earlier pictures
        // have to be freed or used again.
        Assert.Equal(before + 1, Textures());

        // Asks the driver about each name from 1 to 1000; textures with higher names would not be
        // counted.
        int Textures() => Enumerable.Range(1, 1000).Count(name => gl.IsTexture((uint)name));
    }

    [Fact]
    public void A_models_picture_can_be_taken_while_a_loader_shows()
    {
        Watch();
        var built = 0;
        ModelSprite.Of(() => Ball.ToObject($"Model {++built}")).Prepare();
        Play(frames: 2);
        Assert.Equal(0, built);

        // Prepare alone has built nothing in two ordinary frames. Now the model must be built, and
        // only once although two more frames run.
        Loading.IsUnderWay = true;
        Play(frames: 2);
        Assert.Equal(1, built);
    }

    [Fact]
    public void Every_shader_compiles()
    {
        Watch();
        // A material's name is the path without its folder and extension: "shaders/a/b.glsl"
        // becomes "a/b".
        foreach (var file in PackagedFiles.List("shaders", "*.glsl", recursive: true).Except(["shaders/common.glsl"]))
            Ball.ToObject(material: new(Path.ChangeExtension(file, null)["shaders/".Length..]));

        // Guards against a list without files, with which the capture below would prove nothing.
        Assert.True(Renderer.Running.Count > 10);
        Window.Capture();
    }

    [Fact]
    public void A_shader_that_the_driver_refuses_costs_its_own_objects_and_one_line_of_the_log()
    {
        var camera = Watch();
        var broken = Unlit(Red);
        // Only this material has the keyword, so the other ball, which uses the same shader
        // without it, must still be drawn.
        broken.EnableKeyword("main");
        var lost = Ball.ToObject(material: broken).At(-4, 0, -2).Scaled(3);
        var sound = Ball.ToObject(material: Unlit(Blue)).At(4, 0, 2).Scaled(3);
        Play(frames: 3);

        var picture = Look();

        AssertColor(Color.Black, picture, camera.WorldToScreen(lost.Position).XY);
        AssertColor(Blue, picture, camera.WorldToScreen(sound.Position).XY);
        // The broken ball has been through several frames by now, yet one entry is allowed. The
        // dot matches no line break, so the entry must also be a single line.
        Assert.Matches(@"^The driver refuses the shader \S+unlit_color: .+\z", Assert.Single(TakeErrors()));
    }

    private static Material Unlit(Color color) => new("Velmora/unlit_color") { Color = color };

    private static Camera Watch()
    {
        var camera = new SceneObject().At(0, 12, -20).Add(new Camera { Background = Color.Black });
        camera.Owner.LookAt(Vector3.Zero);
        return camera;
    }

    /// <summary>
    /// Reads events, steps by a fixed Tick and draws, in that order, so the game's time does not
    /// depend on how fast the machine is.
    /// </summary>
    private void Play(int frames)
    {
        for (var frame = 0; frame < frames; frame++)
        {
            Window.PumpEvents(Runtime);
            Runtime.Step(Tick);
            Window.Draw();
        }
    }
}
