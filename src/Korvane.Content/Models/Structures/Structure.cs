using Korvane.Content.Effects;
using Korvane.Play.Views;

namespace Korvane.Content.Models;

/// <summary>The root of a rigged model, and the parts that its tower, building or dwelling layout names.</summary>
internal sealed record StructureRig(
    SceneObject Root, SceneObject Normal, SceneObject Destroyed, TargetSupportLayout Support, DestroyLayout Debris);

/// <summary>Works out from a shape all that makes it a target: colliders, anchors, a ruin and flying debris.</summary>
internal sealed class Structure
{
    // Small, because a tap in the base that meets the assist collider counts as a tap on the structure.
    private const float AssistMargin = 0.9f;

    // The share of the surface that may stand above the colliders.
    private const float SlightShare = 0.025f;

    private static readonly Vector3[] HitSpread =
        [new(0, 0.1f, 0.25f), new(0.2f, -0.1f, 0.2f), new(-0.2f, -0.05f, 0.2f), new(0, 0.2f, 0)];

    /// <param name="shape">The whole structure at rest, standing on y = 0.</param>
    /// <param name="ruin">What is left of it; by default its burnt stump.</param>
    public Structure(MeshBuilder shape, MeshBuilder? ruin = null)
    {
        Height = shape.Bounds.Max.Y;
        Body = BodyOf(shape);
        Ruin = (ruin ?? Ruins.Stump(shape, Body.Size.Y * 0.4f)).Build();
    }

    public float Height { get; }

    public float Radius => MathF.Max(Body.Size.X, Body.Size.Z) / 2;

    public float HealthBarHeight => MathF.Min(Height, Body.Max.Y + 1.5f) + 0.8f;

    /// <summary>Leaves out masts and long barrels, or the air round them would shield whatever stands behind.</summary>
    private Bounds Body { get; }

    private Mesh Ruin { get; }

    /// <param name="intact">Shows the shape, with whatever moves on it.</param>
    /// <param name="anchors">Groups beyond those that every structure has.</param>
    public StructureRig Rig(SceneObject intact, params IEnumerable<PlaceholderGroup> anchors)
    {
        var destroyed = Ruin.ToObject("Ruin").Inactive();
        var debris = Wreckage.Pieces(Livery.Enemy.Armour.Color, Radius, Body.Size.Y);
        var root = new SceneObject().Holding(intact, destroyed, debris, Colliders(out var support));
        PlaceholderGroup[] groups =
        [
            root.Anchor(PointGroups.Hit, HitSpread.Select(share => Body.Center + share * Body.Size)),
            root.Anchor(PointGroups.Center, Body.Center),
            root.AnchorShell(Body),
            root.Anchor(PointGroups.Ruin, new Vector3(0, Body.Size.Y * 0.2f, 0)),
            .. anchors,
        ];
        root.With(new EnemyLayout()).With(new PlaceholdersLayout { Placeholders = groups }).WithSurfaces();
        return new(root, intact, destroyed, support, debris.Get<DestroyLayout>());
    }

    private static Bounds BodyOf(MeshBuilder shape)
    {
        var footprint = shape.Cut(Vector3.Up, 1).Bounds.Size;
        var height = shape.Bounds.Max.Y;
        var slight = Area(shape) * SlightShare;
        while (Area(shape.Cut(-Vector3.Up, -height)) < slight)
            height -= 0.25f;
        return new(new(0, height / 2, 0), footprint with { Y = height });
    }

    private static float Area(MeshBuilder shape)
    {
        var mesh = shape.Build();
        var area = 0f;
        for (var i = 0; i < mesh.Indices.Length; i += 3)
            area += Vector3.Cross(Corner(i + 1) - Corner(i), Corner(i + 2) - Corner(i)).Length() / 2;
        return area;

        Vector3 Corner(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    private SceneObject Colliders(out TargetSupportLayout support)
    {
        var size = Body.Size * new Vector3(0.85f, 1, 0.85f);
        var aim = new BoxCollider(size, Body.Center);
        var assist = new BoxCollider(size + new Vector3(2 * AssistMargin), Body.Center);
        return new SceneObject("Target")
            .Holding(
                new SceneObject("Aim").With(aim).OnLayer(Layers.Named(TargetSupportLayout.AimLayer)),
                new SceneObject("Assist").With(assist).OnLayer(Layers.Named(TargetSupportLayout.AssistLayer)))
            .With(new TargetSupportLayout { AimCollider = aim, AssistCollider = assist }, out support);
    }
}
