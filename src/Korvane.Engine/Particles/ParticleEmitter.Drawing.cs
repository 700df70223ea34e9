/*
 * Turns the live particles into calls on an effect batch without changing them. Draw finds each
 * one's size and colour from the share of its life that has passed, sends its trail first if there
 * is one, then a mesh or a sprite. Positions pass through one matrix, the identity unless the
 * emitter is Local, as other particles are stored in the world already.
 */
using Korvane.Engine.Rendering;

namespace Korvane.Engine.Particles;

public sealed partial class ParticleEmitter
{
    private const float NearSide = 0.35f;

    protected internal override void Draw(EffectBatch batch)
    {
        var toWorld = Local ? Owner.LocalToWorld : Matrix4x4.Identity;
        // Other particles took the object's scale at birth in Spawn, so only local ones take it
        // here; debris gets it through the matrix instead.
        var scale = Local ? Owner.WorldScale.X : 1;
        foreach (ref readonly var particle in Particles)
        {
            var life = particle.Age / particle.Lifetime;
            var size = particle.Size * (SizeOverLife?.Evaluate(life) ?? 1);
            var color = Color.Evaluate(life) * new Color(particle.Brightness, particle.Brightness, particle.Brightness);
            // At age 0 the trail holds no positions yet, since RecordTrail fills it on the first
            // move.
            if (Trail is not null && particle.Age > 0)
                DrawTrail(batch, particle, Trail, toWorld, size * scale, color.A);
            if (Meshes.Count > 0)
                DrawDebris(batch, particle, toWorld, size, color);
            else
                DrawSprite(batch, particle, toWorld, size * scale, color);
        }
    }

    private static void DrawTrail(
        EffectBatch batch, in Particle particle, TrailLook look, in Matrix4x4 toWorld, float size, float alpha)
    {
        // The particle itself is the head and the stored positions follow, so six of them make
        // seven points, at 0, 1/6 and on to 1.
        Span<RibbonPoint> points = stackalloc RibbonPoint[Particle.TrailLength + 1];
        for (var i = 0; i < points.Length; i++)
        {
            var position = Vector3.Transform(i == 0 ? particle.Position : particle.Trail[i - 1], toWorld);
            points[i] = look.PointAt(position, (float)i / Particle.TrailLength, size, alpha);
        }

        batch.Ribbon(points, look.Style);
    }

    private void DrawDebris(EffectBatch batch, in Particle particle, in Matrix4x4 toWorld, float size, Color color)
    {
        if (particle.Custom.Y == 0)
            return;

        var turn = Quaternion.About(particle.Axis, particle.Angle);
        var pose = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(turn);
        pose.Translation = particle.Position;
        // Custom can be changed from outside, so the remainder wraps a large X: 5 with three
        // meshes picks mesh 2.
        batch.Mesh(Meshes[(int)particle.Custom.X % Meshes.Count], pose * toWorld, color);
    }

    private void DrawSprite(EffectBatch batch, in Particle particle, in Matrix4x4 toWorld, float size, Color color)
    {
        var position = Vector3.Transform(particle.Position, toWorld);
        switch (Facing)
        {
            case ParticleFacing.Up:
                batch.Flat(position, size, particle.Angle, color, _style);
                break;
            case ParticleFacing.Velocity:
                var velocity = Vector3.TransformNormal(particle.Velocity, toWorld);
                // At speed 10, a Stretch of 0.05 and size 0.2, the streak is 0.5 + 0.2 = 0.7 long.
                var half = (velocity * Stretch + velocity.Normalized * size) / 2;
                batch.Streak(position - half, position + half, size, color, _style);
                break;
            default:
                // A sprite stands for a ball. Drawn at the ball's near side, it is not cut by the ground or wall that it touches.
                var toNearSide = (batch.CameraPosition - position).Normalized * (size * NearSide);
                batch.Billboard(position + toNearSide, size, particle.Angle, color, _style);
                break;
        }
    }
}
