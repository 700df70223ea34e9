using Korvane.Content.Effects;
using Korvane.Play.Effects;
using Korvane.Play.Views;

namespace Korvane.Content.Models;

/// <summary>The root of a rigged model, and the parts that its tower, building or dwelling layout names.</summary>
internal sealed record StructureRig(
    SceneObject Root, SceneObject Normal, SceneObject Destroyed, TargetSupportLayout Support, DestroyLayout Debris);

/// <summary>Works out from a shape all that makes it a target: colliders, anchors, a ruin and flying debris.</summary>
/// <param name="shape">The whole structure at rest, standing on y = 0.</param>
/// <param name="ruin">What is left of it; by default its burnt stump.</param>
internal sealed class Structure(MeshBuilder shape, MeshBuilder? ruin = null)
{
    // Small, because a tap in the base that meets the assist collider counts as a tap on the structure.
    private const float AssistMargin = 0.9f;

    private static readonly Vector3[] HitSpread =
        [new(0, 0.1f, 0.25f), new(0.2f, -0.1f, 0.2f), new(-0.2f, -0.05f, 0.2f), new(0, 0.2f, 0)];

    public Bounds Bounds { get; } = shape.Bounds;

    public float Height => Bounds.Max.Y;

    public float Radius => MathF.Max(Bounds.Size.X, Bounds.Size.Z) / 2;

    public float HealthBarHeight => Height + 0.8f;

    private Vector3 Center => new(0, Height * 0.45f, 0);

    private Mesh Ruin => field ??= (ruin ?? Ruins.Stump(shape, Height * 0.3f)).Build();

    /// <param name="intact">Shows the shape, with whatever moves on it.</param>
    /// <param name="anchors">Groups beyond those that every structure has.</param>
    public StructureRig Rig(SceneObject intact, params IEnumerable<PlaceholderGroup> anchors)
    {
        var destroyed = Ruin.ToObject("Ruin").Inactive();
        var debris = Wreckage.Pieces(Livery.Enemy.Armour.Color, Radius, Height * 0.7f);
        var root = new SceneObject().Holding(intact, destroyed, debris, Colliders(out var support));
        PlaceholderGroup[] groups =
        [
            root.Anchor(PointGroups.Hit, HitSpread.Select(share => Center + share * Bounds.Size)),
            root.Anchor(PointGroups.Center, Center),
            root.Anchor(PointGroups.Ruin, new Vector3(0, Height * 0.15f, 0)),
            .. anchors,
        ];
        root.With(new EnemyLayout()).With(new PlaceholdersLayout { Placeholders = groups }).WithSurfaces();
        return new(root, intact, destroyed, support, debris.Get<DestroyLayout>());
    }

    private SceneObject Colliders(out TargetSupportLayout support)
    {
        var size = new Vector3(Bounds.Size.X * 0.85f, Height * 0.9f, Bounds.Size.Z * 0.85f);
        var aim = new BoxCollider(size, Center);
        var assist = new BoxCollider(size + new Vector3(2 * AssistMargin), Center);
        return new SceneObject("Target")
            .Holding(
                new SceneObject("Aim").With(aim).OnLayer(Layers.Named(TargetSupportLayout.AimLayer)),
                new SceneObject("Assist").With(assist).OnLayer(Layers.Named(TargetSupportLayout.AssistLayer)))
            .With(new TargetSupportLayout { AimCollider = aim, AssistCollider = assist }, out support);
    }
}
