/*
 * Checks the camera's projection, what it counts as visible, and the staging of model pictures.
 * The shared camera sits at the origin and looks along Z with a field of view of 90 degrees, so
 * half the view's height equals the depth and expected pixels can be worked out by hand. Screen
 * positions carry pixels in X and Y and the depth in Z.
 */
using Korvane.Engine.Rendering;

namespace Korvane.Engine.Tests;

public sealed class CameraTests : EngineTest
{
    private static readonly Mesh Cube = MeshBuilder.Box(2, 2, 2, Color.White).Build();

    private readonly Camera _camera = new SceneObject().Add(new Camera { FieldOfView = 90, FarPlane = 100 });

    [Fact]
    public void Right_is_right_up_is_up_and_depth_is_negative_behind()
    {
        // At depth 10 the view reaches 10 up, so 5 to the right is half of 360 pixels, 180, and 2
        // up is a fifth, 72. Both count from the centre at (640, 360).
        AssertNear(new(640 + 180, 360 + 72, 10), _camera.WorldToScreen(new(5, 2, 10)), 0.01f);
        Assert.Equal(-3, _camera.WorldToScreen(new(0, 0, -3)).Z);
        AssertNear(new(16, 9, 9), _camera.FrustumCorners(9)[2]);

        Screen.Resize(800, 800);
        // On a square screen the half height is 400, so the same point lies 200 and 80 from the
        // centre.
        AssertNear(new(400 + 200, 400 + 80, 10), _camera.WorldToScreen(new(5, 2, 10)), 0.01f);
    }

    [Fact]
    public void A_point_goes_to_the_screen_and_back_whatever_the_cameras_pose()
    {
        // The scale of 3 is there to show that the round trip holds for a scaled owner too.
        _camera.Owner.At(3, 20, -15).Turned(40, 25, 10).Scaled(3);
        var point = new Vector3(8, 1, 6);

        var pixel = _camera.WorldToScreen(point);
        var ray = _camera.ScreenPointToRay(pixel.XY);

        AssertNear(point, _camera.ScreenToWorld(pixel));
        AssertNear(point, ray.PointAt(Vector3.Distance(ray.Origin, point)));
    }

    /// <summary>
    /// The cube reaches one unit to each side, so at z = 10 its back is at 11, where the view
    /// extends 11 * 16 / 9 = 19.56 sideways and 11 up or down. A cube at x = 20 starts at 19 and is
    /// seen; at 21 it starts at 20 and is not. At y = -12.5 its top is at -11.5, just outside. At z
    /// = 102 it begins at 101, past the far plane.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10, true)]
    [InlineData(20, 0, 10, true)]
    [InlineData(21, 0, 10, false)]
    [InlineData(0, -12.5f, 10, false)]
    [InlineData(0, 0, -1, false)]
    [InlineData(0, 0, 102, false)]
    public void A_renderer_is_visible_while_its_box_reaches_into_the_view(float x, float y, float z, bool visible)
    {
        var renderer = Cube.ToObject().At(0, 0, 50).Get<Renderer>();
        // Asking once before the move makes an answer remembered from the old place show up.
        Assert.True(renderer.IsVisible);

        renderer.Owner.At(x, y, z);

        Assert.Equal(visible, renderer.IsVisible);
    }

    [Fact]
    public void Nothing_is_visible_when_masked_out_switched_off_or_without_a_camera()
    {
        var renderer = Cube.ToObject().At(0, 0, 10).Get<Renderer>();
        // A camera with a target of its own does not become Main, even when the other one is
        // switched off below.
        new SceneObject().Turned(0, 180, 0).Add(new Camera { Target = new(64, 64) });
        Assert.Same(_camera, Camera.Main);

        _camera.CullingMask = 0;
        Assert.False(renderer.IsVisible);

        (_camera.CullingMask, renderer.Enabled) = (Layers.Everything, false);
        Assert.False(renderer.IsVisible);

        (renderer.Enabled, _camera.Enabled) = (true, false);
        Assert.False(renderer.IsVisible);
        Assert.Null(Camera.Main);
    }

    [Fact]
    public void A_renderers_own_material_is_copied_once_and_spares_the_shared_one()
    {
        var renderer = Cube.ToObject().Get<Renderer>();

        renderer.Material.SetFloat("_YOffset", 2);
        renderer.Material.EnableKeyword("MASKABLE");

        // After the first use of Material, SharedMaterial gives the renderer's own copy, while
        // Materials.Lit keeps its zero and its empty keywords.
        Assert.Equal(2, renderer.SharedMaterial?.GetFloat("_YOffset"));
        Assert.Equal((0, ""), (Materials.Lit.GetFloat("_YOffset"), Materials.Lit.Keywords));
    }

    [Fact]
    public void A_model_picture_builds_its_model_only_when_staged_outside_the_scene_and_framed()
    {
        var built = 0;
        var picture = new ModelPicture(() => Cube.ToObject($"Model {++built}").At(30, 5, 0).Scaled(4), 200, 100);
        Assert.Equal(0, built);

        var (camera, renderers) = picture.Stage();

        var model = Assert.Single(renderers).Owner;
        // Projecting each vertex of the model gives its extent in the picture: 3 to 97 of 100
        // rows, a margin of 3 at both ends whatever the model's place and scale.
        var rows = Cube.Vertices.ToArray().Select(vertex => camera.WorldToScreen(model.ToWorld(vertex.Position)).Y).ToList();
        Assert.Equal(3, rows.Min(), 1f);
        Assert.Equal(97, rows.Max(), 1f);
        // The one running camera is this class's own; neither the staged model nor the picture's
        // camera joins the scene.
        Assert.Equal((0, 1), (Renderer.Running.Count, Camera.Running.Count));
    }
}
