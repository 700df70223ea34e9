using Korvane.Content.Effects;
using Korvane.Content.Sounds;

namespace Korvane.Content.Models;

/// <summary>A gun that follows the aim: a housing that turns about its mount, and a barrel that dips in it.</summary>
/// <param name="Reach">From the mount to the muzzle.</param>
internal sealed record Turret(Vector3 Mount, MeshBuilder Housing, MeshBuilder Barrel, float Reach)
{
    private Mesh HousingMesh => field ??= Housing.Build();

    private Mesh BarrelMesh => field ??= Barrel.Build();

    public SceneObject ToObject(out SceneObject cannon) => HousingMesh.ToObject("Barrel").At(Mount)
        .Holding(BarrelMesh.ToObject("Cannon").As(out cannon));
}

/// <summary>A helicopter's design, drawn nose along +Z round the middle of its body, and the model built from it.</summary>
internal sealed class Airframe
{
    private static readonly Vector3[] HitPoints =
        [new(0.6f, 0, 0.6f), new(-0.6f, 0.1f, 0.2f), new(0, 0.2f, 1.6f), new(0, 0.4f, -1.4f)];

    private static readonly Vector3 Exhaust = new(0, 0.9f, -1.3f);

    private static readonly Mesh Flash = Fittings.Halo(0.4f, Paints.RedLight);

    private static readonly Mesh SightBeam = Fittings.Beam(0.04f, 13, Paints.RedLight);

    private static readonly Framing[] Framings =
    [
        new(PreviewActions.Hangar, Yaw: 132, Pitch: 14, Aspect: 1.5f),
        new(PreviewActions.Prebattle, Yaw: 132, Pitch: 14, Aspect: 1.5f),
        new(PreviewActions.UnlockedNewHelicopter, Yaw: 140, Pitch: 10, Aspect: 1.5f),
        new(PreviewActions.Results, Yaw: 132, Pitch: 14, Aspect: 1.3f),
        new(PreviewActions.Rewards, Yaw: 132, Pitch: 14, Aspect: 1.3f),
        new(PreviewActions.SpecialOfferHelicopter, Yaw: 140, Pitch: 12, Aspect: 1.3f),
    ];

    public required MeshBuilder Hull { get; init; }

    public required IReadOnlyList<Rotor> Rotors { get; init; }

    /// <summary>Where the red warning light flashes.</summary>
    public required Vector3 Beacon { get; init; }

    public Turret? Turret { get; init; }

    /// <summary>The fixed launchers of a helicopter without a turret.</summary>
    public IReadOnlyList<Vector3> Launchers { get; init; } = [];

    public Sprite Icon => field ??= ModelSprite.Of(Parked, 384, 256, yaw: 128, pitch: 16);

    private Mesh HullMesh => field ??= (Hull + Fittings.Lamp(0.08f, Paints.Red).At(Beacon)).Build();

    /// <summary>Makes the largest meshes now, on any thread.</summary>
    public void Prepare()
    {
        _ = HullMesh;
        foreach (var rotor in Rotors)
            rotor.Prepare();
    }

    public SceneObject Build()
    {
        SceneObject? cannon = null;
        var barrel = Turret?.ToObject(out cannon);
        var body = HullMesh.ToObject("Body")
            .Holding([.. Rotors.Select(rotor => rotor.Spinning())])
            .Holding(Flash.ToObject("Beacon", Materials.Additive).At(Beacon).As(out var beacon));
        barrel?.SetParent(body);

        var muzzles = (cannon ?? body).Anchor(PointGroups.Shoot, Turret is null ? Launchers : [new(0, 0, Turret.Reach)]);
        var sight = new SceneObject("Sight").Holding([.. muzzles.Placeholders.OfType<SceneObject>().Select(Laser)]).Inactive();
        sight.SetParent(cannon ?? body);
        var engine = new SceneObject("Engine").With(new SoundSource(SoundNames.RotorLoop) { Fade = 0.8f }).Inactive();
        var bounds = Rotors.Aggregate(HullMesh.Bounds, (all, rotor) => all.Including(rotor.Sweep));
        PlaceholderGroup[] anchors =
        [
            muzzles,
            body.Anchor(PointGroups.Hit, HitPoints),
            body.Anchor(PointGroups.Engine, Exhaust),
            body.Anchor(PointGroups.Center, Vector3.Zero),
            body.AnchorShell(bounds),
        ];

        // The middle is put over the root, so that the model turns on the spot in a window.
        body.At(0, 0, -bounds.Center.Z).With(new ClipPlayer(Manoeuvres.Hover(body, beacon)));
        var root = new SceneObject();
        return root
            .Holding(Manoeuvres.Rig(body, engine, out var animator), engine)
            .With(animator)
            .With(new HelicopterLayout
            {
                Animator = animator,
                ShootPoint = muzzles.Placeholders[0],
                Barrel = barrel,
                Cannon = cannon,
                Machinegun = sight,
            })
            .With(new PlaceholdersLayout { Placeholders = [.. anchors, root.Anchor(PointGroups.Axis, Vector3.Zero)] })
            .WithSurfaces()
            .WithPreviews(bounds.Size.Z / 2, bounds.Min.Y, bounds.Max.Y, Framings);
    }

    /// <summary>A turret points a laser at its target. A fixed launcher could not, so it only lights up.</summary>
    private SceneObject Laser(SceneObject muzzle) =>
        (Turret is null ? Flash : SightBeam).ToObject("Laser", Materials.Translucent).At(muzzle.LocalPosition);

    private SceneObject Parked()
    {
        var body = HullMesh.ToObject().Holding([.. Rotors.Select(rotor => rotor.Still())]);
        return Turret is null ? body : body.Holding(Turret.ToObject(out _));
    }
}
