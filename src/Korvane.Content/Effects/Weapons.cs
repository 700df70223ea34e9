/*
 * Holds one shared settings object per gun, which joins its effects for the ray, the bullet, the
 * shot and the hit. The helicopters' guns come in pairs, normal and hot, and both of a pair go
 * through the same private factory with another name, colour or width. The other weapons are
 * written out in place. All gathers them for code that goes through every weapon, as
 * TestBenchScene does. Static initialisers run from top to bottom here, so the order of the
 * declarations matters.
 */
using Korvane.Content.Sounds;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

/// <summary>
/// How each gun looks and sounds, from its muzzle to its target. The player's fire is yellow, the enemy's redder.
/// </summary>
public static class Weapons
{
    /// <summary>The modifier under which a helicopter lists its hotter bullet, fired while its damage is raised.</summary>
    public const int FuryModifier = (int)StatusEffectTypes.MultDamage;

    /// <summary>
    /// The flights and LockOn must stay above the weapons. Pods reads Weaving, Rails reads Homing
    /// and LockOn, and Harpoon reads Homing while the static initialisers run in textual order;
    /// further down, these fields would still hold their defaults at that moment.
    /// </summary>
    private static readonly Flight Weaving = new(Sideways: 1.2f, Upwards: 0.8f);
    private static readonly Flight Homing = new(Sideways: 7, Upwards: 5, Flight.Accelerating);

    /// <summary>
    /// One object serves both Missiles and HotMissiles, so a change to it shows in both.
    /// </summary>
    private static readonly FxScaledPrefab LockOn = Sight("ray_lock_on", Hues.Red.WithAlpha(0.7f), width: 0.26f);

    public static BulletVisualSettings ChainGun { get; } = Gun("chain_gun", width: 0.7f, Hues.Yellow);

    public static BulletVisualSettings HotChainGun { get; } = Gun("chain_gun_hot", width: 1, Hues.Red);

    /// <summary>
    /// The hot rockets differ in name and flame alone; munition, puff, flight and hit come from
    /// Pods and stay equal.
    /// </summary>
    public static BulletVisualSettings Rockets { get; } = Pods("rockets", Hues.Yellow);

    public static BulletVisualSettings HotRockets { get; } = Pods("rockets_hot", Hues.Red);

    public static BulletVisualSettings Missiles { get; } = Rails("missiles", Hues.Yellow);

    public static BulletVisualSettings HotMissiles { get; } = Rails("missiles_hot", Hues.Red);

    /// <summary>
    /// The heat ray's width drives the core, its jitter and both hotspots as well as the beam, so
    /// the 1.5 of the hot one enlarges the whole effect by half.
    /// </summary>
    public static BulletVisualSettings HeatRay { get; } = Projector("heat_ray", width: 1, Hues.Orange);

    public static BulletVisualSettings HotHeatRay { get; } = Projector("heat_ray_hot", width: 1.5f, Hues.Yellow.Lighter(0.3f));

    public static BulletVisualSettings Cannon { get; } = Howitzer("cannon", width: 1.6f, Hues.Orange);

    public static BulletVisualSettings HotCannon { get; } = Howitzer("cannon_hot", width: 2.1f, Hues.Red);

    /// <summary>
    /// Red marks this as enemy fire. It is written out because its shot and hit effects and its
    /// offset differ from those that Gun sets.
    /// </summary>
    public static BulletVisualSettings SentryGun { get; } = new()
    {
        Name = "sentry_gun",
        BulletFx = Projectiles.Tracer("bullet_sentry_gun", width: 0.8f, Hues.Red, seconds: 0.16f),
        ShotFx = Muzzles.SentryGun,
        HitFx = Impacts.Ricochet,
        HitOffset = 0.9f,
    };

    /// <summary>
    /// The Upwards value bends the tracer's flight, as it does for the cannon.
    /// </summary>
    public static BulletVisualSettings Flak { get; } = new()
    {
        Name = "flak",
        BulletFx = Projectiles.Tracer("bullet_flak", width: 1.1f, Hues.Ember, seconds: 0.18f, new(Upwards: 1.5f)),
        ShotFx = Muzzles.Flak,
        HitFx = Impacts.FlakBurst,
        HitOffset = 3,
    };

    /// <summary>
    /// A beam stands in for the bullet here, with a set length of 0.22 seconds. The beams used as
    /// RayFx pass 0 seconds instead, since they have no length of their own.
    /// </summary>
    public static BulletVisualSettings MendingLaser { get; } = new()
    {
        Name = "mending_laser",
        BulletFx = Beaming("beam_laser", seconds: 0.22f, () => Mix(new Beam(width: 0.7f, Hues.Green) { Fade = 0.3f })),
        ShotFx = Muzzles.Laser,
        HitFx = Impacts.Laser,
        HitOffset = 0.4f,
    };

    /// <summary>
    /// Flies on the same Homing path as the missiles, but with a bigger puff and darker vapour.
    /// RayFx is left unset, so it has no sight line like their LockOn.
    /// </summary>
    public static BulletVisualSettings Harpoon { get; } = new()
    {
        Name = "harpoon",
        BulletFx = Projectiles.Powered(
            "bullet_harpoon", Munitions.Harpoon, puff: 1.3f, Hues.Orange, Hues.Vapour.Darker(0.2f), Homing),
        ShotFx = Muzzles.Rack,
        HitFx = Impacts.Warhead,
        HitOffset = 0.6f,
    };

    /// <summary>A faint feeler while the spire has its aim, and a full bolt for each shot.</summary>
    public static BulletVisualSettings Lightning { get; } = new()
    {
        Name = "lightning",
        RayFx = Beaming("ray_lightning", seconds: 0, () =>
            Mix(new Beam(width: 0.14f, Hues.Violet.WithAlpha(0.45f)) { Jitter = 0.5f })),
        BulletFx = Beaming("beam_lightning", seconds: 0.15f, () =>
            Mix(new Beam(width: 0.8f, Hues.Violet) { Jitter = 1, Fade = 0.4f })),
        ShotFx = Muzzles.Coil,
        HitFx = Impacts.Shock,
        HitOffset = 0.5f,
    };

    /// <summary>The slug is too fast to see: it leaves a line in the air. Its sight gives fair warning.</summary>
    public static BulletVisualSettings Railgun { get; } = new()
    {
        Name = "railgun",
        RayFx = Sight("ray_railgun", Hues.Blue.WithAlpha(0.45f), width: 0.12f),
        BulletFx = Beaming("beam_railgun", seconds: 0.45f, () =>
            Mix(new Beam(width: 1.3f, Hues.Blue.Lighter(0.2f)) { Fade = 0.45f })),
        ShotFx = Muzzles.Rail,
        HitFx = Impacts.Slug,
        HitOffset = 0.2f,
    };

    /// <summary>
    /// The list is made anew on each read, but it holds the same settings objects. A new weapon has
    /// to be added here by hand, or the test bench will not offer its effects.
    /// </summary>
    public static IReadOnlyList<BulletVisualSettings> All =>
    [
        ChainGun, Rockets, Missiles, HeatRay, Cannon, SentryGun, Flak, MendingLaser, Harpoon, Lightning, Railgun,
        HotChainGun, HotRockets, HotMissiles, HotHeatRay, HotCannon,
    ];

    /// <summary>
    /// The name also goes into the bullet's name, so "chain_gun_hot" gives "bullet_chain_gun_hot".
    /// Names must differ between weapons, because the test bench files effects by name.
    /// </summary>
    private static BulletVisualSettings Gun(string name, float width, Color color) => new()
    {
        Name = name,
        BulletFx = Projectiles.Tracer($"bullet_{name}", width, color),
        ShotFx = Muzzles.ChainGun,
        HitFx = Impacts.Bullet,
        HitOffset = 1.1f,
    };

    /// <summary>
    /// Flame is the only colour that varies; the vapour behind it is the same for both kinds of
    /// rocket.
    /// </summary>
    private static BulletVisualSettings Pods(string name, Color flame) => new()
    {
        Name = name,
        BulletFx = Projectiles.Powered($"bullet_{name}", Munitions.Rocket, puff: 0.85f, flame, Hues.Vapour, Weaving),
        ShotFx = Muzzles.Launcher,
        HitFx = Impacts.Rocket,
        HitOffset = 1.2f,
    };

    /// <summary>
    /// Unlike Pods, this sets a RayFx, the shared LockOn line, beside the missile itself. The
    /// muzzle and hit effects are those of the rockets.
    /// </summary>
    private static BulletVisualSettings Rails(string name, Color flame) => new()
    {
        Name = name,
        BulletFx = Projectiles.Powered($"bullet_{name}", Munitions.Missile, puff: 1, flame, Hues.Vapour, Homing),
        RayFx = LockOn,
        ShotFx = Muzzles.Launcher,
        HitFx = Impacts.Rocket,
        HitOffset = 0.5f,
    };

    /// <summary>
    /// The ray is the whole weapon: BulletFx and ShotFx stay unset. All sizes follow the width. At
    /// 1.5 the ember core is 0.45 wide with a jitter of 0.75, and the hotspots are 3 and 9 in size,
    /// the larger one set one unit forward. Each Hotspot varies its particles between 0.6 of its
    /// size and the full size, so the smaller one draws them from 1.8 to 3.
    /// </summary>
    private static BulletVisualSettings Projector(string name, float width, Color color) => new()
    {
        Name = name,
        RayFx = Beaming($"ray_{name}", seconds: 0, () => Mix(new Beam(width, color))
            .With(new Beam(width * 0.3f, Hues.Ember) { Jitter = width * 0.5f })
            .Holding(Mix(Hotspot(width * 2, color)), Mix(Hotspot(width * 6, color)).At(Vector3.Forward))
            .Sounding(SoundNames.BeamLoop)),
        HitFx = Impacts.Scorch,
        HitOffset = 0.5f,
    };

    /// <summary>
    /// The colour and width tell the two cannons apart; the short flight of 0.14 seconds and the
    /// slight rise are common to both.
    /// </summary>
    private static BulletVisualSettings Howitzer(string name, float width, Color color) => new()
    {
        Name = name,
        BulletFx = Projectiles.Tracer($"bullet_{name}", width, color, seconds: 0.14f, new(Upwards: 1.5f)),
        ShotFx = Muzzles.Cannon,
        HitFx = Impacts.Shell,
        HitOffset = 0.6f,
    };

    /// <summary>
    /// A plain beam without jitter or fade, used for lines that show where a weapon aims: LockOn
    /// and the railgun's ray.
    /// </summary>
    private static FxScaledPrefab Sight(string name, Color color, float width) =>
        Beaming(name, seconds: 0, () => Mix(new Beam(width, color)));

    // A beam's template is active before it is laid on its target, so this waits to be played.
    private static ParticleEmitter Hotspot(float size, Color color) => new(EffectShape.Star)
    {
        PlaysOnActivation = false,
        Loops = true,
        Rate = 30,
        Local = true,
        Lifetime = 0.08f,
        Size = (size * 0.6f, size),
        Color = new((0, color.Lighter(0.8f)), (1, color)),
    };
}
