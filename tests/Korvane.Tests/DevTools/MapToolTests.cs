/*
 * Checks the map editor's stored settings and the flowmask brush on a bare Runtime without a game.
 * Scene objects come to life in the runtime made by the constructor, and its Step is what loads
 * settings and moves a brush after its anchor. Tests therefore change something, step, and then
 * compare.
 */
using Korvane.DevTools;

namespace Korvane.Tests.DevTools;

public sealed class MapToolTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("korvane-");
    private readonly Runtime _runtime;

    public MapToolTests() => _runtime = new(new(_folder.FullName));

    public void Dispose()
    {
        _runtime.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void Settings_load_once_and_can_be_put_back_to_their_defaults()
    {
        Preferences.SetFloat("LineThicknessSize", 7);
        var layout = new SceneObject().Add<SettingsLayout>();
        _runtime.Step(0.1f);
        // The stored 7 is loaded and the setting that was never stored takes its default of 10.
        Assert.Equal((7, 10), (EditorMapSettings.LineThickness, EditorMapSettings.SphereSelectedSize));

        EditorMapSettings.SphereSelectedSize = 12;
        _runtime.Step(0.1f);
        // The 12 has outlived a step, which shows that settings are not loaded again over a
        // change.
        layout.Save();
        Assert.Equal(12, Preferences.GetFloat("SphereSelectedSize"));

        layout.Default();
        Assert.Equal((3, 10), (Preferences.GetFloat("LineThicknessSize"), EditorMapSettings.SphereSelectedSize));
    }

    [Fact]
    public void A_brush_follows_its_anchor_keeps_a_move_by_hand_and_refuses_a_new_parent()
    {
        var (anchor, group) = (new SceneObject().At(10, 0, 0), new SceneObject());
        var brush = new SceneObject().At(12, 0, 0);
        group.Holding(brush);
        brush.Add(new FlowmaskBrush { AnchorTo = anchor });

        anchor.At(0, 0, 5).Scaled(2);
        _runtime.Step(0.1f);
        // The brush stood 2 to the right of its anchor. Doubling the anchor's scale makes that 4,
        // counted from the anchor's new place.
        Assert.Equal(new(4, 0, 5), brush.Position);

        brush.At(0, 2, 5);
        // The brush takes up its new offset during this step. If the anchor moved first, the move
        // by hand could not be told from the old offset.
        _runtime.Step(0.1f);
        anchor.At(1, 0, 5);
        _runtime.Step(0.1f);
        Assert.Equal(new(1, 2, 5), brush.Position);

        brush.SetParent(anchor, keepWorldPlace: true);
        // The brush goes back to its group and keeps its place in the world.
        Assert.Equal((group, new Vector3(1, 2, 5)), (brush.Parent, brush.Position));
    }

    [Fact]
    public void A_brush_writes_only_to_its_own_copy_of_the_material()
    {
        var (shared, stroke) = (new Material(Materials.Lit), new SceneObject());
        var renderer = stroke.Add(new MeshRenderer(null, shared));
        var brush = stroke.Add(new FlowmaskBrush { Attenuation = 4 });

        brush.FoamRange = 2;
        brush.OnValidate();
        var copy = Assert.IsType<Material>(renderer.SharedMaterial);
        // The 4 and the 2 come from the brush's properties and the 10 is a default, all written to
        // the copy by OnValidate.
        Assert.Equal((4, 10, 2), (copy.GetFloat("_RPower"), copy.GetFloat("_GPower"), copy.GetFloat("_GRange")));
        Assert.False(shared.Has(FlowmaskBrush.RPower));

        brush.Destroy();
        // Destroying the brush gives the renderer its shared material back.
        Assert.Same(shared, renderer.SharedMaterial);
    }
}
