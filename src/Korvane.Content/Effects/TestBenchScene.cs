/*
 * Registers a scene and the templates that its dropdowns can offer, under the folder paths that
 * ClickAndShotController declares. Register files one template per helicopter name and one per
 * distinct bullet, shot and hit effect found in Weapons.All. Build then puts together the camera,
 * the range, the sea, a panel of controls and the helicopter. The controls reach the helicopter's
 * controller as out variables, so they have to be made before it.
 */
using Korvane.Content.Interface;
using Korvane.Content.SettingsAssets;
using Korvane.DevTools;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Effects;

/// <summary>A firing range for looking at weapon effects. The game never opens it; a developer loads it by its name.</summary>
public static class TestBenchScene
{
    public const string SceneName = "Scenes/shot_test_bench";

    /// <summary>
    /// The flat top ends 2 short of this, at 28, and the slope runs out to 36 at a height of -3.
    /// The sea lies at -2, so the foot of the slope is hidden under water.
    /// </summary>
    private const float RangeRadius = 30;

    /// <summary>
    /// Each name serves twice: as the last part of the template's path and as the name of the
    /// settings asset that supplies the prefab.
    /// </summary>
    private static readonly string[] Helicopters = ["kestrel", "wasp", "mantis", "salamander", "goliath"];
    private static readonly Color Sand = Color.Hex(0xE6D29A);

    /// <summary>
    /// The tighter side decides. On a screen wider than LeastAspect that is the height, so 2160
    /// pixels give 2; on a narrower one the width scales the panel down instead.
    /// </summary>
    private static float CanvasScale => MathF.Min(Screen.Width / Kit.LeastAspect, Screen.Height) / 1080;

    /// <summary>
    /// Built on first use and kept, because Build needs the same mesh twice, to draw and to collide
    /// with. The lanes -1, 0 and 1 put the targets at (-13, 8), (0, 12) and (13, 8) in x and z, all
    /// on the flat top.
    /// </summary>
    private static Mesh Range => field ??= Group(
        Lathe(Sand, 22, (RangeRadius + 6, -3), (RangeRadius + 1, -0.4f, Color.Hex(0x7FB04F)), (RangeRadius - 2, 0), (0, 0))
            .Mottled(0.03f),
        Group(Enumerable.Range(-1, 3).Select(lane => Butt().At(lane * 13, 0, 12 - 4 * Math.Abs(lane))))).Build();

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(SceneName, Build);
        foreach (var name in Helicopters)
        {
            // The settings are looked up inside the lambda, when the template is used, so they
            // need not be registered before this runs.
            library.AddTemplate($"{ClickAndShotController.HelicoptersFolder}/{name}", () =>
                Assets.Require<HelicopterVisualSettings>($"ScriptableObjects/Helicopters/{name}").Prefab.Embed());
        }

        // The cast turns a missing bullet, or one of another type, into null, which Shelve then
        // drops.
        Shelve(ClickAndShotController.BulletsFolder, Weapons.All.Select(weapon => weapon.BulletFx as FxLineProjectile));
        Shelve(ClickAndShotController.ShotsFolder, Weapons.All.Select(weapon => weapon.ShotFx));
        Shelve(ClickAndShotController.HitsFolder, Weapons.All.Select(weapon => weapon.HitFx));

        void Shelve(string folder, IEnumerable<PooledFxSettings?> effects)
        {
            // OfType removes the nulls of weapons that lack this effect. Distinct matters because
            // weapons share effects: Rockets and Missiles both name Muzzles.Launcher, and a path
            // should be filed once.
            foreach (var fx in effects.OfType<PooledFxSettings>().Distinct())
                library.AddTemplate($"{folder}/{fx.Name}", () => EffectAssets.Standalone(fx));
        }
    }

    /// <summary>
    /// Arguments are evaluated from left to right, so the camera and the panel must stay ahead of
    /// the helicopter that uses their out variables. Without a running GameApplication the shot
    /// settings fall back to new ones.
    /// </summary>
    private static SceneObject Build() => new SceneObject().Holding(
        new SceneObject("Camera").At(20, 21, -44).Turned(20, -24, 0)
            .With(new Camera { LeastAspect = Kit.LeastAspect }, out var camera),
        Range.ToScenery("Range").With(new MeshCollider(Range)),
        Disc(radius: 600, Paint.Glossy(Color.Hex(0x2A8FC0), 0.3f), sides: 24).At(0, -2, 0).Build().ToObject("Sea"),
        new UiObject("Controls").With(new Canvas { ScaleFactor = CanvasScale }).Holding(Kit.Panel(
                Kit.Caption("bench_title", TextStyle.Heading.Left).Sized(400, 48),
                Field("bench_helicopter", Kit.Dropdown(out var helicopter)),
                Field("bench_bullet", Kit.Dropdown(out var bullet)),
                Field("bench_shot", Kit.Dropdown(out var shot)),
                Field("bench_hit", Kit.Dropdown(out var hit)),
                Field("bench_duration", Kit.TextField(null, out var duration)))
            .AsColumn(padding: new(24))
            .Fitted()
            .Pinned(Align.TopRight, -32, -32)),
        new SceneObject("Helicopter").At(-2, 10, -22).With(new ClickAndShotController
        {
            Camera = camera,
            PrefabDropdownHelicopter = helicopter,
            DurationField = duration,
            PrefabDropdownBullet = bullet,
            PrefabDropdownShot = shot,
            PrefabDropdownHit = hit,
            ShotSettings = GameApplication.Current?.GameSettings.ShotSettings ?? new(),
        }));

    private static UiObject Field(string key, UiObject control) =>
        Kit.Column(4, Align.TopLeft, Kit.Caption(key, TextStyle.Tag.Left).Sized(400, 32), control.Sized(400, 64));

    /// <summary>A painted target on two posts, before a bank of sand.</summary>
    private static MeshBuilder Butt() => Group(
        Dome(1, Sand, sides: 8).Scaled(5.5f, 3.5f, 3).Jittered(amount: 0.25f).Mottled().At(0, -0.3f, 3.5f),
        Rod(new(1.5f, 0, 0.3f), new(1.5f, 4, 0.3f), 0.18f, Color.Hex(0x7A5A3A)).Mirrored(),
        Group(Enumerable.Range(0, 4).Select(ring =>
                Cylinder(2.6f - 0.65f * ring, 0.2f + 0.06f * ring, ring % 2 == 0 ? Color.White : Palette.Danger, sides: 16)))
            .AlongZ().At(0, 4, 0));
}
