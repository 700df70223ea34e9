/*
 * Casts rays along the forward axis at colliders placed in front of the origin and checks which
 * one is met, where and on which side. Casts follow directly on changes to the scene, with no
 * frame stepped in between, so colliders must answer with their current pose and state.
 */
using Korvane.Engine.Physics;

namespace Korvane.Engine.Tests;

public class RayCastTests : EngineTest
{
    private static readonly Ray Ahead = new(Vector3.Zero, Vector3.Forward);

    /// <summary>
    /// The box of size 2, scaled by 2, reaches 2 units from its centre at 10, so its face is at 8.
    /// Turned by 45 degrees, its edge is 2 * 1.414 = 2.828 nearer, at 7.172. The flat triangle
    /// stays at 10 from both sides.
    /// </summary>
    [Theory]
    [InlineData("box", 0, 8)]
    [InlineData("box", 45, 7.172f)]
    [InlineData("mesh", 0, 10)]
    [InlineData("mesh", 180, 10)]
    public void A_ray_meets_the_turned_and_scaled_shape_and_misses_beside_and_behind(string shape, float yaw, float distance)
    {
        new SceneObject().At(0, 0, 10).Turned(0, yaw, 0).Scaled(2).With(shape switch
        {
            "box" => new BoxCollider(new(2)),
            _ => new MeshCollider(new([new Vector3(-1, -1, 0), new(0, 1, 0), new(1, -1, 0)], [0, 1, 2])),
        });

        var hit = Assert.NotNull(RayCaster.Cast(Ahead));
        AssertNear(new(0, 0, distance), hit.Point);
        Assert.True(hit.Normal.Z < 0);
        // For the box the ray passes just above its top at 2. For the triangle it passes inside
        // the bounding box but beside the tip, so testing bounds alone would wrongly hit.
        Assert.Null(RayCaster.Cast(new(new(1.9f, shape == "box" ? 2.1f : 1.9f, 0), Vector3.Forward)));
        Assert.Null(RayCaster.Cast(new(Vector3.Zero, -Vector3.Forward)));
    }

    [Fact]
    public void The_nearest_enabled_collider_on_the_masks_layers_is_hit()
    {
        var (far, near, water) = (Crate(20), Crate(10), Crate(5));
        water.Owner.Layer = Layers.Named("water");
        var hits = new RayHit?[3];

        // The water crate's front is at 5 - 1 = 4, beyond the reach of 3, so the last ray finds
        // nothing.
        RayCaster.CastBatch([new(Ahead), new(Ahead, ~Layers.Mask("water")), new(Ahead, MaxDistance: 3)], hits);
        Assert.Equal([water, near, null], hits.Select(hit => hit?.Collider));

        near.Enabled = false;
        water.Owner.Active = false;
        Assert.Same(far, RayCaster.Cast(Ahead)?.Collider);
    }

    [Fact]
    public void Bounds_and_hits_follow_a_parents_move_at_once()
    {
        var crate = Crate(10);
        var parent = new SceneObject().Holding(crate.Owner);
        Assert.NotNull(RayCaster.Cast(Ahead));

        parent.Position = new(5, 0, 0);
        AssertNear(new(5, 0, 10), crate.Bounds.Center);
        // The crate now spans X from 4 to 6, clear of the ray at 0.
        Assert.Null(RayCaster.Cast(Ahead));
    }

    private static BoxCollider Crate(float z) => new SceneObject().At(0, 0, z).Add(new BoxCollider(new(2)));
}
