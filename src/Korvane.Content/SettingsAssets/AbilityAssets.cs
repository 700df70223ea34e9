/*
 * Registers the looks and sounds of abilities in an AssetLibrary. Register pairs each name with a
 * function that makes its AbilitySettings, and the local Add wraps it as a factory, so nothing is
 * made until that factory runs. The functions all go through Look, which places a cast effect at
 * the caster, projectiles in flight and a landing effect at the target. Flight seconds and landing
 * delay are separate numbers, so a change to one calls for a look at the other.
 */
using Korvane.Content.Effects;
using Korvane.Content.Interface;
using Korvane.Content.Sounds;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.SettingsAssets;

/// <summary>
/// The looks of the abilities. Flight times and radii are the delays and radii of content/parameters/effects.json.
/// </summary>
internal static class AbilityAssets
{
    private const string Folder = "ScriptableObjects/Abilities/";

    private static readonly string[] Passives =
    [
        "hull", "resist", "tiles", "layers", "last_stand", "damage", "rampage", "critical", "marksman", "loop", "speed", "feed",
        "reload", "energy", "start", "cells", "dynamo", "scavenger", "fuel", "cooling", "repair", "mastery",
    ];

    /// <summary>
    /// One instance serves five abilities, so its name is fixed instead of being built from an
    /// ability's.
    /// </summary>
    private static readonly FxSimple Release = Once("cast_release", 0.6f, () =>
        Mix(Smoke(0.8f, 3, Hues.Vapour.WithAlpha(0.7f), 0.6f), Flash(2.2f, Hues.Yellow)).Sounding(SoundNames.Rocket));

    /// <summary>
    /// A name given here becomes the library key, the Name of the settings and the icon's path, so
    /// renaming an ability moves all three.
    /// </summary>
    public static void Register(AssetLibrary library)
    {
        Add("rocket_salvo", RocketSalvo, ResourcesList.RocketAbilitySettings);
        Add("sabot_dart", SabotDart);
        Add("bunker_buster", BunkerBuster);
        Add("cluster_bombs", ClusterBombs, ResourcesList.AoeAbilitySettings);
        Add("emp_burst", EmpBurst);
        Add("firestorm", Firestorm);
        Add("steel_rain", SteelRain);
        Add("field_repair", FieldRepair, ResourcesList.RepairAbilitySettings);
        // Surge also needs a colour and a sound, hence the lambdas. This ability and the next
        // differ only in name and icon.
        Add("overdrive", name => Surge(name, Hues.Yellow, SoundNames.PowerUp));
        Add("hot_reload", name => Surge(name, Hues.Yellow, SoundNames.PowerUp));
        Add("ghost_field", name => Surge(name, Hues.Cyan, SoundNames.Freeze));
        Add("molten_skin", name => Surge(name, Hues.Orange, SoundNames.Shield));
        Add("bulwark", name => Surge(name, Hues.Steel, SoundNames.Shield));
        Add("flare_screen", FlareScreen);
        Add("white_heat", WhiteHeat);
        Add("mending_pulse", MendingPulse);
        Add("incendiary_warhead", IncendiaryWarhead);
        Add("static_storm", StaticStorm);
        Add("lockdown", Lockdown);
        // A passive gets a name and an icon but no effects. Look has optional parameters, so it
        // can't be passed as a method group and needs the lambda.
        foreach (var passive in Passives)
            Add($"passive_{passive}", name => Look(name));

        void Add(string name, Func<string, AbilitySettings> make, string? alias = null)
        {
            library.Add(Folder + name, () => make(name));
            // The alias asks for the main entry first, so that both keys lead to the same
            // settings, and makes its own only when Find returns null. The settings carry the
            // ability's name either way, not the alias.
            if (alias is not null)
                library.Add(alias, () => library.Find(Folder + name) ?? make(name));
        }
    }

    /// <summary>
    /// An omitted effect becomes an empty list, not null. The from argument moves only the caster's
    /// point; the target's is Center for all abilities.
    /// </summary>
    private static AbilitySettings Look(
        string name, FxSimple? cast = null, IEnumerable<Fx>? projectiles = null, FxSimple? landing = null,
        string from = PointGroups.Center) => new()
        {
            Name = name,
            Icon = Icons.Named($"abilities/{name}"),
            CasterPlaceholder = from,
            CastType = ChoosingStrategyType.OneByOne,
            TargetPlaceholder = PointGroups.Center,
            CasterFxs = cast is null ? [] : [cast],
            Projectiles = [.. projectiles ?? []],
            TargetFxs = landing is null ? [] : [landing],
        };

    /// <summary>Projectiles that leave one after another, and land within a moment of each other.</summary>
    private static IEnumerable<Fx> Volley(string name, int count, Flight flight, Func<string, Flight, Fx> make)
    {
        const float gap = 0.05f;
        // For a count of 4 the delays are 0, 0.05, 0.1 and 0.15, and the names end in _1 to _4. A
        // Delay set by the caller is overwritten. The query is lazy and runs when Look spreads it
        // into its list.
        return Enumerable.Range(0, count).Select(i => make($"{name}_{i + 1}", flight with { Delay = i * gap }));
    }

    /// <summary>
    /// With delay and flight added up, the rockets arrive between 0.55 and 0.7, and the blast at
    /// 0.6 falls among them.
    /// </summary>
    private static AbilitySettings RocketSalvo(string name) => Look(
        name,
        Release,
        Volley(name, 4, new(Sideways: 6, Upwards: 4, Flight.Accelerating, Seconds: 0.55f), (rocket, flight) =>
            Projectiles.Powered(rocket, Munitions.Missile, 0.9f, Hues.Yellow, Hues.Vapour, flight)),
        Once($"{name}_landing", 1.3f, () => Explosions.Blast(2.8f)
            .Holding(Explosions.Carpet(3, 3, 0.25f))
            .Sounding(SoundNames.Explosion)
            .Shaking(0.25f), emits: 0.3f, delay: 0.6f));

    /// <summary>
    /// The dart leaves from the shooting point, and its flight of 0.27 ends just before the landing
    /// at 0.3.
    /// </summary>
    private static AbilitySettings SabotDart(string name) => Look(
        name,
        Muzzles.Sabot,
        [Projectiles.Tracer(name, 0.9f, Hues.Cyan.Lighter(0.6f), 0.3f, new(Seconds: 0.27f))],
        Once($"{name}_landing", 0.6f, () => Mix(
                Wave(5, Hues.Cyan, 0.35f, facing: ParticleFacing.Camera),
                Sparks(22, 32, Hues.Yellow, 0.4f), Flash(10, Hues.Cyan, 0.16f))
            .Sounding(SoundNames.SmallExplosion)
            .Shaking(0.25f, 0.25f), delay: 0.3f),
        from: PointGroups.Shoot);

    private static AbilitySettings BunkerBuster(string name) => Look(
        name,
        Release,
        [Projectiles.Tossed(name, Munitions.Bomb, 0.67f)],
        Once($"{name}_landing", 1.6f, () => Explosions.Blast(4.4f)
            .With(Wave(13, Hues.WhiteHot))
            .With(Streamers(9, 22))
            .With(Debris(8, 18))
            .Sounding(SoundNames.BigExplosion)
            .Shaking(0.55f, 0.6f), emits: 0.6f, delay: 0.7f));

    /// <summary>
    /// The six bomblets arrive between 0.7 and 0.95, around the landing at 0.8.
    /// </summary>
    private static AbilitySettings ClusterBombs(string name) => Look(
        name,
        Release,
        Volley(name, 6, new(Sideways: 7, Upwards: 8, Seconds: 0.7f), (bomblet, flight) =>
            Projectiles.Dropped(bomblet, Munitions.Bomblet, flight)),
        Once($"{name}_landing", 1.3f, () => Strikes.ClusterBombs(13), emits: 0.6f, delay: 0.8f));

    private static AbilitySettings EmpBurst(string name) => Look(
        name,
        Once($"{name}_cast", 0.6f, () => Flourishes.Pulse(Hues.Blue, 3).Sounding(SoundNames.Laser)),
        [Projectiles.Tracer(name, 1.4f, Hues.Blue, 0.15f, new(Upwards: 3, Seconds: 0.37f))],
        Once($"{name}_landing", 0.5f, () => Strikes.Emp(16), emits: 0.3f, delay: 0.4f));

    /// <summary>
    /// The landing's emits repeats the 1.6 seconds given to the strike, so the two change together.
    /// </summary>
    private static AbilitySettings Firestorm(string name) => Look(
        name,
        Release,
        Volley(name, 3, new(Sideways: 5, Upwards: 7, Seconds: 0.62f), (canister, flight) =>
            Projectiles.Dropped(canister, Munitions.Canister, flight)),
        Once($"{name}_landing", 0.7f, () => Strikes.Firestorm(12, seconds: 1.6f), emits: 1.6f, delay: 0.7f));

    /// <summary>
    /// There are no projectiles, as the strike brings its own fall. Its emits of 0.9 is that fall
    /// of 0.3 plus the 0.6 seconds of the strike.
    /// </summary>
    private static AbilitySettings SteelRain(string name) => Look(
        name,
        Release,
        landing: Once($"{name}_landing", 0.8f, () => Strikes.SteelRain(14, fall: 0.3f, seconds: 0.6f), emits: 0.9f, delay: 0.3f));

    private static AbilitySettings FieldRepair(string name) => Look(name, Once($"{name}_cast", 1, () =>
        Flourishes.Pulse(Hues.Green).With(Flourishes.Crosses(burst: 9, loops: false)).Sounding(SoundNames.Repair), emits: 0.2f));

    /// <summary>
    /// The shared look of five abilities that show an effect on the caster alone, without
    /// projectiles or landing.
    /// </summary>
    private static AbilitySettings Surge(string name, Color color, string sound) => Look(name, Once($"{name}_cast", 0.9f, () =>
        Flourishes.Pulse(color).With(Glitter(14, 3.5f, color)).Sounding(sound), emits: 0.2f));

    /// <summary>
    /// A burst of 8 and a rate of 20 over half a second give about 18 stars. One born at the end
    /// can live until 1.9, long after emission stops at 0.5.
    /// </summary>
    private static AbilitySettings FlareScreen(string name) => Look(name, Once($"{name}_cast", 1.5f, () =>
        Mix(new ParticleEmitter(EffectShape.Star)
        {
            Duration = 0.5f,
            Burst = 8,
            Rate = 20,
            Shape = EmitShape.Ring(0.6f),
            Lifetime = (1, 1.4f),
            Speed = (8, 13),
            Drag = 1.4f,
            Gravity = 4,
            Size = (1.4f, 1.9f),
            SizeOverLife = Shrink,
            Spin = (300, 600),
            Color = new((0, Hues.WhiteHot), (0.25f, Hues.Orange), (1, Hues.Red)),
            Trail = new(0.55f, 0.25f, ColorRamp.Fading(Hues.Yellow, Hues.Vapour, Hues.Vapour), TailWidth: 0.6f),
        }).Sounding(SoundNames.Rocket).Sounding(SoundNames.Shield), emits: 0.5f));

    private static AbilitySettings WhiteHeat(string name) => Look(
        name,
        Once($"{name}_cast", 0.6f, () => Flourishes.Pulse(Hues.Orange).With(Flash(7, Hues.WhiteHot, 0.3f))
            .Sounding(SoundNames.PowerUp), emits: 0.2f),
        from: PointGroups.Shoot);

    /// <summary>
    /// The motes arrive at 0.55, 0.6 and 0.65, and the glitter starts with the first.
    /// </summary>
    private static AbilitySettings MendingPulse(string name) => Look(
        name,
        Once($"{name}_cast", 0.6f, () => Flourishes.Pulse(Hues.Green, 8).Sounding(SoundNames.Repair, 0.7f), emits: 0.2f),
        Volley(name, 3, new(Sideways: 2.5f, Upwards: 6, Seconds: 0.55f), (mote, flight) =>
            Projectiles.Tracer(mote, 1.1f, Hues.Green, 0.18f, flight)),
        Once($"{name}_landing", 0.9f, () => Mix(Glitter(8, 4, Hues.Green, 2.4f)), delay: 0.55f));

    /// <summary>
    /// The harpoon flies for 0.77, so the hit at 0.8 follows at once.
    /// </summary>
    private static AbilitySettings IncendiaryWarhead(string name) => Look(
        name,
        Muzzles.Rack,
        [
            Projectiles.Powered(name, Munitions.Harpoon, 1.2f, Hues.Red, Hues.Ash.WithAlpha(0.4f),
                new(4, 6, Flight.Accelerating, Seconds: 0.77f)),
        ],
        Once($"{name}_landing", 1.3f, () => Impacts.OnHull(0.7f)
            .With(Streamers(6, 9))
            .Sounding(SoundNames.Explosion)
            .Shaking(0.35f), delay: 0.8f),
        from: PointGroups.Shoot);

    /// <summary>
    /// A beam joins the two points instead of a projectile that needs time to fly, so the landing
    /// is given no delay.
    /// </summary>
    private static AbilitySettings StaticStorm(string name) => Look(
        name,
        Muzzles.Coil,
        [Beaming(name, 0.6f, () => Mix(new Beam(0.55f, Hues.Violet) { Jitter = 1.4f, Strands = 3, Fade = 1 }))],
        Once($"{name}_landing", 0.5f, () => Flourishes.Pulse(Hues.Violet)
            .Sounding(SoundNames.PowerDown).Shaking(0.15f), emits: 0.2f),
        from: PointGroups.Shoot);

    /// <summary>
    /// Flight and landing delay are both 0.35, which makes the wave start as the tracer arrives.
    /// </summary>
    private static AbilitySettings Lockdown(string name) => Look(
        name,
        Once($"{name}_cast", 0.6f, () => Mix(Flash(6, Hues.Blue, 0.2f))
            .Holding(Strikes.Swelling(9, Hues.Blue).At(0, -2, 0))
            .Sounding(SoundNames.Shield, 0.8f)),
        [Projectiles.Tracer(name, 0.9f, Hues.Steel, 0.2f, new(Upwards: 4, Seconds: 0.35f))],
        Once($"{name}_landing", 0.5f, () => Mix(Wave(4.5f, Hues.Steel)), delay: 0.35f));
}
