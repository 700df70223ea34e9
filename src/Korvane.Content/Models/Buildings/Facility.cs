/*
 * Turns a design into a placed building with its finished, ruined and construction states. The
 * fixed shape is merged with a floor slab into _body, which supplies the finished model, the
 * ruin's structure and the shell that grows on site. Moving parts come from the machinery
 * function, which runs anew for each assembled model. Prepare can be called ahead of Build to have
 * the meshes ready.
 */
using Korvane.Content.Effects;
using Korvane.Meta.Views;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A building's design, drawn facing +Z on a floor at y = 0, and the model that is built from it.</summary>
/// <param name="machinery">Makes the parts that move.</param>
internal sealed class Facility(Part shape, Func<SceneObject[]> machinery)
{
    private const float Side = 9.6f;
    private const float Floor = 0.3f;

    // A building hides the slot under it, so it brings its own.
    private static readonly MeshBuilder Apron = Group(
        ExtrudePlan(Outline.Rectangle(Side, Side, 0.7f), 0.8f, Concrete, 0.12f).At(0, -0.8f, 0).Grounded(),
        Sheet(Outline.Rectangle(Side - 0.9f, Side - 0.9f, 0.5f), Concrete.Darker(0.14f)).At(0, 0.015f, 0));

    /// <summary>
    /// Reads Apron while statics are initialised, so it must stay declared below it.
    /// </summary>
    private static readonly Mesh BareApron = Apron.At(0, Floor, 0).Build();
    private static readonly Mesh Scaffold = Scaffolding().Build();

    /// <summary>
    /// Slab and shape are lifted together, so designs can treat y = 0 as the top of the floor.
    /// Assemble gives the machinery the same lift.
    /// </summary>
    private readonly LiveryMesh _body = new(livery => (Apron + shape(livery)).At(0, Floor, 0));

    public Structure Structure => field ??= new(_body.EnemyShape);

    public Sprite Icon => field ??= ModelSprite.Of(Assemble, yaw: 150, pitch: 28);

    /// <summary>Makes the meshes now, on any thread.</summary>
    public void Prepare()
    {
        // Reading the property is what fills its cache.
        _ = Structure;
        _body.Prepare();
    }

    public SceneObject Build()
    {
        var rig = Structure.Rig(Assemble());
        // The site starts inactive, and the layout holds it together with its animator.
        return rig.Root.Holding(Site(out var animator).Inactive().As(out var site)).With(new BuildingLayout
        {
            Normal = rig.Normal,
            Destroyed = rig.Destroyed,
            TargetSupportLayout = rig.Support,
            DestroyLayouts = [rig.Debris],
            Construct = site,
            ConstructAnimator = animator,
        });
    }

    private static MeshBuilder Scaffolding()
    {
        const float edge = Side / 2 - 0.2f;
        var lift = Group(
            Box(2 * edge - 0.6f, 0.1f, 0.6f, Timber).At(0, 1.7f, edge - 0.2f),
            Rod(new(-edge, 2.3f, edge), new(edge, 2.3f, edge), 0.06f, Yellow, 4),
            Rod(new(edge / 3, 0, edge), new(edge, 1.7f, edge), 0.05f, Steel, 4).Mirrored());
        // Poles stand at x = -4.6, -1.53 and 1.53. The corner at 4.6 is left to the next side, so
        // that the four turned copies do not double it.
        var poles = Rod(new(-edge, 0, edge), new(-edge, 4.4f, edge), 0.09f, Orange, 4).Repeated(3, new(edge * 2 / 3, 0, 0));
        return (poles + lift.Repeated(2, new(0, 1.7f, 0))).Around(4);
    }

    private SceneObject Assemble() =>
        _body.ToObject("Normal").Holding(new SceneObject("Machinery").At(0, Floor, 0).Holding(machinery()));

    /// <summary>The scaffold springs up, and the building grows in it by stages.</summary>
    private SceneObject Site(out Animator animator)
    {
        var (scaffold, shell) = (Scaffold.ToObject("Scaffold"), _body.ToObject("Shell"));
        // Keys pair a time with a height. The scaffold overshoots to 1.1 before it settles, and
        // the shell all but rests from 0.6 to 0.9, then reaches full height at 1.9.
        animator = new(new Clip("Show")
            .Stretch(scaffold, (0, Tall(0.05f)), (0.3f, Tall(1.1f)), (0.45f, Tall(1)))
            .Stretch(
                shell,
                (0, Tall(0.05f)), (0.6f, Tall(0.4f)), (0.9f, Tall(0.42f)), (1.3f, Tall(0.75f)), (1.9f, Tall(1))));
        // The bare apron is the parent and is not stretched, so the floor has its full size from
        // the first frame.
        return BareApron.ToObject("Construct").With(animator)
            .Holding(scaffold, shell, Smokes.DustBurst(Side * 0.7f), Smokes.WorkDust(Side * 0.4f));

        static Vector3 Tall(float share) => new(1, share, 1);
    }
}
