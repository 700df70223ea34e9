using Korvane.Content.Effects;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A tower's design in each <see cref="Mark"/>.</summary>
internal sealed record Marks(Emplacement Light, Emplacement Plated, Emplacement Elite);

/// <summary>A tower's design, and the model that is built from it: a base, a head that turns, and a gun that tilts.</summary>
internal sealed class Emplacement
{
    private const float Headroom = 0.3f;

    private static readonly Framing[] Framings =
    [
        new(PreviewActions.TowerInfo, Yaw: 132, Pitch: 18, Aspect: 1),
        new(PreviewActions.UnlockedNewTower, Yaw: 138, Pitch: 14, Aspect: 1),
    ];

    public required LiveryMesh Base { get; init; }

    /// <summary>Drawn above its bearing, which is <see cref="HeadHeight"/> over the ground.</summary>
    public required LiveryMesh Head { get; init; }

    public required float HeadHeight { get; init; }

    /// <summary>Drawn level along +Z from its pivot, which is at <see cref="Trunnion"/> in the head.</summary>
    public required LiveryMesh Gun { get; init; }

    public required Vector3 Trunnion { get; init; }

    /// <summary>Degrees by which the gun is raised at rest.</summary>
    public float Elevation { get; init; }

    public required IReadOnlyList<Vector3> Muzzles { get; init; }

    /// <summary>How far a shot throws the gun back, and the seconds that it takes to return.</summary>
    public (float Distance, float Seconds) Recoil { get; init; } = (0.3f, 0.25f);

    /// <summary>Makes something that moves or glows on the head, in the head's space.</summary>
    public Func<SceneObject>? Ornament { get; init; }

    /// <summary>Makes what shows at each muzzle for as long as a burst lasts.</summary>
    public Func<SceneObject>? Blaze { get; init; }

    public MeshBuilder EnemyShape => Base.EnemyShape + Top.At(0, HeadHeight, 0);

    public Structure Structure => field ??= new(EnemyShape, Ruin());

    public Sprite Icon => field ??= ModelSprite.Of(() => Assemble(out _, out _, out _, out _), yaw: 138, pitch: 20);

    private MeshBuilder Top => Head.EnemyShape + Gun.EnemyShape.Turned(-Elevation, 0, 0).At(Trunnion);

    private float Reach => field > 0 ? field : field = MathF.Max(Structure.Radius, Top.Bounds.Max.Z);

    /// <summary>Makes the meshes now, on any thread.</summary>
    public void Prepare()
    {
        _ = (Structure, Reach);
        Base.Prepare();
        Head.Prepare();
        Gun.Prepare();
    }

    public SceneObject Build()
    {
        var intact = Assemble(out var swivel, out var barrel, out var cannon, out var gun);
        var blaze = Blaze is null
            ? null
            : new SceneObject("Machinegun").Holding([.. Muzzles.Select(at => Blaze().At(at))]).Inactive();
        blaze?.SetParent(gun);

        var animation = new AnimationLayout
        {
            Animation = intact.Add(new ClipPlayer()),
            States = ["meta_idle", "attack"],
            Clips = [Watching(swivel, cannon), Firing(gun)],
        };
        var rig = Structure.Rig(intact, gun.Anchor(PointGroups.Shoot, Muzzles));
        return rig.Root.With(animation)
            .With(new TowerLayout
            {
                Normal = rig.Normal,
                Destroyed = rig.Destroyed,
                TargetSupportLayout = rig.Support,
                DestroyLayouts = [rig.Debris],
                Barrel = barrel,
                Cannon = cannon,
                AnimationLayout = animation,
                Machinegun = blaze,
            })
            .WithPreviews(Reach, 0, Structure.Height + Headroom, Framings);
    }

    private static Clip Watching(SceneObject swivel, SceneObject cannon) => new Clip { Loops = true }
        .TurnY(swivel, (0, 0), (1.5f, 0), (3.5f, 42), (6, 42), (9.5f, -36), (12, -36), (14, 0))
        .TurnX(cannon, (0, 0), (3.5f, 0), (4.5f, -9), (6, -9), (8, 3), (12, 3), (14, 0));

    private Clip Firing(SceneObject gun) => new Clip().MoveZ(gun, (0, 0), (0.03f, -Recoil.Distance), (Recoil.Seconds, 0));

    /// <summary>The swivel is for the idle sweep, so that the clip and the battle never turn the same joint.</summary>
    private SceneObject Assemble(out SceneObject swivel, out SceneObject barrel, out SceneObject cannon, out SceneObject gun)
    {
        gun = Gun.ToObject("Gun");
        cannon = new SceneObject("Cannon").At(Trunnion).Turned(-Elevation, 0, 0).Holding(gun);
        barrel = Head.ToObject("Barrel").Holding(cannon);
        Ornament?.Invoke().SetParent(barrel);
        swivel = new SceneObject("Swivel").At(0, HeadHeight, 0).Holding(barrel);
        return Base.ToObject("Normal").Holding(swivel);
    }

    public MeshBuilder Ruin()
    {
        var torn = MathF.Min(HeadHeight * 0.7f, 2);
        return Group(
            Ruins.Stump(Base.EnemyShape, torn),
            Ruins.Charred(Top).Scaled(0.85f).Turned(38, 55, 28).At(0.7f, torn * 0.55f, 0.3f).Cut(-Vector3.Up, 0));
    }
}
